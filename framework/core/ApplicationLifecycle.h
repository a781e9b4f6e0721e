#pragma once

#include "engine/frame/Application.h"
#include "engine/frame/PlayerLoop.h"

#include <functional>

namespace Orvex::Core {

/// Lets services add steps to the player loop, and tells whether the program is quitting.
///
/// Phases and steps are identified by marker types; a step's parent must be a top-level phase. Changes take effect in
/// the next frame. Calls return false if a phase or step that they refer to doesn't exist.
namespace ApplicationLifecycle {

namespace Detail {
using Engine::LoopSystemId;
bool AddSubSystem(LoopSystemId added, LoopSystemId target, std::function<void()> update);
bool AddChildSubSystem(LoopSystemId added, LoopSystemId parent, std::function<void()> update);
bool RemoveSubSystem(LoopSystemId parent);
bool RemoveChildSubSystem(LoopSystemId child, LoopSystemId parent);
bool IsSubSystemExists(LoopSystemId parent);
bool IsChildSubSystemExists(LoopSystemId child, LoopSystemId parent);
}  // namespace Detail

inline bool IsQuitting() { return Engine::Application::IsQuitting(); }

/// Inserts a phase right after `TargetSubSystem`.
template <class NewParentSubSystem, class TargetSubSystem>
bool AddSubSystem(std::function<void()> updateDelegate = {}) {
    return Detail::AddSubSystem(
        Engine::SystemIdOf<NewParentSubSystem>(), Engine::SystemIdOf<TargetSubSystem>(), std::move(updateDelegate));
}
/// Appends a step to a phase.
template <class NewChildSubSystem, class ParentSubSystem>
bool AddChildSubSystem(std::function<void()> updateDelegate = {}) {
    return Detail::AddChildSubSystem(
        Engine::SystemIdOf<NewChildSubSystem>(), Engine::SystemIdOf<ParentSubSystem>(), std::move(updateDelegate));
}
template <class ParentSubSystem>
bool RemoveSubSystem() {
    return Detail::RemoveSubSystem(Engine::SystemIdOf<ParentSubSystem>());
}
template <class ChildSubSystem, class ParentSubSystem>
bool RemoveChildSubSystem() {
    return Detail::RemoveChildSubSystem(Engine::SystemIdOf<ChildSubSystem>(), Engine::SystemIdOf<ParentSubSystem>());
}
template <class ParentSubSystem>
bool IsSubSystemExists() {
    return Detail::IsSubSystemExists(Engine::SystemIdOf<ParentSubSystem>());
}
template <class ChildSubSystem, class ParentSubSystem>
bool IsChildSubSystemExists() {
    return Detail::IsChildSubSystemExists(Engine::SystemIdOf<ChildSubSystem>(), Engine::SystemIdOf<ParentSubSystem>());
}

}  // namespace ApplicationLifecycle

}  // namespace Orvex::Core
