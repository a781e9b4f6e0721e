/*
 * Supplies the desktop's device id, which is created on the first request and then read back from
 * the preferences.
 */
#include "services/sdk/Device.h"

#include "engine/values/Guid.h"
#include "engine/words/Preferences.h"

namespace Sdk {
namespace {

class Desktop final : public Device {
public:
    std::string UniqueIdentifier() override {
        constexpr auto Name = "DeviceId";
        // A stored id wins, so the value stays the same between runs for as long as the
        // preferences are kept.
        if (const auto id = Engine::Preferences::Text(Name)) return *id;
        const auto id = Engine::Guid::New().ToString();
        Engine::Preferences::SetText(Name, id);
        Engine::Preferences::Save();  // the id must survive a crash
        return id;
    }
    Engine::Task<AdvertisingIdentifier> RequestAdvertisingIdentifierAsync() override {
        // Already completed: the caller gets the reason in `error` and an empty `id`, not an
        // exception.
        return Engine::Task<AdvertisingIdentifier>::FromResult(AdvertisingIdentifier{.error = "NOT_SUPPORTED"});
    }
};

}  // namespace

std::unique_ptr<Device> Device::MakeLocal() { return std::make_unique<Desktop>(); }

}  // namespace Sdk
