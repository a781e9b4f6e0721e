#pragma once

#include "engine/canvas/CanvasContents.h"
#include "engine/canvas/GraphicMesh.h"
#include "engine/scene/Component.h"

#include <boost/describe.hpp>

namespace Engine {

/// Base of everything that a canvas draws or that catches the pointer there.
class Graphic : public Component {
public:
    glm::vec4 GetColor() const { return color; }
    void SetColor(glm::vec4 value);
    float Alpha() const { return color.a; }
    void SetAlpha(float alpha) { SetColor({glm::vec3(color), alpha}); }

    bool CatchesPointer() const { return catchesPointer; }
    void SetCatchesPointer(bool on) { catchesPointer = on; }
    /// Whether the pointer meets it at a point inside of its rectangle. An override replaces the test with the groups
    /// and clips above.
    virtual bool Raycast(glm::vec2 screenPoint) const;

    /// Has the corners built anew before the next drawing.
    virtual void SetVerticesDirty();
    virtual void SetMaterialDirty();

protected:
    void OnEnabled() override { SetVerticesDirty(); }
    void OnRectangleChanged() override { SetVerticesDirty(); }
    virtual void OnPopulateMesh(GraphicMesh& mesh) = 0;

    glm::vec4 color{1};
    bool catchesPointer = true;

private:
    friend class CanvasContents;

    struct Place {
        const CanvasContents* contents = nullptr;
        int group = -1;
        int clip = -1;
    };
    Place place;
    bool verticesDirty = true;

    BOOST_DESCRIBE_CLASS(Graphic, (Component), (), (color, catchesPointer), ())
};

/// Draws nothing and catches the pointer: room to tap around something small, or a wall before what lies behind.
class PointerTarget final : public Graphic {
protected:
    void OnPopulateMesh(GraphicMesh&) override {}

    BOOST_DESCRIBE_CLASS(PointerTarget, (Graphic), (), (), ())
};

}  // namespace Engine
