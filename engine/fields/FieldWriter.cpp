#include "engine/fields/FieldWriter.h"

#include "engine/frame/DeviceTime.h"

namespace Engine::Detail {

void WriteDateTime(JsonWriter& writer, const DateTime& moment) {
    const bool isLocal = moment.GetKind() == DateTimeKind::Local;
    writer.Value(std::string_view(moment.ToString(isLocal ? DeviceTime::OffsetAt(moment) : TimeSpan())));
}

}  // namespace Engine::Detail
