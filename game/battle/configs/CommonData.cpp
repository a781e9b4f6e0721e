#include "game/battle/configs/CommonData.h"

#include <stdexcept>

namespace Configs {

void CommonData::OnLoaded() {
    // With less than one chip everything would be consumed at once, with less than one drop no turn would ever end.
    if (consumingLayerCount < 1) throw std::invalid_argument("consumingLayerCount has to be 1 or more");
    if (dropsPerTurn < 1) throw std::invalid_argument("dropsPerTurn has to be 1 or more");
}

}  // namespace Configs
