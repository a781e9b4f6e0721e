#include "game/meta/ArenasPersistentData.h"

#include <algorithm>

namespace Contexts::Kernel::Persistent {

void ArenasPersistentDataProvider::CheckBestCups(int value) {
    Data().BestCups = std::max(Data().BestCups, value);
    Save();
}

void ArenasPersistentDataProvider::SetCurArena(int value) {
    Data().CurArena = value;
    Data().BestArena = std::max(Data().BestArena, value);
    Save();
}

void ArenasPersistentDataProvider::SetCurArenaAttempts(int value) {
    Data().CurArenaAttempts = value;
    Save();
}

void ArenasPersistentDataProvider::SetCurArenaWinAttempts(int value) {
    Data().CurArenaWinAttempts = value;
    Save();
}

void BossArenasPersistentDataProvider::SetCurArena(int value) {
    Data().CurPvEArena = value;
    Save();
}

}  // namespace Contexts::Kernel::Persistent
