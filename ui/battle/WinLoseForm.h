#pragma once

#include "engine/canvas/Button.h"
#include "framework/core/CompositeDisposable.h"
#include "framework/forms/Form.h"
#include "ui/battle/UIPlayerResultsPanel.h"
#include "ui/battle/UIWinLoseScreen.h"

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
    Engine::Ref<UIWinLoseScreen> winLoseScreen;
    Engine::Ref<UIPlayerResultsPanel> localPlayerResults;
    Engine::Ref<UIPlayerResultsPanel> remotePlayerResults;
    Engine::Ref<Engine::Button> closeButton;  // hidden until everything is shown

    Orvex::Core::CompositeDisposable disposables;

    BOOST_DESCRIBE_CLASS(
        WinLoseForm, (Orvex::FormManagement::Form), (), (),
        (winLoseScreen, localPlayerResults, remotePlayerResults, closeButton))
};

}  // namespace UI
