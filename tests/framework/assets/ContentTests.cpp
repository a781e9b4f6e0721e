/*
 * Tests how content is found, shared and released, on a small content folder that the fixture
 * writes itself. The loaders hand out tasks, and ResultOf runs frames until one has ended and
 * returns its result. The asset manager has to be initialised before the loaders can be used, so
 * each test starts that itself. Loaded assets are shared between loaders and go away once nobody
 * who loaded them is left.
 */
#include "engine/EngineClasses.h"
#include "engine/assets/Assets.h"
#include "engine/fields/ClassInfo.h"
#include "engine/frame/Program.h"
#include "engine/scene/RectTransform.h"
#include "framework/assets/AssetManager.h"
#include "framework/assets/DataLoader.h"
#include "framework/assets/SceneLoader.h"
#include "tests/engine/TestFrame.h"
#include "tests/engine/files/TestFolder.h"

#include <optional>
#include <string>

#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace Orvex::AssetManagement {
namespace {

using Engine::Task;

class CardsLibrary final : public Engine::Asset {
public:
    std::string variant;
    BOOST_DESCRIBE_CLASS(CardsLibrary, (Engine::Asset), (variant), (), ())
};
class OtherLibrary final : public Engine::Asset {
    BOOST_DESCRIBE_CLASS(OtherLibrary, (Engine::Asset), (), (), ())
};

// The test writes shared as the path of another asset and own as an object nested in the pair's
// own file. That makes the first loadable by its own path and the second as Pair.asset[inside].
class Pair final : public Engine::Asset {
public:
    Engine::Ref<CardsLibrary> shared, own;
    BOOST_DESCRIBE_CLASS(Pair, (Engine::Asset), (shared, own), (), ())
};

class ContentTest : public testing::Test {
protected:
    ContentTest() {
        Engine::RegisterEngineClasses();
        Engine::Classes::Add<CardsLibrary, OtherLibrary, Pair>();
        Write("Resources/Orvex/AssetManagementSettings.asset", R"({"type": "AssetManagementSettings"})");
        Write("Resources/Orvex/CoreSettings.asset", R"({"type": "CoreSettings"})");
        Write("Assets/Bundles/Data/Default/CardsLibrary.asset", R"({"type": "CardsLibrary", "variant": "default"})");
        Write("Assets/Bundles/Data/Default/Quests/QuestsConfig.asset", R"({"type": "CardsLibrary"})");
        Write("Assets/Bundles/Data/Easy/CardsLibrary.asset", R"({"type": "CardsLibrary", "variant": "easy"})");
        Write("Assets/Bundles/Chip.template", R"({"name": "chip"})");
        Write("Assets/Bundles/Rooms/Lobby.stelar", R"({"objects": [{"name": "root"}]})");
        Engine::Assets::SetContentFolder(folder.path);
        program.emplace(Engine::ProgramOptions{.window = false});
    }
    ~ContentTest() override {
        // The program ends first, while its content folder is still set; the folder itself is
        // destroyed after this body.
        program.reset();
        Engine::Assets::SetContentFolder({});
    }

    void Write(const std::string& path, std::string_view text) { folder.Write(path, text); }

    // Frames run until the task has ended, so one that never ends hangs the test. The ended task
    // is then awaited by StoreResult, which finishes at once; if the task failed, the await
    // throws, the result stays empty and this method throws in turn.
    template <class T>
    T ResultOf(Task<T> task) {
        while (!task.IsEnded()) program->Frame(0.02);
        std::optional<T> result;
        StoreResult<T>(task, result).Forget();
        if (!result) throw std::runtime_error("the task has failed");
        return *result;
    }
    template <class T>
    static Task<> StoreResult(Task<T> task, std::reference_wrapper<std::optional<T>> result) {
        result.get() = co_await task;
    }

    const Engine::TestFolder folder;
    Engine::LogCapture log;
    std::optional<Engine::Program> program;
};

TEST_F(ContentTest, ConfigurationsComeFromTheVariantOrElseTheDefault) {
    auto& loader = *DataLoader::Singleton();
    EXPECT_TRUE(loader.LoadConfigAsync("CardsLibrary").FailedOrCancelled())
        << "the asset manager isn't initialised yet";
    AssetManager::Singleton()->InitializeAsync().Forget();

    const auto cards = ResultOf(loader.LoadConfigAsync<CardsLibrary>("CardsLibrary"));
    EXPECT_EQ(cards->variant, "default");
    EXPECT_EQ(ResultOf(loader.LoadConfigAsync<CardsLibrary>("CardsLibrary")), cards);
    // A wrong type or a missing file gives null; RequireConfigAsync turns the missing file into a
    // failure.
    EXPECT_FALSE(ResultOf(loader.LoadConfigAsync<OtherLibrary>("CardsLibrary")));
    EXPECT_FALSE(ResultOf(loader.LoadConfigAsync("Nothing")));
    EXPECT_TRUE(loader.RequireConfigAsync<CardsLibrary>("Nothing").FailedOrCancelled());

    // Easy holds just the cards. They replace the default ones although those are loaded already,
    // while the quests fall back to Default.
    loader.SetVariantDataFolder("Easy");
    EXPECT_EQ(ResultOf(loader.LoadConfigAsync<CardsLibrary>("CardsLibrary"))->variant, "easy");
    EXPECT_TRUE(ResultOf(loader.LoadConfigAsync("Quests/QuestsConfig")));
}

TEST_F(ContentTest, UnloadedAssetsAreReadAgainUnlessOthersHaveLoadedThem) {
    Write("Assets/Bundles/Pair.asset", R"({"type": "Pair", "shared": "Coin",
        "own": {"type": "CardsLibrary", "name": "inside", "variant": "first"}})");
    Write("Assets/Bundles/Coin.asset", R"({"type": "CardsLibrary"})");
    Engine::Assets::Clear();
    AssetManager::Singleton()->InitializeAsync().Forget();
    auto& loader = *AssetLoader::Singleton();
    const auto pair = ResultOf(loader.LoadConfigAssetAsync<Pair>("Pair"));
    EXPECT_EQ(ResultOf(loader.LoadConfigAssetAsync<Pair>("Pair")), pair);
    // Brackets name an object inside a file. It is the one the pair refers to, not a second copy.
    const auto inside = ResultOf(loader.LoadObjectAsync<CardsLibrary>("Pair.asset[inside]"));
    EXPECT_EQ(inside, pair->own);
    EXPECT_FALSE(ResultOf(loader.LoadObjectAsync("Pair.asset[outside]")));
    EXPECT_FALSE(ResultOf(loader.LoadObjectAsync("None.asset[inside]")));
    const auto coin = ResultOf(loader.LoadConfigAssetAsync<CardsLibrary>("Coin"));
    const auto cards = ResultOf(DataLoader::Singleton()->LoadConfigAsync<CardsLibrary>("CardsLibrary"));
    // This makes the cards loaded twice, by the data loader and by the asset loader. UnloadAll
    // gives up the second claim, so they live until the data loader is disposed of.
    ResultOf(loader.LoadConfigAssetAsync("Data/Default/CardsLibrary"));

