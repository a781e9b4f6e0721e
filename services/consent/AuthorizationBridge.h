#pragma once

namespace Orvex::Authorization {

/// Tells the makers' services who the player is, as soon as that is known and whenever it changes. Runs when the
/// program loads.
namespace AuthorizationBridge {
void Install();
}  // namespace AuthorizationBridge

}  // namespace Orvex::Authorization
