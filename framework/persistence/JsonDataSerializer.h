#pragma once

#include "framework/persistence/IDataSerializer.h"

namespace Orvex::PersistentData::Serialization {

/// The format of all saved records. Players have files that are years old, so it must stay compatible.
class JsonDataSerializer : public IDataSerializer {
public:
    /// `formatting`: whether each member is written on a line of its own.
    explicit JsonDataSerializer(bool formatting) : formatting(formatting) {}

    std::string_view FileExtension() const override { return ".json"; }

protected:
    std::string Write(const WriteCallback& write) const override;
    bool Read(std::string_view bytes, std::string_view type, const ReadCallback& read) const override;

private:
    bool formatting;
};

/// The same format; `prettyPrint` corresponds to `formatting`.
class StelarJsonDataSerializer final : public JsonDataSerializer {
public:
    explicit StelarJsonDataSerializer(bool prettyPrint) : JsonDataSerializer(prettyPrint) {}
};

}  // namespace Orvex::PersistentData::Serialization
