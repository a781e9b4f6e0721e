#pragma once

#include "engine/scene/Component.h"
#include "framework/identity/IdentityKey.h"
#include "framework/tutorials/TutorialAction.h"

#include <string>

#include <boost/describe/class.hpp>

/// What tutorials do with the objects of a scene, and with scenes. Each is done at once, and lasts.
namespace Tutorials::Game {

/// Base of those that name an object. What can't be found is a warning; the lesson goes on.
class BaseIdentityAction : public Orvex::TutorialSystem::TutorialAction {
protected:
    /// Needs a key with an index.
    bool TryGetIdentity(Engine::Ref<Engine::GameObject>& target) const;
    template <class T>
    bool TryGetIdentity(Engine::Ref<T>& comp) const;

private:
    Orvex::IdentityManagement::IdentityKey identityKey;

    BOOST_DESCRIBE_CLASS(BaseIdentityAction, (TutorialAction), (), (), (identityKey))
};

class SetGameObjectActive final : public BaseIdentityAction {
    void Enter() override;

    bool isActive = false;

    BOOST_DESCRIBE_CLASS(SetGameObjectActive, (BaseIdentityAction), (), (), (isActive))
};

class SetScrollRectEnabled final : public BaseIdentityAction {
    void Enter() override;

    bool scrollEnabled = false;

    BOOST_DESCRIBE_CLASS(SetScrollRectEnabled, (BaseIdentityAction), (), (), (scrollEnabled))
};

/// Leaves for another place, without waiting for it. The lesson goes on there.
class LoadSceneConext final : public Orvex::TutorialSystem::TutorialAction {
    void Enter() override;

    std::string scene = "Game";

    BOOST_DESCRIBE_CLASS(LoadSceneConext, (TutorialAction), (), (), (scene))
};

}  // namespace Tutorials::Game
