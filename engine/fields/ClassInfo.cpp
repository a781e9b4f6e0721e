#include "engine/fields/ClassInfo.h"

#include "engine/values/TypeName.h"

#include <algorithm>
#include <memory>
#include <stdexcept>
#include <unordered_map>

namespace Engine::Classes {
namespace {

struct Registry {
    std::unordered_map<std::type_index, std::unique_ptr<const ClassInfo>> byType;
    std::unordered_map<std::string_view, std::vector<const ClassInfo*>> byName;
};

Registry& GetRegistry() {
    static auto& registry = *new Registry;
    return registry;
}

}  // namespace

void Add(ClassInfo info) {
    auto& registry = GetRegistry();
    auto& entry = registry.byType[info.type];
    if (entry) return;
    entry = std::make_unique<const ClassInfo>(std::move(info));
    registry.byName[entry->name].push_back(entry.get());
    if (entry->fullName != entry->name) registry.byName[entry->fullName].push_back(entry.get());
}

const ClassInfo* Find(std::string_view name) {
    const auto& byName = GetRegistry().byName;
    const auto found = byName.find(name);
    return found != byName.end() && found->second.size() == 1 ? found->second.front() : nullptr;
}

const ClassInfo& Find(std::string_view name, const FieldPlace& place) {
    if (const auto* found = Find(name)) return *found;
    std::string candidates;
    for (const auto* info : All()) {
        if (info->name == name) candidates += " " + std::string(info->fullName);
    }
    const auto quoted = "\"" + std::string(name) + "\"";
    if (!candidates.empty()) place.Fail(quoted + " has to be one of" + candidates);
    place.Fail(
        "there is no class " + quoted + ". If it is spelt right, add it to its layer's list (game/app/AppClasses.cpp)");
}

const ClassInfo* TryOf(const Object& object) {
    const auto& byType = GetRegistry().byType;
    const auto found = byType.find(typeid(object));
    return found == byType.end() ? nullptr : found->second.get();
}

const ClassInfo& Of(const Object& object) {
    if (const auto* info = TryOf(object)) return *info;
    throw std::logic_error(FullTypeName(typeid(object)) + " was never added to the classes that files may name");
}

std::vector<const ClassInfo*> All() {
    std::vector<const ClassInfo*> all;
    for (const auto& [type, info] : GetRegistry().byType) all.push_back(info.get());
    std::ranges::sort(all, {}, &ClassInfo::fullName);
    return all;
}

bool Call(Object& object, std::string_view operation, const OperationArgument& argument) {
    const auto& operations = Of(object).operations;
    return std::ranges::any_of(operations, [&](const auto& candidate) {
        return candidate.name == operation && candidate.call(object, argument);
    });
}

}  // namespace Engine::Classes
