#pragma once

#include "engine/scene/Transform.h"

#include <boost/describe/class.hpp>

namespace Contexts::Game {

/// Stays with a part of a figure without being a child of it.
class MeshBoneFollower final : public Engine::Component {
protected:
    void OnLateUpdate() override {
        GetTransform().SetPosition(targetBone->Position());
        GetTransform().SetRotation(targetBone->Rotation());
    }

private:
    Engine::Ref<Engine::Transform> targetBone;

    BOOST_DESCRIBE_CLASS(MeshBoneFollower, (Engine::Component), (), (), (targetBone))
};

}  // namespace Contexts::Game
