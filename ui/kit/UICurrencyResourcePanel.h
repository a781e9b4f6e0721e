#pragma once

#include "engine/canvas/Button.h"
#include "engine/tasks/Task.h"
#include "framework/core/CompositeDisposable.h"
#include "game/meta/Currency.h"
#include "ui/kit/UIResourcePanel.h"

namespace UI {

/// Shows how much of a currency the player has, with a plus button that leads to the bank. Rewards belong to the player
/// at once, but are counted only after their window has closed and their icon has landed.
class UICurrencyResourcePanel final : public UIResourcePanel {
public:
    Configs::Wallet::Currency GetCurrencyType() const { return currencyType; }
    /// Adds `amount` to the counter when `flight` ends, but never shows more than the player has.
    Engine::Task<> AddAfterFlightAsync(int amount, Engine::Task<> flight);
    /// Enables the plus button, or disables it and hides the plus.
    void SetInteractable(bool on);

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    int GetCount() const;
    Engine::Task<> CountUpAfterRewardsAsync();
    void CountTo(int count);

    Configs::Wallet::Currency currencyType = Configs::Wallet::Currency::Hard;
    Engine::OptionalRef<Engine::Button> addButton;
    Engine::OptionalRef<Engine::GameObject> plusImage;
    Orvex::Core::CompositeDisposable disposables;
    int shownCount = 0;
    int targetCount = 0;  // the value that `shownCount` is counting to
    int flyingIconCount = 0;

    BOOST_DESCRIBE_CLASS(UICurrencyResourcePanel, (UIResourcePanel), (), (), (currencyType, addButton, plusImage))
};

}  // namespace UI
