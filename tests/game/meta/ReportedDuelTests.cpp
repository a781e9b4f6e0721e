#include "engine/values/Random.h"
#include "framework/events/EventRouter.h"
#include "game/battle/events/HandEvents.h"
#include "services/sdk/Journal.h"
#include "tests/game/WholeGameTest.h"

#include <algorithm>
#include <regex>

namespace Contexts::Kernel::Controllers {
namespace {

class ReportedDuelTest : public Tessaril::WholeGameTest {};

/// Replaces values that differ from run to run by a star.
std::string MaskVaryingValues(const std::string& line) {
    static const std::regex varying(R"~("((?:orvex_)?(?:guid|seconds_since_startup|bot))":(?:"[^"]*"|[0-9.e-]+))~");
    return std::regex_replace(line, varying, R"("$1":*)");
}

TEST_F(ReportedDuelTest, PlatformsThatStartLateStillReceiveTheFirstStep) {
    const auto isFirstStep = [](const std::string& line) { return line.find("step_gdpr") != line.npos; };
    EXPECT_EQ(std::ranges::count_if(Sdk::Journal::Singleton()->Lines(), isFirstStep), 3);
}

TEST_F(ReportedDuelTest, EachPlatformReceivesADuelInItsOwnFormat) {
    Engine::Random::Shared().Seed(3);
    const auto before = Sdk::Journal::Singleton()->Lines().size();
    Orvex::Kernel::KernelApplication::Singleton()->LoadSceneContextAsync("Game").Forget();
    WaitForContext("Game");
    Orvex::EventRouting::EventRouter::Singleton()->Publish(Game::GameEvents::StacksRefreshClickedEvent{});
    Wait();

    const auto& lines = Sdk::Journal::Singleton()->Lines();
    std::vector<std::string> reported;
    std::transform(
        lines.begin() + static_cast<std::ptrdiff_t>(before), lines.end(), std::back_inserter(reported),
        MaskVaryingValues);
    const std::string start =
        R"("guid":*,"treasure_race_guid":"","slot_red":"meteor_001","slot_blue":"watershield_001",)"
        R"("slot_green":"mend_001","slot_purple":"drain_001","slot_yellow":"sparkstorm_001","slot_hat":"",)"
        R"("slot_cape":"","slot_staff":"","mode":"pvp","bot":*,"seconds_since_startup":*)";
    const std::string spent =
        R"("source":"reroll_hand","subsource":"","type":"hard","amount":-3,"seconds_since_startup":*)";
    const auto line = [](const std::string& platform, const std::string& event, const std::string& parameters) {
        return R"({"to":")" + platform + R"(","event":")" + event + R"(","parameters":{)" + parameters + "}}";
    };
    const auto prefixed = [](const std::string& parameters) {  // this platform takes all values as text
        const auto named = std::regex_replace(parameters, std::regex(R"~("(\w+)":)~"), R"("orvex_$1":)");
        return std::regex_replace(named, std::regex(":(-[0-9]+)"), R"(:"$1")");
    };
    EXPECT_EQ(
        reported,
        (std::vector<std::string>{
            line("firebase", "battle_start", start), line("nuvra", "battle_start", start),
            line("stelar", "battle_start", prefixed(start)),
            R"({"to":"firebase","property":"arena_start_battles","value":"1"})",
            R"({"to":"firebase","property":"arena_win_battles","value":"0"})",
            R"({"to":"firebase","property":"hard_current","value":"17"})", line("firebase", "currency_flow", spent),
            line("nuvra", "currency_flow", spent), line("stelar", "currency_flow", prefixed(spent))}));
}

}  // namespace
}  // namespace Contexts::Kernel::Controllers
