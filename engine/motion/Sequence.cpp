/*
 * Implements a sequence as a motion that holds other motions and callbacks, sorted by start.
 * Building calls go through TakeOver, which removes a tween from the running motions, and
 * Timeline's Add, which gives it its place. When the sequence runs, Show walks from event to event
 * up to the new position, driving the parts that have begun and starting those that are due.
 * `begunCount` splits `parts` into these two groups, so the order must not change once the
 * sequence has begun.
 */
#include "engine/motion/Sequence.h"

#include "engine/motion/Motion.h"

#include <algorithm>
#include <ranges>
#include <stdexcept>
#include <utility>
#include <vector>

namespace Engine {
namespace {

using Detail::Motion;
using Detail::StateRef;
using Duration = Motion::Duration;

/// Either a motion or a callback; the other one is empty.
struct Part {
    Duration start;
    StateRef<Motion> motion;
    Sequence::Callback callback;
};

class Timeline final : public Motion {
public:
    Timeline() : Motion(Duration(0)) {}

    void Add(Duration at, Part part) {
        CheckNotBegun();
        lastAddedStart = at;
        part.start = at;
        auto end = at;
        if (part.motion) {
            // Moves the delay from the motion into the part's start. A tween of 1 s with a delay
            // of 0.5 s added at 2 runs from 2.5 to 3.5, while `lastAddedStart` stays 2, so a part
            // joined to it doesn't wait for that delay.
            part.start += std::exchange(part.motion->delay, Duration(0));
            end = part.start + part.motion->Length();
        }
        length = std::max(length, end);
        // Inserts after the parts with the same start, so that simultaneous ones begin in the
        // order in which they were added.
        parts.insert(std::ranges::upper_bound(parts, part.start, {}, &Part::start), std::move(part));
    }

    void AddInterval(Duration interval) {
        CheckNotBegun();
        // A part joined after a pause begins together with the pause: with a length of 3 and an
        // interval of 2 it starts at 3, while an appended one starts at 5.
        lastAddedStart = length;
        length += interval;
    }

    Duration LastAddedStart() const { return lastAddedStart; }

    Duration NextEvent() const override {
        auto next = begunCount < parts.size() ? parts[begunCount].start : length;
        for (const auto& part : std::views::take(parts, begunCount)) {
            // Events of a running part count from its own start, so they are shifted to this
            // timeline. This way the walk also stops at events inside a nested sequence.
            if (part.motion && part.motion->IsPlaying()) next = std::min(next, part.start + part.motion->NextEvent());
        }
        return next;
    }

    bool HasTarget() const override {
        const auto hasTarget = [](const Part& part) { return !part.motion || part.motion->HasTarget(); };
        // Callbacks count as targets, and so does `onComplete`: they still have to run when all
        // animated objects are gone.
        return Motion::HasTarget() && (onComplete || std::ranges::any_of(parts, hasTarget));
    }

    void Clear() override {
        Motion::Clear();
        for (const auto& part : parts) {
            if (part.motion) part.motion->Clear();
        }
        parts.clear();
    }

protected:
    // Parts without a key take the sequence's, so that their callbacks are skipped together with its own.
    void Begin() override {
        for (const auto& part : parts) {
            if (part.motion && !part.motion->key) part.motion->key = key;
        }
    }

    // Goes from one event to the next: first the parts that already run, then those that begin there. Any callback may
    // end the sequence.
    void Show() override {
        // Suppose a tween runs from 0 to 2 with a callback at 1, and a single frame leads to 2.
        // The walk stops at 0 and 1 first, so the callback finds the tween at 1, not at its end.
        // The body runs at least once, so parts at 0 begin even if the position is still 0.
        const auto newPosition = Position();
        do {
            reached = std::min(newPosition, NextEvent());
            for (std::size_t i = 0; i < begunCount && IsPlaying(); ++i) {
                if (parts[i].motion) parts[i].motion->GoTo(reached - parts[i].start);
            }
            while (begunCount < parts.size() && parts[begunCount].start <= reached && IsPlaying())
                BeginPart(parts[begunCount++]);
        } while (reached < newPosition && IsPlaying());
    }

    void Rewind() override {
        // Goes backwards, so that where several parts changed the same value, the earliest has the
        // last word. Parts that haven't begun have nothing to undo.
        for (auto& part : std::views::reverse(std::views::take(parts, begunCount))) {
            if (part.motion) part.motion->Restart();
        }
        begunCount = 0;
        reached = {};
    }

    void KillParts() override {
        // Compares with the current size in each round, so the loop also holds if a callback
        // empties `parts`.
        for (std::size_t i = 0; i < parts.size(); ++i) {
            if (parts[i].motion) parts[i].motion->Kill();
        }
    }

    void ForKeyInParts(const TweenKey& wanted, Action action) override {
        for (std::size_t i = 0; i < parts.size(); ++i) {
            if (parts[i].motion) parts[i].motion->ForKey(wanted, action);
        }
    }

private:
    void CheckNotBegun() const {
        if (HasBegun()) throw std::logic_error("Nothing can be added to a sequence that runs");
    }

    void BeginPart(const Part& part) {
        if (part.motion) {
            // NextEvent never lies beyond the next part's start, so `reached` equals that start
            // here and the motion begins at 0.
            part.motion->GoTo(reached - part.start);
        } else {
            Call(part.callback);
        }
    }

    std::vector<Part> parts;  // sorted by start, then by the order in which they were added
    std::size_t begunCount = 0;
    Duration reached{};
    Duration lastAddedStart{};
};

// The cast relies on the constructor, which gives every new sequence a Timeline.
Timeline& TimelineOf(const Sequence& sequence) { return static_cast<Timeline&>(*sequence.GetMotion()); }

}  // namespace

Sequence::Sequence(TweenKey key) : Tween(new Timeline) { motion->key = key; }

StateRef<Motion> Sequence::TakeOver(const Tween& part) const {
    auto* taken = part.GetMotion();
    if (!taken) throw std::logic_error("A tween that was never made can't be part of a sequence");
    if (taken->HasBegun()) throw std::logic_error("A tween that runs already can't be part of a sequence");
    if (taken->isEndless) throw std::logic_error("An endless tween can't be part of a sequence");
    // Otherwise the tween would be advanced by the frames as well as by the sequence. The checks
    // come first, so a rejected tween stays registered.
    Detail::RunningMotions::Remove(*taken);
    return taken;
}

void Sequence::Append(const Tween& part) {
    TimelineOf(*this).Add(TimelineOf(*this).Length(), {.motion = TakeOver(part)});
}
void Sequence::Append(Callback callback) {
    TimelineOf(*this).Add(TimelineOf(*this).Length(), {.callback = std::move(callback)});
}
void Sequence::AppendInterval(float seconds) { TimelineOf(*this).AddInterval(Motion::Seconds(seconds)); }

void Sequence::Join(const Tween& part) {
    TimelineOf(*this).Add(TimelineOf(*this).LastAddedStart(), {.motion = TakeOver(part)});
}
void Sequence::Join(Callback callback) {
    TimelineOf(*this).Add(TimelineOf(*this).LastAddedStart(), {.callback = std::move(callback)});
}

void Sequence::Insert(float at, const Tween& part) {
    // A time beyond the current end leaves a gap and extends the sequence: inserting a callback at
    // 5 into a length of 2 makes the length 5, where the next Append goes.
    TimelineOf(*this).Add(Motion::Seconds(at), {.motion = TakeOver(part)});
}
void Sequence::Insert(float at, Callback callback) {
    TimelineOf(*this).Add(Motion::Seconds(at), {.callback = std::move(callback)});
}

}  // namespace Engine
