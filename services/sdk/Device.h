#pragma once

#include "engine/tasks/Task.h"
#include "services/sdk/Outside.h"

#include <string>

namespace Outside {

/// What tells this device from others.
class Device : public Held<Device> {
public:
    struct AdvertisingIdentifier {
        std::string id;
        bool isTrackingEnabled = true;
        std::string error;  // why there is none
    };

    virtual ~Device() = default;
    /// Here a random number that the player's folder keeps: it says nothing about the machine or its owner.
    virtual std::string UniqueIdentifier() = 0;
    virtual Engine::Task<AdvertisingIdentifier> RequestAdvertisingIdentifierAsync() = 0;

    static std::unique_ptr<Device> MakeLocal();
};

}  // namespace Outside
