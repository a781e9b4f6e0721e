/*
 * Lets a developer see and change currencies, arena cups and hero experience. Each row is built
 * from a title, a getter and a setter, and both the add button and the popup end in the setter,
 * which takes the new total and not a difference. The controllers are looked up on each call
 * instead of being kept, so the rows hold no game state of their own.
 */
#include "console/pages/ResourcesPage.h"

#include "console/icons/PipkinIcons.h"
#include "console/pages/PageTools.h"
#include "engine/values/Format.h"
#include "engine/values/Numbers.h"
#include "game/app/ControllersLocator.h"
#include "game/meta/ArenasController.h"
#include "game/meta/HeroStatsController.h"
#include "game/meta/rewards/CurrencyController.h"
#include "game/shared/Consts.h"

#include <functional>

namespace Contexts::Kernel::PipkinControls {

using namespace Orvex::PipkinConsole;
using Configs::Wallet::Currency;
using Controllers::ArenasController;
using Controllers::CurrencyController;
using ::Controllers::Get;
using Controllers::HeroStatsController;
using Engine::Format;

namespace {

int GetCurrency(Currency currencyType) { return Get<CurrencyController>()->GetCount(currencyType); }

void SetCurrency(Currency currencyType, int value) {
    // The controller adds rather than sets, so the difference is passed: with 250 owned, a value
    // of 100 adds -150. It is worked out in 64 bits because the difference of two ints may not fit
    // into an int.
    const auto missing = std::int64_t{value} - GetCurrency(currencyType);
    Get<CurrencyController>()->AddCount(currencyType, Engine::ClampToInt(missing), Consts::Source::Cheats, "");
}

int GetArenaCups() { return Get<ArenasController>()->GetCupsCount(); }

void SetArenaCups(int value) {
    Get<ArenasController>()->SetCups(value);
    // Must follow `SetCups`, so that the check sees the new count.
    Get<ArenasController>()->CheckArenaChanged();
}

std::string GetArenaCupsText() {
    const auto arenas = Get<ArenasController>();
    return Format("Arena Cups {0} ({1})", arenas->GetFormattedCupsCount(), arenas->GetFormattedArenaIndex());
}

int GetExp() { return Get<HeroStatsController>()->CurExp(); }
void SetExp(int value) {
    Get<HeroStatsController>()->SetExp(value);
    // The check is started but not awaited, so it may still be running when this function returns.
    Get<HeroStatsController>()->CheckHeroLevelChangedAsync().Forget();
}

std::string GetExpText() {
    const auto hero = Get<HeroStatsController>();
    return Format("Hero Exp {0} ({1})", hero->GetFormattedExpCount(), hero->GetLevelNameShort());
}

using Title = std::function<std::string()>;
using Getter = std::function<int()>;
using Setter = std::function<void(int)>;

/// Creates a row with the count, a button that adds `amount`, and a popup that sets an exact count.
Engine::Own<PreferenceControl> CreateResourceControl(
    Title title, int amount, PipkinIcon icon, Getter getter, Setter setter) {
    // The handlers run long after this function has returned, so they copy the getter, setter and
    // title.
    const auto addAmount = [=] {
        // The sum is made in 64 bits before it is clamped: 2,147,483,600 + 100 would overflow an
        // int, whose largest value is 2,147,483,647.
        setter(Engine::ClampToInt(std::int64_t{getter()} + amount));
        ShowToast(Format("{0} +{1}", title(), amount));
    };
    const auto askForCount = [=] {
        // The getter runs at the click, so the popup starts from the current count.
        AskForNumber(title, getter(), [=](int value) {
            setter(value);
            ShowToast(Format("{0}: {1}", title(), value));
        });
    };
    return New<PreferenceControl>()
        .WithTitle([getter] { return std::to_string(getter()); })
        .WithSummary(title)
        .WithAdaptiveIcon(icon)
        .WithAction(New<ButtonControl>().WithText(Format("+{0}", amount)).OnClicked(addAmount))
        .OnClicked(askForCount);
}

// Wraps a fixed title in a function and binds the currency, to fit the signature shared with cups
// and experience.
Engine::Own<PreferenceControl> CreateCurrencyControl(
    std::string title, int amount, PipkinIcon icon, Currency currencyType) {
    return CreateResourceControl(
        [title] { return title; }, amount, icon, [currencyType] { return GetCurrency(currencyType); },
        [currencyType](int value) { SetCurrency(currencyType, value); });
}

}  // namespace

ResourcesPage::ResourcesPage() {
    SetTitle("Resources");
    AddControl(CreateCurrencyControl("Hard", 100, PipkinIcons::IconDiamond, Currency::Hard));
    AddControl(CreateCurrencyControl("Soft", 100, PipkinIcons::IconPayments, Currency::Soft));
    AddControl(CreateCurrencyControl("Portals Tokens", 3, PipkinIcons::IconToken, Currency::Portals_Entry_Token));
    // Here the title is a function that includes the count and the arena, so the toasts, which
    // call it after the setter, read it anew.
    AddControl(CreateResourceControl(GetArenaCupsText, 100, PipkinIcons::IconEmojiEvents, GetArenaCups, SetArenaCups));
    AddControl(CreateResourceControl(GetExpText, 100, PipkinIcons::IconTrendingUp, GetExp, SetExp));
}

}  // namespace Contexts::Kernel::PipkinControls
