#pragma once

#include "engine/frame/Time.h"
#include "engine/motion/Ease.h"
#include "engine/motion/TweenKey.h"
#include "engine/tasks/Waits.h"

#include <functional>
#include <optional>
#include <utility>

/// The implementation behind `Tween` and `Sequence`.
namespace Engine::Detail {

/// Something that happens over a length of time. Can be advanced by any amount, and either runs with the frames or is
/// part of a sequence.
class Motion {
public:
    using Duration = Time::Duration;

    explicit Motion(Duration length) : length(length), creationFrame(Time::Frame()) {}
    Motion(const Motion&) = delete;
    Motion& operator=(const Motion&) = delete;

    void AddReference() { ++references; }
    void Release() {
        if (--references == 0) delete this;
    }

    bool IsPlaying() const { return phase == Phase::Waiting || phase == Phase::Running; }
    bool HasBegun() const { return hasBegunOnce || phase == Phase::Killed; }
    /// Whether anything is left that the motion could animate or call.
    virtual bool HasTarget() const { return !key.IsGone(); }
    Duration Length() const { return length; }
    /// Duration of the last frame on the motion's clock; 0 in the frame in which it was created.
    Duration FrameDelta() const;
    /// Time since the start of the current repetition.
    Duration Position() const { return position; }
    /// The next position at which something has to happen in the right order, such as a callback or the end.
    virtual Duration NextEvent() const { return length; }

    /// Advances by `delta` and leaves unused time in it.
    void Step(Duration& delta);
    /// Advances to a position between the current one and the end.
    void GoTo(Duration newPosition);
    /// Returns to the beginning for another repetition.
    void Restart();

    /// Ends the motion in its current state.
    void Kill();
    /// Jumps to the end of the current repetition, with everything that happens up to there.
    void Complete();
    using Action = void (Motion::*)();
    /// Calls `Kill` or `Complete` on this motion if it has the key, otherwise on all parts that have it.
    void ForKey(const TweenKey& wanted, Action action);
    /// Releases callbacks and parts once the motion is over.
    virtual void Clear();

    /// Swaps the given end value with the current value, and shows the new start at once.
    virtual void SwapStartAndEnd();

    /// Returns a task that ends when the motion is over, whether completed or killed.
    Task<> GetTask();

    // Settings, to be made before the motion begins.
    TweenKey key;
    Easing easing;
    Duration delay{};
    bool isEndless = false;
    bool isUnscaled = false;
    std::function<void()> onComplete;
    std::function<void()> onEnd;

    static Duration Seconds(float seconds);

protected:
    virtual ~Motion() = default;

    /// The eased progress, from 0 to 1; some eases overshoot.
    float Progress() const;

    /// Called once, when the motion begins for the first time.
    virtual void Begin() {}
    /// Applies the state at `position`.
    virtual void Show() = 0;
    virtual void Rewind() = 0;
    virtual void KillParts() {}
    virtual void ForKeyInParts(const TweenKey&, Action) {}

    /// Runs a callback, unless the key's object is gone. Logs exceptions.
    void Call(const std::function<void()>& callback) const;

    Duration length;

private:
    enum class Phase : std::uint8_t { Waiting, Running, Completed, Killed };

    void NotifyEnd();

    Duration position{};
    std::optional<Completion<>> endCompletion;
    int references = 0;
    int creationFrame;  // its duration doesn't count
    Phase phase = Phase::Waiting;
    bool hasBegunOnce = false;
};

/// The motions that run with the frames, oldest first. Parts of sequences aren't among them.
namespace RunningMotions {

void Add(StateRef<Motion> motion);
void Remove(const Motion& motion);
void ForKey(const TweenKey& key, Motion::Action action);
/// Advances all motions. Called once a frame.
void StepAll();
/// Drops all motions at the end of the program's run.
void Reset();

}  // namespace RunningMotions

}  // namespace Engine::Detail
