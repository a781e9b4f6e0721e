#pragma once

#include "engine/canvas/Button.h"
#include "framework/core/CompositeDisposable.h"
#include "framework/forms/Form.h"

namespace UI {

/// Who has won the duel, side by side. Its button publishes `WinLoseConfirmedEvent`.
class WinLoseForm final : public Orvex::FormManagement::Form {
public:
    /// Fills the form and opens it.
    void OpenWithArgs(bool localPlayerWin);

protected:
    void FormOpened() override;
    void FormClosing() override;

private:
    Engine::Ref<Engine::Button> closeButton;

    Orvex::Core::CompositeDisposable disposables;

    BOOST_DESCRIBE_CLASS(WinLoseForm, (Orvex::FormManagement::Form), (), (), (closeButton))
};

}  // namespace UI
