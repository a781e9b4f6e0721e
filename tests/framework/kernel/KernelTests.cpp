/*
 * Runs the kernel's start, its switches between contexts and its shutdown on small scenes that the
 * fixture writes as JSON. Loader screens, installers and context objects append their calls to a
 * shared list, and a name put into a second list makes an installer throw once. The program starts
 * in Bootstrap, moves on to the Kernel scene and from there loads Lobby. Tests then request other
 * contexts, run frames by hand and compare the recorded calls, the log and the loaded scenes.
 */
#include "engine/EngineClasses.h"
#include "engine/assets/Assets.h"
#include "engine/fields/ClassInfo.h"
#include "engine/frame/Program.h"
#include "engine/scene/Scene.h"
#include "engine/tasks/Waits.h"
#include "engine/values/Random.h"
#include "framework/FrameworkClasses.h"
#include "framework/assets/AssetManager.h"
#include "framework/kernel/KernelApplication.h"
#include "tests/engine/TestFrame.h"
#include "tests/engine/files/TestFolder.h"

#include <map>
#include <optional>
#include <stdexcept>
#include <string>
#include <vector>

#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace Orvex::Kernel {
namespace {

using Engine::Task;
using testing::ElementsAre;
using testing::HasSubstr;
using Strings = std::vector<std::string>;

Strings calls;
Strings failing;  // names of installers that fail once, when their turn comes

class TestLoader final : public LoaderScreen {
public:
    // A higher `lastFade` tells a fade that is still running to stop, so it will not switch the
    // object off after this call. Showing takes effect at once and returns a finished task.
    Task<> ShowAsync() override {
        calls.push_back("show " + GetGameObject().Name());
        ++lastFade;
        HideFailure();
        GetGameObject().SetActive(true);
        return {};
    }
    /// Fades for a while, unless it is shown again.
    Task<> HideAsync() override {
        calls.push_back("hide " + GetGameObject().Name());
        // Remembers its own number. If hiding takes number 2 and a new show raises the counter to
        // 3, the loop ends and the object stays on; otherwise it goes off after three frames.
        const int fade = ++lastFade;
        for (int i = 0; i < 3 && fade == lastFade; ++i) co_await Engine::NextFrame();
        if (fade == lastFade) GetGameObject().SetActive(false);
    }

private:
    int lastFade = 0;

    BOOST_DESCRIBE_CLASS(TestLoader, (LoaderScreen), (), (), ())
};

/// Records its calls. May take a while, fail, or load the first context at its end.
class TestInstaller final : public InstallerBehaviour {
public:
    Task<> InstallAsync() override {
        const auto& name = GetGameObject().Name();
        calls.push_back("install " + name);
        // `std::erase` removes the name and returns how many it removed, so an installer fails
        // once and succeeds on the next try.
        if (std::erase(failing, name)) throw std::runtime_error(name + " has failed");
        if (takesLong) co_await Engine::Delay(1000);
        if (loadsAssets) co_await AssetManagement::AssetManager::Singleton()->InitializeAsync();
        if (!firstContext.empty()) co_await KernelApplication::Singleton()->LoadSceneContextAsync(firstContext);
    }
    Task<> UninstallAsync() override {
        calls.push_back("uninstall " + GetGameObject().Name());
        // The prefix "leaving " lets a test choose a failing uninstall apart from a failing
        // install. Without `co_await` this is no coroutine: the exception leaves the call itself,
        // not the returned task.
        if (std::erase(failing, "leaving " + GetGameObject().Name())) throw std::runtime_error("leaving has failed");
        return {};
    }

private:
    bool takesLong = false;
    bool loadsAssets = false;
    std::string firstContext;

    BOOST_DESCRIBE_CLASS(TestInstaller, (Engine::Component), (), (), (takesLong, loadsAssets, firstContext))
};

class ContextObject final : public Engine::Component, public IContextAwakable, public IContextStartable {
public:
    void Awake() override { calls.push_back("awake " + GetGameObject().Name()); }
    void Start() override { calls.push_back("start " + GetGameObject().Name()); }

