#pragma once

#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/scene/GameObject.h"
#include "engine/values/Format.h"

#include <string>
#include <string_view>

namespace UI {

/// Shows one named value of a card or an item.
class UIParamPanel : public Engine::Component {
public:
    void SetActive(bool on) { GetGameObject().SetActive(on); }
    void SetHeader(std::string text) { headerLabel->SetText(std::move(text)); }
    /// `format` contains the value as {0}; if it is blank, the value is written plainly.
    void SetValue(const Engine::FormatArgument& value, std::string_view format = {}) {
        SetValue(*valueLabel, value, format);
    }
    /// The same for any label. If the format is invalid, the label keeps its text.
    void SetValue(Engine::Text& label, const Engine::FormatArgument& value, std::string_view format);
    void SetBkgrColor(glm::vec4 color) { bkgr->SetColor(color); }
    void SetBkgrSprite(Engine::Ref<Engine::Sprite> sprite) { bkgr->SetSprite(sprite); }
    void SetIcon(Engine::Ref<Engine::Sprite> sprite, bool isActive);

protected:
    Engine::Ref<Engine::Image> bkgr;
    Engine::OptionalRef<Engine::Text> headerLabel;
    Engine::Ref<Engine::Text> valueLabel;
    Engine::OptionalRef<Engine::Image> icon;

    BOOST_DESCRIBE_CLASS(UIParamPanel, (Engine::Component), (), (bkgr, headerLabel, valueLabel, icon), ())
};

}  // namespace UI
