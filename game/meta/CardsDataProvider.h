#pragma once

#include "game/app/DataProvidersLocator.h"
#include "game/meta/CardsLibrary.h"

#include <map>
#include <utility>

namespace DataProviders {

/// The cards' grades by slot and rarity, and the cards' look by colour. Cards of several colours, and of none, have a
/// look of their own.
class CardsDataProvider final : public Engine::Object, public IDataProvider {
public:
    using Grades = std::vector<Engine::Ref<const Configs::Cards::CardGradeConfig>>;
    using Picture = Configs::Cards::CardsLibrary::Picture;
    using Elements = std::vector<std::string>;

    Engine::Task<> InitializeAsync() override;

    Engine::Ref<const Configs::Cards::CardsLibrary> GetCardsLibrary() const { return config; }
    /// The grades in ascending order; null if there are none.
    const Grades* TryGetGrades(Configs::Equipment::EquipSlotType slot, Configs::Cards::CardRarity rarity) const;
    /// Null when the colour has no name.
    const Engine::LocalizedString* TryGetElementText(const std::string& element) const;

    Picture GetColoredHeader(const Elements& elements) const;
    Picture GetColoredHeader(const std::string& element) const { return GetColoredHeader(Elements{element}); }
    Picture GetElementIcon(const Elements& elements) const;
    Picture GetElementIcon(const std::string& element) const { return GetElementIcon(Elements{element}); }
    Picture GetFrame(const Elements& elements) const;
    Picture GetMinimalFrame(const Elements& elements) const;
    Picture GetEquipFrame(const Elements& elements) const;
    Picture GetEquipMinimalFrame(const Elements& elements) const;
    glm::vec4 GetBkgrColor(const Elements& elements) const;
    glm::vec4 GetBkgrColor(const std::string& element) const { return GetBkgrColor(Elements{element}); }

private:
    Engine::Ref<const Configs::Cards::CardsLibrary> config;
    std::map<std::pair<Configs::Equipment::EquipSlotType, Configs::Cards::CardRarity>, Grades> gradesBySlot;
};

}  // namespace DataProviders
