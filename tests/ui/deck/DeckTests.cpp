/*
 * Plays through the deck's tab as a player would: cards and coins are put into the wallet, taps go
 * to cards and buttons, and the results are read from the screen and from the controllers behind
 * it. The fixture gives its cards before it opens the tab, so every test starts with the same
 * lists. Windows need time to appear and close, which is why the helpers that tap wait afterwards.
 * Each test ends by checking that nothing was logged as a problem on the way.
 */
#include "framework/identity/IdentityExtensions.h"
#include "framework/wallet/WalletManagerExtensions.h"
#include "game/app/ControllersLocator.h"
#include "game/meta/CardsController.h"
#include "game/meta/DeckController.h"
#include "game/meta/EquipmentController.h"
#include "tests/game/WholeGameTest.h"
#include "ui/bank/LobbyBankForm.h"
#include "ui/deck/ItemUpgradeForms.h"
#include "ui/deck/LobbyDeckForm.h"
#include "ui/deck/SelectedCardForm.h"
#include "ui/lobby/forms/PopupTextForm.h"

namespace UI::Forms {
namespace {

using namespace Contexts::Kernel::Controllers;
using namespace Engine::TestPointer;
using testing::ElementsAre;

/// A player who has found a few more cards, and looks at the deck's tab.
class DeckTest : public Tessaril::WholeGameTest {
protected:
    DeckTest() {
        for (const auto& [id, count] : {std::pair("ignite", 3), std::pair("meteor", 5), std::pair("hat-star", 30)}) {
            Give(id, count);
        }
        Click("Deck");
        Wait();
    }
    // Cards and coins both live in the wallet under their ids, so this helper serves for "ignite"
    // as well as for "Currency/Soft". It adds to what is there and doesn't replace it.
    static void Give(const std::string& id, int count) {
        AddCount(*Orvex::Wallet::WalletManager::Singleton(), id, count);
    }
    static Engine::Ref<UICardInfo> Card(const std::string& id) {
        using namespace Orvex::IdentityManagement;
        return GetIdentity<UICardInfo>(*IdentityManager::Singleton(), "LobbyDeckForm", id, 0);
    }
    // Finds the card by its id through the identity manager, and presses at its position,
    // converted from the canvas to the screen. The half second lets a window open before the next
    // step looks for it.
    void Tap(const std::string& id) {
        const glm::vec2 middle = Card(id)->GetTransform().Position();
        Press(Engine::Screen::FromCanvas(middle));
        Release();
        Wait(0.5);
    }
    void ClickIn(const std::string& form, const std::string& name) {
        // The search starts at the form because names recur: "upgrade button" exists in the
        // selected card's form and in the ability upgrade form.
        const auto& transform = Find(form).Find(name)->GetTransform();
        Press(Engine::Screen::FromCanvas(glm::vec2(transform.Position())));
        Release();
        Wait(0.5);
    }
    /// The ids of the cards that a list shows, in their order.
    static std::vector<std::string> Shown(const std::string& list) {
        std::vector<std::string> ids;
        for (const auto& card : Find(list).GetComponentsInChildren<UICardInfo>()) ids.push_back(card->CardId());
        return ids;
    }
};

TEST_F(DeckTest, ListsTheBestCardsFirstAndFiltersByColour) {
    auto cards = Shown("spells panel");
    ASSERT_EQ(cards.size(), 15);
    // Only the first six of the 15 are compared, since ElementsAre has to match the whole list.
    cards.resize(6);
    EXPECT_THAT(cards, ElementsAre("ignite", "meteor", "spark-storm", "drain", "mend", "water-shield"));

    Click("fire");
    EXPECT_THAT(Shown("spells panel"), ElementsAre("ignite", "meteor", "overload"));
    Give("overload", 3);
    EXPECT_THAT(Shown("spells panel"), ElementsAre("overload", "ignite", "meteor"))
        << "a card that has just been found comes first";
    // Leaves the spells and returns to them. If the filter for fire survived this, three cards
    // would be listed and not 15.
    Click("Capes");
    Click("Spells");
    EXPECT_EQ(Shown("spells panel").size(), 15) << "changing the tab resets the colour";
    EXPECT_THAT(LoggedProblems(), testing::IsEmpty());
}

TEST_F(DeckTest, TwoTapsEquipACard) {
    const auto deck = ::Controllers::Get<DeckController>();
    ::Controllers::Get<CardsController>()->ForceSetGrade("ignite", 0);
    Tap("ignite");
    EXPECT_TRUE(IsOpen<SelectedCardForm>());
    Click("hero stats");
    EXPECT_FALSE(IsOpen<SelectedCardForm>()) << "a press beside the window closes it";
    Tap("ignite");
    PressEscape();
    EXPECT_FALSE(IsOpen<SelectedCardForm>());
    EXPECT_TRUE(IsOpen<LobbyDeckForm>()) << "the back key closes one window at a time";
    Tap("ignite");
    ClickIn("selected card form", "choose button");
    EXPECT_FALSE(IsOpen<SelectedCardForm>());
    // The choice has to arrive in three places: in the deck's data, in the slot's icon and in the
    // mark on the card itself.
    EXPECT_EQ(deck->GetCurrentDeck().at("CHIP_RED"), "ignite");
    EXPECT_EQ(Find("fire slot").GetComponentInChildren<UICardIcon>()->CardId(), "ignite");
    EXPECT_TRUE(Card("ignite")->GetGameObject().Find("equipped mark")->IsActive());
    // Meteor is listed under fire too, so it shows that the mark belongs to the chosen card and
    // not to its whole colour.
    EXPECT_FALSE(Card("meteor")->GetGameObject().Find("equipped mark")->IsActive());

    ::Controllers::Get<CardsController>()->ForceSetGrade("staff-ember", 0);
    Click("Staff");
    Tap("staff-ember");
    ClickIn("selected card form", "choose button");
    EXPECT_EQ(Find("staff slot").GetComponentInChildren<UICardIcon>()->CardId(), "staff-ember");
    EXPECT_THAT(LoggedProblems(), testing::IsEmpty());
}

TEST_F(DeckTest, ASpellsWindowShowsWhatTheNextGradeBrings) {
    Tap("meteor");
    ClickIn("selected card form", "upgrade button");
    // std::stoi accepts a leading plus sign, so a gain shown as "+12" reads as 12.
    const auto row = [](const char* label) { return std::stoi(TextOf("value panel", label)); };
    const int value = row("value label");
    const int gain = row("diff label");
    EXPECT_GT(gain, 0);
    ClickIn("ability upgrade form", "upgrade button");
    Wait();
    // The window's promise is checked against its result: the old value plus the announced gain,
    // with a tolerance of one.
    EXPECT_NEAR(row("value label"), value + gain, 1) << "might has grown, too";
    EXPECT_FALSE(Find("ability upgrade form").Find("target panel")->Find("upgrade")->IsActive());
    EXPECT_THAT(LoggedProblems(), testing::IsEmpty());
}

TEST_F(DeckTest, UpgradesAsLongAsThereAreCoins) {
    const auto cards = ::Controllers::Get<CardsController>();
    Click("Hats");
    Tap("hat-star");
    ASSERT_TRUE(IsOpen<HatUpgradeForm>());
    const auto press = [&] { ClickIn("hat upgrade form", "upgrade button"); };
    // Grades count from 0: the first upgrade brings the hat to grade 0, the second to grade 1.
    press();
    EXPECT_EQ(cards->GetGrade("hat-star"), 0);
    ClickIn("hat upgrade form", "select button");
    EXPECT_EQ(TextOf("health", "value label"), "1220");

    // From here on the hat is equipped, so its window is opened from the equipment slot and not
    // from the list.
    ClickIn("equip slots panel", "card");
    press();
    // Only one of the two presses can be paid. The other has to close the upgrade window and lead
    // to the bank with a message, without changing the grade.
    press();  // while the first upgrade is still being celebrated
    EXPECT_EQ(cards->GetGrade("hat-star"), 1) << "the second upgrade costs more than is left";
    EXPECT_FALSE(IsOpen<HatUpgradeForm>());
    EXPECT_TRUE(IsOpen<PopupTextForm>());
    EXPECT_TRUE(IsOpen<LobbyBankForm>()) << "coins are sold there";
    Wait(2);
    Click("Deck");
    Wait();
    // Each grade of the hat adds 10 health: 1220 at grade 0, 1230 at grade 1 and 1240 after the
    // next upgrade.
    EXPECT_EQ(TextOf("health", "value label"), "1230");

    // Pays for the next upgrade. The health shown stays at 1230 until the window is closed, so the
    // value has to be read twice, before and after the back key.
    Give("Currency/Soft", 1000);
    ClickIn("equip slots panel", "card");
    press();
    EXPECT_EQ(TextOf("health", "value label"), "1230") << "the upgrade window still covers the value";
    PressEscape();
    Wait();
    EXPECT_EQ(TextOf("health", "value label"), "1240");
    EXPECT_THAT(LoggedProblems(), testing::IsEmpty());
}

}  // namespace
}  // namespace UI::Forms