    BOOST_DESCRIBE_CLASS(ContextObject, (Engine::Component), (), (), ())
};

/// Waits for an object that is destroyed when the context is left.
class GuestInstaller final : public InstallerBehaviour {
public:
    Task<> InstallAsync() override {
        guest = Engine::Make<Guest>();
        // The awaited task belongs to the guest, which `UninstallAsync` destroys while this still
        // waits.
        co_await guest->StayAsync();
        calls.push_back("the guest has left");
    }
    Task<> UninstallAsync() override {
        guest.Reset();
        return {};
    }

private:
    class Guest final : public Engine::Object {
    public:
        // 1e6 milliseconds are 1000 seconds, far longer than the test stays in the context.
        Task<> StayAsync() { co_await Engine::Delay(1e6); }
    };
    Engine::Own<Guest> guest;

    BOOST_DESCRIBE_CLASS(GuestInstaller, (Engine::Component), (), (), ())
};

/// Loads another context at once.
class Redirection final : public Engine::Component {
protected:
    // Runs while its own context has yet to start, so the switch comes before that context's
    // installers.
    void OnStart() override { KernelApplication::Singleton()->LoadSceneContextAsync("Lobby").Forget(); }

    BOOST_DESCRIBE_CLASS(Redirection, (Engine::Component), (), (), ())
};

class KernelTest : public testing::Test {
protected:
    // Registers the classes before a scene is read, then writes the settings and scenes.
    // Bootstrap's entry point leads to the Kernel scene, whose `entry` installer loads Lobby. A
    // `#` name refers to an object in the same scene.
    KernelTest() {
        Engine::RegisterEngineClasses();
        RegisterFrameworkClasses();
        Engine::Classes::Add<TestLoader, TestInstaller, ContextObject, GuestInstaller, Redirection>();
        calls.clear();
        failing.clear();
        Write("Resources/Orvex/AssetManagementSettings.asset", R"({"type": "AssetManagementSettings"})");
        Write("Resources/Orvex/KernelSettings.asset", R"({"type": "KernelSettings", "kernelSceneName": "Kernel"})");
        WriteScene("Bootstrap", R"({"name": "entry", "components": {"EntryPoint": {"delay": 0}}})");
        WriteScene("Kernel", R"(
            {"name": "kernel", "components": {"KernelApplication": {
                "installers": ["#assets", "#entry"], "kernelLoader": "#curtain", "contextLoader": "#fader"}}},
            {"name": "assets", "components": {"TestInstaller": {"loadsAssets": true}}},
            {"name": "entry", "components": {"TestInstaller": {"firstContext": "Lobby"}}},
            {"name": "curtain", "components": {"TestLoader": {}}},
            {"name": "fader", "components": {"TestLoader": {
                "waiting": "#waiting", "failure": "#failure", "again": "#again"}}, "children": [
                {"name": "waiting"}, {"name": "failure", "children": [
                    {"name": "again", "components": {"Button": {}}}]}]})");
        // `AllSceneObjects` reaches nested objects, so both `outer` and `inner` are awakened here.
        WriteScene("Lobby", R"(
            {"name": "lobby", "components": {"SceneContext": {
                "installers": ["#lobby 1", "#lobby 2"], "contextObjectsInitialization": "AllSceneObjects"}}},
            {"name": "lobby 1", "components": {"TestInstaller": {}}},
            {"name": "lobby 2", "components": {"TestInstaller": {}}},
            {"name": "outer", "components": {"ContextObject": {}}, "children": [
                {"name": "inner", "components": {"ContextObject": {}}}]})");
        // `RootSceneObjects` leaves `inner` out. The first installer waits for a second, which
        // gives tests time to leave the context halfway.
        WriteScene("Battle", R"(
            {"name": "battle", "components": {"SceneContext": {
                "installers": ["#battle 1", "#battle 2"], "contextObjectsInitialization": "RootSceneObjects"}}},
            {"name": "battle 1", "components": {"TestInstaller": {"takesLong": true}}},
            {"name": "battle 2", "components": {"TestInstaller": {}}},
            {"name": "outer", "components": {"ContextObject": {}}, "children": [
                {"name": "inner", "components": {"ContextObject": {}}}]})");
    }
    ~KernelTest() override {
        // Shutting the program down still runs uninstallers, so it goes before the content folder
        // is withdrawn.
        program.reset();
        Engine::Assets::SetContentFolder({});
    }

