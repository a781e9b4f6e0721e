#pragma once

#include "engine/assets/Asset.h"
#include "engine/scene/Copy.h"

#include <filesystem>
#include <memory>
#include <string>

namespace Engine {

/// An object with all below it, read from a ".template" file. It sleeps; its copies live.
class Template final : public Asset {
public:
    /// As the reader of such files; `key` is what errors call the file.
    static Own<Asset> ReadFile(const std::filesystem::path& file, const std::string& key);

    Template(const std::filesystem::path& file, const std::string& key);
    ~Template() override;

    GameObject& Root() const { return *root; }
    /// Its objects exist already, but not yet all of their fields have been read: too early for a copy.
    bool IsBeingRead() const { return !!unread; }

    Ref<GameObject> Instantiate(Ref<GameObject> parent = {}) const { return Copy(Ref<GameObject>(root), parent); }

protected:
    void ReadReferences() override;
    void OnLoaded() override;
    void OnGone() override { root.Reset(); }

private:
    struct Unread;

    std::unique_ptr<Unread> unread;
    Own<GameObject> root;
};

}  // namespace Engine
