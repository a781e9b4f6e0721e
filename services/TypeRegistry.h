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

/// The parts of a service, at most one of each class, in order of registration. They are never removed.
template <class Member>
class TypeRegistry {
public:
    using Members = std::vector<Engine::Own<Member>>;

    const Members& All() const { return members; }

    /// Returns the member of exactly this class, or null.
    template <std::derived_from<Member> T>
    Engine::Ref<T> Find() const {
        for (const auto& member : members) {
            if (typeid(*member) == typeid(T)) return Engine::Ref<T>(dynamic_cast<T*>(member.Get()));
        }
        return {};
    }

    /// Creates and adds a `T`. Throws `AlreadyRegistered` if there is one already. `kind` names the members in
    /// messages, with a capital first letter.
    template <std::derived_from<Member> T, class AlreadyRegistered>
    Engine::Ref<T> Add(std::string_view tag, std::string kind) {
        const std::string name(Engine::NameOf<T>());
        Core::Logging::Trace::Debug(tag, kind + " registration: " + name);
        if (Find<T>()) {
            kind[0] += 'a' - 'A';
            throw AlreadyRegistered("The " + kind + " \"" + name + "\" has already been registered");
        }
        members.push_back(Engine::Make<T>());
        return Find<T>();
    }

private:
    Members members;
};

}  // namespace Orvex
