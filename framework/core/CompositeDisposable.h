#pragma once

#include "framework/core/Disposable.h"

#include <vector>

namespace Orvex::Core {

/// A list of handles that are disposed together, in the order in which they were added. Can be reused after
/// `Dispose()`; the destructor disposes what is left.
class CompositeDisposable {
public:
    CompositeDisposable() = default;
    CompositeDisposable(const CompositeDisposable&) = delete;
    CompositeDisposable& operator=(const CompositeDisposable&) = delete;
    ~CompositeDisposable();

    void Add(Disposable item) { items.push_back(std::move(item)); }
    /// Removes the first occurrence of this handle without disposing it.
    bool Remove(const Disposable& item);
    bool Contains(const Disposable& item) const;
    /// Removes all handles without disposing them.
    void Clear() { items.clear(); }
    int Count() const { return static_cast<int>(items.size()); }

    auto begin() const { return items.begin(); }
    auto end() const { return items.end(); }

    /// Disposes every handle, even if some throw, and then rethrows the first exception. Handles added meanwhile are
    /// kept for the next call.
    void Dispose();

private:
    std::vector<Disposable> items;
};

inline namespace CompositeDisposableExtension {

/// Adds a handle in the same expression that creates it.
template <class T>
T AddTo(T disposable, CompositeDisposable& compositeDisposable) {
    compositeDisposable.Add(disposable);
    return disposable;
}

template <class T>
T To(T disposable, CompositeDisposable& compositeDisposable) {
    return AddTo(std::move(disposable), compositeDisposable);
}

}  // namespace CompositeDisposableExtension

}  // namespace Orvex::Core
