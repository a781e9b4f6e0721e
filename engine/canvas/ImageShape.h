#pragma once

#include "engine/canvas/GraphicMesh.h"
#include "engine/scene/RectTransform.h"

#include <boost/describe.hpp>

namespace Engine {

/// `Auto` slices a picture whose file names its slices.
BOOST_DEFINE_ENUM_CLASS(ImageKind, Auto, Simple, Sliced, Tiled)
/// The side from which a picture fills; `None` shows it whole.
BOOST_DEFINE_ENUM_CLASS(FillFrom, None, Left, Right, Bottom, Top)

/// How a picture lies on a rectangle, in numbers. Places on the picture go from 0 to 1.
struct ImageShape {
    Rect rectangle;
    glm::vec4 color{1};
    ImageKind kind = ImageKind::Simple;  ///< not `Auto`
    glm::vec2 pictureSize{100};          ///< in the rectangle's units
    glm::vec4 slices{0};                 ///< left, bottom, right, top, in the same units: they keep their size
    bool fillCenter = true;              ///< whether what lies between the slices is shown
    glm::vec2 tileInset{0};              ///< left out at the edges of tiles, so that no seams show
    FillFrom fillFrom = FillFrom::None;
    float fillAmount = 1;

    void AddTo(GraphicMesh& mesh) const;

private:
    void AddSliced(GraphicMesh& mesh, const Rect& area, const Rect& visible) const;
    void AddTiled(GraphicMesh& mesh, const Rect& visible) const;
    /// Adds what is visible of a piece of the picture.
    void AddPiece(GraphicMesh& mesh, const Rect& place, const Rect& onPicture, const Rect& visible) const;
};

}  // namespace Engine
