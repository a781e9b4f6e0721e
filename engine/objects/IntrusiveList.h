#pragma once

namespace Engine {

/// Base class for members of an `IntrusiveList`. With different `Tag`s, an object can be in several lists at once.
template <class Tag>
class IntrusiveListNode {
public:
    IntrusiveListNode() = default;
    IntrusiveListNode(const IntrusiveListNode&) = delete;
    IntrusiveListNode& operator=(const IntrusiveListNode&) = delete;
    ~IntrusiveListNode() { Unlink(); }

    void Unlink() {
        if (!next) return;
        previous->next = next;
        next->previous = previous;
        next = previous = nullptr;
    }

private:
    template <class, class>
    friend class IntrusiveList;

    IntrusiveListNode* previous = nullptr;
    IntrusiveListNode* next = nullptr;
};

/// An intrusive linked list: adding and removing members takes constant time and never allocates.
template <class T, class Tag = T>
class IntrusiveList {
public:
    IntrusiveList() { end.previous = end.next = &end; }
    ~IntrusiveList() {
        while (PopFront()) {
        }
        end.previous = end.next = nullptr;
    }

    bool IsEmpty() const { return end.next == &end; }

    void PushBack(T& member) {
        IntrusiveListNode<Tag>& link = member;
        link.previous = end.previous;
        link.next = &end;
        end.previous->next = &link;
        end.previous = &link;
    }

    T* Front() { return IsEmpty() ? nullptr : static_cast<T*>(end.next); }

    T* PopFront() {
        T* first = Front();
        if (first) static_cast<IntrusiveListNode<Tag>*>(first)->Unlink();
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
    IntrusiveListNode<Tag> end;
};

}  // namespace Engine
