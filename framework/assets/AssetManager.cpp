#include "framework/assets/AssetManager.h"

#include "engine/assets/Assets.h"
#include "engine/values/Format.h"
#include "framework/assets/AssetManagementSettings.h"
#include "framework/core/Trace.h"

#include <stdexcept>

namespace Orvex::AssetManagement {
namespace {

namespace Trace = Core::Logging::Trace;
using Engine::Format;
using Engine::Task;

constexpr std::string_view Tag = "AssetManager";

}  // namespace

std::string DownloadOperationStatus::ToString() const {
    return Format("Progress={0}, DownloadedBytes={1}, TotalBytes={2}", Progress, DownloadedBytes, TotalBytes);
}

Task<> AssetManager::InitializeAsync() {
    return Initialize(std::string(Tag), [this] { return LoadCatalogAsync(); });
}

Task<> AssetManager::LoadCatalogAsync() {
    const auto settings = AssetManagementSettings::Singleton();
    if (!settings) throw std::runtime_error("Resources/Orvex/AssetManagementSettings.asset is missing");
    Trace::Debug(
        Tag, Format(
                 "Initialize\n    BundlesPath={0}\n    DataFolder={1}\n    DefaultVariantDataFolder={2}",
                 settings->BundlesPath(), settings->DataFolder(), settings->DefaultVariantDataFolder()));
    Trace::Debug(Tag, "Download catalog...");
    Engine::Assets::Keys();
    return {};
}

bool AssetManager::ContainsLocationKey(std::string_view key) const {
    Core::ThrowAnExceptionIfNotInitialized(*this);
    return Engine::Assets::Contains(key);
}

Task<bool> AssetManager::ContainsLocationKeyAsync(std::string key) {
    co_await Core::WaitInitializationAsync(this);
    co_return ContainsLocationKey(key);
}

Task<std::int64_t> AssetManager::GetDownloadSizeAsync(std::vector<std::string> keys) {
    co_await Core::WaitInitializationAsync(this);
    for (const auto& key : keys) {
        if (!ContainsLocationKey(key)) Trace::Fatal(Tag, Format("No Location found for Key={0}", key));
    }
    co_return 0;
}

Task<bool> AssetManager::PreloadBundleAsync(
    std::string key, std::function<void(const DownloadOperationStatus&)> onUpdate) {
    Trace::Debug(Tag, Format("Preload Bundle: {0}", key));
    co_await Core::WaitInitializationAsync(this);
    if (!ContainsLocationKey(key)) {
        Trace::Fatal(Tag, Format("No Location found for Key={0}", key));
        co_return false;
    }
    if (onUpdate) onUpdate({.Progress = 1});
    Trace::Debug(Tag, Format("Bundle download status: {0}, Status={1}", key, "Succeeded"));
    co_return true;
}

}  // namespace Orvex::AssetManagement
