#pragma once

#include "engine/canvas/Button.h"
#include "framework/core/CompositeDisposable.h"
#include "framework/forms/Form.h"

namespace UI {

/// What the duel has brought. Its button publishes `ResultsConfirmedEvent`.
class ResultsForm final : public Orvex::FormManagement::Form {
public:
    /// Fills the form and opens it.
    void OpenWithArgs(bool localPlayerWin);

protected:
    void FormOpened() override;
    void FormClosing() override;

private:
    Engine::Ref<Engine::Button> closeButton;

    Orvex::Core::CompositeDisposable disposables;

    BOOST_DESCRIBE_CLASS(ResultsForm, (Orvex::FormManagement::Form), (), (), (closeButton))
};

}  // namespace UI
