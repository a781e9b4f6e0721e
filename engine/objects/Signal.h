#pragma once

#include "engine/frame/Log.h"
#include "engine/objects/Ref.h"
#include "engine/objects/Subscription.h"

#include <algorithm>
#include <functional>
#include <memory>
#include <utility>
#include <vector>

namespace Engine {

/// A list of callbacks, called oldest first. Adding or removing one during a call takes effect from the next call.
template <class... Arguments>
class Signal {
public:
    using Handler = std::function<void(Arguments...)>;

    Signal() = default;
    Signal(const Signal&) = delete;
    Signal& operator=(const Signal&) = delete;

    /// Subscribes a handler that is no longer called once `owner` is gone.
    Subscription Subscribe(Ref<Object> owner, Handler handler) {
        return Add({std::move(owner), true, std::move(handler)});
    }
    Subscription Subscribe(Handler handler) { return Add({{}, false, std::move(handler)}); }

    void operator()(Arguments... arguments) const {
        ForEachHandler([&](const Handler& handler) { handler(arguments...); });
    }
    /// Calls every handler, even if some throw: their exceptions are logged.
    void CallAll(Arguments... arguments) const {
        ForEachHandler([&](const Handler& handler) { Log::Guard([&] { handler(arguments...); }); });
    }

    /// Removes all handlers.
    void Clear() { entries->reset(); }

    bool IsEmpty() const { return !*entries || (*entries)->empty(); }

private:
    struct Entry {
        Ref<Object> owner;
        bool hasOwner = false;
        Handler handler;
    };
    using List = std::vector<std::shared_ptr<const Entry>>;

    void ForEachHandler(auto call) const {
        const auto snapshot = *entries;  // handlers may subscribe, unsubscribe or destroy the signal
        if (!snapshot) return;
        for (const auto& entry : *snapshot) {
            if (!entry->hasOwner || entry->owner) call(entry->handler);
        }
    }

    Subscription Add(Entry entry) {
        auto added = std::make_shared<const Entry>(std::move(entry));
        auto updated = LiveEntries();
        updated->push_back(added);
        *entries = std::move(updated);
        return Subscription([list = std::weak_ptr(entries), added = std::weak_ptr(added)] {
            const auto current = list.lock();
            if (!current || !*current) return;
            auto remaining = std::make_shared<List>(**current);
            std::erase(*remaining, added.lock());
            *current = std::move(remaining);
        });
    }

    std::shared_ptr<List> LiveEntries() const {
        auto list = std::make_shared<List>();
        if (*entries) {
            std::ranges::copy_if(**entries, std::back_inserter(*list), [](const auto& entry) {
                return !entry->hasOwner || entry->owner;
            });
        }
        return list;
    }

    std::shared_ptr<std::shared_ptr<const List>> entries = std::make_shared<std::shared_ptr<const List>>();
};

}  // namespace Engine
