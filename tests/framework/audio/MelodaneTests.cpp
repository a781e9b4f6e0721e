/*
 * Tests the sound system on a mixer, two clips and a configuration that the fixture writes before
 * it starts the services and waits for the sounds to load. Playing an id yields a handle whose
 * source disappears once the sound has ended or the handle is disposed of. Time moves on with the
 * frames that a test runs. Mixer settings are checked across a restart, which reads the saved
 * records.
 */
#include "engine/canvas/Button.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/Graphic.h"
#include "engine/scene/Scene.h"
#include "framework/audio/Melodane.h"
#include "framework/audio/MelodaneAudioSource.h"
#include "framework/audio/MelodanePlayAudio.h"
#include "tests/engine/SetField.h"
#include "tests/engine/TestPointer.h"
#include "tests/engine/sound/TestWave.h"
#include "tests/framework/ServicesTest.h"

namespace Orvex::MelodaneSystem {
namespace {

// A float converts to bool implicitly, so Play(id, 0.3f) could pass for a request to loop. The
// concept lets the assertion below prove that such a call doesn't compile.
template <class... Arguments>
concept CanPlay = requires(Melodane& melodane, const AudioId& id, Arguments... rest) { melodane.Play(id, rest...); };
static_assert(CanPlay<bool> && CanPlay<float, bool> && !CanPlay<float>, "a delay alone would play for ever");

class MelodaneTest : public ServicesTest {
protected:
    MelodaneTest() {
        Write("Assets/Bundles/Mixer.asset", R"({"type": "AudioMixer", "groups": ["Music"]})");
        Write("Assets/Bundles/Music.asset", R"({"type": "AudioMixerGroup", "parameter": "Music.Volume"})");
        Write("Assets/Bundles/short.wav", Engine::Wave(100));
        Write("Assets/Bundles/long.wav", Engine::Wave(300));
        // Id a appears in both buses with different clips, b has one variant, mute has no clip and
        // wrong names a clip that doesn't exist. Each case is used by a test or by Start.
        WriteConfig("Melodane", R"({"type": "MelodaneConfig", "audioMixer": "Mixer", "audioBuses": [
            {"type": "AudioBusConfig", "configs": [{"type": "AudioConfig", "audioId": "a", "clip": "long"}]},
            {"type": "AudioBusConfig", "mixerGroup": "Music", "configs": [
                {"type": "AudioConfig", "audioId": "a", "clip": "short", "volume": 0.5,
                 "settings": {"value": {"Pitch": 2}, "hasValue": true}},
                {"type": "AudioConfig", "audioId": "b", "clip": "short", "variants": [
                    {"type": "AudioVariantConfig", "clip": "long", "volume": 0.1,
                     "settings": {"value": {"Pitch": 2}, "hasValue": true}}]},
                {"type": "AudioConfig", "audioId": "mute"},
                {"type": "AudioConfig", "audioId": "wrong", "clip": "nowhere"}]}]})");
        Start();
    }
    void Start() {
        const Engine::LogCapture log;  // captures the error about the missing sound
        StartProgram();
        Await(Melodane::Singleton()->InitializeAsync());
        ASSERT_TRUE(Melodane::Singleton()->IsInitialized());
        EXPECT_THAT(log.Texts(), testing::Contains(testing::HasSubstr("nowhere")));
        Engine::Scenes::Create("Test");
    }
};

TEST_F(MelodaneTest, SourcesAreRemovedOnceTheyHavePlayed) {
    const auto sound = Melodane::Singleton()->Play("a");
    const auto loop = Melodane::Singleton()->Play("a", true);
    const auto late = Melodane::Singleton()->Play("a", 0.3f, false);
    EXPECT_EQ(sound.Source()->Clip()->Name(), "short");  // the last entry with an id wins
    EXPECT_EQ(sound.Source()->Volume(), 0.5f);
    EXPECT_EQ(sound.Source()->Pitch(), 1);  // `settings` apply only with variants
    // These frames make 0.25 seconds: the short sound is over, while the delayed one, due after
    // 0.3, still has its source.
    for (int i = 0; i < 5; ++i) Frame(0.05);
    EXPECT_FALSE(sound.Source());
    EXPECT_TRUE(late.Source());
    Engine::Scenes::UnloadAsync(Engine::Scenes::Active()).Forget();
    Frame(0.05);
    EXPECT_TRUE(loop.Source()->IsPlaying());
    loop.Dispose();
    loop.Dispose();
    for (int i = 0; i < 5; ++i) Frame(0.1);
    EXPECT_FALSE(loop.Source());
    EXPECT_FALSE(late.Source());
}

