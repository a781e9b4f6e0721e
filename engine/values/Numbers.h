#pragma once

namespace Engine {

/// The nearest whole number; a half goes to the even neighbour (2.5 gives 2, 3.5 gives 4). Beyond 32 bits it saturates.
int RoundHalfEven(float value);

}  // namespace Engine
