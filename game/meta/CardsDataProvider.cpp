#include "game/meta/CardsDataProvider.h"

#include "framework/assets/DataLoader.h"

namespace DataProviders {

namespace {

template <class T>
const T& ByElements(
    const std::vector<std::string>& elements, const Engine::OrderedMap<std::string, T>& ofOne, const T& ofSeveral,
    const T& ofNone) {
    if (elements.size() > 1) return ofSeveral;
    const auto* found = elements.empty() ? nullptr : ofOne.TryGet(elements.front());
    return found ? *found : ofNone;
}

}  // namespace

Engine::Task<> CardsDataProvider::InitializeAsync() {
    config = co_await Orvex::AssetManagement::DataLoader::Singleton()->RequireConfigAsync<Configs::Cards::CardsLibrary>(
        "CardsLibrary");
    gradesBySlot.clear();
    for (const auto& step : config->AllGrades()) gradesBySlot[{step->EquipSlot(), step->Rarity()}].push_back(step);
}

const CardsDataProvider::Grades* CardsDataProvider::TryGetGrades(
    Configs::Equipment::EquipSlotType slot, Configs::Cards::CardRarity rarity) const {
    const auto found = gradesBySlot.find({slot, rarity});
    return found == gradesBySlot.end() ? nullptr : &found->second;
}

const Engine::LocalizedString* CardsDataProvider::TryGetElementText(const std::string& element) const {
    return config->ElementTexts().TryGet(element);
}

CardsDataProvider::Picture CardsDataProvider::GetColoredHeader(const Elements& of) const {
    return ByElements(of, config->ColoredHeader(), config->MultiHeader(), config->DefaultHeader());
}
CardsDataProvider::Picture CardsDataProvider::GetElementIcon(const Elements& of) const {
    return ByElements(of, config->Elements(), config->MultiElement(), config->DefaultElement());
}
CardsDataProvider::Picture CardsDataProvider::GetFrame(const Elements& of) const {
    return ByElements(of, config->ColoredFrame(), config->MultiFrame(), config->DefaultFrame());
}
CardsDataProvider::Picture CardsDataProvider::GetMinimalFrame(const Elements& of) const {
    return ByElements(of, config->MinimalFrame(), config->MultiMinimalFrame(), config->DefaultMinimalFrame());
}
CardsDataProvider::Picture CardsDataProvider::GetEquipFrame(const Elements& of) const {
    return ByElements(of, config->EquipFrame(), config->EquipMultiFrame(), config->EquipDefaultFrame());
}
CardsDataProvider::Picture CardsDataProvider::GetEquipMinimalFrame(const Elements& of) const {
    return ByElements(
        of, config->EquipMinimalFrame(), config->EquipMultiMinimalFrame(), config->EquipDefaultMinimalFrame());
}
glm::vec4 CardsDataProvider::GetBkgrColor(const Elements& of) const {
    return ByElements(of, config->BkgrColor(), config->BkgrMulti(), config->BkgrDefault());
}

}  // namespace DataProviders
