#pragma once

#include "engine/drawing/RenderTarget.h"
#include "engine/objects/Object.h"
#include "engine/objects/Ref.h"

namespace Engine {

class Camera;
class Shader;

/// Where in a frame a feature draws. Up to `AfterWorld` it is called once for every camera.
enum class RenderPlace { BeforeWorld, AfterSolids, AfterWorld, AfterCanvases };

/// What is being drawn: by which camera (none after the canvases), and into what.
struct RenderPass {
    Ref<Camera> camera;
    RenderTarget& target;
};

/// Adds a pass of its own to every frame while it exists.
class RendererFeature : public Object {
public:
    virtual RenderPlace Place() const = 0;
    /// Solid things on these layers, one bit a layer, are left to this feature.
    virtual std::uint32_t OwnLayers() const { return 0; }
    virtual void Draw(const RenderPass& pass) = 0;
};

/// Those of the same place run in the order in which they came.
void AddRendererFeature(Ref<RendererFeature> feature);
void DrawRendererFeatures(RenderPlace place, const RenderPass& pass);
/// The layers that no feature draws by itself, one bit a layer.
std::uint32_t CommonLayers();

/// Covers what is drawn into with a picture, by a shader that gets it as `picture`. Its values have to be set before.
void DrawOver(const TextureRegion& picture, Shader& shader);

}  // namespace Engine
