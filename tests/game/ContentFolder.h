#pragma once

#include "engine/assets/Assets.h"
#include "tests/engine/files/TestFolder.h"

#include <string>
#include <string_view>

namespace Tests {

/// Stands in for the game's own content while it lives.
class ContentFolder {
public:
    ContentFolder() { Engine::Assets::SetContentFolder(folder.path); }
    ~ContentFolder() {
        Engine::Assets::SetContentFolder({});
        Engine::ReleaseGoneObjects();
    }

    /// Writes a file below "Assets/Bundles/" and forgets what was loaded.
    void Write(const std::string& path, std::string_view text) {
        folder.Write("Assets/Bundles/" + path, text);
        Engine::Assets::SetContentFolder(folder.path);
    }

private:
    Engine::TestFolder folder;
};

}  // namespace Tests
