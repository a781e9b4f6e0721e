/*
 * Builds a row for each win chest of the arena that has both content and a skin, with a button
 * that adds the chest to the player's. Two more rows start the next quest chest and count up its
 * completed quests. The chest rows are made once from the arena's config, while the quest progress
 * is read through a function.
 */
#include "console/pages/ChestsPage.h"

#include "console/pages/PageTools.h"
#include "engine/values/Format.h"
#include "game/app/ControllersLocator.h"
#include "game/features/quests/QuestChestController.h"
#include "game/meta/ArenasController.h"
#include "game/meta/rewards/ChestsController.h"
#include "game/meta/rewards/ChestsLibrary.h"

#include <vector>

#include <boost/algorithm/string/join.hpp>

namespace Contexts::Kernel::PipkinControls {

using namespace Orvex::PipkinConsole;
using Configs::Chests::ChestContentConfig;
using Controllers::ChestsController;
using ::Controllers::Get;
using Controllers::QuestChestController;
using Engine::Format;

namespace {

/// Lists the guaranteed contents, and on a second line the random ones.
std::string Describe(const ChestContentConfig& content) {
    std::vector<std::string> items, randomItems;
    for (const auto& item : content.PredefinedItems().Entries()) {
        items.push_back(Format("{0}={1}", item.Key.Id(), item.Value));
    }
    for (const auto& item : content.RandomItems()) {
        randomItems.push_back(Format("{0}={1}..{2}", item.Variant, item.Min, item.Max));
    }
    // Gives for example "A=3, B=1" above "C=1..5". The line break is there even if a list is
    // empty, so the random items stay on the second line.
    return boost::join(items, ", ") + "\n" + boost::join(randomItems, ", ");
}

void CompleteQuest() {
    const auto chest = Get<QuestChestController>();
    // The controller is given a total, not a step, so the current count is read first: 2 becomes
    // 3.
    chest->SetQuestsCompleted(chest->GetQuestsCompleted() + 1);
}

std::string GetQuestsText() {
    const auto chest = Get<QuestChestController>();
    return Format("{0}/{1}", chest->GetQuestsCompleted(), chest->GetQuestsRequired());
}

}  // namespace

ChestsPage::ChestsPage() {
    SetTitle("Cheats");
    for (const auto& chest : Get<Controllers::ArenasController>()->GetArenaConfig()->WinChests()) {
        const auto content = chest.Content();
        Engine::Ref<const Configs::Chests::ChestSkinConfig> skin;
        // A chest without content, or without a config for its skin, gets no row. The content must
        // be checked first, as the skin id is read from it. When the lookup succeeds, it has
        // filled in the skin whose icon is used below.
        if (!content || !Get<ChestsController>()->TryGetChestSkinConfig(content->SkinId(), skin)) continue;
        // The handler holds its own copy of the content handle, as the loop variables are gone by
        // the time of a click.
        const auto add = [content] { Get<ChestsController>()->AddChest(*content, false); };
        AddControl(
            New<PreferenceControl>()
                .WithTitle(Format(
                    "{0} {1:0.###} [{2}..{3}]", content->Name(), chest.Weight(), chest.MinCups(), chest.MaxCups()))
                .WithSummary(Describe(*content))
                .WithAdaptiveIcon(skin->Icon())
                .WithAction(New<ButtonControl>().WithText("Add").OnClicked(add)));
    }
    AddControl(New<PreferenceControl>().WithTitle("Start Next Quest Chest").OnClicked([] {
        Get<QuestChestController>()->StartNextQuestChest();
    }));
    AddControl(New<PreferenceControl>()
                   .WithTitle("Quest Chest Progress")
                   .WithSummary(GetQuestsText)
                   .WithAction(New<ButtonControl>().WithText("+1").OnClicked(CompleteQuest))
                   .OnClicked(CompleteQuest));
}

}  // namespace Contexts::Kernel::PipkinControls
