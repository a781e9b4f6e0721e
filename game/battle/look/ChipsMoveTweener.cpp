/*
 * Animates a pile of chips turning over onto a new place, one chip after another. MoveStack works
 * out the start time and landing height of each chip, and MoveChip builds its flight: up to a
 * shared peak, over, and down.
 */
#include "game/battle/look/ChipsMoveTweener.h"

#include "engine/motion/Tweens.h"
#include "engine/scene/Transform.h"
#include "game/battle/board/StackAnimations.h"

#include <algorithm>

#include <glm/geometric.hpp>

using Engine::Ease;
using Engine::Sequence;
namespace Tweens = Engine::Tweens;

namespace {

const glm::vec3 Up(0, 1, 0);

}  // namespace

void ChipsMoveTweener::MoveStack(Chips moving, glm::vec3 target) {
    if (moving.empty()) return;
    std::ranges::reverse(moving);
    // Taken from the top chip and shared by all, so lower chips climb further to turn at the same
    // height.
    const float peak = moving.front()->GetTransform().Position().y + topOffset;

    Sequence pour(this);
    float startTime = 0;
    for (std::size_t i = 0; i < moving.size(); ++i) {
        const bool isLast = i + 1 == moving.size();
        // A single chip doesn't rock, although it is also the last.
        pour.Insert(startTime, MoveChip(moving[i], target, peak, isLast && i > 0));
        startTime += Contexts::Game::SecondsToNextChip(tempoCurve, i, moving.size());
        // Each chip lands on the one before: at a thickness of 0.2, the third ends 0.4 above the
        // first.
        target += Up * chipThickness;
    }
}

Engine::Tween ChipsMoveTweener::MoveChip(
    Engine::Ref<Engine::GameObject> chip, glm::vec3 target, float peak, bool settles) const {
    const auto from = chip->GetTransform().Position();
    const auto rotation = chip->GetTransform().Rotation();
    const glm::vec3 horizontal(target.x - from.x, 0, target.z - from.z);
    const float distance = glm::length(horizontal);
    // Lies level and across the flight, so the chip tips towards where it is going. A chip that
    // goes straight up and down has no direction to normalise and uses the x axis.
    const auto axis = glm::cross(distance > 1e-5f ? horizontal / distance : glm::vec3(1, 0, 0), Up);
    const auto turned = [&](float degrees) { return glm::angleAxis(glm::radians(degrees), axis) * rotation; };

    const float halfTime = moveTime / 2;
    Sequence flight;
    flight.Append(Tweens::AddPosition(chip, Up * (peak - from.y), halfTime).SetEase(Ease::InOutSine));
    flight.Join(Tweens::Rotation(chip, turned(-90), halfTime).SetEase(Ease::InQuad));
    // At the peak the chip stands on edge, so the jump from -90 to 90 degrees hardly shows.
    // Turning on from 90 to 0 then looks like one full flip, yet ends in the starting rotation.
    flight.Append([chip, flipped = turned(90)] { chip->GetTransform().SetRotation(flipped); });
    flight.Append(Tweens::AddPosition(chip, Up * (target.y - peak), halfTime).SetEase(Ease::InOutSine));
    flight.Join(Tweens::Rotation(chip, rotation, halfTime).SetEase(Ease::OutQuad));
    // Runs alongside both halves. Moves that add to the position can overlap without overwriting
    // each other.
    flight.Insert(0, Tweens::AddPosition(chip, horizontal, moveTime).SetEase(Ease::InOutQuart));
    if (!settles) return flight;

    // The last one rocks once before it lies still.
    const auto rock = [&](float height, float degrees, float seconds) {
        flight.Append(Tweens::Position(chip, target + Up * (chipThickness * height), seconds).SetEase(Ease::InOutSine));
        flight.Join(Tweens::Rotation(chip, turned(degrees), seconds).SetEase(Ease::InOutSine));
    };
    rock(0.5f, 7, 0.07f);
    rock(0.25f, -3.5f, 0.035f);
    // Ends exactly on the target in the original rotation, after rises of half and a quarter of a
    // chip.
    rock(0, 0, 0.035f);
    return flight;
}
