#pragma once

#include "engine/scene/Component.h"
#include "framework/identity/IdentityKey.h"
#include "framework/tutorials/TutorialAction.h"

#include <string>

#include <boost/describe/class.hpp>

/// Actions that change scene objects or load scenes. Each finishes immediately, and its effect outlasts the tutorial.
namespace Tutorials::Game {

/// Base class of actions on one scene object. If the object isn't found, logs a warning and the tutorial goes on.
class BaseIdentityAction : public Orvex::TutorialSystem::TutorialAction {
protected:
    /// Returns false if there is no such object. The key must have an index.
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

/// Starts loading another scene context and doesn't wait for it. The tutorial goes on there.
class LoadSceneConext final : public Orvex::TutorialSystem::TutorialAction {
    void Enter() override;

    std::string scene = "Game";

    BOOST_DESCRIBE_CLASS(LoadSceneConext, (TutorialAction), (), (), (scene))
};

}  // namespace Tutorials::Game
