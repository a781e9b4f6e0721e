/*
 * Declares the views for the contents of a chest. A slot joins an icon's parent object with a
 * count and a title, and the panel keeps a list of such slots for cards beside a map of resource
 * panels keyed by currency. Icons and slots are held in pools, and the panel records what it has
 * on display.
 */
#pragma once

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Text.h"
#include "engine/motion/Sequence.h"
#include "engine/values/OrderedMap.h"
#include "game/meta/Currency.h"
#include "game/meta/rewards/ChestContentConfig.h"
#include "game/shared/SimplePool.h"
#include "ui/deck/UICardIcon.h"
#include "ui/kit/UIResourcePanel.h"

#include <optional>
#include <string>
#include <vector>

namespace UI::Chests {

class UIChestRewardSlot final : public Engine::Component {
public:
    // A count of 3 reads "x3", and a single item still gets its prefix, "x1".
    void SetCount(int count) { countText->SetText("x" + std::to_string(count)); }
    void SetTitle(const std::string& title) { titleLabel->SetText(title); }
    /// The parent of the card's icon.
    Engine::Ref<Engine::GameObject> Root() const { return root; }

private:
    Engine::Ref<Engine::GameObject> root;
    Engine::Ref<Engine::Text> countText;
    Engine::Ref<Engine::Text> titleLabel;

    BOOST_DESCRIBE_CLASS(UIChestRewardSlot, (Engine::Component), (), (), (root, countText, titleLabel))
};

/// All rewards from a chest: cards, then currencies.
class UIChestRewardsPanel final : public Engine::Component {
public:
    void Setup(const Configs::Chests::ChestRewards& rewards);
    /// The rewards appear one after the other.
    Engine::Tween AnimateApper();
    Engine::Tween AnimateDisappear();
    void InstantHide();
    /// Lets the currencies fly to their counters.
    void FlyCurrencies();

protected:
    // Stops the tweens that carry this tag, so they don't keep running on a disabled panel.
    void OnDisabled() override { Engine::Tween::Kill(tweenTarget); }

private:
    using Icons = SimplePool<UICardIcon>;
    // Both icon pools have the same type, so the icon alone can't tell which one it belongs to.
    // The pointer doesn't own the pool.
    struct CardView {
        Engine::Ref<UICardIcon> icon;
        Icons* pool;
    };

    void Clear();
    void AddCard(const std::string& id, int count);

    Engine::Ref<Engine::CanvasGroup> canvasGroup;
    Engine::OrderedMap<Configs::Wallet::Currency, Engine::Ref<UIResourcePanel>> currencyPanels;
    Engine::Ref<Engine::GameObject> slotsParent;
    Engine::Ref<UIChestRewardSlot> slotPrefab;
    Engine::Ref<UICardIcon> spellIcon;
    Engine::Ref<UICardIcon> equipIcon;
    glm::vec3 spellIconScale{1};
    glm::vec3 equipIconScale{1};

    Engine::TweenTag tweenTarget;
    // Held by value, so it stays valid after the argument of Setup is gone.
    Configs::Chests::ChestRewards shownRewards;
    std::vector<CardView> cards;
    std::vector<Engine::Ref<UIChestRewardSlot>> slots;
    // The pools start empty and must be filled before they are dereferenced.
    std::optional<Icons> spellIconsPool;
    std::optional<Icons> equipIconsPool;
    std::optional<SimplePool<UIChestRewardSlot>> slotsPool;

    // Only the described fields are visible to reflection; the tag, pools and lists are runtime
    // state and stay out.
    BOOST_DESCRIBE_CLASS(
        UIChestRewardsPanel, (Engine::Component), (), (),
        (canvasGroup, currencyPanels, slotsParent, slotPrefab, spellIcon, equipIcon, spellIconScale, equipIconScale))
};

}  // namespace UI::Chests
