#include "ui/kit/UIParamPanel.h"

#include "engine/frame/Log.h"

namespace UI {

void UIParamPanel::SetValue(Engine::Text& label, const Engine::FormatArgument& value, std::string_view format) {
    if (format.find_first_not_of(" \t\r\n") == std::string_view::npos) return label.SetText(value.ToText({}));
    Engine::Log::Guard([&] { label.SetText(Engine::FormatArguments(format, &value, 1)); });
}

void UIParamPanel::SetIcon(Engine::Ref<Engine::Sprite> sprite, bool isActive) {
    if (!icon) return;
    icon->SetSprite(sprite);
    icon->SetEnabled(isActive);
}

}  // namespace UI
