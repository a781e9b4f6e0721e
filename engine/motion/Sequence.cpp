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
using Span = Motion::Span;

/// Either a motion or a callback; the other one is empty.
struct Part {
    Span start;
    StateRef<Motion> motion;
    Sequence::Callback callback;
};

class Timeline final : public Motion {
public:
    Timeline() : Motion(Span(0)) {}

    void Add(Span at, Part part) {
        CheckOpen();
        lastAdded = at;
        part.start = at;
        auto end = at;
        if (part.motion) {
            part.start += std::exchange(part.motion->delay, Span(0));
            end = part.start + part.motion->Length();
        }
        length = std::max(length, end);
        parts.insert(std::ranges::upper_bound(parts, part.start, {}, &Part::start), std::move(part));
    }

    void AddInterval(Span interval) {
        CheckOpen();
        lastAdded = length;
        length += interval;
    }

    Span LastAdded() const { return lastAdded; }

    Span NextEvent() const override {
        auto next = begun < parts.size() ? parts[begun].start : length;
        for (const auto& part : std::views::take(parts, begun)) {
            if (part.motion && part.motion->IsPlaying()) next = std::min(next, part.start + part.motion->NextEvent());
        }
        return next;
    }

    bool HasTarget() const override {
        const auto works = [](const Part& part) { return !part.motion || part.motion->HasTarget(); };
        return Motion::HasTarget() && (onComplete || std::ranges::any_of(parts, works));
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
        const auto goal = Position();
        do {
            reached = std::min(goal, NextEvent());
            for (std::size_t i = 0; i < begun && IsPlaying(); ++i) {
                if (parts[i].motion) parts[i].motion->GoTo(reached - parts[i].start);
            }
            while (begun < parts.size() && parts[begun].start <= reached && IsPlaying()) BeginPart(parts[begun++]);
        } while (reached < goal && IsPlaying());
    }

    void Rewind() override {
        for (auto& part : std::views::reverse(std::views::take(parts, begun))) {
            if (part.motion) part.motion->Restart();
        }
        begun = 0;
        reached = {};
    }

    void KillParts() override {
        for (std::size_t i = 0; i < parts.size(); ++i) {
            if (parts[i].motion) parts[i].motion->Kill();
        }
    }

    void ForKeyWithin(const TweenKey& wanted, Action action) override {
        for (std::size_t i = 0; i < parts.size(); ++i) {
            if (parts[i].motion) parts[i].motion->ForKey(wanted, action);
        }
    }

private:
    void CheckOpen() const {
        if (HasBegun()) throw std::logic_error("Nothing can be added to a sequence that runs");
    }

    void BeginPart(const Part& part) {
        if (part.motion) {
            part.motion->GoTo(reached - part.start);
        } else {
            Call(part.callback);
        }
    }

    std::vector<Part> parts;  // sorted by start, then by the order in which they were added
    std::size_t begun = 0;
    Span reached{};
    Span lastAdded{};
};

Timeline& Line(const Sequence& sequence) { return static_cast<Timeline&>(*sequence.GetMotion()); }

}  // namespace

Sequence::Sequence(TweenKey key) : Tween(new Timeline) { motion->key = key; }

StateRef<Motion> Sequence::Take(const Tween& part) const {
    auto* taken = part.GetMotion();
    if (!taken) throw std::logic_error("A tween that was never made can't be part of a sequence");
    if (taken->HasBegun()) throw std::logic_error("A tween that runs already can't be part of a sequence");
    if (taken->isEndless) throw std::logic_error("An endless tween can't be part of a sequence");
    Detail::RunningMotions::Remove(*taken);
    return taken;
}

void Sequence::Append(const Tween& part) { Line(*this).Add(Line(*this).Length(), {.motion = Take(part)}); }
void Sequence::Append(Callback callback) { Line(*this).Add(Line(*this).Length(), {.callback = std::move(callback)}); }
void Sequence::AppendInterval(float seconds) { Line(*this).AddInterval(Motion::Seconds(seconds)); }

void Sequence::Join(const Tween& part) { Line(*this).Add(Line(*this).LastAdded(), {.motion = Take(part)}); }
void Sequence::Join(Callback callback) { Line(*this).Add(Line(*this).LastAdded(), {.callback = std::move(callback)}); }

void Sequence::Insert(float at, const Tween& part) { Line(*this).Add(Motion::Seconds(at), {.motion = Take(part)}); }
void Sequence::Insert(float at, Callback callback) {
    Line(*this).Add(Motion::Seconds(at), {.callback = std::move(callback)});
}

}  // namespace Engine
