#pragma once

#include "engine/canvas/Button.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/scene/RectTransform.h"
#include "framework/core/CompositeDisposable.h"
#include "ui/deck/UICardInfo.h"
#include "ui/kit/forms/ListeningForm.h"

#include <string>

namespace UI {

/// The popup of a tapped card, over its place in a list, with buttons to use or upgrade it. `Base` decides how it opens
/// and closes.
template <class Base>
class ASelectedCard : public Base {
protected:
    /// Throws if the id isn't a card's. The popup moves to `pivot`, unless that is null.
    void Show(const std::string& cardId, Engine::Ref<Engine::RectTransform> pivot);
    /// Subscribes to the buttons until `subscriptions` is disposed.
    void SubscribeToButtons(Orvex::Core::CompositeDisposable& subscriptions);
    virtual void ClosePopup() = 0;

    void ShowUpgrade();

    Engine::Ref<UICardInfo> spellCard;
    Engine::Ref<UICardInfo> equipCard;

private:
    void Choose();

    Engine::Ref<Engine::Text> titleLabel;
    Engine::Ref<Engine::RectTransform> popupRoot;
    Engine::Ref<Engine::Button> upgradeButton;
    Engine::Ref<Engine::Button> infoButton;
    Engine::Ref<Engine::Button> chooseButton;
    Engine::Ref<Engine::Image> equippedMark;

    std::string cardId;

    BOOST_DESCRIBE_CLASS(
        ASelectedCard, (Base), (), (spellCard, equipCard),
        (titleLabel, popupRoot, upgradeButton, infoButton, chooseButton, equippedMark))
};

/// The popup as a panel, which is switched on and off.
class UISelectedCard final : public ASelectedCard<Engine::Component> {
public:
    void OpenWithArg(const std::string& cardId, Engine::Ref<Engine::RectTransform> pivot);
    void Close() { GetGameObject().SetActive(false); }

protected:
    void OnEnabled() override;
    void OnDisabled() override { disposables.Dispose(); }

private:
    void ClosePopup() override { Close(); }

    Engine::Ref<Engine::Button> closeButton;
    Orvex::Core::CompositeDisposable disposables;

    BOOST_DESCRIBE_CLASS(UISelectedCard, (ASelectedCard<Engine::Component>), (), (), (closeButton))
};

}  // namespace UI

namespace UI::Forms {

/// The popup as a form, used by the deck's lists.
class SelectedCardForm final : public ASelectedCard<ListeningForm> {
public:
    void OpenWithArg(const std::string& cardId, Engine::Ref<Engine::RectTransform> pivot);

protected:
    void FormOpening() override;

private:
    void ClosePopup() override { Close(); }

    BOOST_DESCRIBE_CLASS(SelectedCardForm, (ASelectedCard<ListeningForm>), (), (), ())
};

}  // namespace UI::Forms
