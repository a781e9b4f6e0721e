#include "game/battle/board/StackAnimations.h"

#include "engine/motion/Tweens.h"
#include "engine/scene/GameObject.h"
#include "engine/scene/Transform.h"
#include "game/battle/board/Cell.h"
#include "game/battle/board/Chip.h"

#include <algorithm>
#include <stdexcept>

namespace Contexts::Game {

using Engine::Ease;
using Engine::Sequence;
namespace Tweens = Engine::Tweens;

namespace {

/// All chips drop together to a little above their places and then fall in from the bottom up.
Sequence AnimateChipsChainShow(const ChipViews& views, Engine::TweenKey key) {
    Sequence sequence(key);
    const float height = views.front()->Height();
    for (std::size_t i = 0; i < views.size(); ++i) {
        const auto& chip = views[i];
        chip->Show(true);
        const auto end = chip->GetTransform().LocalPosition();
        chip->GetTransform().SetLocalPosition(end + glm::vec3(0, 8 * height, 0));
        sequence.Insert(
            0, Tweens::LocalPosition(chip, end + glm::vec3(0, 4 * height, 0), 0.25f).SetEase(Ease::OutBack));
        sequence.Insert(
            0.3f + 0.03f * static_cast<float>(i), Tweens::LocalPosition(chip, end, 0.15f).SetEase(Ease::Linear));
    }
    return sequence;
}

Sequence AnimateChipsGrow(const ChipViews& views, Engine::TweenKey key) {
    Sequence sequence(key);
    for (std::size_t i = 0; i < views.size(); ++i) {
        sequence.Insert(0.1f * static_cast<float>(i), views[i]->Show(false));
    }
    return sequence;
}

}  // namespace

float SecondsToNextChip(const Engine::Curve& pace, std::size_t index, std::size_t count, float delayScale) {
    constexpr float Slowest = 0.5f;  // a curve that touches 0 would make the next chip wait for ever
    const float share = static_cast<float>(index) / static_cast<float>(count);
    return delayScale / std::max(pace.Evaluate(share), Slowest);
}

Sequence MoveChipsView(const ChipViews& views, Engine::Ref<Cell> receiver, int move, Engine::TweenKey key) {
    Sequence sequence(key);
    const float haste = views.front()->Haste(move);
    const int total = static_cast<int>(receiver->Chips().size());
    const int started = total - static_cast<int>(views.size());
    float at = 0;
    for (std::size_t i = 0; i < views.size(); ++i) {
        sequence.Insert(at, views[i]->MoveToCell(started, static_cast<int>(i), receiver, total, haste));
        at += SecondsToNextChip(views[i]->AnimationCurve(), i, views.size()) / haste;
    }
    return sequence;
}

Sequence DropChips(const ChipViews& views, glm::vec3 from, Engine::TweenKey key) {
    Sequence sequence(key);
    float seconds = 0.12f;
    for (const auto& chip : views) {
        auto& place = chip->GetTransform();
        const auto end = place.LocalPosition();
        place.SetLocalPosition(end + from);
        sequence.Insert(0, Tweens::LocalPosition(chip, end, seconds).SetEase(Ease::InQuad).SetKey(chip));
        seconds += 0.012f;  // each chip lands just after the one below it
    }
    return sequence;
}

Sequence AnimateChips(PushChipsAnimType type, const ChipViews& views, Engine::TweenKey key) {
    if (views.empty()) return Sequence(key);
    switch (type) {
        case PushChipsAnimType::ChainShow:
            return AnimateChipsChainShow(views, key);
        case PushChipsAnimType::Grow:
            return AnimateChipsGrow(views, key);
        case PushChipsAnimType::None:
            break;
    }
    throw std::invalid_argument("A stack that is simply there has no animation");
}

}  // namespace Contexts::Game
