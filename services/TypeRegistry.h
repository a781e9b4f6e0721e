#pragma once

#include "engine/objects/Own.h"
#include "engine/objects/Ref.h"
#include "engine/values/NameOf.h"
#include "framework/core/Trace.h"

#include <concepts>
#include <string>
#include <string_view>
#include <typeinfo>
#include <vector>

namespace Orvex {

/// Parts of a service that come one of each class and never leave, in the order in which they came.
template <class Member>
class TypeRegistry {
public:
    using Members = std::vector<Engine::Own<Member>>;

    const Members& All() const { return members; }

    /// By exactly this class.
    template <std::derived_from<Member> T>
    Engine::Ref<T> Find() const {
        for (const auto& member : members) {
            if (typeid(*member) == typeid(T)) return Engine::Ref<T>(dynamic_cast<T*>(member.Get()));
        }
        return {};
    }

    /// Throws a `Taken` when there is one already. `kind` is how messages call the members, with a capital.
    template <std::derived_from<Member> T, class Taken>
    Engine::Ref<T> Add(std::string_view tag, std::string kind) {
        const std::string name(Engine::NameOf<T>());
        Core::Logging::Trace::Debug(tag, kind + " registration: " + name);
        if (Find<T>()) {
            kind[0] += 'a' - 'A';
            throw Taken("The " + kind + " \"" + name + "\" has already been registered");
        }
        members.push_back(Engine::Make<T>());
        return Find<T>();
    }

private:
    Members members;
};

}  // namespace Orvex
