#pragma once

#include "engine/frame/Application.h"
#include "engine/frame/PlayerLoop.h"

#include <functional>

namespace Orvex::Core {

/// Lets services put steps of their own into the frame, and tells whether the program is ending.
///
/// Steps are named by marker types. Only the phases on top are searched; a change holds from the next frame. Every
/// call tells whether it found what it was to change.
namespace ApplicationLifecycle {

namespace Detail {
using Engine::LoopMark;
bool AddSubSystem(LoopMark added, LoopMark target, std::function<void()> update);
bool AddChildSubSystem(LoopMark added, LoopMark parent, std::function<void()> update);
bool RemoveSubSystem(LoopMark parent);
bool RemoveChildSubSystem(LoopMark child, LoopMark parent);
bool IsSubSystemExists(LoopMark parent);
bool IsChildSubSystemExists(LoopMark child, LoopMark parent);
}  // namespace Detail

inline bool IsQuitting() { return Engine::Application::IsQuitting(); }

/// A new phase right after another one.
template <class NewParentSubSystem, class TargetSubSystem>
bool AddSubSystem(std::function<void()> updateDelegate = {}) {
    return Detail::AddSubSystem(
        Engine::MarkOf<NewParentSubSystem>(), Engine::MarkOf<TargetSubSystem>(), std::move(updateDelegate));
}
/// A new last step of a phase.
template <class NewChildSubSystem, class ParentSubSystem>
bool AddChildSubSystem(std::function<void()> updateDelegate = {}) {
    return Detail::AddChildSubSystem(
        Engine::MarkOf<NewChildSubSystem>(), Engine::MarkOf<ParentSubSystem>(), std::move(updateDelegate));
}
template <class ParentSubSystem>
bool RemoveSubSystem() {
    return Detail::RemoveSubSystem(Engine::MarkOf<ParentSubSystem>());
}
template <class ChildSubSystem, class ParentSubSystem>
bool RemoveChildSubSystem() {
    return Detail::RemoveChildSubSystem(Engine::MarkOf<ChildSubSystem>(), Engine::MarkOf<ParentSubSystem>());
}
template <class ParentSubSystem>
bool IsSubSystemExists() {
    return Detail::IsSubSystemExists(Engine::MarkOf<ParentSubSystem>());
}
template <class ChildSubSystem, class ParentSubSystem>
bool IsChildSubSystemExists() {
    return Detail::IsChildSubSystemExists(Engine::MarkOf<ChildSubSystem>(), Engine::MarkOf<ParentSubSystem>());
}

}  // namespace ApplicationLifecycle

}  // namespace Orvex::Core
