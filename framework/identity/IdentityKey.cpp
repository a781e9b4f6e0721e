#include "framework/identity/IdentityKey.h"

#include "engine/values/Format.h"

namespace Orvex::IdentityManagement {
namespace {

std::string Describe(const IdentityKey::Text& text) {
    if (!text) return "[null]";
    return text->empty() ? "[empty]" : *text;
}

}  // namespace

const IdentityKey IdentityKey::Invalid;

std::string IdentityKey::ToString() const {
    return Engine::Format(
        "(group: {0}, id: {1}, index: {2}, valid: {3})", Describe(group), Describe(id),
        HasIndex() ? std::to_string(*GetIndex()) : "[null]", IsValid());
}

}  // namespace Orvex::IdentityManagement

std::size_t std::hash<Orvex::IdentityManagement::IdentityKey>::operator()(
    const Orvex::IdentityManagement::IdentityKey& key) const {
    const auto combine = [](std::size_t seed, std::size_t next) { return seed * 31 + next; };
    return combine(
        combine(
            std::hash<std::optional<std::string>>()(key.GetGroup()),
            std::hash<std::optional<std::string>>()(key.GetId())),
        std::hash<std::optional<int>>()(key.GetIndex()));
}
