#pragma once

#include <functional>
#include <memory>
#include <utility>

namespace Engine {

/// A handle on something that can be ended: ends it when disposed, any number of times, and **not** when dropped.
/// Copies stand for the same thing.
class Subscription {
public:
    Subscription() = default;
    explicit Subscription(std::function<void()> end) : end(std::make_shared<std::function<void()>>(std::move(end))) {}

    void Dispose() {
        if (!end) return;
        if (const auto once = std::exchange(*end, nullptr)) once();
    }

    bool operator==(const Subscription&) const = default;

private:
    std::shared_ptr<std::function<void()>> end;
};

}  // namespace Engine
