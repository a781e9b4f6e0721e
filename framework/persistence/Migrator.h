#pragma once

#include "engine/objects/Own.h"
#include "engine/tasks/Task.h"
#include "framework/core/SingletonInstance.h"

#include <concepts>
#include <vector>

namespace Orvex::PersistentData {

/// Brings saved data forward, once on each device. Its class's name is what is remembered, so it must not change.
class IMigration : public Engine::Object {
public:
    virtual int Version() const = 0;
    virtual Engine::Task<> MigrateAsync() = 0;
};

/// Runs the migrations that this device has not seen yet. Call it after the persistence manager has started and before
/// anybody loads the records concerned.
class Migrator final : public Engine::Object, public Core::SingletonOf<Migrator> {
public:
    template <std::derived_from<IMigration> T>
    void RegisterMigration() {
        RegisterMigration(Engine::Make<T>());
    }
    void RegisterMigration(Engine::Own<IMigration> migration);

    /// In the order in which they were registered. Each is remembered as soon as it has succeeded; the first failure
    /// ends the run, and the next run goes on from there.
    Engine::Task<> MigrateAsync();

private:
    std::vector<Engine::Own<IMigration>> migrations;
};

}  // namespace Orvex::PersistentData
