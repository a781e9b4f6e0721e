#pragma once

#include <functional>
#include <vector>

namespace Engine {

/// Identifies a step of the frame by a marker type.
using LoopSystemId = const void*;
template <class Marker>
LoopSystemId SystemIdOf() {
    static constexpr char mark = 0;
    return &mark;
}

/// A step of the frame. Runs its own callback first, then its children in order.
struct LoopSystem {
    LoopSystemId type = nullptr;
    std::vector<LoopSystem> children;
    std::function<void()> callback;
};

/// The frame as an editable tree: phases on top, their steps below.
namespace PlayerLoop {

// The engine's phases. Services insert steps of their own between and inside them.
struct Initialization {};
struct Update {};
struct LateUpdate {};
struct PostLateUpdate {};

/// Returns a copy of the current tree, to be changed and passed to `Set`.
LoopSystem Get();
/// Replaces the tree from the next frame on.
void Set(LoopSystem root);
/// Restores the engine's own steps.
void Reset();

/// Runs one frame. An exception from one step is logged, and the others still run.
void RunFrame();

}  // namespace PlayerLoop

}  // namespace Engine
