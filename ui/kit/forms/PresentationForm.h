#pragma once

#include "ui/kit/forms/ListeningForm.h"

namespace UI::Forms {

/// A form that is to be seen first: the way out appears once everything is shown.
class PresentationForm : public ListeningForm {
protected:
    void FormOpening() override;
    void FormOpened() override;
    /// The player has pressed the button, or the back key.
    virtual void Leave() { Close(); }

private:
    Engine::Ref<Engine::Button> closeButton;

    BOOST_DESCRIBE_CLASS(PresentationForm, (ListeningForm), (), (), (closeButton))
};

}  // namespace UI::Forms
