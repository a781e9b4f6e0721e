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

/// Draws a mesh with an ink outline round its silhouette. Meshes of a higher order are never hidden by those of a lower
/// one: a board is drawn before what stands on it, so that outlines don't sink into the ground.
class MeshRenderer final : public Component {
public:
    Ref<Mesh> GetMesh() const { return mesh; }
    void SetMesh(Ref<Mesh> value) { mesh = value; }
    void SetPicture(Ref<Sprite> value) { picture = value; }

    glm::vec4 GetColor() const { return color; }
    void SetColor(glm::vec4 value) { color = value; }
    /// The colour's alpha, multiplied by that of the figure.
    float Alpha() const;
    /// Sets a colour that is blended over the mesh by its alpha.
    void SetOverlay(glm::vec4 value) { overlay = value; }

    int OrderFor(const Camera& camera) const;
    void SetOrder(int value) { order = value; }
    /// From 0 to 31. A renderer feature can take over the drawing of a layer.
    int Layer() const { return layer; }

    /// Returns the values that the mesh is drawn with now. Requires a mesh.
    SolidUniforms UniformsFor(const Camera& camera, const glm::mat4& toClip) const;

    static std::span<const Ref<MeshRenderer>> All();

protected:
    void OnEnabled() override;
    void OnDisabled() override;
    void OnParentChanged() override;

private:
    Ref<Figure> figure;  // the one that this mesh is a part of, if any

    OptionalRef<Mesh> mesh;
    OptionalRef<Sprite> picture;
    glm::vec4 color{1};
    glm::vec4 overlay{0};
    float greyness = 0;
    float outline = 6;          // canvas units
    float outlineDepth = 0.5f;  // how far the outline lies behind the mesh; parts closer together share one
    glm::vec4 ink{0.231f, 0.129f, 0.314f, 1};
    std::string globalTint;  // name of a global shader value whose x darkens the mesh
    int order = 0;
    int backOrder = -1;  // order while the figure turns its back on the camera; negative: the same
    int layer = 0;

    BOOST_DESCRIBE_CLASS(
        MeshRenderer, (Component), (), (),
        (mesh, picture, color, overlay, greyness, outline, outlineDepth, ink, globalTint, order, backOrder, layer))
};

}  // namespace Engine
