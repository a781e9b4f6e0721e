#include "ui/lobby/forms/PopupTextForm.h"

#include "engine/motion/Sequence.h"
#include "engine/motion/Tweens.h"
#include "engine/values/Format.h"
#include "framework/core/Trace.h"
#include "game/shared/Localization.h"
#include "ui/lobby/LobbyEvents.h"

namespace UI::Forms {

namespace Tweens = Engine::Tweens;

void PopupTextForm::OpenWithArg(const Engine::LocalizedString& localizedText, const Engine::NamedValues& args) {
    label->SetText(GameUtils::SafeGetLocalizedString(localizedText, args));
    Open();
}

void PopupTextForm::OpenWithNotEnoughCurrencyMessage(Configs::Wallet::Currency currency) {
    const auto text = notEnoughCurrency.find(currency);
    if (text != notEnoughCurrency.end() && !text->second.IsEmpty()) return OpenWithArg(text->second);
    Orvex::Core::Logging::Trace::Fatal(Engine::Format("Not enought {0} message not found", currency));
    label->SetText({});
    Open();
}

/// Closes the message when the player changes tabs, since it concerns the old one.
void PopupTextForm::FormOpening() {
    ListeningForm::FormOpening();
    Subscribe<LobbyEvents::LobbyTabChangedEvent>([this] { Close(); });
}

void PopupTextForm::FormOpened() {
    root->SetAnchoredPosition({0, 0});
    root->SetLocalScale(1);
    canvasGroup->SetAlpha(1);
    Engine::Sequence flight(tweenTarget);
    flight.Insert(0, Tweens::Alpha(canvasGroup, 0, 0.25f).From());
    flight.Insert(0, Tweens::Scale(root, scaleFrom, 0.5f).From());
    flight.Insert(0, Tweens::AnchoredPosition(root, flyOffset, 1));
    flight.AppendInterval(1);
    flight.Append(Tweens::Alpha(canvasGroup, 0, 0.25f));
    flight.Append([this] { Close(); });
}

void PopupTextForm::FormClosing() {
    ListeningForm::FormClosing();
    Engine::Tween::Kill(tweenTarget);
}

}  // namespace UI::Forms
