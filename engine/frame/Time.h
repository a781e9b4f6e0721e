#pragma once

#include <chrono>
#include <functional>

namespace Engine {

/// The frame's clocks. All of them follow one source: the machine's steady clock, or a test's hand.
namespace Time {

using Point = std::chrono::nanoseconds;  // whole steps: adding up a thousand frames loses nothing

int Frame();

/// How long the last frame took, in seconds: as the game sees it, and as it was.
float Delta();
float UnscaledDelta();
/// The same to the last step, for whoever adds frames up.
Point Passed();
Point UnscaledPassed();

/// Time since the start, up to this frame.
Point Now();
Point UnscaledNow();
inline double Seconds(Point time) { return std::chrono::duration<double>(time).count(); }
Point FromMilliseconds(double milliseconds);

/// Seconds since the start, this very moment.
double RealSinceStart();

/// 1 is the usual pace; 0 stops the game, but not what runs in real time. Holds from the next frame.
float Scale();
void SetScale(float scale);

/// Begins a frame that comes `passed` after the last one; the game's own clock goes on by no more than `most`.
void Advance(Point passed, Point most = Point::max());
/// The source of `RealSinceStart`; empty for the frames' own sum, as tests have it.
void SetSource(std::function<Point()> source);
/// Back to the start, for another run in the same process.
void Reset();

}  // namespace Time

}  // namespace Engine
