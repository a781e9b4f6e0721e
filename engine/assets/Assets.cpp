#include "engine/assets/Assets.h"

#include "engine/fields/ClassInfo.h"
#include "engine/fields/JsonDocument.h"
#include "engine/frame/Application.h"
#include "engine/scene/Copy.h"

#include <algorithm>
#include <iterator>
#include <map>
#include <unordered_map>
#include <utility>

namespace Engine {
namespace {

namespace fs = std::filesystem;

constexpr std::string_view ResourcesRoot = "Resources/";
using KeySet = std::set<std::string, std::less<>>;

bool IsDocumentation(std::string_view file) { return file.ends_with(".md") || file.ends_with(".txt"); }

KeySet FindKeys(const fs::path& content, std::string_view root) {
    KeySet keys;
    std::error_code ignored;
    const auto prefixLength = (content / "").generic_string().size();
    for (fs::recursive_directory_iterator entry(content / root, ignored), end; entry != end; entry.increment(ignored)) {
        const auto file = entry->path().generic_string();
        if (entry->is_regular_file(ignored) && !IsDocumentation(file)) keys.insert(file.substr(prefixLength));
    }
    return keys;
}

std::string_view WithoutExtension(std::string_view key) {
    const auto dot = key.rfind('.');
    const auto slash = key.rfind('/');
    return dot == std::string_view::npos || (slash != std::string_view::npos && dot < slash) ? key : key.substr(0, dot);
}

fs::path FindContentFolder() {
    std::error_code ignored;
    auto folder = fs::read_symlink("/proc/self/exe", ignored).parent_path();
    for (; folder.has_relative_path(); folder = folder.parent_path()) {
        if (fs::is_directory(folder / Assets::Root, ignored)) return folder;
    }
    return fs::current_path();
}

}  // namespace

/// The catalogue and the loaded assets of one run of the program.
class AssetStore {
public:
    static AssetStore& Current() {
        auto& store = Instance();
        if (!store) {
            store = std::make_unique<AssetStore>();
            Application::AtExit(Assets::Clear);
        }
        return *store;
    }
    static void Reset() { Instance().reset(); }

    static inline fs::path contentFolder;
    static inline std::map<std::string, Assets::Reader, std::less<>> readers;

    AssetStore() : keys(FindKeys(Folder(), Assets::Root)), resources(FindKeys(Folder(), ResourcesRoot)) {
        for (const auto& key : keys) {
            if (key.ends_with(".stelar")) continue;  // scenes aren't assets, and may have the same name as one
            byPath[WithoutExtension(std::string_view(key).substr(Assets::Root.size()))].push_back(&key);
        }
    }

    static const fs::path& Folder() {
        if (contentFolder.empty()) contentFolder = FindContentFolder();
        return contentFolder;
    }

    const KeySet& Keys() const { return keys; }
    bool IsResource(std::string_view key) const { return resources.contains(key); }

    std::vector<Ref<Asset>> LoadAll(std::string_view path) {
        std::vector<Ref<Asset>> all;
        const auto found = byPath.find(path);
        if (found == byPath.end()) return all;
        for (const auto* key : found->second) {
            // An asset that is still being created can't be the one meant if another file shares its path.
            if (found->second.size() == 1 || !IsLoading(*key)) all.push_back(Load(*key));
        }
        return all;
    }

    Ref<Asset> Load(const std::string& key) {
        if (const auto found = loaded.find(key); found != loaded.end()) {
            if (!found->second) throw FieldError(key + " contains itself");
            ++found->second->requestCount;
            return found->second;
        }
        return LoadAtomically([&]() -> Ref<Asset> {
            auto& entry = loaded[key];  // empty until there is an object to refer to
            loadingKeys.push_back(key);
            const auto extension = key.substr(WithoutExtension(key).size());
            if (extension == ".asset") {
                const auto json = ReadJson(Folder() / key, key);
                AssetSource source(key);
                const FieldPlace rootPlace(source, "");
                entry = Create(json.Root(), rootPlace);
                SetName(*entry, key);
                ReadFields(*entry, json.Root(), rootPlace);
            } else {
                const auto reader = readers.find(extension);
                if (reader == readers.end())
                    throw FieldError(key + ": no kind of asset ends with \"" + extension + "\"");
                auto asset = reader->second(Folder() / key, key);
                SetName(*asset, key);
                entry = std::move(asset);
                entry->ReadReferences();
                awaitingOnLoaded.emplace_back(entry);
            }
            return entry;
        });
    }

    void Release(const std::string& key) {
        const auto found = loaded.find(key);
        if (found == loaded.end() || --found->second->requestCount > 0) return;
        std::erase_if(inlineAssets, [&](const auto& part) { return part->key == found->first; });
        loaded.erase(found);
    }

    /// Creates an asset that is described inside a file.
    Ref<Asset> MakeInline(const JsonValue& json, const FieldPlace& place) {
        return LoadAtomically([&]() -> Ref<Asset> {
            loadingInline.push_back(Create(json, place));
            const Ref<Asset> asset = loadingInline.back();
            asset->key = place.Source().file;
            ReadFields(*asset, json, place);
            return asset;
        });
    }

    std::vector<Ref<Asset>> All() const {
        std::vector<Ref<Asset>> all(inlineAssets.begin(), inlineAssets.end());
        for (const auto& [key, asset] : loaded) all.emplace_back(asset);
        return all;
    }

private:
    class AssetSource final : public FieldSource {
    public:
        explicit AssetSource(const std::string& key) { file = key; }
        std::vector<Object*> Resolve(std::string_view reference) override { return Assets::Resolve(reference); }
        Object* MakeInlineObject(const JsonValue& value, const FieldPlace& place) override {
            return Assets::MakeInlineObject(value, place);
        }
    };

