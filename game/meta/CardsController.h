#pragma once

#include "framework/core/CompositeDisposable.h"
#include "framework/core/IDisposable.h"
#include "framework/wallet/WalletEvents.h"
#include "framework/wallet/WalletManager.h"
#include "game/app/IController.h"
#include "game/app/IMight.h"
#include "game/meta/CardsDataProvider.h"
#include "game/meta/CardsPersistentData.h"

#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Contexts::Kernel::Controllers {

class AnalyticsController;
class ArenasController;
class CurrencyController;
class DeckController;
class EquipmentController;

/// The player's card collection. A card is found, then unlocked (grade 0), then upgraded; each step costs fragments,
/// which the wallet counts, and soft currency. Cards are identified by their ids; a card that isn't unlocked has grade
/// -1.
class CardsController final : public Engine::Object,
                              public ::Controllers::IController,
                              public ::Controllers::IMight,
                              public Orvex::IDisposable {
public:
    using Card = Engine::Ref<const Configs::Cards::ACardConfig>;
    using GradeConfig = Engine::Ref<const Configs::Cards::CardGradeConfig>;
    using CardRarity = Configs::Cards::CardRarity;
    using EquipSlotType = Configs::Equipment::EquipSlotType;
    using Picture = Engine::Ref<Engine::Sprite>;

    Engine::Task<> InitializeAsync() override;
    void Dispose() override { disposables.Dispose(); }

    // The catalogue.
    const Engine::OrderedMap<std::string, Card>& AllCards() const { return allCards; }
    /// Returns null if no card has this id, or if it isn't a `T`.
    template <class T = Configs::Cards::ACardConfig>
    Engine::Ref<const T> TryGetCardConfig(const std::string& id) const {
        return wallet->GetConfig<const T>(id);
    }
    /// Returns `Invalid` if the id isn't a card's.
    CardRarity GetCardRarity(const std::string& id) const;
    bool IsMatchImpactionType(const std::string& id, const std::string& element) const;
    std::vector<std::string> GetAllCardIds(std::optional<bool> isFound = {}) const;
    template <class T>
    std::vector<std::string> GetAllCardIds(std::optional<bool> isFound = {}) const;
    /// Returns the matching cards that a random reward can contain now.
    std::vector<std::string> GetAvailableCardIds(
        const std::function<bool(const Configs::Cards::ACardConfig&)>& match, std::optional<bool> isFound = {}) const;

    // The player's progress with a card.
    int GetGrade(const std::string& id) const;
    int GetMaxGrade(const std::string& id) const;
    bool IsMaxGrade(const std::string& id) const { return GetGrade(id) >= GetMaxGrade(id); }
    bool IsUnlocked(const std::string& id) const { return GetGrade(id) >= 0; }
    bool IsLocked(const std::string& id) const { return !IsUnlocked(id); }
    /// Whether the card is unlocked or has enough fragments for that.
    bool IsFound(const std::string& id) const { return IsUnlocked(id) || IsEnoughFragmentsForUpgrade(id); }
    bool CanUnlock(const std::string& id) const { return IsLocked(id) && IsEnoughFragmentsForUpgrade(id); }
    int GetCollectedFragments(const std::string& id) const;
    /// From 0 to 1 towards the next grade; 1 at the last grade.
    float GetFragmentsProgress(const std::string& id) const;

    // The configurations of a card's grades. Null below grade 0; past the end, the last one.
    const DataProviders::CardsDataProvider::Grades* TryGetCardGrades(const std::string& id) const;
    GradeConfig TryGetCardGradeConfig(const std::string& id, int grade) const;
    GradeConfig TryGetCardGradeConfig(const std::string& id) const { return TryGetCardGradeConfig(id, GetGrade(id)); }
    GradeConfig TryGetCurGradeConfig(const std::string& id) const { return TryGetCardGradeConfig(id); }
    /// Returns null at the last grade.
    GradeConfig TryGetNextGradeConfig(const std::string& id) const;

    // Upgrading.
    bool IsEnoughFragmentsForUpgrade(const std::string& id) const;
    bool IsEnoughCurrencyForUpgrade(const std::string& id) const;
    bool IsEnoughAllResourcesForUpgrade(const std::string& id) const;
    std::vector<Card> GetCardsWithIsEnoughAllResourcesForUpgrade(std::optional<EquipSlotType> slot = {}) const;
    /// Upgrades or unlocks the card. Returns false and spends nothing if fragments or currency are missing.
    bool TryUpgradeCard(const std::string& id);
    void AddCollectedFragments(const std::string& id, int value, std::string_view source, std::string_view subsource);
    // For developers.
    void ForceSetGrade(const std::string& id, int grade);
    void ForceChangeGrade(const std::string& id, int diff) { ForceSetGrade(id, GetGrade(id) + diff); }

    /// The multiplier that the cards' grades give to all of the player's damage and healing, and the same as a bonus in
    /// percent.
    float GetMightMultiplier() const;
    int GetMightPercentValue() const override { return ToPercentValue(GetMightMultiplier()); }
    static int ToPercentValue(float multiplier);

    // Texts and pictures.
    std::string GetTitle(const std::string& id) const;
    std::string GetFormattedGrade(const std::string& id) const;
    /// "3/8"
    std::string GetFormattedFragmentsCount(const std::string& id) const;
    std::string GetFormattedImpactionType(const std::string& element) const;
    std::string GetFormattedImpactionTypes(const std::vector<std::string>& elements) const;
    /// Cards that aren't found have a frame that hides their colour, unless `forceFound` is set.
    Picture GetFrame(const std::string& id, bool forceFound = false) const;
    Picture GetMinimalFrame(const std::string& id, bool forceFound = false) const;

private:
    void InitializeCard(const std::string& id, const Configs::Cards::ACardConfig& card);
    void OnValuableChanged(const Orvex::Wallet::ValuableChangedEvent& event);
    void SetGrade(const std::string& id, int grade);

    Engine::Ref<Orvex::Wallet::WalletManager> wallet;
    Engine::Ref<DataProviders::CardsDataProvider> cardsDataProvider;
    Engine::Ref<DeckController> deckController;
    Engine::Ref<ArenasController> arenasController;
    Engine::Ref<EquipmentController> equipmentController;
    Engine::Ref<CurrencyController> currencyController;
    Engine::Ref<AnalyticsController> analyticsController;
    Engine::Ref<Persistent::CardsPersistentDataProvider> persistentData;
    Orvex::Core::CompositeDisposable disposables;
    Engine::OrderedMap<std::string, Card> allCards;
};

template <class T>
std::vector<std::string> CardsController::GetAllCardIds(std::optional<bool> isFound) const {
    auto ids = GetAllCardIds(isFound);
    std::erase_if(ids, [this](const std::string& id) { return !TryGetCardConfig<T>(id); });
    return ids;
}

}  // namespace Contexts::Kernel::Controllers
