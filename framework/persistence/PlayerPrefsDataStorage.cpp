/*
 * Keeps each record as one text entry in the preferences, under a key made by KeyOf. LoadAsync and
 * SaveAsync call the synchronous versions and return finished tasks, so their work is done on the
 * calling thread.
 */
#include "framework/persistence/PlayerPrefsDataStorage.h"

#include "engine/words/Preferences.h"

namespace Orvex::PersistentData::Storage {
namespace {

namespace Preferences = Engine::Preferences;

// For a record named "Scores" the key is "PersistentData/Scores", which sets records apart from
// other preferences.
std::string KeyOf(std::string_view fullSaveName) {
    return std::string(PlayerPrefsDataStorage::KeyPrefix) + "/" + std::string(fullSaveName);
}

}  // namespace

std::optional<std::string> PlayerPrefsDataStorage::Load(std::string_view fullSaveName) {
    return Preferences::Text(KeyOf(fullSaveName));
}

Engine::Task<std::optional<std::string>> PlayerPrefsDataStorage::LoadAsync(std::string fullSaveName) {
    return Engine::Task<std::optional<std::string>>::FromResult(Load(fullSaveName));
}

void PlayerPrefsDataStorage::Save(std::string_view fullSaveName, std::string_view bytes) {
    Preferences::SetText(KeyOf(fullSaveName), bytes);
    Preferences::Save();
}

Engine::Task<> PlayerPrefsDataStorage::SaveAsync(std::string fullSaveName, std::string bytes) {
    Save(fullSaveName, bytes);
    return {};
}

Engine::Task<bool> PlayerPrefsDataStorage::WaitUntilSavedAsync(std::string) {
    // Save calls Preferences::Save() before it returns, so this class has no queued write to wait
    // for.
    return Engine::Task<bool>::FromResult(true);
}

bool PlayerPrefsDataStorage::IsExists(std::string_view fullSaveName) {
    return Preferences::Contains(KeyOf(fullSaveName));
}

void PlayerPrefsDataStorage::Delete(std::string_view fullSaveName) { Preferences::Remove(KeyOf(fullSaveName)); }

bool PlayerPrefsDataStorage::BackUpDamaged(std::string_view fullSaveName) {
    const auto bytes = Load(fullSaveName);
    // "Scores" is copied to "Scores.damaged", replacing an earlier copy, and the original stays
    // until the caller overwrites it. Without an entry there is nothing to copy, and the result
    // still lets the caller write.
    if (bytes) Save(std::string(fullSaveName) + ".damaged", *bytes);
    return true;
}

}  // namespace Orvex::PersistentData::Storage
