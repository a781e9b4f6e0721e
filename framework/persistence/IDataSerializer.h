#pragma once

#include "engine/fields/FieldWriter.h"
#include "engine/fields/Fields.h"
#include "engine/frame/MainThread.h"
#include "engine/tasks/Task.h"

#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <utility>

namespace Orvex::PersistentData {

/// Turns records into bytes and back. Has no state that changes: for any thread.
class IDataSerializer {
public:
    virtual ~IDataSerializer() = default;

    template <class T>
    std::string Serialize(const T& data) const {
        return Write([&](Engine::JsonWriter& writer) { Engine::WriteField(writer, data); });
    }
    /// Nothing when the bytes hold no record. Throws when they can't be understood.
    template <class T>
    std::optional<T> Deserialize(std::string_view bytes) const {
        T data;
        const auto read = [&](const Engine::JsonValue& value, const Engine::FieldPlace& place) {
            Engine::ReadField(data, value, place);
        };
        return Read(bytes, Engine::NameOf<T>(), read) ? std::optional(std::move(data)) : std::nullopt;
    }

    // The same on another thread.
    template <class T>
    Engine::Task<std::string> SerializeAsync(T data) const {
        return Engine::InBackground([this, data = std::move(data)] { return Serialize(data); });
    }
    template <class T>
    Engine::Task<std::optional<T>> DeserializeAsync(std::string bytes) const {
        return Engine::InBackground([this, bytes = std::move(bytes)] { return Deserialize<T>(bytes); });
    }

    /// What files of this form end with.
    virtual std::string_view FileExtension() const { return {}; }

protected:
    // A record of whatever class, told and taken piece by piece.
    using Writing = std::function<void(Engine::JsonWriter&)>;
    using Reading = std::function<void(const Engine::JsonValue&, const Engine::FieldPlace&)>;

private:
    virtual std::string Write(const Writing& write) const = 0;
    /// False when there is no record in the bytes.
    virtual bool Read(std::string_view bytes, std::string_view type, const Reading& read) const = 0;
};

}  // namespace Orvex::PersistentData
