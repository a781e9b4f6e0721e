#include "game/meta/HeroLevelPersistentData.h"

#include <utility>

namespace Contexts::Kernel::Persistent {

using Record = HeroLevelPersistentData;

template <class T>
void HeroLevelDataProvider::Set(T Record::* field, T value) {
    Data().*field = std::move(value);
    Save();
}

void HeroLevelDataProvider::SetPlayerName(const std::string& value) { Set(&Record::PlayerName, value); }
void HeroLevelDataProvider::SetCharId(Configs::CharacterVariant value) { Set(&Record::CharId, value); }
void HeroLevelDataProvider::SetLevel(int value) { Set(&Record::Level, value); }
void HeroLevelDataProvider::SetWinsRewardedToday(int value) { Set(&Record::WinsRewardedToday, value); }
void HeroLevelDataProvider::SetLastWinDate(Engine::DateTime value) { Set(&Record::LastWinDate, value); }
void HeroLevelDataProvider::IncTotalPvPAttemps() { Set(&Record::TotalPvPAttemps, TotalPvPAttemps() + 1); }
void HeroLevelDataProvider::IncTotalPvPWins() { Set(&Record::TotalPvPWins, TotalPvPWins() + 1); }

}  // namespace Contexts::Kernel::Persistent
