#pragma once

#include "ui/kit/forms/ListeningForm.h"

namespace UI::Forms {

/// A form that can't be skipped: its close button appears only after the opening animation.
class UnskippableForm : public ListeningForm {
protected:
    void FormOpening() override;
    void FormOpened() override;
    /// Called when the player presses the close button or the back key.
    virtual void OnCloseClicked() { Close(); }

private:
    Engine::Ref<Engine::Button> closeButton;

    BOOST_DESCRIBE_CLASS(UnskippableForm, (ListeningForm), (), (), (closeButton))
};

}  // namespace UI::Forms
