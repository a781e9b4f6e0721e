#pragma once

#include "engine/fields/FieldCheck.h"
#include "engine/fields/Fields.h"
#include "engine/fields/RemapReferences.h"
#include "engine/objects/Own.h"

#include <functional>
#include <string>
#include <string_view>
#include <type_traits>
#include <typeindex>
#include <typeinfo>
#include <utility>
#include <variant>
#include <vector>

#include <boost/describe.hpp>
#include <boost/mp11.hpp>

namespace Engine {

/// The argument of an operation that a file calls by name; `monostate` for none.
using OperationArgument = std::variant<std::monostate, bool, double, std::string, Ref<Object>>;

/// Run-time type information on a class that files can name.
struct ClassInfo {
    struct Operation {
        std::string_view name;
        std::function<bool(Object&, const OperationArgument&)> call;  // false if the argument doesn't fit
    };

    std::string_view name;      // "Button"
    std::string_view fullName;  // "Engine::Button"
    std::type_index type;
    Own<Object> (*make)() = nullptr;  // null for abstract classes and those without a default constructor
    bool (*readMember)(Object& object, const JsonValue& member, const FieldPlace& place) = nullptr;
    void (*copyFields)(const Object& from, Object& to) = nullptr;
    void (*remapReferences)(Object& object, const Replacements& replacements) = nullptr;
    /// Lists fields that are missing or wrong, for `tools/check-assets`.
    std::vector<std::string> (*findProblems)(const Object& object) = nullptr;
    std::vector<Operation> operations;
};

/// The registry of classes that files can name. Each module registers its own; registering one again is a no-op.
namespace Classes {

void Add(ClassInfo info);
/// Finds a class by its name, or by its full name if several share the short one. Returns null if there is no such
/// class.
const ClassInfo* Find(std::string_view name);
/// The same, but throws an error that names `place` if there is no such class.
const ClassInfo& Find(std::string_view name, const FieldPlace& place);
/// Returns the info on the object's dynamic class, or null if that isn't registered.
const ClassInfo* TryOf(const Object& object);
/// The same, but throws if the class isn't registered.
const ClassInfo& Of(const Object& object);
std::vector<const ClassInfo*> All();

/// Calls an operation of the object's class by name. Returns false if the class has none that takes the argument.
bool Call(Object& object, std::string_view operation, const OperationArgument& argument = {});

template <class... T>
void Add();

}  // namespace Classes

namespace Detail {

/// Whether `value` is within the range of `Number`. Its fraction may still be lost.
template <class Number>
bool FitsInto(double value) {
    if constexpr (std::floating_point<Number>) {
        return true;
    } else {
        constexpr auto limit = 2.0 * (std::numeric_limits<Number>::max() / 2 + 1);
        return value >= static_cast<double>(std::numeric_limits<Number>::min()) && value < limit;
    }
}

template <class Value>
bool CallWithArgument(const OperationArgument& argument, auto call) {
    using Plain = std::remove_cvref_t<Value>;
    if constexpr (std::same_as<Plain, bool>) {
        if (const auto* value = std::get_if<bool>(&argument)) return call(*value), true;
    } else if constexpr (std::is_arithmetic_v<Plain>) {
        const auto* value = std::get_if<double>(&argument);
        if (value && FitsInto<Plain>(*value)) return call(static_cast<Plain>(*value)), true;
    } else if constexpr (Reference<Plain>) {
        using Target = std::remove_pointer_t<decltype(std::declval<Plain>().Get())>;
        if (const auto* value = std::get_if<Ref<Object>>(&argument)) {
            if (auto target = value->template As<Target>()) return call(Plain(target)), true;
        }
    } else if constexpr (std::constructible_from<Plain, std::string>) {
        if (const auto* value = std::get_if<std::string>(&argument)) return call(Plain(*value)), true;
    }
    return false;
}

template <class T, class Owner, class Result, class... Parameters>
ClassInfo::Operation MakeOperation(std::string_view name, Result (Owner::*function)(Parameters...)) {
    static_assert(sizeof...(Parameters) <= 1, "Operations that data names take one argument at most");
    return {name, [function](Object& object, const OperationArgument& argument) {
                auto& target = dynamic_cast<T&>(object);
                if constexpr (sizeof...(Parameters) == 0) {
                    if (!std::holds_alternative<std::monostate>(argument)) return false;
                    (void)(target.*function)();
                    return true;
                } else {
                    return CallWithArgument<Parameters...>(
                        argument, [&](auto value) { (void)(target.*function)(std::move(value)); });
                }
            }};
}

template <class T>
ClassInfo Describe() {
    static_assert(Described<T>, "Classes that files name have their fields described (BOOST_DESCRIBE_CLASS)");
    ClassInfo info{.name = NameOf<T>(), .fullName = FullNameOf<T>(), .type = typeid(T)};
    if constexpr (!std::is_abstract_v<T> && std::is_default_constructible_v<T>) {
        info.make = [] { return Own<Object>(Make<T>()); };
    }
    info.readMember = [](Object& object, const JsonValue& member, const FieldPlace& place) {
        return ReadMember(dynamic_cast<T&>(object), member, place);
    };
    info.copyFields = [](const Object& from, Object& to) {
        const auto& source = dynamic_cast<const T&>(from);
        auto& target = dynamic_cast<T&>(to);
        boost::mp11::mp_for_each<FieldsOf<T>>([&](auto field) { target.*field.pointer = source.*field.pointer; });
    };
    info.remapReferences = [](Object& object, const Replacements& replacements) {
        auto& target = dynamic_cast<T&>(object);
        boost::mp11::mp_for_each<FieldsOf<T>>(
            [&](auto field) { RemapReferences(target.*field.pointer, replacements); });
    };
    info.findProblems = [](const Object& object) {
        std::vector<std::string> problems;
        CheckField(dynamic_cast<const T&>(object), "", problems);
        return problems;
    };
    using Functions = boost::describe::describe_members<
        T, boost::describe::mod_any_access | boost::describe::mod_inherited | boost::describe::mod_function>;
    boost::mp11::mp_for_each<Functions>(
        [&](auto function) { info.operations.push_back(MakeOperation<T>(function.name, function.pointer)); });
    return info;
}

}  // namespace Detail

template <class... T>
void Classes::Add() {
    (Add(Detail::Describe<T>()), ...);
}

}  // namespace Engine
