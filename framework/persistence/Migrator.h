#pragma once

#include "engine/objects/Own.h"
#include "engine/tasks/Task.h"
#include "framework/core/SingletonInstance.h"

#include <concepts>
#include <vector>

namespace Orvex::PersistentData {

/// Updates saved data to a newer version, once on each device. Finished migrations are remembered by class name, so
/// never rename the class.
class IMigration : public Engine::Object {
public:
    virtual int Version() const = 0;
    virtual Engine::Task<> MigrateAsync() = 0;
};

/// Runs the migrations that haven't been run on this device. Call it after the `PersistentDataManager` is initialised
/// and before the records concerned are loaded.
class Migrator final : public Engine::Object, public Core::SingletonOf<Migrator> {
public:
    template <std::derived_from<IMigration> T>
    void RegisterMigration() {
        RegisterMigration(Engine::Make<T>());
    }
    void RegisterMigration(Engine::Own<IMigration> migration);

    /// Runs them in the order of registration. Each is recorded as soon as it has succeeded; the first failure is
    /// thrown, and the next run continues from there.
    Engine::Task<> MigrateAsync();

private:
    std::vector<Engine::Own<IMigration>> migrations;
};

}  // namespace Orvex::PersistentData
