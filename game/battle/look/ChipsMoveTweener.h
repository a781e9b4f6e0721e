#pragma once

#include "engine/motion/Curve.h"
#include "engine/motion/Sequence.h"
#include "engine/scene/GameObject.h"

#include <vector>

#include <boost/describe/class.hpp>
#include <glm/vec3.hpp>

/// Pours chips that belong to no cell, such as scenery.
class ChipsMoveTweener final : public Engine::Component {
public:
    using Chips = std::vector<Engine::Ref<Engine::GameObject>>;

    /// The chips assigned in the scene.
    const Chips& OwnChips() const { return chips; }
    /// Pours the chips, given from the bottom up. The top one goes first and ends lowest on the target.
    void MoveStack(Chips moving, glm::vec3 target);

private:
    Engine::Tween MoveChip(Engine::Ref<Engine::GameObject> chip, glm::vec3 target, float peak, bool settles) const;

    float chipThickness = 0.2f;
    Chips chips;
    float topOffset = 2;
    float moveTime = 0.5f;
    Engine::Curve tempoCurve;

    BOOST_DESCRIBE_CLASS(
        ChipsMoveTweener, (Engine::Component), (), (), (chipThickness, chips, topOffset, moveTime, tempoCurve))
};
