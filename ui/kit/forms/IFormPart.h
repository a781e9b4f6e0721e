#pragma once

namespace UI::Forms {

/// A piece of a `ListeningForm` that works while the form is open: a button with a timer, the row of chests. Put its
/// component anywhere below the form; the form calls it, the first in the file first.
class IFormPart {
public:
    virtual void OnFormOpening() = 0;
    virtual void OnFormClosing() = 0;

protected:
    ~IFormPart() = default;
};

}  // namespace UI::Forms
