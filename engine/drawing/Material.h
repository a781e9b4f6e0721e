#pragma once

#include "engine/assets/Asset.h"
#include "engine/drawing/Batch.h"

#include <boost/describe.hpp>

namespace Engine {

/// How something flat meets what is behind it, by the name of its file: "Materials/Greyscale".
class Material final : public Asset {
public:
    FlatStyle Style() const { return style; }

private:
    FlatStyle style = FlatStyle::Plain;

    BOOST_DESCRIBE_CLASS(Material, (Asset), (), (), (style))
};

}  // namespace Engine
