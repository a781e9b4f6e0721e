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

/// Serialises and parses records. Immutable and therefore thread-safe.
class IDataSerializer {
public:
    virtual ~IDataSerializer() = default;

    template <class T>
    std::string Serialize(const T& data) const {
        return Write([&](Engine::JsonWriter& writer) { Engine::WriteField(writer, data); });
    }
    /// Returns nothing if the bytes hold no record. Throws if they can't be parsed.
    template <class T>
    std::optional<T> Deserialize(std::string_view bytes) const {
        T data;
        const auto read = [&](const Engine::JsonValue& value, const Engine::FieldPlace& place) {
            Engine::ReadField(data, value, place);
        };
        return Read(bytes, Engine::NameOf<T>(), read) ? std::optional(std::move(data)) : std::nullopt;
    }

    // The same on a background thread.
    template <class T>
    Engine::Task<std::string> SerializeAsync(T data) const {
        return Engine::InBackground([this, data = std::move(data)] { return Serialize(data); });
    }
    template <class T>
    Engine::Task<std::optional<T>> DeserializeAsync(std::string bytes) const {
        return Engine::InBackground([this, bytes = std::move(bytes)] { return Deserialize<T>(bytes); });
    }

    /// The extension of files in this format, with its dot.
    virtual std::string_view FileExtension() const { return {}; }

protected:
    // Callbacks that write and read the fields of a record, whatever its class.
    using WriteCallback = std::function<void(Engine::JsonWriter&)>;
    using ReadCallback = std::function<void(const Engine::JsonValue&, const Engine::FieldPlace&)>;

private:
    virtual std::string Write(const WriteCallback& write) const = 0;
    /// Returns false if the bytes hold no record.
    virtual bool Read(std::string_view bytes, std::string_view type, const ReadCallback& read) const = 0;
};

}  // namespace Orvex::PersistentData
