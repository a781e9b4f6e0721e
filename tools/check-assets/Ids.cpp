#include "tools/check-assets/Ids.h"

#include "framework/audio/AudioConfig.h"
#include "framework/containers/IdValidation.h"
#include "framework/wallet/ValuableConfig.h"
#include "game/battle/configs/ChipsLibrary.h"
#include "game/battle/configs/GridData.h"
#include "game/combat/configs/AbilityData.h"
#include "game/combat/configs/impactions/DamageImpactions.h"
#include "game/shared/Sounds.h"
#include "services/notifications/NotificationsConfig.h"

#include <algorithm>
#include <set>

using Configs::Chips::ChipData;
using Orvex::MelodaneSystem::AudioConfig;
using Orvex::MelodaneSystem::AudioId;
using Orvex::Notifications::NotificationChannelConfig;
using Orvex::Notifications::NotificationConfig;
using Orvex::Notifications::NotificationGroupConfig;

template <>
inline constexpr std::string_view Orvex::Grimcase::IdField<Orvex::Wallet::ValuableConfig> = "valuableId";
template <>
inline constexpr std::string_view Orvex::Grimcase::IdField<AudioConfig> = "audioId";
template <>
inline constexpr std::string_view Orvex::Grimcase::IdField<ChipData> = "id";
template <>
inline constexpr std::string_view Orvex::Grimcase::IdField<NotificationConfig> = "notificationId";
template <>
inline constexpr std::string_view Orvex::Grimcase::IdField<NotificationChannelConfig> = "channelId";
template <>
inline constexpr std::string_view Orvex::Grimcase::IdField<NotificationGroupConfig> = "groupId";

namespace {

using Report = std::function<void(const std::string& problem)>;

template <class Configuration>
void ForEach(auto visit) {
    for (const auto& asset : Engine::Assets::AllLoaded()) {
        if (const auto found = asset.template As<Configuration>()) visit(*found);
    }
}

template <class... Configurations>
void CheckDefinitions(const Report& report) {
    (std::ranges::for_each(
         Orvex::Grimcase::FindIdProblems<Configurations>(), [&](const auto& problem) { report("ids: " + problem); }),
     ...);
}

void CheckChips(const Report& report) {
    std::set<std::string> chips;
    ForEach<ChipData>([&](const auto& chip) { chips.insert(chip.Id()); });
    const auto check = [&](const Engine::Asset& asset, const std::string& id) {
        if (!chips.contains(id)) report(asset.Key() + ": there is no chip \"" + id + "\"");
    };
    ForEach<Configs::GridData>([&](const auto& grid) {
        for (const auto& stack : grid.PreinstallStacksData()) {
            for (const auto& chip : stack.Chips()) check(grid, chip);
        }
    });
    const auto checkType = [&](const auto& effect) { check(effect, effect.ImpactionType()); };
    ForEach<Configs::Abilities::AbilityData>(checkType);
    ForEach<Configs::Abilities::ChipsStackImpaction>(checkType);
}

/// Checks that there is a sound for each value of the enums by which the code plays sounds.
template <class... Enums>
void CheckSounds(const Report& report) {
    std::set<AudioId> sounds;
    ForEach<AudioConfig>([&](const auto& sound) { sounds.insert(sound.AudioId()); });
    const auto check = [&]<class Enum>(std::type_identity<Enum>) {
        boost::mp11::mp_for_each<boost::describe::describe_enumerators<Enum>>([&](auto sound) {
            const AudioId id(sound.value);
            if (!sounds.contains(id))
                report("the code plays \"" + id.Id() + "\", but Data/Default/Melodane.asset has no such sound");
        });
    };
    (check(std::type_identity<Enums>()), ...);
}

}  // namespace

void CheckIds(const Report& report) {
    CheckDefinitions<
        Orvex::Wallet::ValuableConfig, AudioConfig, ChipData, NotificationConfig, NotificationChannelConfig,
        NotificationGroupConfig>(report);
    CheckChips(report);
    CheckSounds<Sounds, Music>(report);
}
