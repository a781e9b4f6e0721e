#include "game/meta/CardsDataProvider.h"

#include "framework/assets/DataLoader.h"

namespace DataProviders {

namespace {

template <class T>
const T& ByElements(
    const std::vector<std::string>& elements, const Engine::OrderedMap<std::string, T>& byElement, const T& multi,
    const T& defaultValue) {
    if (elements.size() > 1) return multi;
    const auto* found = elements.empty() ? nullptr : byElement.TryGet(elements.front());
    return found ? *found : defaultValue;
}

}  // namespace

Engine::Task<> CardsDataProvider::InitializeAsync() {
    config = co_await Orvex::AssetManagement::DataLoader::Singleton()->RequireConfigAsync<Configs::Cards::CardsLibrary>(
        "CardsLibrary");
    gradesBySlot.clear();
    for (const auto& grade : config->AllGrades()) gradesBySlot[{grade->EquipSlot(), grade->Rarity()}].push_back(grade);
}

const CardsDataProvider::Grades* CardsDataProvider::TryGetGrades(
    Configs::Equipment::EquipSlotType slot, Configs::Cards::CardRarity rarity) const {
    const auto found = gradesBySlot.find({slot, rarity});
    return found == gradesBySlot.end() ? nullptr : &found->second;
}

const Engine::LocalizedString* CardsDataProvider::TryGetElementText(const std::string& element) const {
    return config->ElementTexts().TryGet(element);
}

CardsDataProvider::Picture CardsDataProvider::GetColoredHeader(const Elements& elements) const {
    return ByElements(elements, config->ColoredHeader(), config->MultiHeader(), config->DefaultHeader());
}
CardsDataProvider::Picture CardsDataProvider::GetElementIcon(const Elements& elements) const {
    return ByElements(elements, config->Elements(), config->MultiElement(), config->DefaultElement());
}
CardsDataProvider::Picture CardsDataProvider::GetFrame(const Elements& elements) const {
    return ByElements(elements, config->ColoredFrame(), config->MultiFrame(), config->DefaultFrame());
}
CardsDataProvider::Picture CardsDataProvider::GetMinimalFrame(const Elements& elements) const {
    return ByElements(elements, config->MinimalFrame(), config->MultiMinimalFrame(), config->DefaultMinimalFrame());
}
CardsDataProvider::Picture CardsDataProvider::GetEquipFrame(const Elements& elements) const {
    return ByElements(elements, config->EquipFrame(), config->EquipMultiFrame(), config->EquipDefaultFrame());
}
CardsDataProvider::Picture CardsDataProvider::GetEquipMinimalFrame(const Elements& elements) const {
    return ByElements(
        elements, config->EquipMinimalFrame(), config->EquipMultiMinimalFrame(), config->EquipDefaultMinimalFrame());
}
glm::vec4 CardsDataProvider::GetBkgrColor(const Elements& elements) const {
    return ByElements(elements, config->BkgrColor(), config->BkgrMulti(), config->BkgrDefault());
}

}  // namespace DataProviders
