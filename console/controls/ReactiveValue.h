#pragma once

#include <concepts>
#include <functional>
#include <string>
#include <utility>

namespace Orvex::PipkinConsole {

/// Something to show: a value, or a function that is asked anew as long as its result is on the screen.
template <class T>
class ReactiveValue {
public:
    using Function = std::function<T()>;

    ReactiveValue() = default;
    ReactiveValue(T value, Function func) : value(std::move(value)), func(std::move(func)) {}
    template <class Given>
        requires std::convertible_to<Given, T>
    ReactiveValue(Given&& value) : value(std::forward<Given>(value)) {}
    template <std::invocable Given>
        requires(std::convertible_to<std::invoke_result_t<Given&>, T> && !std::convertible_to<Given, T>)
    ReactiveValue(Given func) : func(std::move(func)) {}

    /// Asks the function, where there is one.
    const T& Value() {
        if (func) value = func();
        return value;
    }
    /// The function, if there is one, wins again when the value is asked for next.
    void SetValue(T newValue) { value = std::move(newValue); }
    /// As it was when somebody last asked.
    const T& RawValue() const { return value; }
    bool HasFunc() const { return static_cast<bool>(func); }

private:
    T value{};
    Function func;
};

using ReactiveText = ReactiveValue<std::string>;

}  // namespace Orvex::PipkinConsole
