#pragma once

#include "engine/tasks/Task.h"
#include "services/sdk/ReplaceableInstance.h"

#include <string>

namespace Sdk {

/// Identifies this device.
class Device : public ReplaceableInstance<Device> {
public:
    struct AdvertisingIdentifier {
        std::string id;
        bool isTrackingEnabled = true;
        std::string error;  // why there is no id
    };

    virtual ~Device() = default;
    /// On the desktop, a random id that is kept in the player's folder: it reveals nothing about the machine or its
    /// owner.
    virtual std::string UniqueIdentifier() = 0;
    virtual Engine::Task<AdvertisingIdentifier> RequestAdvertisingIdentifierAsync() = 0;

    static std::unique_ptr<Device> MakeLocal();
};

}  // namespace Sdk
