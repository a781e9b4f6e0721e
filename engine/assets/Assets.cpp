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

namespace Files = std::filesystem;

constexpr std::string_view ResourcesRoot = "Resources/";
using KeySet = std::set<std::string, std::less<>>;

bool IsForPeople(std::string_view file) { return file.ends_with(".md") || file.ends_with(".txt"); }

KeySet FindKeys(const Files::path& content, std::string_view root) {
    KeySet keys;
    std::error_code none;
    const auto start = (content / "").generic_string().size();
    for (Files::recursive_directory_iterator entry(content / root, none), end; entry != end; entry.increment(none)) {
        const auto file = entry->path().generic_string();
        if (entry->is_regular_file(none) && !IsForPeople(file)) keys.insert(file.substr(start));
    }
    return keys;
}

std::string_view WithoutEnding(std::string_view key) {
    const auto dot = key.rfind('.');
    const auto slash = key.rfind('/');
    return dot == std::string_view::npos || (slash != std::string_view::npos && dot < slash) ? key : key.substr(0, dot);
}

Files::path FindContentFolder() {
    std::error_code none;
    auto folder = Files::read_symlink("/proc/self/exe", none).parent_path();
    for (; folder.has_relative_path(); folder = folder.parent_path()) {
        if (Files::is_directory(folder / Assets::Root, none)) return folder;
    }
    return Files::current_path();
}

}  // namespace

/// The catalogue and the loaded assets of one run of the program.
class AssetStore {
public:
    static AssetStore& Current() {
        auto& store = Holder();
        if (!store) {
            store = std::make_unique<AssetStore>();
            Application::AtEnd(Assets::Clear);
        }
        return *store;
    }
    static void Reset() { Holder().reset(); }

    static inline Files::path contentFolder;
    static inline std::map<std::string, Assets::Reader, std::less<>> readers;

    AssetStore() : keys(FindKeys(Folder(), Assets::Root)), resources(FindKeys(Folder(), ResourcesRoot)) {
        for (const auto& key : keys) {
            if (key.ends_with(".stelar")) continue;  // scenes aren't assets, and may have the same name as one
            byPath[WithoutEnding(std::string_view(key).substr(Assets::Root.size()))].push_back(&key);
        }
    }

