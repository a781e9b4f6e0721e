#pragma once

#include "engine/canvas/Button.h"
#include "engine/tasks/Task.h"
#include "framework/core/CompositeDisposable.h"
#include "game/meta/Currency.h"
#include "ui/kit/UIResourcePanel.h"

namespace UI {

/// Counts along with what the player has of a currency; a plus leads to the bank.
class UICurrencyResourcePanel final : public UIResourcePanel {
public:
    Configs::Wallet::Currency GetCurrencyType() const { return currencyType; }
    /// Shows so many less until they have arrived, then counts up.
    Engine::Task<> AwaitAsync(int coming, Engine::Task<> flight);
    /// Whether the plus can be used.
    void SetInteractable(bool on);

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    int GetCount() const;
    void CountTo(int count, int diff);

    Configs::Wallet::Currency currencyType = Configs::Wallet::Currency::Hard;
    Engine::OptionalRef<Engine::Button> addButton;
    Engine::OptionalRef<Engine::GameObject> plusImage;
    Orvex::Core::CompositeDisposable disposables;

    BOOST_DESCRIBE_CLASS(UICurrencyResourcePanel, (UIResourcePanel), (), (), (currencyType, addButton, plusImage))
};

}  // namespace UI
