#include "framework/persistence/IDataNameResolver.h"

#include "framework/persistence/FileDataStorage.h"
#include "framework/persistence/IDataSerializer.h"

namespace Orvex::PersistentData {

std::string DefaultNameResolver::ResolveName(
    std::string_view dataType, const IDataSerializer* serializer, const IDataStorage* storage) const {
    if (!dynamic_cast<const Storage::FileDataStorage*>(storage)) return std::string(dataType);
    constexpr std::string_view suffix = "PersistentData";
    if (dataType.size() > suffix.size() && dataType.ends_with(suffix)) dataType.remove_suffix(suffix.size());
    return std::string(dataType) + std::string(serializer ? serializer->FileExtension() : "");
}

std::string OrvexNameResolver::ResolveName(
    std::string_view dataType, const IDataSerializer* serializer, const IDataStorage* storage) const {
    return "Orvex." + DefaultNameResolver::ResolveName(dataType, serializer, storage);
}

}  // namespace Orvex::PersistentData
