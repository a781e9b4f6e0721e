#pragma once

#include <algorithm>
#include <cstddef>
#include <utility>
#include <vector>

namespace Orvex::Core {

/// A list that may be modified while it is being iterated, newest member first. Members added during an iteration are
/// visited only by the next one, removed ones are skipped, and none is visited twice. Iterations may nest.
template <class T>
class ReentrantList {
public:
    constexpr ReentrantList() = default;
    ReentrantList(const ReentrantList&) = delete;
    ReentrantList& operator=(const ReentrantList&) = delete;

    bool IsEmpty() const { return members.empty(); }
    int Count() const { return static_cast<int>(members.size()); }
    auto begin() const { return members.begin(); }
    auto end() const { return members.end(); }

    void Add(T member) { members.push_back(std::move(member)); }

    /// Removes the oldest member for which `matches` holds. During an iteration it is destroyed only when the outermost
    /// iteration ends, since its own code may be running.
    template <class Predicate>
    bool RemoveFirst(Predicate matches) {
        const auto found = std::ranges::find_if(members, matches);
        if (found == members.end()) return false;
        const auto index = static_cast<std::size_t>(found - members.begin());
        for (auto* iteration = innermost; iteration; iteration = iteration->outer) {
            if (index < iteration->remaining) --iteration->remaining;
        }
        T removedMember = std::move(*found);  // its destructor may modify the list again
        members.erase(found);
        if (innermost) removedMembers.push_back(std::move(removedMember));
        return true;
    }

    void Clear() {
        while (RemoveFirst([](const T&) { return true; })) {
        }
    }

    /// Calls `visit` for each member; the reference it gets is valid until the list changes.
    template <class Visitor>
    void ForEach(Visitor visit) {
        Iteration iteration(*this);
        while (iteration.remaining > 0) visit(members[--iteration.remaining]);
    }

private:
    /// A running iteration, with the number of members that are still to be visited.
    struct Iteration {
        explicit Iteration(ReentrantList& list) : list(list), outer(list.innermost), remaining(list.members.size()) {
            list.innermost = this;
        }
        ~Iteration() {
            list.innermost = outer;
            if (!outer && !list.removedMembers.empty()) std::exchange(list.removedMembers, {}).clear();
        }

        ReentrantList& list;
        Iteration* outer;
        std::size_t remaining;
    };

    std::vector<T> members;
    std::vector<T> removedMembers;
    Iteration* innermost = nullptr;
};

}  // namespace Orvex::Core
