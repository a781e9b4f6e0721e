/*
 * Builds the tween sequences for stacks that appear, are dropped or are poured from cell to cell.
 * Each function works out start times per chip and returns one sequence under the caller's key.
 * The chips must already have their final local positions when they appear by falling or are
 * dropped, since those are read as the targets.
 */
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
        // Read before the chip is raised, or the raised position would become the target.
        const auto end = chip->GetTransform().LocalPosition();
        chip->GetTransform().SetLocalPosition(end + glm::vec3(0, 8 * height, 0));
        sequence.Insert(
            0, Tweens::LocalPosition(chip, end + glm::vec3(0, 4 * height, 0), 0.25f).SetEase(Ease::OutBack));
        // The falls begin after the common drop of 0.25 seconds, 0.03 seconds apart: the third
        // chip starts at 0.36 and lands at 0.51.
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

// Halfway through a stack, at index 2 of 4, a rate of 10 gives a delay of 0.1 seconds.
float SecondsToNextChip(const Engine::Curve& rate, std::size_t index, std::size_t count, float delayScale) {
    constexpr float MinRate = 0.5f;  // a curve that touches 0 would make the next chip wait for ever
    const float progress = static_cast<float>(index) / static_cast<float>(count);
    return delayScale / std::max(rate.Evaluate(progress), MinRate);
}

Sequence MoveChipsView(const ChipViews& views, Engine::Ref<Cell> receiver, int pourIndex, Engine::TweenKey key) {
    Sequence sequence(key);
    // The first chip sets the speed for the whole pour, so `views` must not be empty.
    const float speed = views.front()->PourSpeed(pourIndex);
    const int total = static_cast<int>(receiver->Chips().size());
    // The receiver's count already includes the poured chips: with 7 in the cell and 3 poured, the
    // first lands at index 4.
    const int startIndex = total - static_cast<int>(views.size());
    float startTime = 0;
    for (std::size_t i = 0; i < views.size(); ++i) {
        sequence.Insert(startTime, views[i]->MoveToCell(startIndex, static_cast<int>(i), receiver, total, speed));
        // Divided by the speed as well, so that the gaps between chips shrink along with the pour.
        startTime += SecondsToNextChip(views[i]->AnimationCurve(), i, views.size()) / speed;
    }
    return sequence;
}

Sequence DropChips(const ChipViews& views, glm::vec3 startOffset, Engine::TweenKey key) {
    Sequence sequence(key);
    float seconds = 0.12f;
    for (const auto& chip : views) {
        auto& transform = chip->GetTransform();
        const auto end = transform.LocalPosition();
        transform.SetLocalPosition(end + startOffset);
        sequence.Insert(0, Tweens::LocalPosition(chip, end, seconds).SetEase(Ease::InQuad).SetKey(chip));
        seconds += 0.012f;  // each chip lands just after the one below it
    }
    return sequence;
}

Sequence AnimateChips(PushChipsAnimType type, const ChipViews& views, Engine::TweenKey key) {
    // Comes before the switch because the chain show reads the first chip. An empty stack thus
    // gives an empty sequence for every type, even None.
    if (views.empty()) return Sequence(key);
    switch (type) {
        case PushChipsAnimType::ChainShow:
            return AnimateChipsChainShow(views, key);
        case PushChipsAnimType::Grow:
            return AnimateChipsGrow(views, key);
        case PushChipsAnimType::None:
            break;
    }
    // Reached with None and at least one chip, so callers have to handle that type themselves.
    throw std::invalid_argument("A stack that is simply there has no animation");
}

}  // namespace Contexts::Game
