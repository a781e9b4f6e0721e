/*
 * Edits and queries the engine's player loop through a local root value. Each change gets the
 * root, alters its list of phases and hands the whole root back, while the two queries only read
 * it. Phases are the root's direct children and steps are the children of a phase; nothing deeper
 * is searched. A failed lookup leaves the loop as it was.
 */
#include "framework/core/ApplicationLifecycle.h"

#include <algorithm>
#include <utility>
#include <vector>

namespace Orvex::Core::ApplicationLifecycle::Detail {
namespace {

using Systems = std::vector<Engine::LoopSystem>;

Systems::iterator Find(Systems& systems, LoopSystemId type) {
    return std::ranges::find(systems, type, &Engine::LoopSystem::type);
}

/// Lets `change` edit the player loop's phases, and applies the result if it returns true.
template <class Change>
bool ChangePhases(Change change) {
    auto root = Engine::PlayerLoop::Get();
    // An edit touches only the local root, so returning here drops it and the engine never sees
    // it.
    if (!change(root.children)) return false;
    Engine::PlayerLoop::Set(std::move(root));
    return true;
}

/// Returns the list that holds the child, and its position there; null if there is none. If several phases have the
/// parent's type, the first with such a child is used.
std::pair<Systems*, Systems::iterator> FindChild(Systems& phases, LoopSystemId child, LoopSystemId parent) {
    for (auto& phase : phases) {
        if (phase.type != parent) continue;
        const auto found = Find(phase.children, child);
        // The pointer and the iterator refer into `phases`, so they hold only while that tree
        // lives and this list isn't changed.
        if (found != phase.children.end()) return {&phase.children, found};
    }
    // The pointer is null here, and the iterator must not be used.
    return {};
}

}  // namespace

bool AddSubSystem(LoopSystemId added, LoopSystemId target, std::function<void()> update) {
    return ChangePhases([&](Systems& phases) {
        const auto phase = Find(phases, target);
        if (phase == phases.end()) return false;
        // After the last phase, `phase + 1` is `end()`, so the new one is appended. The insertion
        // may move the elements, so `phase` is invalid afterwards.
        phases.insert(phase + 1, {.type = added, .callback = std::move(update)});
        return true;
    });
}

bool AddChildSubSystem(LoopSystemId added, LoopSystemId parent, std::function<void()> update) {
    return ChangePhases([&](Systems& phases) {
        const auto phase = Find(phases, parent);
        if (phase == phases.end()) return false;
        // Duplicates aren't checked: adding the same type twice gives two steps, and
        // `RemoveChildSubSystem` takes away one per call.
        phase->children.push_back({.type = added, .callback = std::move(update)});
        return true;
    });
}

bool RemoveSubSystem(LoopSystemId parent) {
    return ChangePhases([&](Systems& phases) {
        const auto phase = Find(phases, parent);
        if (phase == phases.end()) return false;
        // The phase's steps go with it.
        phases.erase(phase);
        return true;
    });
}

bool RemoveChildSubSystem(LoopSystemId child, LoopSystemId parent) {
    return ChangePhases([&](Systems& phases) {
        const auto [steps, found] = FindChild(phases, child, parent);
        if (steps) steps->erase(found);
        return steps != nullptr;
    });
}

bool IsSubSystemExists(LoopSystemId parent) {
    auto root = Engine::PlayerLoop::Get();
    return Find(root.children, parent) != root.children.end();
}

bool IsChildSubSystemExists(LoopSystemId child, LoopSystemId parent) {
    auto root = Engine::PlayerLoop::Get();
    return FindChild(root.children, child, parent).first != nullptr;
}

}  // namespace Orvex::Core::ApplicationLifecycle::Detail