    void Write(const std::string& path, std::string_view text) { folder.Write(path, text); }
    void WriteScene(const std::string& name, const std::string& objects) {
        Write("Assets/Bundles/" + name + ".stelar", R"({"objects": [)" + objects + "]}");
    }

    // The content folder must be set before the scene is loaded from it. Eight frames are enough
    // to get through Bootstrap and Kernel into Lobby.
    void Start(const std::string& scene = "Bootstrap") {
        Engine::Assets::SetContentFolder(folder.path);
        program.emplace(Engine::ProgramOptions{.window = false});
        Engine::Scenes::LoadAsync(scene).Forget();
        Frames();
    }
    // Runs eight frames, so the default covers 0.16 seconds, less than the slow installer's delay,
    // and `Frames(1)` covers 8.
    void Frames(double seconds = 0.02) {
        for (int i = 0; i < 8; ++i) program->Frame(seconds);
    }
    /// Starts, and clears everything recorded so far.
    void StartInLobby() {
        Start();
        calls.clear();
        log.entries.clear();
    }
    // Nobody awaits the task, so tests look for its errors in the log.
    static void Load(const std::string& context) {
        KernelApplication::Singleton()->LoadSceneContextAsync(context).Forget();
    }
    static std::string Current() {
        const auto context = KernelApplication::CurrentContext();
        return context ? context->GetGameObject().GetScene()->Name() : "";
    }
    // Requires the scene to be loaded. The pointer is borrowed and is good for as long as the
    // object lives.
    static Engine::GameObject* Object(std::string_view scene, std::string_view name) {
        return Engine::Scenes::Find(scene)->Find(name);
    }

