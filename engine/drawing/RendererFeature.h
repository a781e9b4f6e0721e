#pragma once

#include "engine/drawing/RenderTarget.h"
#include "engine/objects/Object.h"
#include "engine/objects/Own.h"
#include "engine/objects/Ref.h"
#include "engine/scene/RectTransform.h"

namespace Engine {

class Camera;
class Shader;
class Solids;

/// Where in a frame a feature draws. Up to `AfterWorld` it is called once for every camera.
enum class RenderPlace { BeforeWorld, AfterSolids, AfterWorld, AfterCanvases };

/// What is being drawn: by which camera and which solid things it sees (none after the canvases), which part of clip
/// space, and into what.
struct RenderPass {
    Ref<Camera> camera;
    const Solids* solids;
    Rect part;
    RenderTarget& target;
};

/// Adds a pass of its own to every frame while it exists.
class RendererFeature : public Object {
public:
    virtual RenderPlace Place() const = 0;
    /// Solid things on these layers, one bit a layer, are left to this feature.
    virtual std::uint32_t OwnLayers() const { return 0; }
    /// Whether it draws nothing but solid things. A frame is painted whole when something else joins in, for nobody
    /// knows what that changes.
    virtual bool DrawsOnlySolids() const { return false; }
    /// Draws in no frames but those in which something flat glows (`FlatStyle::Glow`). These are painted whole, into a
    /// target that holds colours brighter than white.
    virtual bool IsForGlow() const { return false; }
    virtual void Draw(const RenderPass& pass) = 0;
};

/// Those of the same place run in the order in which they came.
void AddRendererFeature(Ref<RendererFeature> feature);
/// For one that nobody else owns: it lives until the drawing ends.
void KeepRendererFeature(Own<RendererFeature> feature);
void EndRendererFeatures();
void DrawRendererFeatures(RenderPlace place, const RenderPass& pass);
/// Whether all that draw in every frame draw nothing but solid things.
bool DoFeaturesDrawOnlySolids();
/// Whether there is one for what glows.
bool DoFeaturesWantGlow();
/// The layers that no feature draws by itself, one bit a layer.
std::uint32_t CommonLayers();

/// Covers what is drawn into with a picture, by a shader that gets it as `picture`. Its values have to be set before.
void DrawOver(const TextureRegion& picture, Shader& shader);

}  // namespace Engine
