#include "engine/canvas/LocalizedText.h"

#include "engine/canvas/Text.h"
#include "engine/frame/Log.h"
#include "engine/scene/GameObject.h"

#include <string>
#include <utility>

namespace Engine {

void LocalizedText::SetReference(LocalizedString value) {
    text = std::move(value);
    shownVersion = -1;
}

void LocalizedText::OnLateUpdate() {
    if (text.IsEmpty() || std::exchange(shownVersion, text.Version()) == text.Version()) return;
    std::string translation;  // empty if the entry is missing, rather than the old text
    Log::Guard([&] { translation = text.GetText(); });
    GetComponent<Text>()->SetText(translation);
}

}  // namespace Engine
