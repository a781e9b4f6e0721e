#pragma once

#include "engine/scene/Transform.h"

#include <boost/describe/class.hpp>

namespace Contexts::Game {

/// Follows a part of a figure without being its child.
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
