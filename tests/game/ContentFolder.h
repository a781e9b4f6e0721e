#pragma once

#include "engine/assets/Assets.h"
#include "tests/engine/files/TestFolder.h"

#include <string>
#include <string_view>

namespace Tests {

/// Replaces the game's content by an empty folder during its lifetime.
class ContentFolder {
public:
    ContentFolder() { Engine::Assets::SetContentFolder(folder.path); }
    ~ContentFolder() {
        Engine::Assets::SetContentFolder({});
        Engine::ReleaseGoneObjects();
    }

    /// Writes a file below "Assets/Bundles/" and unloads all assets.
    void Write(const std::string& path, std::string_view text) {
        folder.Write("Assets/Bundles/" + path, text);
        Engine::Assets::SetContentFolder(folder.path);
    }

private:
    Engine::TestFolder folder;
};

}  // namespace Tests
