#pragma once

#include "engine/objects/Own.h"
#include "engine/objects/Ref.h"
#include "engine/values/NameOf.h"

#include <stdexcept>
#include <string>
#include <vector>

namespace Tessaril {

/// A registry whose members are found by class or interface; the first match counts.
template <class Member>
class Locator {
public:
    /// Throws when there is none.
    template <class T>
    Engine::Ref<T> Get() const {
        if (auto found = TryGet<T>()) return found;
        throw std::runtime_error("No " + std::string(Engine::NameOf<T>()) + " is registered");
    }
    template <class T>
    Engine::Ref<T> TryGet() const {
        for (const auto& member : members) {
            if (auto* found = dynamic_cast<T*>(member.Get())) return found;
        }
        return {};
    }

protected:
    std::vector<Engine::Own<Member>> members;  // null where a member has been removed
};

}  // namespace Tessaril
