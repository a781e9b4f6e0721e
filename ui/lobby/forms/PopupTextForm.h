#pragma once

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Text.h"
#include "engine/motion/TweenKey.h"
#include "engine/values/OrderedMap.h"
#include "engine/words/LocalizedString.h"
#include "game/meta/Currency.h"
#include "ui/kit/forms/ListeningForm.h"

namespace UI::Forms {

/// A short message, such as that there are not enough coins. It floats up and disappears by itself.
class PopupTextForm final : public ListeningForm {
public:
    void OpenWithArg(const Engine::LocalizedString& localizedText, const Engine::NamedValues& args = {});
    void OpenWithNotEnoughCurrencyMessage(Configs::Wallet::Currency currency);

protected:
    void FormOpening() override;
    void FormOpened() override;
    void FormClosing() override;

private:
    Engine::Ref<Engine::Text> label;
    Engine::Ref<Engine::RectTransform> root;
    Engine::Ref<Engine::CanvasGroup> canvasGroup;
    Engine::OrderedMap<Configs::Wallet::Currency, Engine::LocalizedString> notEnoughCurrency;
    glm::vec3 scaleFrom{0.1f};
    glm::vec2 flyOffset{0, 400};

    Engine::TweenTag tweenTarget;

    BOOST_DESCRIBE_CLASS(
        PopupTextForm, (ListeningForm), (), (), (label, root, canvasGroup, notEnoughCurrency, scaleFrom, flyOffset))
};

}  // namespace UI::Forms
