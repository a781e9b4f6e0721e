#pragma once

namespace UI::Forms {

/// A part of a `ListeningForm` that works while the form is open, such as a button with a timer or the row of chests.
/// Put its component anywhere below the form, which calls its parts in the order of the hierarchy.
class IFormPart {
public:
    virtual void OnFormOpening() = 0;
    virtual void OnFormClosing() = 0;

protected:
    ~IFormPart() = default;
};

}  // namespace UI::Forms
