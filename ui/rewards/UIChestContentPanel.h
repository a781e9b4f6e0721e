#pragma once

#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/values/OrderedMap.h"
#include "game/combat/configs/EquipSlotType.h"
#include "game/meta/rewards/ChestContentConfig.h"
#include "game/shared/SimplePool.h"

#include <optional>
#include <string>
#include <vector>

namespace UI::Chests {

class UIChestContentSlot final : public Engine::Component {
public:
    void SetCount(int count) { countText->SetText("x" + std::to_string(count)); }
    void SetIcon(const Engine::Ref<Engine::Sprite>& icon) { image->SetSprite(icon); }

private:
    Engine::Ref<Engine::Text> countText;
    Engine::Ref<Engine::Image> image;

    BOOST_DESCRIBE_CLASS(UIChestContentSlot, (Engine::Component), (), (), (countText, image))
};

/// The contents of a closed chest. Cards only show their kind, so that they remain a surprise.
class UIChestContentPanel final : public Engine::Component {
public:
    void SetCount(const Configs::Chests::ChestRewards& rewards);

private:
    Engine::Ref<Engine::Sprite> FindIcon(const std::string& id) const;

    Engine::Ref<Engine::GameObject> slotsParent;
    Engine::Ref<UIChestContentSlot> slotPrefab;
    Engine::OrderedMap<std::string, Engine::Ref<Engine::Sprite>> currencyIcons;
    Engine::OrderedMap<Configs::Equipment::EquipSlotType, Engine::Ref<Engine::Sprite>> unknownEquipIcons;
    Engine::Ref<Engine::Sprite> unknownSpellIcon;

    std::vector<Engine::Ref<UIChestContentSlot>> slots;
    std::optional<SimplePool<UIChestContentSlot>> slotsPool;

    BOOST_DESCRIBE_CLASS(
        UIChestContentPanel, (Engine::Component), (), (),
        (slotsParent, slotPrefab, currencyIcons, unknownEquipIcons, unknownSpellIcon))
};

}  // namespace UI::Chests
