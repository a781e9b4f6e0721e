#include "engine/canvas/LocalizedText.h"

#include "engine/canvas/Text.h"
#include "engine/scene/GameObject.h"

#include <utility>

namespace Engine {

void LocalizedText::SetReference(LocalizedString value) {
    text = std::move(value);
    shownVersion = -1;
}

void LocalizedText::OnLateUpdate() {
    if (text.IsEmpty() || std::exchange(shownVersion, text.Version()) == text.Version()) return;
    GetComponent<Text>()->SetText(text.GetText());
}

}  // namespace Engine
