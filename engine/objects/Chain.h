#pragma once

namespace Engine {

/// A place in a `Chain`. `Tag` tells several chains apart that one thing may stand in.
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

/// A list whose members carry their own places: joining and leaving cost a few writes and never allocate.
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

    /// Visits members from the first to the last; the visited one may leave.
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
