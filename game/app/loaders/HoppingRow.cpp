#include "game/app/loaders/HoppingRow.h"

#include "engine/frame/Time.h"
#include "engine/scene/GameObject.h"
#include "engine/scene/RectTransform.h"

#include <algorithm>
#include <cmath>

namespace Contexts::Kernel::Loaders {

void HoppingRow::OnUpdate() {
    const auto& row = GetGameObject().Children();
    const auto last = static_cast<float>(row.size() - 1) * delay;
    const auto now = std::fmod(Engine::Time::Seconds(Engine::Time::UnscaledNow()), last + seconds + pause);
    float begin = 0;
    for (const auto& spot : row) {
        const float share = std::clamp((static_cast<float>(now) - begin) / seconds, 0.0f, 1.0f);
        const float flight = 4 * share * (1 - share);  // a parabola: 0, 1, 0
        begin += delay;
        if (spot->Children().size() != 2) continue;
        auto& shadow = spot->Children()[0]->GetTransform();
        auto* hopping = spot->Children()[1]->GetRect();
        shadow.SetLocalScale(1 - 0.35f * flight);
        hopping->SetAnchoredPosition({0, height * flight});
        hopping->SetLocalScale({1 - 0.06f * flight, 1 + 0.06f * flight, 1});
    }
}

}  // namespace Contexts::Kernel::Loaders
