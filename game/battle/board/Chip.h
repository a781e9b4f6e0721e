#pragma once

#include "engine/drawing/Sprite.h"
#include "engine/motion/Curve.h"
#include "engine/motion/Sequence.h"
#include "engine/scene/Component.h"

#include <string>

#include <boost/describe/class.hpp>
#include <glm/vec3.hpp>

namespace Contexts::Game {

class Cell;

/// One disc of a stack, on the board or in the hand, and the motions of a single chip.
class Chip final : public Engine::Component {
public:
    void Init(std::string chipId);
    /// One that no number lies on has its mark in the middle.
    void HideNumberPlace() const;

    /// Its colour.
    const std::string& Id() const { return id; }
    /// How thick it is; the chips of a stack lie this far apart, and from the sixth on closer together.
    float Height() const { return height; }
    /// How high the chip of that place lies in a stack; 0 is the lowest.
    float HeightAt(int place) const;
    /// Chips a second: the pace at which the chips of one layer set off, over the layer from 0 to 1.
    const Engine::Curve& AnimationCurve() const { return animationCurve; }
    /// How many times quicker than the first one the `move`th pour of a pass is.
    float Haste(int move) const { return hasteByMove.Evaluate(static_cast<float>(move)); }

    // Forced: at once.
    Engine::Sequence Show(bool force);
    Engine::Sequence Hide(bool force);
    /// Flies into place `startedIndex + indexInStack` of the cell (0 is the bottom), above a stack that will have
    /// `totalChipsCount` chips, and turns over on its way.
    Engine::Sequence MoveToCell(
        int startedIndex, int indexInStack, Engine::Ref<Cell> cell, int totalChipsCount, float haste);
    /// Shrinks into a point of its parent's space and is gone.
    Engine::Sequence Consume(glm::vec3 target);

private:
    Engine::Sequence ScaleTo(glm::vec3 from, glm::vec3 to, bool force);

    float height = 0.4f;
    float closeHeight = 0.22f;
    float topOffset = 2;
    float moveTime = 0.5f;
    Engine::Curve animationCurve;
    Engine::Curve hasteByMove = Engine::Curve::Line(0, 1, 1, 1);
    Engine::Curve inMoveCurve;
    Engine::Curve outMoveCurve;
    float showHideDuration = 0.1f;
    Engine::OptionalRef<Engine::Sprite> faceWithoutNumber;

    std::string id;
    glm::vec3 originScale{1};

    BOOST_DESCRIBE_CLASS(
        Chip, (Engine::Component), (), (),
        (height, closeHeight, topOffset, moveTime, animationCurve, hasteByMove, inMoveCurve, outMoveCurve,
         showHideDuration, faceWithoutNumber))
};

}  // namespace Contexts::Game
