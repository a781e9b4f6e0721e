#pragma once

#include <functional>
#include <vector>

namespace Engine {

/// Names a step of the frame by a marker type.
using LoopMark = const void*;
template <class Marker>
LoopMark MarkOf() {
    static constexpr char mark = 0;
    return &mark;
}

/// One step of the frame: its own callback first, then its children in order.
struct LoopSystem {
    LoopMark type = nullptr;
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

/// The tree as it is now, to be changed and handed back as a whole.
LoopSystem Get();
/// Holds from the next frame.
void Set(LoopSystem root);
/// Back to the engine's own steps.
void Reset();

/// Runs one frame. What escapes from a step is logged, and the others run on.
void RunFrame();

}  // namespace PlayerLoop

}  // namespace Engine
