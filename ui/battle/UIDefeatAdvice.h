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

/// After a lost battle: a card that could be worn or upgraded or rewards to collect, with the way there, or what else
/// would help.
class UIDefeatAdvice final : public Engine::Component, public Forms::IFormPart {
public:
    void OnFormOpening() override;
    void OnFormClosing() override { disposables.Dispose(); }

private:
    std::string ChooseAdvice() const;
    void AdviseCard(const std::string& cardId, const char* advice);
    /// The button leaves the battle, and the lobby then shows this.
    void OfferWay(const char* caption, std::function<void()> showInLobby);
    void Lead();

    Engine::Ref<Engine::Text> words;
    Engine::Ref<UICardIcon> cardIcon;
    Engine::Ref<Engine::GameObject> adviceIcon;
    Engine::Ref<Engine::Button> leadButton;
    Engine::Ref<Engine::Text> leadCaption;
    Engine::OptionalRef<Engine::Button> closeButton;   // of the screen in which it lies
    std::vector<Engine::LocalizedString> adviceTexts;  // for who has nothing to collect and is no weaker than the rival

    Orvex::Core::CompositeDisposable disposables;
    Orvex::Core::CompositeDisposable untilLobby;
    std::function<void()> way;

    BOOST_DESCRIBE_CLASS(
        UIDefeatAdvice, (Engine::Component), (), (),
        (words, cardIcon, adviceIcon, leadButton, leadCaption, closeButton, adviceTexts))
};

}  // namespace UI
