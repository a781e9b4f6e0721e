#pragma once

namespace Engine {

/// Thrown by a wait that was cancelled. Deliberately not a std::exception: code that catches, logs and carries on lets
/// it pass, so that the whole task unwinds.
struct Cancelled {};

}  // namespace Engine
