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
    IntrusiveList() { sentinel.previous = sentinel.next = &sentinel; }
    ~IntrusiveList() {
        while (PopFront()) {
        }
        sentinel.previous = sentinel.next = nullptr;
    }

    bool IsEmpty() const { return sentinel.next == &sentinel; }

    void PushBack(T& member) {
        IntrusiveListNode<Tag>& node = member;
        node.previous = sentinel.previous;
        node.next = &sentinel;
        sentinel.previous->next = &node;
        sentinel.previous = &node;
    }

    T* Front() { return IsEmpty() ? nullptr : static_cast<T*>(sentinel.next); }

    T* PopFront() {
        T* first = Front();
        if (first) static_cast<IntrusiveListNode<Tag>*>(first)->Unlink();
        return first;
    }

    /// Calls `visit` for each member, first to last. The visited member may be removed meanwhile.
    template <class Visitor>
    void ForEach(Visitor visit) {
        for (auto* node = sentinel.next; node != &sentinel;) {
            auto* following = node->next;
            visit(*static_cast<T*>(node));
            node = following;
        }
    }

private:
    IntrusiveListNode<Tag> sentinel;
};

}  // namespace Engine
