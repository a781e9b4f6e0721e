#pragma once

#include "engine/assets/Asset.h"
#include "engine/scene/Copy.h"

#include <filesystem>
#include <memory>
#include <string>

namespace Engine {

/// A prefabricated object tree, read from a ".template" file. The tree itself stays asleep; its copies are live.
class Template final : public Asset {
public:
    /// The reader that is registered for ".template" files; `key` is the file's name in error messages.
    static Own<Asset> ReadFile(const std::filesystem::path& file, const std::string& key);

    Template(const std::filesystem::path& file, const std::string& key);
    ~Template() override;

    GameObject& Root() const { return *root; }
    /// Whether the objects exist but some of their fields are still unread: too early for a copy.
    bool IsBeingRead() const { return !!pendingFile; }

    Ref<GameObject> Instantiate(Ref<GameObject> parent = {}) const { return Copy(Ref<GameObject>(root), parent); }

protected:
    void ReadReferences() override;
    void OnLoaded() override;
    void OnGone() override { root.Reset(); }

private:
    struct PendingFile;

    std::unique_ptr<PendingFile> pendingFile;
    Own<GameObject> root;
};

}  // namespace Engine
