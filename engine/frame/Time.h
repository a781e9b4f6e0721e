#pragma once

#include <chrono>
#include <functional>

namespace Engine {

/// The frame clocks, advanced in real time by the program or step by step by tests.
namespace Time {

using Duration = std::chrono::nanoseconds;  // integral: summing up many frames loses no precision

int Frame();

/// Duration of the last frame in seconds: in game time (scaled and capped) and in real time.
float Delta();
float UnscaledDelta();
/// The same without rounding, for summing up frames.
Duration ExactDelta();
Duration ExactUnscaledDelta();

/// Time from the program's start to this frame.
Duration Now();
Duration UnscaledNow();
inline double Seconds(Duration time) { return std::chrono::duration<double>(time).count(); }
Duration FromMilliseconds(double milliseconds);

/// Seconds since the program's start at the moment of the call, not of the frame.
double RealSinceStart();

/// Speed of game time: 1 is normal, 0 pauses it. Real time isn't affected. Takes effect in the next frame.
float Scale();
void SetScale(float scale);

/// Begins a frame that comes `elapsed` after the last one. Game time advances by at most `maxDelta`, before scaling.
void Advance(Duration elapsed, Duration maxDelta = Duration::max());
/// Sets the clock behind `RealSinceStart`. If empty, the sum of all frames is used, as in tests.
void SetSource(std::function<Duration()> source);
/// Resets all clocks for another run in the same process.
void Reset();

}  // namespace Time

}  // namespace Engine