    static const Files::path& Folder() {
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
            if (found->second.size() == 1 || !IsBeingMade(*key)) all.push_back(Load(*key));
        }
        return all;
    }

    Ref<Asset> Load(const std::string& key) {
        if (const auto found = loaded.find(key); found != loaded.end()) {
            if (!found->second) throw FieldError(key + " contains itself");
            ++found->second->requests;
            return found->second;
        }
        return InOneGo([&]() -> Ref<Asset> {
            auto& place = loaded[key];  // empty until there is an object to refer to
            begun.push_back(key);
            const auto ending = key.substr(WithoutEnding(key).size());
            if (ending == ".asset") {
                const auto json = ReadJson(Folder() / key, key);
                AssetSource source(key);
                const FieldPlace here(source, "");
                place = MakeOf(json.Root(), here);
                Name(*place, key);
                Fill(*place, json.Root(), here);
            } else {
                const auto reader = readers.find(ending);
                if (reader == readers.end()) throw FieldError(key + ": no kind of asset ends with \"" + ending + "\"");
                auto asset = reader->second(Folder() / key, key);
                Name(*asset, key);
                place = std::move(asset);
                place->ReadReferences();
                complete.emplace_back(place);
            }
            return place;
        });
    }

    void Release(const std::string& key) {
        const auto found = loaded.find(key);
        if (found == loaded.end() || --found->second->requests > 0) return;
        std::erase_if(inside, [&](const auto& part) { return part->key == found->first; });
        loaded.erase(found);
    }

    /// Creates an asset that is described inside a file.
    Ref<Asset> MakeInside(const JsonValue& json, const FieldPlace& place) {
        return InOneGo([&]() -> Ref<Asset> {
            begunInside.push_back(MakeOf(json, place));
            const Ref<Asset> asset = begunInside.back();
            asset->key = place.Source().file;
            Fill(*asset, json, place);
            return asset;
        });
    }

    std::vector<Ref<Asset>> All() const {
        std::vector<Ref<Asset>> all(inside.begin(), inside.end());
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

    static std::unique_ptr<AssetStore>& Holder() {
        static auto& holder = *new std::unique_ptr<AssetStore>;
        return holder;
    }

    bool IsBeingMade(const std::string& key) const {
        const auto found = loaded.find(key);
        return found != loaded.end() && !found->second;
    }

    static Own<Asset> MakeOf(const JsonValue& json, const FieldPlace& place) {
        const auto* type = json.IsObject() ? json.Find("type") : nullptr;
        if (!type || !type->IsText()) place.Fail("\"type\" has to name the class");
        const auto& info = Classes::Find(type->Text(), place);
        auto made = info.make ? info.make() : Own<Object>();
        if (!dynamic_cast<Asset*>(made.Get())) {
            place.Fail("\"" + std::string(type->Text()) + "\" is no asset that can be made");
        }
        return std::move(made).As<Asset>();
    }

    static void Name(Asset& asset, const std::string& key) {
        const auto whole = WithoutEnding(key);
        asset.name = whole.substr(whole.rfind('/') + 1);
        asset.key = key;
    }

    void Fill(Asset& asset, const JsonValue& json, const FieldPlace& place) {
        const auto& info = Classes::Of(asset);
        for (const auto& member : json) {
            if (member.Key() == "type" || info.readMember(asset, member, place)) continue;
            if (member.Key() == "name" && member.IsText() && asset.name.empty()) {
                asset.name = member.Text();  // an asset inside a file isn't named after the file
                continue;
            }
            place.Fail(std::string(info.name) + " has no field \"" + std::string(member.Key()) + "\"");
        }
        complete.emplace_back(&asset);
    }

    /// Loads an asset and everything it refers to, or nothing at all. `OnLoaded` runs at the end, when circular
    /// references are complete too.
    Ref<Asset> InOneGo(auto load) {
        const auto begunBefore = begun.size(), insideBefore = begunInside.size(), completeBefore = complete.size();
        ++depth;
        Ref<Asset> asset;
        try {
            asset = load();
        } catch (...) {
            --depth;
            // Undo only what this call has loaded: the asset that refers to it may do without it.
            TakeFrom(complete, completeBefore);
            TakeFrom(begunInside, insideBefore);
            Forget(TakeFrom(begun, begunBefore));
            throw;
        }
        if (--depth == 0) SettleAll();
        return asset;
    }

    void SettleAll() {
        const auto together = std::exchange(begun, {});
        auto togetherInside = std::exchange(begunInside, {});
        try {
            for (const auto& done : std::exchange(complete, {})) Settle(*done);
        } catch (...) {
            Forget(together);
            throw;
        }
        std::ranges::move(togetherInside, std::back_inserter(inside));
    }

    static void Settle(Asset& asset) {
        try {
            if (const auto* info = Classes::TryOf(asset)) info->remapReferences(asset, {});
            asset.OnLoaded();
        } catch (const std::exception& refused) {
            throw FieldError(asset.key + ": " + refused.what());
        }
    }

    template <class T>
    static std::vector<T> TakeFrom(std::vector<T>& all, std::size_t count) {
        const auto first = all.begin() + static_cast<std::ptrdiff_t>(count);
        std::vector<T> taken(std::move_iterator(first), std::move_iterator(all.end()));
        all.erase(first, all.end());
        return taken;
    }

    void Forget(const std::vector<std::string>& together) {
        for (const auto& key : together) loaded.erase(key);
    }

    KeySet keys;
    KeySet resources;
    std::unordered_map<std::string_view, std::vector<const std::string*>> byPath;
    std::unordered_map<std::string, Own<Asset>> loaded;
    std::vector<Own<Asset>> inside;
    std::vector<std::string> begun;
    std::vector<Own<Asset>> begunInside;
    std::vector<Ref<Asset>> complete;
    int depth = 0;
};

namespace Assets {

Files::path ContentFolder() { return AssetStore::Folder(); }

void SetContentFolder(Files::path folder) {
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

void AddReader(std::string ending, Reader reader) { AssetStore::readers[std::move(ending)] = reader; }

std::vector<Object*> Resolve(std::string_view reference) {
    std::vector<Object*> all;
    for (const auto& asset : LoadAll(reference)) std::ranges::copy(PartsOf(*asset), std::back_inserter(all));
    return all;
}

Object* MakeInlineObject(const JsonValue& value, const FieldPlace& place) {
    return AssetStore::Current().MakeInside(value, place).Get();
}

void Clear() { AssetStore::Reset(); }

}  // namespace Assets

}  // namespace Engine
