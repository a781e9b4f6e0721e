#pragma once

#include "engine/canvas/Button.h"
#include "engine/tasks/Task.h"
#include "framework/core/CompositeDisposable.h"
#include "game/meta/Currency.h"
#include "ui/kit/UIResourcePanel.h"

namespace UI {

/// Counts along with what the player has of a currency; a plus leads to the bank. What was won is the player's at
/// once, but counted when its window has closed and its icon has landed.
class UICurrencyResourcePanel final : public UIResourcePanel {
public:
    Configs::Wallet::Currency GetCurrencyType() const { return currencyType; }
    /// Counts so many when they have arrived, if they are the player's by then.
    Engine::Task<> AwaitAsync(int coming, Engine::Task<> flight);
    /// Whether the plus can be used.
    void SetInteractable(bool on);

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    int GetCount() const;
    Engine::Task<> RiseAsync();
    void CountTo(int count);

    Configs::Wallet::Currency currencyType = Configs::Wallet::Currency::Hard;
    Engine::OptionalRef<Engine::Button> addButton;
    Engine::OptionalRef<Engine::GameObject> plusImage;
    Orvex::Core::CompositeDisposable disposables;
    int shown = 0;
    int goal = 0;  // to which it counts
    int flights = 0;

    BOOST_DESCRIBE_CLASS(UICurrencyResourcePanel, (UIResourcePanel), (), (), (currencyType, addButton, plusImage))
};

}  // namespace UI
