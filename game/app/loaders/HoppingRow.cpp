#include "game/app/loaders/HoppingRow.h"

#include "engine/frame/Time.h"
#include "engine/scene/GameObject.h"
#include "engine/scene/RectTransform.h"

#include <algorithm>
#include <cmath>

namespace Contexts::Kernel::Loaders {

void HoppingRow::OnUpdate() {
    const auto& row = GetGameObject().Children();
    const auto lastStart = static_cast<float>(row.size() - 1) * delay;
    const auto now = std::fmod(Engine::Time::Seconds(Engine::Time::UnscaledNow()), lastStart + seconds + pause);
    float start = 0;
    for (const auto& child : row) {
        const float progress = std::clamp((static_cast<float>(now) - start) / seconds, 0.0f, 1.0f);
        const float lift = 4 * progress * (1 - progress);  // a parabola: 0, 1, 0
        start += delay;
        if (child->Children().size() != 2) continue;
        auto& shadow = child->Children()[0]->GetTransform();
        auto* hopping = child->Children()[1]->GetRect();
        shadow.SetLocalScale(1 - 0.35f * lift);
        hopping->SetAnchoredPosition({0, height * lift});
        hopping->SetLocalScale({1 - 0.06f * lift, 1 + 0.06f * lift, 1});
    }
}

}  // namespace Contexts::Kernel::Loaders
