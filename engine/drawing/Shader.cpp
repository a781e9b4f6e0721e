#include "engine/drawing/Shader.h"

#include "engine/assets/Assets.h"
#include "engine/drawing/FrameChanges.h"
#include "engine/files/WholeFile.h"
#include "engine/frame/Log.h"

#include <map>
#include <memory>
#include <stdexcept>

#include <epoxy/gl.h>

namespace Engine {
namespace {

std::map<std::string, std::map<int, std::unique_ptr<Shader>>, std::less<>> shaders;
struct GlobalValue {
    glm::vec4 value;
    bool isUntracked;
};
std::map<std::string, GlobalValue, std::less<>> globals;

void SetValue(std::string_view name, const GlobalValue& value) {
    const auto found = globals.find(name);
    if (found == globals.end()) {
        globals.emplace(name, value);
    } else {
        found->second = value;
    }
}

constexpr const char* ErrorShader = R"(
#vertex
layout(location = 0) in vec3 position;
uniform mat4 toWorld;
uniform mat4 toClip;
void main() { gl_Position = toClip * (toWorld[3][3] == 0 ? vec4(position.xy, 0, 1) : toWorld * vec4(position, 1)); }
#fragment
out vec4 result;
void main() { result = vec4(1, 0, 1, 1); }
)";

/// Vertex shader that fills the whole target with a part of a texture.
constexpr const char* FullscreenVertexShader = R"(
uniform vec2 uvMin;
uniform vec2 uvSize;
out vec2 vUv;
void main() {
    vec2 corner = vec2(gl_VertexID & 1, gl_VertexID >> 1);
    vUv = uvMin + uvSize * vec2(corner.x, 1 - corner.y);
    gl_Position = vec4(corner * 2 - 1, 0, 1);
}
)";

GLuint Compile(GLenum stage, const std::string& source, int textureCount) {
    const auto shader = glCreateShader(stage);
    const auto fullSource = "#version 330 core\n#define PLACES " + std::to_string(textureCount) + "\n" + source;
    const char* text = fullSource.c_str();
    glShaderSource(shader, 1, &text, nullptr);
    glCompileShader(shader);
    GLint succeeded = 0;
    glGetShaderiv(shader, GL_COMPILE_STATUS, &succeeded);
    if (succeeded) return shader;
    char message[1024];
    glGetShaderInfoLog(shader, sizeof message, nullptr, message);
    glDeleteShader(shader);
    throw std::runtime_error(message);
}

GLuint Link(const std::string& text, int textureCount) {
    constexpr std::string_view VertexMark = "#vertex", FragmentMark = "#fragment";
    const auto vertex = text.find(VertexMark), fragment = text.find(FragmentMark);
    if (fragment == std::string::npos) throw std::runtime_error("it has no #fragment part");
    const auto vertexPart = vertex < fragment
                                ? text.substr(vertex + VertexMark.size(), fragment - vertex - VertexMark.size())
                                : std::string(FullscreenVertexShader);
    const auto program = glCreateProgram();
    for (const auto& [stage, source] :
         {std::pair{GL_VERTEX_SHADER, vertexPart},
          std::pair{GL_FRAGMENT_SHADER, text.substr(fragment + FragmentMark.size())}}) {
        const auto shader = Compile(static_cast<GLenum>(stage), source, textureCount);
        glAttachShader(program, shader);
        glDeleteShader(shader);
    }
    glLinkProgram(program);
    GLint succeeded = 0;
    glGetProgramiv(program, GL_LINK_STATUS, &succeeded);
    if (succeeded) return program;
    char message[1024];
    glGetProgramInfoLog(program, sizeof message, nullptr, message);
    throw std::runtime_error(message);
}

}  // namespace

Shader::Shader(std::string_view name, int textureCount) {
    const auto key = std::string(Assets::Root) + "Shaders/" + std::string(name) + ".glsl";
    try {
        if (!Assets::Contains(key)) throw std::runtime_error("it is missing");
        program = Link(ReadWholeFile(Assets::ContentFolder() / key).value_or(""), textureCount);
    } catch (const std::exception& error) {
        Log::Error(key + ": the shader can't be used: " + error.what());
        program = Link(ErrorShader, textureCount);
    }
}

Shader& Shader::Find(std::string_view name, int textureCount) {
    auto found = shaders.find(name);
    if (found == shaders.end()) found = shaders.try_emplace(std::string(name)).first;
    auto& shader = found->second[textureCount];
    if (!shader) shader.reset(new Shader(name, textureCount));
    return *shader;
}

void Shader::DeleteAll() {
    shaders.clear();
    globals.clear();
}

void Shader::Use() {
    glUseProgram(program);
    for (const auto& [name, global] : globals) {
        if (const int location = UniformLocation(name); location >= 0) glUniform4fv(location, 1, &global.value.x);
    }
}

int Shader::UniformLocation(std::string_view name) {
    if (const auto found = uniformLocations.find(name); found != uniformLocations.end()) return found->second;
    const std::string key(name);
    return uniformLocations.emplace(key, glGetUniformLocation(program, key.c_str())).first->second;
}

void Shader::Set(std::string_view name, float value) { glUniform1f(UniformLocation(name), value); }
void Shader::Set(std::string_view name, int value) { glUniform1i(UniformLocation(name), value); }
void Shader::Set(std::string_view name, glm::vec2 value) { glUniform2fv(UniformLocation(name), 1, &value.x); }
void Shader::Set(std::string_view name, glm::vec3 value) { glUniform3fv(UniformLocation(name), 1, &value.x); }
void Shader::Set(std::string_view name, glm::vec4 value) { glUniform4fv(UniformLocation(name), 1, &value.x); }
void Shader::Set(std::string_view name, const glm::mat4& value) {
    glUniformMatrix4fv(UniformLocation(name), 1, GL_FALSE, &value[0].x);
}

void Shader::SetPicture(std::string_view name, int unit, const TextureRegion& picture) {
    Set(name, unit);
    glActiveTexture(static_cast<GLenum>(GL_TEXTURE0 + unit));
    glBindTexture(GL_TEXTURE_2D, Textures::Handle(picture.texture));
    glActiveTexture(GL_TEXTURE0);
}

void Shader::SetTextureUnits(std::string_view name, int count) {
    constexpr GLint Units[] = {0, 1, 2, 3, 4, 5, 6, 7};
    glUniform1iv(UniformLocation(name), count, Units);
}

void Shader::DrawFullscreenQuad() {
    GLuint emptyVertexArray = 0;  // OpenGL needs a vertex array even if the shader makes the corners
    glGenVertexArrays(1, &emptyVertexArray);
    glBindVertexArray(emptyVertexArray);
    glDrawArrays(GL_TRIANGLE_STRIP, 0, 4);
    glDeleteVertexArrays(1, &emptyVertexArray);
}

void Shader::SetGlobal(std::string_view name, glm::vec4 value) { SetValue(name, {value, false}); }
void Shader::SetGlobalUntracked(std::string_view name, glm::vec4 value) { SetValue(name, {value, true}); }

std::uint64_t Shader::HashGlobals() {
    std::uint64_t hash = 0;
    for (const auto& [name, global] : globals) {
        if (!global.isUntracked) hash = hash * 31 + AppearanceHash(std::span(&global.value, 1));
    }
    return hash;
}

glm::vec4 Shader::Global(std::string_view name, glm::vec4 fallback) {
    const auto found = globals.find(name);
    return found == globals.end() ? fallback : found->second.value;
}

}  // namespace Engine
