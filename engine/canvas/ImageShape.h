#pragma once

#include "engine/canvas/GraphicMesh.h"
#include "engine/scene/RectTransform.h"

#include <boost/describe.hpp>

namespace Engine {

/// `Auto` is `Sliced` if the picture's file defines slices, otherwise `Simple`.
BOOST_DEFINE_ENUM_CLASS(ImageKind, Auto, Simple, Sliced, Tiled)
/// The side from which a picture fills; `None` shows it whole.
BOOST_DEFINE_ENUM_CLASS(FillFrom, None, Left, Right, Bottom, Top)

/// How a picture fills a rectangle. Positions on the picture range from 0 to 1.
struct ImageShape {
    Rect rectangle;
    glm::vec4 color{1};
    ImageKind kind = ImageKind::Simple;  ///< not `Auto`
    glm::vec2 pictureSize{100};          ///< in the rectangle's units
    glm::vec4 slices{0};                 ///< left, bottom, right, top edges that aren't stretched, in the same units
    bool fillCenter = true;              ///< whether the area between the slices is drawn
    glm::vec2 tileInset{0};              ///< left out at the edges of each tile to avoid visible seams
    FillFrom fillFrom = FillFrom::None;
    float fillAmount = 1;

    void AddTo(GraphicMesh& mesh) const;

private:
    void AddSliced(GraphicMesh& mesh, const Rect& area, const Rect& visible) const;
    void AddTiled(GraphicMesh& mesh, const Rect& visible) const;
    /// Adds the visible part of a piece of the picture.
    void AddPiece(GraphicMesh& mesh, const Rect& target, const Rect& source, const Rect& visible) const;
};

}  // namespace Engine
