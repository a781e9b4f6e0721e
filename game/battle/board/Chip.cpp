#include "game/battle/board/Chip.h"

#include "engine/drawing/MeshRenderer.h"
#include "engine/motion/Tweens.h"
#include "engine/scene/GameObject.h"
#include "engine/scene/Transform.h"
#include "game/battle/board/Cell.h"

#include <algorithm>

#include <glm/geometric.hpp>
#include <glm/gtc/quaternion.hpp>

namespace Contexts::Game {

using Engine::Ease;
using Engine::Sequence;
namespace Tweens = Engine::Tweens;

void Chip::Init(std::string chipId) {
    id = std::move(chipId);
    originScale = GetTransform().LocalScale();
}

void Chip::ShowPlainFace() const { GetComponent<Engine::MeshRenderer>()->SetPicture(faceWithoutNumber); }

float Chip::HeightAt(int index) const {
    constexpr int LooseChips = 5;
    return height * static_cast<float>(std::min(index, LooseChips)) +
           closeHeight * static_cast<float>(std::max(index - LooseChips, 0));
}

Sequence Chip::Show(bool force) { return ScaleTo(glm::vec3(0), originScale, force); }

Sequence Chip::Hide(bool force) { return ScaleTo(originScale, glm::vec3(0), force); }

Sequence Chip::ScaleTo(glm::vec3 from, glm::vec3 to, bool force) {
    Sequence sequence(this);
    GetTransform().SetLocalScale(force ? to : from);
    if (!force) sequence.Append(Tweens::Scale(this, to, showHideDuration));
    return sequence;
}

Sequence Chip::MoveToCell(
    int startedIndex, int indexInStack, Engine::Ref<Cell> cell, int totalChipsCount, float speed) {
    Engine::Tween::Kill(this);
    GetGameObject().SetParent(cell->ChipsRoot(), true);
    GetTransform().SetLocalScale(originScale);  // the killed tween may have been scaling it

    const auto from = GetTransform().LocalPosition();
    const float landing = HeightAt(startedIndex + indexInStack);
    const float peak = HeightAt(totalChipsCount) + topOffset;
    const glm::vec3 up(0, 1, 0);
    const glm::vec3 horizontal(-from.x, 0, -from.z);  // stacks stand at the origin of `ChipsRoot`

    // The chip flips about the horizontal axis across its path. Halfway, standing on edge, its rotation jumps from -90
    // to 90 degrees: it looks turned over, but ends in its original rotation.
    const float distance = glm::length(horizontal);
    const auto axis = glm::cross(distance > 1e-5f ? horizontal / distance : glm::vec3(1, 0, 0), up);
    const auto flat = glm::identity<glm::quat>();
    const auto onEdge = glm::angleAxis(glm::radians(-90.0f), axis);
    const auto onOtherEdge = glm::angleAxis(glm::radians(90.0f), axis);

    const float seconds = moveTime / speed;
    const float halfTime = seconds / 2;
    Sequence sequence(this);
    sequence.Append(Tweens::AddLocalPosition(this, up * (peak - from.y), halfTime).SetEase(inMoveCurve));
    sequence.Join(Tweens::LocalRotation(this, onEdge, halfTime).SetEase(Ease::InQuad));
    sequence.Append([this, onOtherEdge] { GetTransform().SetLocalRotation(onOtherEdge); });
    sequence.Append(Tweens::AddLocalPosition(this, up * (landing - peak), halfTime).SetEase(outMoveCurve));
    sequence.Join(Tweens::LocalRotation(this, flat, halfTime).SetEase(Ease::OutQuad));
    sequence.Insert(0, Tweens::AddLocalPosition(this, horizontal, seconds).SetEase(Ease::InOutQuart));
    return sequence;
}

Sequence Chip::Consume(glm::vec3 target) {
    Engine::Tween::Kill(this);  // the chip may still be flying to this cell
    Sequence sequence;
    sequence.Append(Tweens::Scale(this, 0, 0.3f).SetEase(Ease::InCubic));
    sequence.Join(Tweens::LocalPosition(this, target, 0.3f).SetEase(Ease::OutSine));
    sequence.OnComplete([chip = Engine::Ref(this)] {
        if (chip) Engine::Destroy(&chip->GetGameObject());
    });
    return sequence;
}

}  // namespace Contexts::Game
