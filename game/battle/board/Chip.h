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

/// One disc of a stack, on the board or in the hand, and its animations.
class Chip final : public Engine::Component {
public:
    void Init(std::string chipId);
    /// Shows the face with a centred mark, for a chip without a number on it.
    void ShowPlainFace() const;

    /// Identifies its colour.
    const std::string& Id() const { return id; }
    /// The thickness, and the distance between the chips of a stack. From the sixth on, they lie closer together.
    float Height() const { return height; }
    /// The height of the chip at this index of a stack; 0 is the bottom one.
    float HeightAt(int index) const;
    /// The rate at which the chips of a layer set off, in chips per second, over the layer's progress from 0 to 1.
    const Engine::Curve& AnimationCurve() const { return animationCurve; }
    /// The speed of a pass's pours relative to its first one. `pourIndex` counts them from 0.
    float PourSpeed(int pourIndex) const { return hasteByMove.Evaluate(static_cast<float>(pourIndex)); }

    // `force` skips the animation.
    Engine::Sequence Show(bool force);
    Engine::Sequence Hide(bool force);
    /// Flies to place `startedIndex + indexInStack` of the cell (0 is the bottom) and turns over on the way. The arc
    /// clears a stack of `totalChipsCount` chips.
    Engine::Sequence MoveToCell(
        int startedIndex, int indexInStack, Engine::Ref<Cell> cell, int totalChipsCount, float speed);
    /// Shrinks while flying to `target`, in the parent's space, then destroys its object.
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
