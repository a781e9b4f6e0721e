#pragma once

#include "engine/objects/Object.h"
#include "engine/objects/Ref.h"

namespace Engine {

class Camera;

/// Where in a frame a feature draws.
enum class RenderPlace { BeforeWorld, AfterSolids, AfterWorld, AfterCanvases };

/// Adds a pass of its own to every frame while it exists.
class RendererFeature : public Object {
public:
    virtual RenderPlace Place() const = 0;
    /// The camera is empty after the canvases.
    virtual void Draw(Ref<Camera> camera) = 0;
};

void AddRendererFeature(Ref<RendererFeature> feature);
/// Runs those of a place, in the order in which they came.
void DrawRendererFeatures(RenderPlace place, Ref<Camera> camera);

}  // namespace Engine
