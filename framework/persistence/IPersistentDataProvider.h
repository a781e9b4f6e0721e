#pragma once

#include "engine/tasks/Task.h"

namespace Orvex::PersistentData {

class IDataNameResolver;
class IDataSerializer;
class IDataStorage;

/// Empty base of all saved records.
struct IPersistentData {};

/// The owner of one saved record.
class IPersistentDataProvider {
public:
    virtual ~IPersistentDataProvider() = default;

    virtual const IDataSerializer& Serializer() const = 0;
    virtual IDataStorage& Storage() const = 0;
    virtual const IDataNameResolver& NameResolver() const = 0;
    virtual bool IsLoaded() = 0;
    virtual bool IsExists() const = 0;
    virtual bool IsDirty() const = 0;

    virtual void Load() = 0;
    virtual Engine::Task<> LoadAsync() = 0;
    virtual void Save() = 0;
    virtual void SaveImmediate() = 0;
    virtual void ResetData() = 0;
    virtual void DeleteSave() = 0;
};

}  // namespace Orvex::PersistentData
