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

std::filesystem::path FilePath() { return Application::DataFolder() / "Preferences.json"; }

struct State {
    nlohmann::json values = nlohmann::json::object();
    bool isChanged = false;
    bool isFileDamaged = false;
};
std::optional<State> state;

void Read(State& target) try {
    const auto bytes = ReadWholeFile(FilePath());
    if (!bytes) return;
    if (!JsonDocument(*bytes).Root().IsObject()) throw JsonError("no object");
    target.values = nlohmann::json::parse(*bytes);
} catch (const std::exception& failure) {
    target.isFileDamaged = true;
    Log::Warning(std::string("The preferences can't be read; they begin anew: ") + failure.what());
}

State& GetState() {
    if (!state) {
        state.emplace();
        Application::LastSave().Subscribe(Save);
        Application::AtExit([] { state.reset(); });
        Read(*state);
    }
    return *state;
}

const nlohmann::json* Find(std::string_view name) {
    const auto& values = GetState().values;
    const auto found = values.find(name);
    return found == values.end() ? nullptr : &*found;
}

void Set(std::string_view name, nlohmann::json value) {
    GetState().values[name] = std::move(value);
    GetState().isChanged = true;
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
    if (GetState().values.erase(std::string(name)) > 0) GetState().isChanged = true;
}

void RemoveAll() {
    GetState().values.clear();
    GetState().isChanged = true;
}

void Save() {
    auto& current = GetState();
    if (!current.isChanged) return;
    try {
        if (current.isFileDamaged && std::filesystem::exists(FilePath())) QuarantineFile(FilePath());
        current.isFileDamaged = false;
        // Replace invalid UTF-8: by default, a single broken value would keep all the others from being written.
        WriteWholeFile(FilePath(), current.values.dump(2, ' ', false, nlohmann::json::error_handler_t::replace));
        current.isChanged = false;
    } catch (const std::exception& failure) {
        Log::Exception(failure);
    }
}

}  // namespace Engine::Preferences
