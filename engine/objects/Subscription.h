#pragma once

#include <functional>
#include <memory>
#include <utility>

namespace Engine {

/// A handle to a subscription. `Dispose` ends the subscription and may be called again; destroying the handle does
/// **not** end it. Copies refer to the same subscription.
class Subscription {
public:
    Subscription() = default;
    explicit Subscription(std::function<void()> unsubscribe)
        : unsubscribe(std::make_shared<std::function<void()>>(std::move(unsubscribe))) {}

    void Dispose() {
        if (!unsubscribe) return;
        if (const auto action = std::exchange(*unsubscribe, nullptr)) action();
    }

    bool operator==(const Subscription&) const = default;

private:
    std::shared_ptr<std::function<void()>> unsubscribe;
};

}  // namespace Engine
