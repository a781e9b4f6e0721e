#pragma once

#include "framework/core/Disposable.h"

#include <vector>

namespace Orvex::Core {

/// The handles that a listener holds, ended together in the order in which they were filed. Usable again afterwards;
/// what is left when it is destroyed is disposed then.
class CompositeDisposable {
public:
    CompositeDisposable() = default;
    CompositeDisposable(const CompositeDisposable&) = delete;
    CompositeDisposable& operator=(const CompositeDisposable&) = delete;
    ~CompositeDisposable();

    void Add(Disposable item) { items.push_back(std::move(item)); }
    /// Takes out the first place of this handle without disposing it.
    bool Remove(const Disposable& item);
    bool Contains(const Disposable& item) const;
    /// Empties it without disposing anything.
    void Clear() { items.clear(); }
    int Count() const { return static_cast<int>(items.size()); }

    auto begin() const { return items.begin(); }
    auto end() const { return items.end(); }

    /// Disposes each handle once, whatever the others do, and then throws the first failure. What is filed meanwhile
    /// waits for the next time.
    void Dispose();

private:
    std::vector<Disposable> items;
};

inline namespace CompositeDisposableExtension {

/// Files a handle in the same expression that makes it.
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
