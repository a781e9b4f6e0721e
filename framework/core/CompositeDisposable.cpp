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
    const auto place = std::ranges::find(items, item);
    if (place == items.end()) return false;
    items.erase(place);
    return true;
}

bool CompositeDisposable::Contains(const Disposable& item) const {
    return std::ranges::find(items, item) != items.end();
}

void CompositeDisposable::Dispose() {
    std::exception_ptr first;
    for (const auto& item : std::exchange(items, {})) {
        try {
            item.Dispose();
        } catch (...) {
            if (first) {
                Engine::Log::Exception(std::current_exception());
            } else {
                first = std::current_exception();
            }
        }
    }
    if (first) std::rethrow_exception(first);
}

}  // namespace Orvex::Core
