#pragma once

#include "engine/tasks/TaskState.h"

namespace Engine {

namespace Detail {

/// A wait that a token may end.
class WaitUnderToken : public ChainLink<WaitUnderToken> {
public:
    virtual void OnCancelled() = 0;

protected:
    ~WaitUnderToken() = default;
};

struct TokenState {
    void AddReference() { ++references; }
    void Release() {
        if (--references == 0) delete this;
    }

    Chain<WaitUnderToken> waits;
    bool cancelled = false;
    int references = 0;
};

}  // namespace Detail

/// Tells waits that they are no longer wanted. An empty one never does.
class CancellationToken {
public:
    CancellationToken() = default;

    bool CanBeCancelled() const { return static_cast<bool>(state); }
    bool IsCancelled() const;
    /// Throws `Cancelled` when it is.
    void Check() const;

    void Add(Detail::WaitUnderToken& wait) const;

    bool operator==(const CancellationToken& other) const { return state.Get() == other.state.Get(); }

private:
    friend class CancellationSource;
    explicit CancellationToken(Detail::StateRef<Detail::TokenState> state);

    Detail::StateRef<Detail::TokenState> state;
};

/// The hand on a token. Copies are the same hand; dropping it cancels nothing.
class CancellationSource {
public:
    CancellationSource();

    CancellationToken Token() const { return CancellationToken(state); }
    bool IsCancelled() const { return Token().IsCancelled(); }

    /// Ends all waits under the token. Nobody runs inside this call: they go on in the next task step.
    void Cancel();

private:
    Detail::StateRef<Detail::TokenState> state;
};

}  // namespace Engine
