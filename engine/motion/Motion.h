#pragma once

#include "engine/frame/Time.h"
#include "engine/motion/Ease.h"
#include "engine/motion/TweenKey.h"
#include "engine/tasks/Waits.h"

#include <functional>
#include <optional>
#include <utility>

/// What stands behind `Tween` and `Sequence`.
namespace Engine::Detail {

/// Something that happens over a length of time. It can be stepped by any amount, and is part of a sequence or runs by
/// itself with the frame.
class Motion {
public:
    using Span = Time::Point;

    explicit Motion(Span length) : length(length), bornIn(Time::Frame()) {}
    Motion(const Motion&) = delete;
    Motion& operator=(const Motion&) = delete;

    void AddReference() { ++references; }
    void Release() {
        if (--references == 0) delete this;
    }

    bool IsPlaying() const { return phase == Phase::Waiting || phase == Phase::Running; }
    bool HasBegun() const { return hasBegunOnce || phase == Phase::Ended; }
    /// Whether anything is left that it could move or tell.
    virtual bool HasTarget() const { return !key.IsGone(); }
    Span Length() const { return length; }
    /// The time that the last frame took, as it feels it.
    Span Passed() const;
    /// How far it is in its present round.
    Span Position() const { return position; }
    /// The next place from here on where something has to happen in its right order.
    virtual Span NextEvent() const { return length; }

    /// Takes the time that it needs and leaves the rest.
    void Step(Span& delta);
    /// Goes forward to a place between here and its end.
    void GoTo(Span place);
    /// Back to the beginning, for another round.
    void Restart();

    /// Ends it as it stands.
    void Kill();
    /// Ends it at the end of its present round, with all that would have happened until then.
    void Complete();
    /// Does so to this or to those within that are filed under the key.
    using Action = void (Motion::*)();
    void ForKey(const TweenKey& wanted, Action action);
    /// Lets go of what it was made of, once it is over.
    virtual void Clear();

    /// Goes from the value that it was given to the present one, and shows the start at once.
    virtual void TurnRound();

    /// Over as soon as it stands still, however that comes.
    Task<> GetTask();

    // What is set before it begins.
    TweenKey key;
    Pace pace;
    Span delay{};
    bool isEndless = false;
    bool isUnscaled = false;
    std::function<void()> onComplete;
    std::function<void()> onEnd;

    static Span Seconds(float seconds);

protected:
    virtual ~Motion() = default;

    /// How far along its way it is, as its pace will have it.
    float Progress() const;

    /// Runs once, when it begins for the first time.
    virtual void Begin() {}
    /// Makes things look as they are at `position`.
    virtual void Show() = 0;
    virtual void Rewind() = 0;
    virtual void KillParts() {}
    virtual void ForKeyWithin(const TweenKey&, Action) {}

    /// Calls what its maker gave it, unless the object that it belongs to is gone. What it throws is logged.
    void Call(const std::function<void()>& callback) const;

    Span length;

private:
    enum class Phase : std::uint8_t { Waiting, Running, Done, Ended };

    void TellEnd();

    Span position{};
    std::optional<Completion<>> end;
    int references = 0;
    int bornIn;  // a frame's time has passed before it was made
    Phase phase = Phase::Waiting;
    bool hasBegunOnce = false;
};

/// Those that run by themselves, oldest first.
namespace RunningMotions {

void Add(StateRef<Motion> motion);
void Remove(const Motion& motion);
void ForKey(const TweenKey& key, Motion::Action action);
/// The frame's step.
void StepAll();
/// Forgets them all: the end of a program's run.
void Reset();

}  // namespace RunningMotions

}  // namespace Engine::Detail
