/*
 * Defines the saved form of the player's answer to the agreement.
 */
#pragma once

#include "framework/persistence/PersistentDataProvider.h"

#include <cstdint>

#include <boost/describe/class.hpp>

namespace Orvex::Gdpr::Native::PersistentData {

struct NativeGdprPersistentData : Orvex::PersistentData::IPersistentData {
    // False before an answer, after a rejection, and once the server has reported a newer policy.
    // In the last case the timestamp of the old answer stays.
    bool IsAgreementAccepted = false;
    std::int64_t AcceptedTimestamp = 0;  // of the last answer, accepted or not, in seconds since 1970
};
BOOST_DESCRIBE_STRUCT(NativeGdprPersistentData, (), (IsAgreementAccepted, AcceptedTimestamp))

class NativeGdprPersistentDataProvider final
    : public Orvex::PersistentData::PersistentDataProvider<NativeGdprPersistentData> {
public:
    NativeGdprPersistentDataProvider() { UseOrvexComponents(); }
};

}  // namespace Orvex::Gdpr::Native::PersistentData
