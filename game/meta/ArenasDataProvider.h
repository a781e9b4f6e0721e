#pragma once

#include "game/app/DataProvidersLocator.h"
#include "game/meta/ArenasLibrary.h"

namespace DataProviders {

class ArenasDataProvider final : public Engine::Object, public IDataProvider {
public:
    Engine::Task<> InitializeAsync() override;

    Engine::Ref<const Configs::ArenasLibrary> GetLibrary() const { return data; }

private:
    Engine::Ref<const Configs::ArenasLibrary> data;
};

}  // namespace DataProviders
