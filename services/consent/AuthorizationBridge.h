#pragma once

namespace Orvex::Authorization {

/// Passes the player's id to the third-party services, as soon as it is known and whenever it changes. Called at
/// program start.
namespace AuthorizationBridge {
void Install();
}  // namespace AuthorizationBridge

}  // namespace Orvex::Authorization
