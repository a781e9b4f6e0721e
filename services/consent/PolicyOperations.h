#pragma once

#include "engine/tasks/Task.h"
#include "framework/core/PackageSettings.h"

#include <cstdint>
#include <string>
#include <string_view>

#include <boost/describe/class.hpp>

namespace Orvex::Gdpr::Native {

class NativeGdprSettings final : public Core::PackageSettings<NativeGdprSettings> {
public:
    const std::string& ServerUrl() const { return serverUrl; }
    const std::string& ServerKey() const { return serverKey; }

private:
    std::string serverUrl;  // without a trailing slash; empty if there is no server
    std::string serverKey;  // shared with the server; never sent, never logged

    BOOST_DESCRIBE_CLASS(NativeGdprSettings, (Engine::Asset), (), (), (serverUrl, serverKey))
};

struct ResponseUserDto {
    std::int64_t id = 0;
    bool acceptedLastPolicy = false;
};
BOOST_DESCRIBE_STRUCT(ResponseUserDto, (), (id, acceptedLastPolicy))

/// Requests to the policy server, which records the players' consent. `tools/policy-server.cpp` is one.
///
/// Each request is repeated every minute until there is a usable reply or the program ends.
namespace PolicyOperations {

/// Whether a server is configured. Without one, no requests may be made.
bool IsConfigured();

/// Asks what the server knows of this device's player.
Engine::Task<ResponseUserDto> RequestStatusAsync();
/// Reports the player's answer: `method` is "accept" or "reject", and `time` is when it was given.
Engine::Task<ResponseUserDto> ReportAsync(std::string method, std::int64_t time);

/// Returns the device's time as the server expects it, in seconds since 1970.
std::int64_t Now();

/// Returns the token that proves that a request comes from the game. `text` is the device's id followed by the
/// request's time.
std::string Token(std::string_view text, std::string_view serverKey);

}  // namespace PolicyOperations

}  // namespace Orvex::Gdpr::Native
