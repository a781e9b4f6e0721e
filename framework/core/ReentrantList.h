#pragma once

#include <algorithm>
#include <cstddef>
#include <utility>
#include <vector>

namespace Orvex::Core {

/// A list that may be modified while it is being walked, newest member first. Members added during a walk are visited
/// only by the next one, removed ones are skipped, and none is visited twice. Walks may nest.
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

    /// Removes the oldest member for which `matches` holds. During a walk it is destroyed only when the outermost walk
    /// ends, since its own code may be running.
    template <class Predicate>
    bool RemoveFirst(Predicate matches) {
        const auto place = std::ranges::find_if(members, matches);
        if (place == members.end()) return false;
        const auto index = static_cast<std::size_t>(place - members.begin());
        for (auto* walk = innermost; walk; walk = walk->outer) {
            if (index < walk->left) --walk->left;
        }
        T removedMember = std::move(*place);  // its destructor may modify the list again
        members.erase(place);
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
        Position position(*this);
        while (position.left > 0) visit(members[--position.left]);
    }

private:
    /// The position of a running walk: how many members are still to be visited.
    struct Position {
        explicit Position(ReentrantList& list) : list(list), outer(list.innermost), left(list.members.size()) {
            list.innermost = this;
        }
        ~Position() {
            list.innermost = outer;
            if (!outer && !list.removedMembers.empty()) std::exchange(list.removedMembers, {}).clear();
        }

        ReentrantList& list;
        Position* outer;
        std::size_t left;
    };

    std::vector<T> members;
    std::vector<T> removedMembers;
    Position* innermost = nullptr;
};

}  // namespace Orvex::Core
