#pragma once

namespace Engine {

/// Base class for members of a `Chain`. With different `Tag`s, one object can be in several chains at once.
template <class Tag>
class ChainLink {
public:
    ChainLink() = default;
    ChainLink(const ChainLink&) = delete;
    ChainLink& operator=(const ChainLink&) = delete;
    ~ChainLink() { Unlink(); }

    void Unlink() {
        if (!next) return;
        previous->next = next;
        next->previous = previous;
        next = previous = nullptr;
    }

private:
    template <class, class>
    friend class Chain;

    ChainLink* previous = nullptr;
    ChainLink* next = nullptr;
};

/// An intrusive linked list: adding and removing members takes constant time and never allocates.
template <class T, class Tag = T>
class Chain {
public:
    Chain() { end.previous = end.next = &end; }
    ~Chain() {
        while (PopFront()) {
        }
        end.previous = end.next = nullptr;
    }

    bool IsEmpty() const { return end.next == &end; }

    void PushBack(T& member) {
        ChainLink<Tag>& link = member;
        link.previous = end.previous;
        link.next = &end;
        end.previous->next = &link;
        end.previous = &link;
    }

    T* Front() { return IsEmpty() ? nullptr : static_cast<T*>(end.next); }

    T* PopFront() {
        T* first = Front();
        if (first) static_cast<ChainLink<Tag>*>(first)->Unlink();
        return first;
    }

    /// Calls `visit` for each member, first to last. The visited member may be removed meanwhile.
    template <class Visitor>
    void ForEach(Visitor visit) {
        for (auto* link = end.next; link != &end;) {
            auto* following = link->next;
            visit(*static_cast<T*>(link));
            link = following;
        }
    }

private:
    ChainLink<Tag> end;
};

}  // namespace Engine
