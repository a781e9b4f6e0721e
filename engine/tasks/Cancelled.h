#pragma once

namespace Engine {

/// Thrown out of a wait that was cancelled. No std::exception on purpose: a `catch` that logs a failure and goes on
/// lets it pass, so that the whole task unwinds.
struct Cancelled {};

}  // namespace Engine
