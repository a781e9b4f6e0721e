#pragma once

#include "engine/drawing/Camera.h"
#include "engine/drawing/Figure.h"
#include "engine/drawing/Mesh.h"
#include "engine/drawing/Solids.h"
#include "engine/drawing/Sprite.h"
#include "engine/scene/Component.h"

#include <span>
#include <string>

#include <boost/describe.hpp>
#include <glm/glm.hpp>

namespace Engine {

/// Shows a solid thing, with an ink outline round its silhouette. Those of a higher order are never hidden by those of
/// a lower one: a board is drawn before what stands on it, so that outlines don't sink into the ground.
class MeshRenderer final : public Component {
public:
    Ref<Mesh> GetMesh() const { return mesh; }
    void SetMesh(Ref<Mesh> value) { mesh = value; }
    void SetPicture(Ref<Sprite> value) { picture = value; }

    glm::vec4 GetColor() const { return color; }
    void SetColor(glm::vec4 value) { color = value; }
    /// Together with its figure's.
    float Alpha() const;
    /// Lies on top of its own colours, as much as its alpha.
    void SetOverlay(glm::vec4 value) { overlay = value; }

    int OrderFor(const Camera& camera) const;
    void SetOrder(int value) { order = value; }
    /// From 0 to 31; renderer features can draw some layers alone.
    int Layer() const { return layer; }

    /// How it is drawn now; only with a mesh.
    SolidLook LookFor(const Camera& camera, const glm::mat4& toClip) const;

    static std::span<const Ref<MeshRenderer>> All();

protected:
    void OnEnabled() override;
    void OnDisabled() override;
    void OnParentChanged() override;

private:
    Ref<Figure> figure;  // that it is a part of

    OptionalRef<Mesh> mesh;
    OptionalRef<Sprite> picture;
    glm::vec4 color{1};
    glm::vec4 overlay{0};
    float greyness = 0;
    float outline = 6;          // canvas units
    float outlineDepth = 0.5f;  // how far behind the mesh it lies, so that parts close together share one
    glm::vec4 ink{0.231f, 0.129f, 0.314f, 1};
    std::string globalTint;  // the name of a global shader value whose first number makes it darker
    int order = 0;
    int backOrder = -1;  // while its figure turns its back on the camera; below 0 the same
    int layer = 0;

    BOOST_DESCRIBE_CLASS(
        MeshRenderer, (Component), (), (),
        (mesh, picture, color, overlay, greyness, outline, outlineDepth, ink, globalTint, order, backOrder, layer))
};

}  // namespace Engine
