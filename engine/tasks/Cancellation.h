#pragma once

#include "engine/tasks/TaskState.h"

namespace Engine {

namespace Detail {

/// A wait that a cancellation token can end.
class CancellableWait : public IntrusiveListNode<CancellableWait> {
public:
    virtual void OnCancelled() = 0;

protected:
    ~CancellableWait() = default;
};

struct TokenState {
    void AddReference() { ++references; }
    void Release() {
        if (--references == 0) delete this;
    }

    IntrusiveList<CancellableWait> waits;
    bool cancelled = false;
    int references = 0;
};

}  // namespace Detail

/// Passed to waits, so that its `CancellationSource` can cancel them. A default-constructed token is never cancelled.
class CancellationToken {
public:
    CancellationToken() = default;

    bool CanBeCancelled() const { return static_cast<bool>(state); }
    bool IsCancelled() const;
    /// Throws `Cancelled` if the token has been cancelled.
    void ThrowIfCancelled() const;

    void Add(Detail::CancellableWait& wait) const;

    bool operator==(const CancellationToken& other) const { return state.Get() == other.state.Get(); }

private:
    friend class CancellationSource;
    explicit CancellationToken(Detail::StateRef<Detail::TokenState> state);

    Detail::StateRef<Detail::TokenState> state;
};

/// Creates a token and can cancel it. Copies share the token; destroying a source cancels nothing.
class CancellationSource {
public:
    CancellationSource();

    CancellationToken Token() const { return CancellationToken(state); }
    bool IsCancelled() const { return Token().IsCancelled(); }

    /// Cancels all waits under the token. The waiting tasks resume in the next task step, not inside this call.
    void Cancel();

private:
    Detail::StateRef<Detail::TokenState> state;
};

}  // namespace Engine
