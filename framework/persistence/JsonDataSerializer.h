#pragma once

#include "framework/persistence/IDataSerializer.h"

namespace Orvex::PersistentData::Serialization {

/// The form of all saved records. Players' files of many years depend on it.
class JsonDataSerializer : public IDataSerializer {
public:
    /// `formatting`: whether each member stands on a line of its own.
    explicit JsonDataSerializer(bool formatting) : formatting(formatting) {}

    std::string_view FileExtension() const override { return ".json"; }

private:
    std::string Write(const Writing& write) const override;
    bool Read(std::string_view bytes, std::string_view type, const Reading& read) const override;

    bool formatting;
};

}  // namespace Orvex::PersistentData::Serialization