    loader.UnloadAll();
    EXPECT_FALSE(pair);
    EXPECT_FALSE(inside);
    EXPECT_TRUE(coin) << "the pair has loaded it, too";
    EXPECT_TRUE(cards);
    // The new content shows that the pair is read from disk again, while the coin is still the
    // same object.
    Write("Assets/Bundles/Pair.asset", R"({"type": "Pair", "shared": "Coin", "own": "Coin"})");
    EXPECT_EQ(ResultOf(loader.LoadConfigAssetAsync<Pair>("Pair"))->own, coin);

    DataLoader::Singleton()->Dispose();
    EXPECT_FALSE(cards);
}

TEST_F(ContentTest, TemplatesAndTheirComponentsAreLoadedByPath) {
    auto& loader = *AssetLoader::Singleton();
    EXPECT_THROW(loader.ContainsTemplate("Chip"), std::exception);
    AssetManager::Singleton()->InitializeAsync().Forget();
    EXPECT_TRUE(ResultOf(loader.ContainsTemplateAsync("Chip")));
    EXPECT_TRUE(loader.ContainsTemplate("Chip"));
    EXPECT_FALSE(loader.ContainsConfigAsset("Chip"));
    EXPECT_TRUE(ResultOf(loader.LoadTemplateAsync<Engine::Transform>("Chip")));
    EXPECT_FALSE(ResultOf(loader.LoadTemplateAsync<Engine::RectTransform>("Chip")));
    EXPECT_EQ(ResultOf(loader.InstantiateAsync("Chip"))->Name(), "chip");
    EXPECT_EQ(ResultOf(loader.InstantiateAsync<Engine::Transform>("Chip"))->GetGameObject().Name(), "chip");
    EXPECT_FALSE(ResultOf(loader.InstantiateAsync("Nothing")));

    // A bundle is named by its full path with the ending, not by the short name that the loaders
    // take. The failure is this test's single log entry, so the missing template above logs
    // nothing.
    EXPECT_TRUE(ResultOf(AssetManager::Singleton()->PreloadBundleAsync("Assets/Bundles/Chip.template")));
    EXPECT_FALSE(ResultOf(AssetManager::Singleton()->PreloadBundleAsync("Chip")));
    EXPECT_THAT(log.Texts(), testing::ElementsAre(testing::HasSubstr("No Location found for Key=Chip")));
}

TEST_F(ContentTest, ScenesAreRememberedUntilTheyAreUnloaded) {
    AssetManager::Singleton()->InitializeAsync().Forget();
    auto& loader = *SceneLoader::Singleton();
    EXPECT_FALSE(ResultOf(loader.LoadSceneAsync("Rooms/None", LoadSceneMode::Additive)));
    const auto first = ResultOf(loader.LoadSceneAsync("Rooms/Lobby", LoadSceneMode::Additive));
    ResultOf(loader.LoadSceneAsync("Rooms/Lobby", LoadSceneMode::Additive));
    EXPECT_EQ(first->SceneName(), "Lobby");
    EXPECT_EQ(loader.ScenesLoadedCount("Rooms/Lobby"), 2);
    // Each load makes a scene of its own, so unloading the first leaves the second; a scene that
    // is already gone gives false.
    EXPECT_TRUE(ResultOf(loader.UnloadSceneAsync(first)));
    EXPECT_FALSE(ResultOf(loader.UnloadSceneAsync(first)));
    EXPECT_EQ(Engine::Scenes::Loaded().size(), 1u);
    EXPECT_EQ(ResultOf(loader.UnloadScenesByNameAsync("Lobby")), 1);
    EXPECT_EQ(ResultOf(loader.UnloadAllScenesAsync()), 0);

    ResultOf(loader.LoadSceneAsync("Rooms/Lobby", LoadSceneMode::Additive));
    // Single replaces what is loaded: one scene remains, not two.
    ResultOf(loader.LoadSceneAsync("Rooms/Lobby", LoadSceneMode::Single));
    EXPECT_EQ(Engine::Scenes::Loaded().size(), 1u);
}

}  // namespace
}  // namespace Orvex::AssetManagement
