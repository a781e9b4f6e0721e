#pragma once

#include "engine/values/DateTime.h"
#include "framework/persistence/PersistentDataProvider.h"
#include "game/combat/configs/CharacterVariant.h"

#include <string>

#include <boost/describe.hpp>

namespace Contexts::Kernel::Persistent {

struct HeroLevelPersistentData : Orvex::PersistentData::IPersistentData {
    std::string PlayerName;
    Configs::CharacterVariant CharId = Configs::CharacterVariant::CharFemale;
    int Level = 0;
    int WinsRewardedToday = 0;  // wins that brought experience on the day of `LastWinDate`
    Engine::DateTime LastWinDate;
    int TotalPvPAttemps = 0;
    int TotalPvPWins = 0;
};
BOOST_DESCRIBE_STRUCT(
    HeroLevelPersistentData, (),
    (PlayerName, CharId, Level, WinsRewardedToday, LastWinDate, TotalPvPAttemps, TotalPvPWins))

/// Every setter saves the record.
class HeroLevelDataProvider final : public Orvex::PersistentData::PersistentDataProvider<HeroLevelPersistentData> {
public:
    const std::string& PlayerName() { return Data().PlayerName; }
    Configs::CharacterVariant CharId() { return Data().CharId; }
    int Level() { return Data().Level; }
    int WinsRewardedToday() { return Data().WinsRewardedToday; }
    Engine::DateTime LastWinDate() { return Data().LastWinDate; }
    int TotalPvPAttemps() { return Data().TotalPvPAttemps; }
    int TotalPvPWins() { return Data().TotalPvPWins; }

    void SetPlayerName(const std::string& value);
    void SetCharId(Configs::CharacterVariant value);
    void SetLevel(int value);
    void SetWinsRewardedToday(int value);
    void SetLastWinDate(Engine::DateTime value);
    void IncTotalPvPAttemps();
    void IncTotalPvPWins();

private:
    template <class T>
    void Set(T HeroLevelPersistentData::* field, T value);
};

}  // namespace Contexts::Kernel::Persistent
