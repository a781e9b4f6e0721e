#pragma once

#include "engine/canvas/GraphicMesh.h"
#include "engine/scene/Component.h"

#include <boost/describe/class.hpp>

namespace UI {

/// Cuts the picture on the same object into equal sectors.
class UIRingParts final : public Engine::Component, public Engine::IMeshEffect {
public:
    void SetCount(int value);

    void ModifyMesh(Engine::GraphicMesh& mesh) override;

private:
    float gap = 14;  // degrees between two sectors

    int count = 1;

    BOOST_DESCRIBE_CLASS(UIRingParts, (Engine::Component), (), (), (gap))
};

}  // namespace UI
