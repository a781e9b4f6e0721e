/*
 * A JSON serialiser whose private overrides translate the base's text to and from XML, while the
 * handling of record classes stays in the base.
 */
#pragma once

#include "framework/persistence/JsonDataSerializer.h"

namespace Orvex::PersistentData::Serialization {

/// Serialises records as XML: `<object><number name="Volume" value="0.5"/></object>`.
class XmlDataSerializer final : public JsonDataSerializer {
public:
    // The JSON is only an intermediate step that is parsed again at once, so it needs no
    // indentation.
    XmlDataSerializer() : JsonDataSerializer(false) {}

    std::string_view FileExtension() const override { return ".xml"; }

private:
    std::string Write(const WriteCallback& write) const override;
    bool Read(std::string_view bytes, std::string_view type, const ReadCallback& read) const override;
};

}  // namespace Orvex::PersistentData::Serialization