    const Engine::TestFolder folder;
    Engine::LogCapture log;
    std::optional<Engine::Program> program;
};

TEST_F(KernelTest, StartsInstallersOneByOneAndThenTheFirstContext) {
    Start();
    // The fader is shown before the curtain goes, so one screen or the other covers the change.
    // Both context objects awake, parent first, before either starts.
    EXPECT_THAT(
        calls, ElementsAre(
                   "show curtain", "install assets", "install entry", "show fader", "hide curtain", "install lobby 1",
                   "install lobby 2", "awake outer", "awake inner", "start outer", "start inner", "hide fader"));
    EXPECT_TRUE(KernelApplication::IsInitialized());
    EXPECT_EQ(Current(), "Lobby");
    EXPECT_EQ(Engine::Scenes::Active()->Name(), "Lobby");
    EXPECT_FALSE(Engine::Scenes::Find("Bootstrap"));
    EXPECT_TRUE(log.Texts().size() < 5) << testing::PrintToString(log.Texts());

    calls.clear();
    program.reset();
    // Shutting down undoes the kernel's installers in the order they were installed; those of
    // Lobby are not called.
    EXPECT_THAT(calls, ElementsAre("uninstall assets", "uninstall entry"));
    EXPECT_FALSE(KernelApplication::IsInitialized());
    EXPECT_FALSE(KernelApplication::IsSingletonCreated());
}

TEST_F(KernelTest, OpeningAContextSceneDirectlyStartsTheKernelInstead) {
    Start("Battle");
    Frames(1);
    // Started in Battle, the program still ends in Lobby, because the kernel comes first and its
    // installer picks the context.
    EXPECT_EQ(Current(), "Lobby");
    EXPECT_FALSE(Engine::Scenes::Find("Battle"));
    EXPECT_THAT(calls, testing::Not(testing::Contains("install battle 1")));
}

TEST_F(KernelTest, SwitchesBetweenContextsOneAtATime) {
    StartInLobby();
    Load("Battle");
    // No frame has run since the first call, so Battle is still loading and this call is refused
    // with a log entry.
    Load("Lobby");
    Frames(1);
    EXPECT_THAT(
        calls, ElementsAre(
                   "show fader", "uninstall lobby 1", "uninstall lobby 2", "show fader", "hide curtain",
                   "install battle 1", "install battle 2", "awake outer", "start outer", "hide fader"));
    EXPECT_THAT(
        log.Texts(), ElementsAre(HasSubstr(
                         "The \"Lobby\" context cannot be loaded because the \"Battle\" context is already loading")));
    EXPECT_EQ(Current(), "Battle");
    EXPECT_FALSE(Engine::Scenes::Find("Lobby"));

    Load("Battle");
    Frames(1);
    EXPECT_EQ(Current(), "Battle");
    EXPECT_EQ(Engine::Scenes::Loaded().size(), 2u);
}

TEST_F(KernelTest, LeavingAStartingContextUndoesOnlyWhatHadBegun) {
    StartInLobby();
    Load("Battle");
    // After 0.16 seconds `battle 1` is still inside its one-second delay. It has begun, so leaving
    // must uninstall it, whereas `battle 2` has not and must not appear.
    Frames();
    calls.clear();
    Load("Lobby");
    Frames(1);
    EXPECT_THAT(calls, testing::Contains("uninstall battle 1"));
    EXPECT_THAT(calls, testing::Not(testing::Contains(HasSubstr("battle 2"))));
    EXPECT_EQ(Current(), "Lobby");
    EXPECT_THAT(log.Texts(), testing::IsEmpty());
}

TEST_F(KernelTest, LeavingAContextMayDestroyWhatItsStartAwaits) {
    WriteScene("Inn", R"(
        {"name": "inn", "components": {"SceneContext": {"installers": ["#host"]}}},
        {"name": "host", "components": {"GuestInstaller": {}}})");
    StartInLobby();
    Load("Inn");
    Frames();
    // Destroys the guest while the context's start still awaits it. That is no failure, so neither
    // the failure screen nor a log entry may appear.
    Load("Lobby");
    Frames(1);
    EXPECT_EQ(Current(), "Lobby");
    EXPECT_FALSE(Object("Kernel", "failure")->IsActiveInHierarchy());
    EXPECT_THAT(log.Texts(), testing::IsEmpty());
}

TEST_F(KernelTest, AContextCanBeLeftBeforeItStarts) {
    WriteScene("Detour", R"(
        {"name": "sign", "components": {"Redirection": {}}},
        {"name": "detour", "components": {"SceneContext": {"installers": ["#detour 1"]}}},
        {"name": "detour 1", "components": {"TestInstaller": {}}})");
    StartInLobby();
    Load("Detour");
    Frames(1);
    EXPECT_EQ(Current(), "Lobby");
    EXPECT_FALSE(Engine::Scenes::Find("Detour"));
    EXPECT_THAT(calls, testing::Not(testing::Contains("install detour 1")));
    EXPECT_THAT(log.Texts(), testing::IsEmpty());
}

TEST_F(KernelTest, AMissingContextChangesNothing) {
    StartInLobby();
    Load("Nowhere");
    Frames();
    // The missing scene is noticed before the fader is shown or Lobby is uninstalled, and the next
    // load is accepted.
    EXPECT_THAT(calls, testing::IsEmpty());
    EXPECT_EQ(Current(), "Lobby");
    EXPECT_THAT(log.Texts(), testing::Contains(HasSubstr("There is no scene \"Nowhere\"")));
    Load("Battle");
    Frames(1);
    EXPECT_EQ(Current(), "Battle");
}

TEST_F(KernelTest, AFailedContextCanBeRetried) {
    StartInLobby();
    failing = {"battle 2"};
    Load("Battle");
    Frames(1);
    EXPECT_THAT(log.Texts(), ElementsAre(HasSubstr("battle 2 has failed")));
    EXPECT_TRUE(Object("Kernel", "failure")->IsActiveInHierarchy());
    EXPECT_FALSE(Object("Kernel", "waiting")->IsActiveInHierarchy());

    calls.clear();
    Object("Kernel", "again")->GetComponent<Engine::Button>()->Click();
    Frames(1);
    // The retry first undoes both installers, the failed one included, since it had begun. This
    // time `battle 2` succeeds, because its name has left `failing`.
    EXPECT_THAT(
        calls, ElementsAre(
                   "show fader", "uninstall battle 1", "uninstall battle 2", "hide curtain", "install battle 1",
                   "install battle 2", "awake outer", "start outer", "hide fader"));
    EXPECT_EQ(Current(), "Battle");
}

TEST_F(KernelTest, NoSequenceOfSwitchesLeavesAnythingBehind) {
    StartInLobby();
    Engine::Random random(3);
    // Returns a copy, because the word list passed in is gone after the call.
    const auto pickRandom = [&](const Strings& words) {
        return words[static_cast<std::size_t>(random.Range(0, static_cast<int>(words.size())))];
    };
    // Lobby is already installed when the counting starts. Battle's entries come into being at 0
    // when they are first counted.
    std::map<std::string, int> installed{{"lobby 1", 1}, {"lobby 2", 1}};
    for (int burst = 0; burst < 300; ++burst) {
        calls.clear();
        failing.clear();
        if (random.Range(0, 4) == 0) failing = {pickRandom({"lobby 1", "battle 1", "battle 2", "leaving lobby 1"})};
        for (int switches = random.Range(1, 5); switches > 0; --switches) {
            Load(pickRandom({"Lobby", "Battle", "Nowhere"}));
            for (int frames = random.Range(0, 9); frames > 0; --frames) program->Frame(random.Range(0.0f, 0.6f));
        }
        // Three times 8 seconds let the delay and the fades of the last switch end.
        for (int i = 0; i < 3; ++i) Frames(1);

        for (const auto& word : calls) {
            // 8 and 10 are the lengths of the two prefixes. "uninstall" does not start with
            // "install", so no entry counts twice.
            if (word.starts_with("install ")) ++installed[word.substr(8)];
            if (word.starts_with("uninstall ")) --installed[word.substr(10)];
        }
        const bool hasFailed = Object("Kernel", "failure")->IsActiveInHierarchy();
        EXPECT_EQ(Object("Kernel", "fader")->IsActive(), hasFailed);
        for (const auto& [name, count] : installed) {
            const bool isHere = name.starts_with(Current() == "Lobby" ? "lobby" : "battle");
            // After a failure some installers of the context may not have run, so then just the
            // range from 0 to 1 is checked.
            if (!hasFailed) EXPECT_EQ(count, isHere ? 1 : 0) << name;
            EXPECT_THAT(count, testing::AllOf(testing::Ge(0), testing::Le(1))) << name;
        }
        // Stops at the first bad burst, because the counts carry over and would spoil the later
        // ones.
        ASSERT_FALSE(HasFailure()) << "burst " << burst << ": " << testing::PrintToString(calls);
    }
}

TEST_F(KernelTest, ThereIsOnlyOneKernel) {
    StartInLobby();
    Engine::GameObject::Create("second")->AddComponent<KernelApplication>();
    Frames();
    EXPECT_THAT(
        log.Texts(),
        ElementsAre(HasSubstr("Cannot create KernelApplication because another instance already exists.")));
    // The refused kernel must not disturb the one that is running.
    EXPECT_TRUE(KernelApplication::IsInitialized());
    EXPECT_TRUE(calls.empty());
}

}  // namespace
}  // namespace Orvex::Kernel
