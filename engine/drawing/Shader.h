#pragma once

#include "engine/drawing/Textures.h"

#include <cstdint>
#include <map>
#include <string>
#include <string_view>

#include <glm/glm.hpp>

namespace Engine {

/// A shader program, from "Shaders/<name>.glsl". A broken one is named in the log and paints pink.
///
/// A file with only a #fragment part is for whole pictures: see `DrawFullscreen`.
class Shader {
public:
    /// Returns a shader, which is compiled on first use. One that draws with several textures has a variant for each
    /// number of them, which the file sees as PLACES.
    static Shader& Find(std::string_view name, int textureCount = 1);
    static void DeleteAll();

    /// Binds the program and sets the current global values.
    void Use();
    void Set(std::string_view name, float value);
    void Set(std::string_view name, int value);
    void Set(std::string_view name, glm::vec2 value);
    void Set(std::string_view name, glm::vec3 value);
    void Set(std::string_view name, glm::vec4 value);
    void Set(std::string_view name, const glm::mat4& value);
    /// Binds another picture to a texture unit. `DrawFullscreen` uses unit 0.
    void SetPicture(std::string_view name, int unit, const TextureRegion& picture);
    /// Assigns the texture units from 0 on to an array of samplers.
    void SetTextureUnits(std::string_view name, int count);
    /// Fills the whole target. Only for files without a #vertex part, and only after `Use`.
    void DrawFullscreenQuad();

    // Global values reach every shader that declares them, such as a tint of the whole board. A keyword is 1 or 0.
    static void SetGlobal(std::string_view name, glm::vec4 value);
    /// Sets a global value without repainting the whole frame: what it changes is told to `FrameChanges` separately.
    static void SetGlobalUntracked(std::string_view name, glm::vec4 value);
    static void SetKeyword(std::string_view name, bool on) { SetGlobal(name, glm::vec4(on ? 1 : 0)); }
    static glm::vec4 Global(std::string_view name, glm::vec4 fallback = glm::vec4(0));
    /// Returns a hash of all global values except the local ones.
    static std::uint64_t HashGlobals();

private:
    Shader(std::string_view name, int textureCount);
    int UniformLocation(std::string_view name);

    unsigned program = 0;
    std::map<std::string, int, std::less<>> uniformLocations;
};

}  // namespace Engine
