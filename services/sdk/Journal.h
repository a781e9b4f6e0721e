#pragma once

#include "engine/fields/JsonWriter.h"
#include "framework/core/SingletonInstance.h"

#include <deque>
#include <fstream>
#include <string>
#include <string_view>
#include <utility>

namespace Sdk {

/// Everything that the local services have received since the program's start, one line of JSON each: the latest in
/// memory, all of them in "Analytics.jsonl" in the player's folder.
class Journal final : public Orvex::Core::SingletonOf<Journal> {
public:
    Journal();

    void Add(std::string line);
    /// Adds a line. `content` writes the further members of its JSON object.
    template <class Content>
    static void Write(std::string_view service, Content content) {
        Engine::JsonWriter json(false);
        json.BeginObject();
        json.Key("to");
        json.Value(service);
        content(json);
        json.EndObject();
        Singleton()->Add(std::move(json).Text());
    }
    static void WriteUserId(std::string_view service, std::string_view id) {
        Write(service, [&](auto& json) {
            json.Key("userId");
            json.Value(id);
        });
    }
    const std::deque<std::string>& Lines() const { return lines; }

private:
    std::deque<std::string> lines;
    std::ofstream file;
};

}  // namespace Sdk