TEST_F(MelodaneTest, ChoosesBetweenTheSoundAndItsVariants) {
    int longCount = 0;
    for (int i = 0; i < 100; ++i) {
        const auto source = Melodane::Singleton()->Play("b").Source();
        // The variant's volume of 0.1 has no effect and the entry's 1 stays, yet its pitch of 2 is
        // applied.
        EXPECT_EQ(source->Volume(), 1);
        const bool isVariant = source->Clip()->Name() == "long";
        EXPECT_EQ(source->Pitch(), isVariant ? 2 : 1);
        longCount += isVariant;
    }
    // With an even chance about 50 of 100 draws are the variant, with a standard deviation of 5,
    // so these limits are six deviations away and chance won't break the test.
    EXPECT_GT(longCount, 20);
    EXPECT_LT(longCount, 80);
}

TEST_F(MelodaneTest, UnknownSoundsAreLoggedAndHarmless) {
    const Engine::LogCapture log;
    Melodane::Singleton()->Play("").Dispose();
    EXPECT_TRUE(log.entries.empty());
    Melodane::Singleton()->Play("x").Dispose();
    Melodane::Singleton()->Play("mute");
    Frame();
    EXPECT_THAT(
        log.Texts(),
        testing::ElementsAre(
            testing::HasSubstr("AudioConfig with id 'x' is not exists."), testing::HasSubstr("AudioClip in '")));
}

TEST_F(MelodaneTest, NothingPlaysWhileTheProgramEnds) {
    // Takes away the object that holds the sources, as happens at the end, so Play has to return a
    // handle without one.
    Engine::Destroy(&MelodaneAudioSource::Singleton()->GetGameObject());
    Frame();
    EXPECT_FALSE(Melodane::Singleton()->Play("a").Source());
}

TEST_F(MelodaneTest, ButtonsPlayTheirSound) {
    const auto object = Engine::GameObject::Create("button", &Engine::Canvas::Create("canvas")->GetGameObject());
    object->AddComponent<Engine::PointerTarget>();
    const auto button = object->AddComponent<Engine::Button>();
    const auto sound = object->AddComponent<MelodanePlayAudio>();
    Engine::SetField(*sound, "interactable", Engine::Ref<Engine::Selectable>(button));
    Engine::SetField(*sound, "audioId", AudioId("a"));
    Frame();
    const auto clickAndCountSources = [&] {
        // Half a second lets the sounds of the previous click end first, so the count covers this
        // click alone. The sources are children of the singleton's object.
        for (int i = 0; i < 5; ++i) Frame(0.1);
        Engine::TestPointer::Click("button");
        return MelodaneAudioSource::Singleton()->GetGameObject().Children().size();
    };
    EXPECT_EQ(clickAndCountSources(), 1u);
    const auto off = button->Clicked().Subscribe([&] { button->SetInteractable(false); });
    EXPECT_EQ(clickAndCountSources(), 1u);  // this click still sounds, and switches the button off
    EXPECT_EQ(clickAndCountSources(), 0u);
    button->SetInteractable(true);
    // The component now waits for the pointer to leave, so a click stays silent although the
    // button is on again.
    Engine::SetField(*sound, "event", PlayAudioEvent::PointerExit);
    EXPECT_EQ(clickAndCountSources(), 0u);
}

TEST_F(MelodaneTest, TheMixerRemembersThePlayersSettings) {
    Melodane::Singleton()->SetExposedParameter("Music.Volume", -80);
    Frame();
    EndProgram();
    Start();
    EXPECT_EQ(Melodane::AudioMixer()->Parameter("Music.Volume"), -80);
    EXPECT_EQ(Melodane::Singleton()->TryGetExposedParameter("Music.Volume"), -80);
    // Clearing removes the saved value and puts the mixer back to 0, so asking for it gives
    // nothing.
    Melodane::Singleton()->ClearExposedParameter("Music.Volume");
    EXPECT_EQ(Melodane::AudioMixer()->Parameter("Music.Volume"), 0);
    EXPECT_FALSE(Melodane::Singleton()->TryGetExposedParameter("Music.Volume"));
    const Engine::LogCapture log;
    Melodane::Singleton()->SetExposedParameter("Voices.Volume", 0);
    EXPECT_THAT(
        log.Texts(), testing::ElementsAre(testing::HasSubstr("Exposed parameter does not exist: 'Voices.Volume'.")));
}

}  // namespace
}  // namespace Orvex::MelodaneSystem
