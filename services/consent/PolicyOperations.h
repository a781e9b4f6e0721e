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
    std::string serverUrl;  // without a slash at its end; empty for none
    std::string serverKey;  // shared with the server; never sent, never logged

    BOOST_DESCRIBE_CLASS(NativeGdprSettings, (Engine::Asset), (), (), (serverUrl, serverKey))
};

struct ResponseUserDto {
    std::int64_t id = 0;
    bool acceptedLastPolicy = false;
};
BOOST_DESCRIBE_STRUCT(ResponseUserDto, (), (id, acceptedLastPolicy))

/// The maker's server that keeps who has agreed to what. `tools/policy-server.cpp` is one.
///
/// Each question is repeated every minute until there is a usable reply, or the program ends.
namespace PolicyOperations {

/// Whether the settings name one. Nothing may be asked otherwise.
bool IsSet();

/// What it knows of this device's player.
Engine::Task<ResponseUserDto> AskStatusAsync();
/// `method` is "accept" or "reject"; `time` is that of the answer.
Engine::Task<ResponseUserDto> ReportAsync(std::string method, std::int64_t time);

/// In the server's measure: seconds since 1970, by the device's clock.
std::int64_t Now();

/// Proves that a request comes from the game. `text` is the device's id with the request's time behind it.
std::string Token(std::string_view text, std::string_view serverKey);

}  // namespace PolicyOperations

}  // namespace Orvex::Gdpr::Native
