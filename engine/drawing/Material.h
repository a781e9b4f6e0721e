#pragma once

#include "engine/assets/Asset.h"
#include "engine/drawing/Batch.h"

#include <boost/describe.hpp>

namespace Engine {

/// A style for flat things that files refer to by its path, such as "Materials/Greyscale".
class Material final : public Asset {
public:
    FlatStyle Style() const { return style; }

private:
    FlatStyle style = FlatStyle::Plain;

    BOOST_DESCRIBE_CLASS(Material, (Asset), (), (), (style))
};

}  // namespace Engine
