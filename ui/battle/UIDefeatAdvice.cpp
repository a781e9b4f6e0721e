/*
 * Picks one piece of advice when the screen opens after a defeat. The order is fixed: gear for an
 * empty slot, a card to upgrade, a reward on the arena road, then a plain tip. The first three
 * also get a button, which closes the screen and continues in the lobby. That continuation waits
 * in `showAfterReturn` until the lobby reports that it is installed, so this object has to outlast
 * the screen's closing.
 */
#include "ui/battle/UIDefeatAdvice.h"

#include "framework/events/EventRouter.h"
#include "framework/forms/FormEvents.h"
#include "game/app/ControllersLocator.h"
#include "game/battle/GameController.h"
#include "game/combat/Player.h"
#include "game/meta/CardsController.h"
#include "game/meta/EquipmentController.h"
#include "game/meta/rewards/ArenaRewardsController.h"
#include "game/meta/rewards/ChestsController.h"
#include "game/shared/LobbyRequests.h"
#include "game/shared/Localization.h"
#include "game/shared/RandUtils.h"
#include "ui/deck/CardHelpers.h"
#include "ui/lobby/LobbyEvents.h"

#include <algorithm>
#include <utility>

namespace UI {

using namespace Contexts::Kernel::Controllers;
using Contexts::Game::Controllers::GameController;
using Contexts::Game::Controllers::PlayerType;
using Orvex::EventRouting::EventRouter;

namespace {

/// Returns an unlocked item for an empty equipment slot; empty if there is none.
std::string FindGearToWear() {
    const auto equipment = ::Controllers::Get<EquipmentController>();
    const auto equipped = equipment->GetCurrentSlots();
    const auto items = equipment->GetAllAvailableEquipment();
    // Takes the first match in the controller's order; it doesn't compare items for the same slot.
    const auto found = std::ranges::find_if(items, [&](const auto& item) {
        return !equipped.contains(item->SlotType()) && ::Controllers::Get<CardsController>()->IsUnlocked(item->Id());
    });
    return found == items.end() ? std::string() : (*found)->Id();
}

/// Returns a card that can be upgraded: preferably a new one, then one in use. Empty if there is none.
std::string FindCardToUpgrade() {
    const auto controller = ::Controllers::Get<CardsController>();
    const auto cards = controller->GetCardsWithIsEnoughAllResourcesForUpgrade();
    // The lowest rank wins, and the first card among equals. From an unused card, an equipped one
    // and a locked one, the locked one is chosen.
    const auto rank = [&](const auto& card) {
        if (!controller->IsUnlocked(card->Id())) return 0;
        return IsCardEquipped(card->Id()) ? 1 : 2;
    };
    const auto best = std::ranges::min_element(cards, {}, rank);
    return best == cards.end() ? std::string() : (*best)->Id();
}

bool IsChestReady() {
    const auto chests = ::Controllers::Get<ChestsController>();
    for (int i = 0; i < chests->GetChestsCount(); ++i) {
        if (chests->GetChestStatus(i) == ChestsController::ChestStatus::Ready) return true;
    }
    return false;
}

void ShowCard(const std::string& cardId) {
    // Runs in the lobby. The tab is changed first, then the card is shown on it.
    auto& router = *EventRouter::Singleton();
    router.Publish(LobbyEvents::ChangeLobbyTab{Forms::LobbyTabType::Deck});
    router.Publish(LobbyEvents::ShowCardUpgrade{.CardId = cardId, .ShowUpgrade = true});
}

void ShowRoad() {
    auto& router = *EventRouter::Singleton();
    router.Publish(LobbyEvents::ChangeLobbyTab{Forms::LobbyTabType::PvP});
    router.Publish(LobbyEvents::ShowArenaProgress{});
}

}  // namespace

void UIDefeatAdvice::OnFormOpening() {
    const auto game = ::Controllers::Get<GameController>();
    // Any other result, such as a win, hides the advice.
    const bool isLost = game->Winner() == PlayerType::RemotePlayer;
    GetGameObject().SetActive(isLost);
    if (!isLost) return;
    const auto gearId = FindGearToWear();
    // Gear comes before upgrades, so the cards are searched only if no slot can be filled. Both
    // kinds share the card icon, and the general icon takes its place when there is neither.
    const auto cardId = gearId.empty() ? FindCardToUpgrade() : gearId;
    cardIcon->GetGameObject().SetActive(!cardId.empty());
    adviceIcon->SetActive(cardId.empty());
    // Hidden until ShowLobbyLink turns it on, so a plain tip has no button even if an earlier
    // defeat had one.
    leadButton->GetGameObject().SetActive(false);
    if (!gearId.empty()) return SuggestCard(gearId, "Battle/Defeat/Equip");
    if (!cardId.empty()) {
        // The search for upgrades also returns cards that are still locked, and these need other
        // words.
        const bool isNew = !::Controllers::Get<CardsController>()->IsUnlocked(cardId);
        return SuggestCard(cardId, isNew ? "Battle/Defeat/Unlock" : "Battle/Defeat/Upgrade");
    }
    if (::Controllers::Get<ArenaRewardsController>()->GetReadyRewardsCount() == 0) {
        return words->SetText(ChooseAdvice());
    }
    words->SetText(GameUtils::SafeLocalize("Battle/Defeat/Road"));
    ShowLobbyLink("Battle/Defeat/Claim", ShowRoad);
}

void UIDefeatAdvice::SuggestCard(const std::string& cardId, const char* advice) {
    words->SetText(GameUtils::SafeLocalize(advice, ::Controllers::Get<CardsController>()->GetTitle(cardId)));
    cardIcon->Init(cardId, false);
    ShowLobbyLink("Battle/Defeat/Cards", [cardId] { ShowCard(cardId); });
}

std::string UIDefeatAdvice::ChooseAdvice() const {
    // A ready chest comes first, then a rival with more might. Only if neither applies is a random
    // tip drawn; equal might counts as no excuse.
    if (IsChestReady()) return GameUtils::SafeLocalize("Battle/Defeat/Rewards");
    const auto game = ::Controllers::Get<GameController>();
    const auto might = [](const auto& player) { return player->EquipComponent()->MightMul(); };
    if (might(game->RemotePlayer()) > might(game->LocalPlayer())) return GameUtils::SafeLocalize("Battle/Defeat/Might");
    return GameUtils::SafeGetLocalizedString(RandUtils::GetRandomItem(adviceTexts));
}

void UIDefeatAdvice::ShowLobbyLink(const char* caption, std::function<void()> showInLobby) {
    showAfterReturn = std::move(showInLobby);
    leadCaption->SetText(GameUtils::SafeLocalize(caption));
    leadButton->GetGameObject().SetActive(true);
    // Both subscriptions end when the screen closes, so opening it again doesn't make one click
    // count twice.
    disposables.Add(leadButton->Clicked().Subscribe(this, [this] { FollowLobbyLink(); }));
    leadButton->SetInteractable(false);  // until the screen has opened
    EventRouter::Singleton()->Subscribe<Orvex::FormManagement::FormOpenedEvent>(
        this, [this] { leadButton->SetInteractable(true); }, disposables);
}

void UIDefeatAdvice::FollowLobbyLink() {
    const auto onLobbyOpened = [this] {
        // The link works once; later visits to the lobby must not show the card or the road again.
        lobbySubscription.Dispose();
        showAfterReturn();
    };
    // Subscribed before the click, so that the event can't be missed. It has its own container
    // because OnFormClosing empties `disposables`, which would cancel it on the way to the lobby.
    EventRouter::Singleton()->Subscribe<LobbyEvents::LobbyInstalledEvent>(this, onLobbyOpened, lobbySubscription);
    closeButton->Click();
}

}  // namespace UI
