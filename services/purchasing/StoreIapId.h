/*
 * Gives each product slot a text id that the rest of the game can use as a key. The number in the
 * id is computed from the slot's position in the enum.
 */
#pragma once

#include "framework/core/TextId.h"

#include <string>

namespace Orvex::Purchasing {

/// The slots for products in a store: 1 to 50, then every fifth one.
enum class StoreIap {
    // Positions count from 0: `InApp_50` is 49 and `InApp_55` is 50. `NumberOf` relies on this
    // order, so new slots belong at the end, in steps of five.
    InApp_1,
    InApp_2,
    InApp_3,
    InApp_4,
    InApp_5,
    InApp_6,
    InApp_7,
    InApp_8,
    InApp_9,
    InApp_10,
    InApp_11,
    InApp_12,
    InApp_13,
    InApp_14,
    InApp_15,
    InApp_16,
    InApp_17,
    InApp_18,
    InApp_19,
    InApp_20,
    InApp_21,
    InApp_22,
    InApp_23,
    InApp_24,
    InApp_25,
    InApp_26,
    InApp_27,
    InApp_28,
    InApp_29,
    InApp_30,
    InApp_31,
    InApp_32,
    InApp_33,
    InApp_34,
    InApp_35,
    InApp_36,
    InApp_37,
    InApp_38,
    InApp_39,
    InApp_40,
    InApp_41,
    InApp_42,
    InApp_43,
    InApp_44,
    InApp_45,
    InApp_46,
    InApp_47,
    InApp_48,
    InApp_49,
    InApp_50,
    InApp_55,
    InApp_60,
    InApp_65,
    InApp_70,
    InApp_75,
    InApp_80,
    InApp_85,
    InApp_90,
    InApp_95,
    InApp_100
};

/// The game's own id for a product: "StoreIap/InApp_7". Stores know it by `ProductConfig::InAppId`.
class StoreIapId : public Core::TextId {
public:
    using TextId::TextId;
    // Not explicit, so a `StoreIap` can be passed wherever a `StoreIapId` is expected.
    StoreIapId(StoreIap slot) : TextId("StoreIap/InApp_" + std::to_string(NumberOf(slot))) {}

private:
    static int NumberOf(StoreIap slot) {
        const int index = static_cast<int>(slot);
        // `InApp_7` has index 6 and gives 7; `InApp_60` has index 51, so `skipped` is 2 and the
        // result is 50 + 5 * 2 = 60.
        const int skipped = index - static_cast<int>(StoreIap::InApp_50);
        return skipped <= 0 ? index + 1 : 50 + 5 * skipped;
    }
};

}  // namespace Orvex::Purchasing

// `std::hash` isn't inherited from the base class, so unordered containers need this to use the id
// as a key.
template <>
struct std::hash<Orvex::Purchasing::StoreIapId> : Orvex::Core::TextId::Hash {};
