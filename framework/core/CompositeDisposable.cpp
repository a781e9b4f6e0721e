/*
 * Implements the searches in a list of handles, and the disposal that empties it, which the
 * destructor also uses.
 */
#include "framework/core/CompositeDisposable.h"

#include "engine/frame/Log.h"
#include "engine/objects/Finally.h"

#include <algorithm>
#include <exception>
#include <utility>

namespace Orvex::Core {

CompositeDisposable::~CompositeDisposable() {
    const Engine::Finally end([this] { Dispose(); });
}

bool CompositeDisposable::Remove(const Disposable& item) {
    // Two handles are equal if they share a target or if their targets say that they are the same.
    const auto found = std::ranges::find(items, item);
    if (found == items.end()) return false;
    items.erase(found);
    return true;
}

bool CompositeDisposable::Contains(const Disposable& item) const {
    return std::ranges::find(items, item) != items.end();
}

void CompositeDisposable::Dispose() {
    std::exception_ptr firstException;
    // The list is emptied before the first call, so an item that changes this object while being
    // disposed can't disturb the loop.
    for (const auto& item : std::exchange(items, {})) {
        try {
            item.Dispose();
        } catch (...) {
            if (firstException) {
                Engine::Log::Exception(std::current_exception());
            } else {
                firstException = std::current_exception();
            }
        }
    }
    if (firstException) std::rethrow_exception(firstException);
}

}  // namespace Orvex::Core
