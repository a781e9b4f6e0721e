/*
 * Draws 500 stacks for each configuration and checks rules that hold for all of them, rather than
 * particular draws. Generate joins the steps: it writes the settings as a JSON asset, loads it as
 * a config, lets that build a generator from the chip weights and asks it for one stack after
 * another. SetUp runs before this, registering the battle classes and seeding the shared random
 * source so that a run can be repeated.
 */
#include "engine/assets/Assets.h"
#include "engine/values/Random.h"
#include "game/battle/BattleClasses.h"
#include "game/battle/configs/StacksGeneratorConfig.h"
#include "tests/engine/TestFrame.h"
#include "tests/game/ContentFolder.h"

#include <set>

#include <gmock/gmock.h>

namespace Contexts::Game::Controllers {
namespace {

using Configs::Stacks::ChipWeights;
using Configs::Stacks::ExcludeChips;

const ChipWeights Colors{{"A", 1.0f}, {"B", 1.0f}, {"C", 1.0f}, {"D", 0.0f}};

class StacksGeneratorTest : public testing::Test {
protected:
    void SetUp() override {
        RegisterBattleClasses();
        Engine::Random::Shared().Seed(5);
    }

    std::vector<StackInfo> Generate(
        const std::string& fields, const ChipWeights& weights = Colors, const ExcludeChips& exclude = {}) {
        // The fields are pasted in after the type, so they must be a comma-separated list without
        // braces. Each call overwrites the same asset.
        content.Write("generator.asset", R"({"type": "StacksGeneratorConfig", )" + fields + "}");
        const auto config = Engine::Assets::Load<Configs::Stacks::StacksGeneratorConfig>("generator");
        const auto generator = config->CreateStacksGenerator(weights);
        std::vector<StackInfo> stacks;
        for (int i = 0; i < 500; ++i) stacks.push_back(generator->GenerateStack(exclude));
        return stacks;
    }

    Tests::ContentFolder content;
};

TEST_F(StacksGeneratorTest, StaysWithinItsBounds) {
    std::set<std::size_t> layers;
    std::set<int> counts;
    const auto stacks = Generate(
        R"("layersMin": 1, "layersMax": 3, "layerChipsMin": 2, "layerChipsMax": 4, "chipsRepeat": "DissallowAny")");
    for (const auto& stack : stacks) {
        layers.insert(stack.Layers.size());
        // A new set for each stack: an id may come back in another stack, but not within one.
        std::set<std::string> ids;
        for (const auto& layer : stack.Layers) {
            counts.insert(layer.ChipsCount);
            EXPECT_TRUE(ids.insert(layer.Id).second) << stack.ToString();
            EXPECT_NE(layer.Id, "D") << "its weight is 0";
        }
    }
    // Comparing whole sets shows that no value lies outside the range and also that both ends are
    // reached.
    EXPECT_EQ(layers, (std::set<std::size_t>{1, 2, 3}));
    EXPECT_EQ(counts, (std::set<int>{2, 3, 4}));
}

TEST_F(StacksGeneratorTest, FillsStacksUpToTheirMinimum) {
    const auto stacks = Generate(
        R"("layersMin": 2, "layersMax": 2, "layerChipsMin": 1, "layerChipsMax": 4, "totalChipsMin": 10,
           "chipsRepeat": "DissallowOnlyNext")");
    for (const auto& stack : stacks) {
        ASSERT_EQ(stack.Layers.size(), 2);
        // The minimum of 10 outweighs layerChipsMax: two layers of 4 make only 8, so the top layer
        // takes 10 - 4 = 6.
        EXPECT_EQ(stack.Layers[0].ChipsCount, 6) << "the layer below can add no more than 4";
        EXPECT_EQ(stack.Layers[1].ChipsCount, 4);
    }
}

TEST_F(StacksGeneratorTest, AvoidsExcludedChips) {
    const auto onlyOnTop = [](int layer) {
        return layer == 0 ? std::vector<std::string>{"A", "B"} : std::vector<std::string>();
    };
    const std::string twoLayers =
        R"("layersMin": 2, "layersMax": 2, "layerChipsMin": 1, "layerChipsMax": 1, "chipsRepeat": "DissallowOnlyNext")";
    for (const auto& stack : Generate(twoLayers, Colors, onlyOnTop)) {
        // A and B are excluded here and D weighs 0, which leaves C. The ban on repeating a
        // neighbour then keeps C out of the next layer.
        EXPECT_EQ(stack.Layers[0].Id, "C");
        EXPECT_NE(stack.Layers[1].Id, "C");
    }
}

TEST_F(StacksGeneratorTest, RejectsAnUnknownRestriction) {
    EXPECT_THROW(
        Generate(R"("layersMin": 1, "layersMax": 1, "layerChipsMin": 1, "layerChipsMax": 1, "chipsRepeat": 3)"),
        std::logic_error);
}

TEST_F(StacksGeneratorTest, LogsThatThereAreNoChipsToDraw) {
    Engine::LogCapture log;
    for (const auto& stack :
         Generate(R"("layersMin": 1, "layersMax": 1, "layerChipsMin": 1, "layerChipsMax": 1)", {})) {
        EXPECT_FALSE(stack.IsValid());
    }
    // One text for 500 draws: the message must not be repeated for each stack.
    EXPECT_THAT(log.Texts(), testing::ElementsAre(testing::HasSubstr("no chips")));
}

}  // namespace
}  // namespace Contexts::Game::Controllers
