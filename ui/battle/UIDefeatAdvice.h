#pragma once

#include "engine/canvas/Button.h"
#include "engine/canvas/Text.h"
#include "engine/words/LocalizedString.h"
#include "framework/core/CompositeDisposable.h"
#include "ui/deck/UICardIcon.h"
#include "ui/kit/forms/IFormPart.h"

#include <functional>
#include <string>
#include <vector>

namespace UI {

/// Advice after a lost battle: an item to equip, a card to upgrade or rewards to collect, with a button that leads
/// there; otherwise a tip.
class UIDefeatAdvice final : public Engine::Component, public Forms::IFormPart {
public:
    void OnFormOpening() override;
    void OnFormClosing() override { disposables.Dispose(); }

private:
    std::string ChooseAdvice() const;
    void SuggestCard(const std::string& cardId, const char* advice);
    /// Shows a button that leaves the battle and then, in the lobby, calls `showInLobby`.
    void ShowLobbyLink(const char* caption, std::function<void()> showInLobby);
    void FollowLobbyLink();

    Engine::Ref<Engine::Text> words;
    Engine::Ref<UICardIcon> cardIcon;
    Engine::Ref<Engine::GameObject> adviceIcon;
    Engine::Ref<Engine::Button> leadButton;
    Engine::Ref<Engine::Text> leadCaption;
    Engine::OptionalRef<Engine::Button> closeButton;   // of the screen that contains the advice
    std::vector<Engine::LocalizedString> adviceTexts;  // if nothing can be collected and the rival isn't mightier

    Orvex::Core::CompositeDisposable disposables;
    Orvex::Core::CompositeDisposable lobbySubscription;
    std::function<void()> showAfterReturn;

    BOOST_DESCRIBE_CLASS(
        UIDefeatAdvice, (Engine::Component), (), (),
        (words, cardIcon, adviceIcon, leadButton, leadCaption, closeButton, adviceTexts))
};

}  // namespace UI
