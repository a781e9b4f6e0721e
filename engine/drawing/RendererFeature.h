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

/// The point in a frame at which a feature draws. All but `AfterCanvases` are repeated for every camera.
enum class RenderStage { BeforeWorld, AfterSolids, AfterWorld, AfterCanvases };

/// What is being drawn: the camera and the solid things it sees (both null after the canvases), the part of clip space,
/// and the target.
struct RenderPass {
    Ref<Camera> camera;
    const Solids* solids;
    Rect part;
    RenderTarget& target;
};

/// An additional pass in every frame, for as long as the object exists.
class RendererFeature : public Object {
public:
    virtual RenderStage Stage() const = 0;
    /// The layers, one bit each, whose solid things only this feature draws.
    virtual std::uint32_t OwnLayers() const { return 0; }
    /// Whether the feature draws nothing but solid things. Otherwise whole frames are repainted, as there is no telling
    /// what it changes.
    virtual bool DrawsOnlySolids() const { return false; }
    /// Whether the feature only draws in frames in which something flat glows (`FlatStyle::Glow`). These are painted
    /// whole, into a target that holds colours brighter than white.
    virtual bool IsForGlow() const { return false; }
    virtual void Draw(const RenderPass& pass) = 0;
};

/// Adds a feature. Those of the same stage run in the order in which they were added.
void AddRendererFeature(Ref<RendererFeature> feature);
/// Adds a feature that has no other owner; it lives until drawing ends.
void AddOwnedRendererFeature(Own<RendererFeature> feature);
void EndRendererFeatures();
void DrawRendererFeatures(RenderStage stage, const RenderPass& pass);
/// Whether all features that draw in every frame draw nothing but solid things.
bool DoFeaturesDrawOnlySolids();
/// Whether there is a feature for what glows.
bool HasGlowFeature();
/// Returns the layers, one bit each, that no feature draws by itself.
std::uint32_t SharedLayers();

/// Fills the target with a picture, by a shader that receives it as `picture`. Set the shader's other values before.
void DrawFullscreen(const TextureRegion& picture, Shader& shader);

}  // namespace Engine
