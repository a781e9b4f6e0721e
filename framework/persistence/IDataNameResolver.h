#pragma once

#include <string>
#include <string_view>

namespace Orvex::PersistentData {

class IDataSerializer;
class IDataStorage;

/// Determines the name under which a storage keeps a record.
class IDataNameResolver {
public:
    virtual ~IDataNameResolver() = default;
    /// `dataType` is the record's class name; `serializer` and `storage` may be null.
    virtual std::string ResolveName(
        std::string_view dataType, const IDataSerializer* serializer, const IDataStorage* storage) const = 0;
};

/// Stores `SettingsPersistentData` in "Settings.json". Storages without files use the class name.
class DefaultNameResolver : public IDataNameResolver {
public:
    std::string ResolveName(
        std::string_view dataType, const IDataSerializer* serializer, const IDataStorage* storage) const override;
};

/// Names the framework's own records: "Orvex.Wallet.json".
class OrvexNameResolver final : public DefaultNameResolver {
public:
    std::string ResolveName(
        std::string_view dataType, const IDataSerializer* serializer, const IDataStorage* storage) const override;
};

}  // namespace Orvex::PersistentData
