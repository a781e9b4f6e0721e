#pragma once

#include "framework/core/CompositeDisposable.h"
#include "game/combat/configs/EquipSlotType.h"
#include "ui/kit/UIBadgeView.h"

#include <optional>
#include <string>

namespace UI {

/// Base class of badges for cards whose next grade the player can pay for. They are updated when fragments or coins
/// change.
class ACardUpgradeBadge : public Engine::Component {
protected:
    /// Whether the badge depends on the fragments of this card.
    virtual bool DependsOn(const std::string& cardId) const = 0;
    /// The badge's text. Empty hides the badge.
    virtual std::string Value() const = 0;

    void UpdateBadgeView(bool instant);
    void OnEnabled() override;
    void OnDisabled() override { disposables.Dispose(); }

private:
    Engine::Ref<UIBadgeView> badgeView;
    Orvex::Core::CompositeDisposable disposables;

    BOOST_DESCRIBE_CLASS(ACardUpgradeBadge, (Engine::Component), (), (), (badgeView))
};

/// Marks one card.
class UICardUpgradeAvailableBadge final : public ACardUpgradeBadge {
public:
    void Init(const std::string& cardId);
    const std::string& CardId() const { return cardId; }

private:
    bool DependsOn(const std::string& id) const override { return id == cardId; }
    std::string Value() const override;

    std::string cardId;

    BOOST_DESCRIBE_CLASS(UICardUpgradeAvailableBadge, (ACardUpgradeBadge), (), (), ())
};

/// Counts the cards that can be upgraded, of one kind or of all.
class UIHasCardsUpgradeBadge final : public ACardUpgradeBadge {
private:
    bool DependsOn(const std::string&) const override { return true; }
    std::string Value() const override;

    std::optional<Configs::Equipment::EquipSlotType> slotType;

    BOOST_DESCRIBE_CLASS(UIHasCardsUpgradeBadge, (ACardUpgradeBadge), (), (), (slotType))
};

}  // namespace UI
