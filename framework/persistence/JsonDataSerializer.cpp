#include "framework/persistence/JsonDataSerializer.h"

#include "engine/values/Characters.h"

namespace Orvex::PersistentData::Serialization {

std::string JsonDataSerializer::Write(const WriteCallback& write) const {
    thread_local std::string buffer;  // reused, since growing a string takes as long as writing it
    Engine::JsonWriter writer(formatting, std::move(buffer));
    write(writer);
    buffer = std::move(writer).Text();
    return buffer;
}

bool JsonDataSerializer::Read(std::string_view bytes, std::string_view type, const ReadCallback& read) const {
    if (Engine::Trim(bytes).empty()) return false;
    const Engine::JsonDocument document(bytes);
    if (document.Root().IsNull()) return false;
    Engine::FieldSource source;
    source.isRecord = true;
    source.file = type;
    read(document.Root(), Engine::FieldPlace(source, {}));
    return true;
}

}  // namespace Orvex::PersistentData::Serialization
