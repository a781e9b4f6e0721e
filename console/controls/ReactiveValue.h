#pragma once

#include <concepts>
#include <functional>
#include <string>
#include <utility>

namespace Orvex::PipkinConsole {

/// A value to show, or a function that is evaluated again and again while its result is visible.
template <class T>
class ReactiveValue {
public:
    using Function = std::function<T()>;

    ReactiveValue() = default;
    ReactiveValue(T value, Function func) : value(std::move(value)), func(std::move(func)) {}
    template <class Source>
        requires std::convertible_to<Source, T>
    ReactiveValue(Source&& value) : value(std::forward<Source>(value)) {}
    template <std::invocable Callable>
        requires(std::convertible_to<std::invoke_result_t<Callable&>, T> && !std::convertible_to<Callable, T>)
    ReactiveValue(Callable func) : func(std::move(func)) {}

    /// Evaluates the function first, if there is one.
    const T& Value() {
        if (func) value = func();
        return value;
    }
    /// If there is a function, the next call of `Value` overwrites this value.
    void SetValue(T newValue) { value = std::move(newValue); }
    /// The last value, without evaluating the function.
    const T& RawValue() const { return value; }
    bool HasFunc() const { return static_cast<bool>(func); }

private:
    T value{};
    Function func;
};

using ReactiveText = ReactiveValue<std::string>;

}  // namespace Orvex::PipkinConsole
