#pragma once

#include <string>
#include <string_view>

namespace Orvex::PersistentData {

class IDataSerializer;
class IDataStorage;

/// Gives a record the name under which a storage keeps it.
class IDataNameResolver {
public:
    virtual ~IDataNameResolver() = default;
    /// `dataType` is the record's class name; serializer and storage may be none.
    virtual std::string ResolveName(
        std::string_view dataType, const IDataSerializer* serializer, const IDataStorage* storage) const = 0;
};

/// `SettingsPersistentData` lies in the file "Settings.json".
class DefaultNameResolver : public IDataNameResolver {
public:
    std::string ResolveName(
        std::string_view dataType, const IDataSerializer* serializer, const IDataStorage* storage) const override;
};

/// The framework's own records: "Orvex.Wallet.json".
class OrvexNameResolver final : public DefaultNameResolver {
public:
    std::string ResolveName(
        std::string_view dataType, const IDataSerializer* serializer, const IDataStorage* storage) const override;
};

}  // namespace Orvex::PersistentData
