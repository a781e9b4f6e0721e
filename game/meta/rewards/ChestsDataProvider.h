#pragma once

#include "game/app/DataProvidersLocator.h"
#include "game/meta/rewards/ChestsLibrary.h"

namespace DataProviders {

class ChestsDataProvider final : public Engine::Object, public IDataProvider {
public:
    Engine::Task<> InitializeAsync() override;

    Engine::Ref<const Configs::Chests::ChestsLibrary> GetData() const { return data; }

private:
    Engine::Ref<const Configs::Chests::ChestsLibrary> data;
};

}  // namespace DataProviders
