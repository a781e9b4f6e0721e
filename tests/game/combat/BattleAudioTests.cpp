/*
 * Publishes battle events in a running game and checks which sounds start, and at what pitch.
 * Listen drives the frames and looks through the children of the audio source's object, where a
 * started sound appears as a child bearing its name. Children already heard are remembered for the
 * whole test, so a later call reports only new ones.
 */
#include "engine/scene/Scene.h"
#include "engine/sound/AudioSource.h"
#include "framework/audio/MelodaneAudioSource.h"
#include "framework/events/EventRouter.h"
#include "game/battle/events/AbilityEvents.h"
#include "game/battle/events/GridEvents.h"
#include "game/battle/events/HandEvents.h"
#include "tests/game/WholeGameTest.h"

#include <set>

namespace Contexts::Game {
namespace {

using namespace GameEvents;
using testing::ElementsAre;
using testing::FloatEq;

class BattleAudioTest : public Tessaril::WholeGameTest {
protected:
    template <class Event>
    static void Publish(const Event& event) {
        Orvex::EventRouting::EventRouter::Singleton()->Publish(event);
    }
    /// Listens for some seconds, and returns the pitch of this sound for each time it starts.
    std::vector<float> Listen(const std::string& sound, double seconds) {
        std::vector<float> pitches;
        for (; seconds > 0; seconds -= 0.02) {
            Frame();
            const auto host = Engine::Scenes::FindComponent<Orvex::MelodaneSystem::MelodaneAudioSource>();
            if (!host) continue;
            for (const auto& child : host->GetGameObject().Children()) {
                // The name is compared first, so that other sounds are not marked as heard and can
                // still be listened for later.
                if (child->Name() != sound || !heard.insert(child).second) continue;
                pitches.push_back(child->GetComponent<Engine::AudioSource>()->Pitch());
            }
        }
        return pitches;
    }

private:
    std::set<Engine::Ref<Engine::GameObject>> heard;
};

TEST_F(BattleAudioTest, ChipsSoundHigherTheLongerTheChain) {
    Publish(MoveChipsEvent{.FromChipsCount = 3});
    // Each further chip of a move adds 0.03 to the pitch.
    EXPECT_THAT(Listen("Sounds/ChipsFlow", 1), ElementsAre(FloatEq(1), FloatEq(1.03f), FloatEq(1.06f)));
    Publish(MoveChipsEvent{.FromChipsCount = 2});
    // The chain carries on from the previous move: it starts at 1.1 instead of falling back to 1.
    EXPECT_THAT(Listen("Sounds/ChipsFlow", 1), ElementsAre(FloatEq(1.1f), FloatEq(1.13f)));
    Publish(MoveChipsEvent{.FromChipsCount = 0});
    EXPECT_THAT(Listen("Sounds/ChipsFlow", 1), ElementsAre());
    // A dropped stack ends the chain, so the next chip sounds at pitch 1 again.
    Publish(GeneratedStackDroppedEvent());
    Publish(MoveChipsEvent{.FromChipsCount = 1});
    EXPECT_THAT(Listen("Sounds/ChipsFlow", 1), ElementsAre(FloatEq(1)));
}

TEST_F(BattleAudioTest, SpellsThatChargeTogetherSoundOnce) {
    // All three events come without a frame between them.
    for (int i = 0; i < 3; ++i) Publish(AbilityChipsCollectedEvent());
    EXPECT_EQ(Listen("Sounds/ChipsMerge", 0.5).size(), 1u);
}

}  // namespace
}  // namespace Contexts::Game
