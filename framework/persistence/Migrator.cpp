#include "framework/persistence/Migrator.h"

#include "engine/frame/DeviceTime.h"
#include "engine/values/TypeName.h"
#include "framework/core/Trace.h"
#include "framework/persistence/PersistentDataManager.h"

#include <algorithm>

namespace Orvex::PersistentData {
namespace {

namespace Trace = Core::Logging::Trace;

struct MigrationData {
    std::string Name;
    Engine::DateTime InstallUtcDate;

    BOOST_DESCRIBE_CLASS(MigrationData, (), (Name, InstallUtcDate), (), ())
};

struct MigratorPersistentData : IPersistentData {
    std::vector<MigrationData> Migrations;

    BOOST_DESCRIBE_CLASS(MigratorPersistentData, (), (Migrations), (), ())
};

class MigratorPersistentDataProvider final : public PersistentDataProvider<MigratorPersistentData> {
public:
    MigratorPersistentDataProvider() { UseOrvexComponents(); }

    bool IsMigrationInstalled(std::string_view className) {
        return std::ranges::find(Data().Migrations, className, &MigrationData::Name) != Data().Migrations.end();
    }
    void InstallMigration(std::string className, Engine::DateTime startedUtc) {
        Data().Migrations.push_back({std::move(className), startedUtc});
    }
};

std::string NameOf(const IMigration& migration) { return Engine::TypeName(typeid(migration)); }

}  // namespace

void Migrator::RegisterMigration(Engine::Own<IMigration> migration) {
    const auto name = NameOf(*migration);
    const auto isSame = [&](const auto& other) { return NameOf(*other) == name; };
    if (std::ranges::any_of(migrations, isSame)) {
        return Trace::Fatal<Migrator>("Migration of type \"" + name + "\" is already registered.");
    }
    migrations.push_back(std::move(migration));
    Trace::Verbose<Migrator>("Migration \"" + name + "\" is registered");
}

Engine::Task<> Migrator::MigrateAsync() {
    const auto record = PersistentDataManager::Singleton()->ResolveProvider<MigratorPersistentDataProvider>();
    co_await record->LoadAsync();
    for (std::size_t i = 0; i < migrations.size(); ++i) {
        const auto name = NameOf(*migrations[i]);
        if (record->IsMigrationInstalled(name)) continue;
        Trace::Verbose<Migrator>("Install \"" + name + "\" migration.");
        const auto started = Engine::DeviceTime::UtcNow();
        co_await migrations[i]->MigrateAsync();
        record->InstallMigration(name, started);
        record->SaveImmediate();
    }
    migrations.clear();
}

}  // namespace Orvex::PersistentData