    static std::unique_ptr<AssetStore>& Instance() {
        static auto& instance = *new std::unique_ptr<AssetStore>;
        return instance;
    }

    bool IsLoading(const std::string& key) const {
        const auto found = loaded.find(key);
        return found != loaded.end() && !found->second;
    }

    static Own<Asset> Create(const JsonValue& json, const FieldPlace& place) {
        const auto* type = json.IsObject() ? json.Find("type") : nullptr;
        if (!type || !type->IsText()) place.Fail("\"type\" has to name the class");
        const auto& info = Classes::Find(type->Text(), place);
        auto created = info.make ? info.make() : Own<Object>();
        if (!dynamic_cast<Asset*>(created.Get())) {
            place.Fail("\"" + std::string(type->Text()) + "\" is no asset that can be made");
        }
        return std::move(created).As<Asset>();
    }

    static void SetName(Asset& asset, const std::string& key) {
        const auto path = WithoutExtension(key);
        asset.name = path.substr(path.rfind('/') + 1);
        asset.key = key;
    }

    void ReadFields(Asset& asset, const JsonValue& json, const FieldPlace& place) {
        const auto& info = Classes::Of(asset);
        for (const auto& member : json) {
            if (member.Key() == "type" || info.readMember(asset, member, place)) continue;
            if (member.Key() == "name" && member.IsText() && asset.name.empty()) {
                asset.name = member.Text();  // an asset inside a file isn't named after the file
                continue;
            }
            place.Fail(std::string(info.name) + " has no field \"" + std::string(member.Key()) + "\"");
        }
        awaitingOnLoaded.emplace_back(&asset);
    }

    /// Loads an asset and everything it refers to, or nothing at all. `OnLoaded` runs at the end, when circular
    /// references are complete too.
    Ref<Asset> LoadAtomically(auto load) {
        const auto keyCount = loadingKeys.size(), inlineCount = loadingInline.size(),
                   awaitingCount = awaitingOnLoaded.size();
        ++depth;
        Ref<Asset> asset;
        try {
            asset = load();
        } catch (...) {
            --depth;
            // Undo only what this call has loaded: the asset that refers to it may do without it.
            SplitOff(awaitingOnLoaded, awaitingCount);
            SplitOff(loadingInline, inlineCount);
            Unload(SplitOff(loadingKeys, keyCount));
            throw;
        }
        if (--depth == 0) FinishLoading();
        return asset;
    }

    void FinishLoading() {
        const auto batch = std::exchange(loadingKeys, {});
        auto inlineBatch = std::exchange(loadingInline, {});
        try {
            for (const auto& done : std::exchange(awaitingOnLoaded, {})) CallOnLoaded(*done);
        } catch (...) {
            Unload(batch);
            throw;
        }
        std::ranges::move(inlineBatch, std::back_inserter(inlineAssets));
    }

    static void CallOnLoaded(Asset& asset) {
        try {
            if (const auto* info = Classes::TryOf(asset)) info->remapReferences(asset, {});
            asset.OnLoaded();
        } catch (const std::exception& error) {
            throw FieldError(asset.key + ": " + error.what());
        }
    }

    template <class T>
    static std::vector<T> SplitOff(std::vector<T>& items, std::size_t count) {
        const auto first = items.begin() + static_cast<std::ptrdiff_t>(count);
        std::vector<T> tail(std::move_iterator(first), std::move_iterator(items.end()));
        items.erase(first, items.end());
        return tail;
    }

    void Unload(const std::vector<std::string>& batch) {
        for (const auto& key : batch) loaded.erase(key);
    }

    KeySet keys;
    KeySet resources;
    std::unordered_map<std::string_view, std::vector<const std::string*>> byPath;
    std::unordered_map<std::string, Own<Asset>> loaded;
    std::vector<Own<Asset>> inlineAssets;
    std::vector<std::string> loadingKeys;
    std::vector<Own<Asset>> loadingInline;
    std::vector<Ref<Asset>> awaitingOnLoaded;
    int depth = 0;
};

namespace Assets {

fs::path ContentFolder() { return AssetStore::Folder(); }

void SetContentFolder(fs::path folder) {
    AssetStore::contentFolder = std::move(folder);
    Clear();
}

const KeySet& Keys() { return AssetStore::Current().Keys(); }
bool Contains(std::string_view key) { return Keys().contains(key); }

Ref<Asset> LoadKey(std::string_view key) {
    return Contains(key) ? AssetStore::Current().Load(std::string(key)) : Ref<Asset>();
}

void Release(const Asset& asset) { AssetStore::Current().Release(asset.Key()); }

std::vector<Ref<Asset>> LoadAll(std::string_view path) { return AssetStore::Current().LoadAll(path); }

Ref<Asset> LoadResource(std::string_view name) {
    const auto key = std::string(ResourcesRoot) + std::string(name) + ".asset";
    auto& store = AssetStore::Current();
    return store.IsResource(key) ? store.Load(key) : Ref<Asset>();
}

std::vector<Ref<Asset>> AllLoaded() { return AssetStore::Current().All(); }

void AddReader(std::string extension, Reader reader) { AssetStore::readers[std::move(extension)] = reader; }

std::vector<Object*> Resolve(std::string_view reference) {
    std::vector<Object*> all;
    for (const auto& asset : LoadAll(reference)) std::ranges::copy(ReferenceTargets(*asset), std::back_inserter(all));
    return all;
}

Object* MakeInlineObject(const JsonValue& value, const FieldPlace& place) {
    return AssetStore::Current().MakeInline(value, place).Get();
}

void Clear() { AssetStore::Reset(); }

}  // namespace Assets

}  // namespace Engine
