#include "engine/words/Preferences.h"

#include "engine/fields/JsonDocument.h"
#include "engine/files/WholeFile.h"
#include "engine/frame/Application.h"
#include "engine/frame/Log.h"

#include <exception>
#include <filesystem>

#include <nlohmann/json.hpp>

namespace Engine::Preferences {
namespace {

std::filesystem::path File() { return Application::DataFolder() / "Preferences.json"; }

struct State {
    nlohmann::json values = nlohmann::json::object();
    bool isChanged = false;
    bool isStoredDamaged = false;
};
std::optional<State> state;

void Read(State& into) try {
    const auto bytes = ReadWholeFile(File());
    if (!bytes) return;
    if (!JsonDocument(*bytes).Root().IsObject()) throw JsonError("no object");
    into.values = nlohmann::json::parse(*bytes);
} catch (const std::exception& failure) {
    into.isStoredDamaged = true;
    Log::Warning(std::string("The preferences can't be read; they begin anew: ") + failure.what());
}

State& Now() {
    if (!state) {
        state.emplace();
        Application::LastSave().Subscribe(Save);
        Application::AtEnd([] { state.reset(); });
        Read(*state);
    }
    return *state;
}

const nlohmann::json* Find(std::string_view name) {
    const auto& values = Now().values;
    const auto found = values.find(name);
    return found == values.end() ? nullptr : &*found;
}

void Set(std::string_view name, nlohmann::json value) {
    Now().values[name] = std::move(value);
    Now().isChanged = true;
}

}  // namespace

std::optional<std::string> Text(std::string_view name) {
    const auto* value = Find(name);
    return value && value->is_string() ? std::optional(value->get<std::string>()) : std::nullopt;
}

std::optional<double> Number(std::string_view name) {
    const auto* value = Find(name);
    return value && value->is_number() ? std::optional(value->get<double>()) : std::nullopt;
}

bool Contains(std::string_view name) { return Find(name); }
void SetText(std::string_view name, std::string_view value) { Set(name, value); }
void SetNumber(std::string_view name, double value) { Set(name, value); }

void Remove(std::string_view name) {
    if (Now().values.erase(std::string(name)) > 0) Now().isChanged = true;
}

void RemoveAll() {
    Now().values.clear();
    Now().isChanged = true;
}

void Save() {
    auto& now = Now();
    if (!now.isChanged) return;
    try {
        if (now.isStoredDamaged && std::filesystem::exists(File())) QuarantineFile(File());
        now.isStoredDamaged = false;
        // Replace invalid UTF-8: by default, a single broken value would keep all the others from being written.
        WriteWholeFile(File(), now.values.dump(2, ' ', false, nlohmann::json::error_handler_t::replace));
        now.isChanged = false;
    } catch (const std::exception& failure) {
        Log::Exception(failure);
    }
}

}  // namespace Engine::Preferences
