#pragma once

#include "game/app/DataProvidersLocator.h"
#include "game/meta/ArenasLibrary.h"
#include "game/meta/BossArenaConfig.h"

namespace DataProviders {

class ArenasDataProvider final : public Engine::Object, public IDataProvider {
public:
    Engine::Task<> InitializeAsync() override;

    Engine::Ref<const Configs::ArenasLibrary> GetLibrary() const { return data; }
    Engine::Ref<const Configs::BossArenasLibrary> GetBossArenasLibrary() const { return bossArenasData; }

private:
    Engine::Ref<const Configs::ArenasLibrary> data;
    Engine::Ref<const Configs::BossArenasLibrary> bossArenasData;
};

}  // namespace DataProviders
