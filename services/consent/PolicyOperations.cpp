#include "services/consent/PolicyOperations.h"

#include "engine/fields/FieldWriter.h"
#include "engine/frame/Application.h"
#include "engine/frame/DeviceTime.h"
#include "engine/net/Http.h"
#include "engine/tasks/Waits.h"
#include "engine/values/Format.h"
#include "framework/core/Cryptography.h"
#include "framework/core/Trace.h"
#include "framework/persistence/JsonDataSerializer.h"
#include "services/sdk/Device.h"

#include <functional>
#include <optional>
#include <utility>
#include <vector>

namespace Orvex::Gdpr::Native {
namespace {

namespace Trace = Core::Logging::Trace;
using Engine::Http::Reply;
using Engine::Http::Request;
using Sdk::Device;

constexpr std::string_view Tag = "NativeGdprPlatform";

struct UpdatePolicyDto {
    std::string deviceId;
    int platform = 2;
    std::int64_t time = 0;
    std::string idfa;
    std::string idfaError;
    std::string appVersion;
};
BOOST_DESCRIBE_STRUCT(UpdatePolicyDto, (), (deviceId, platform, time, idfa, idfaError, appVersion))

struct ResponseErrorDto {
    std::string message;
    std::string code;
};
BOOST_DESCRIBE_STRUCT(ResponseErrorDto, (), (message, code))

struct ResponsePolicyDto {
    std::optional<ResponseUserDto> data;
    std::vector<ResponseErrorDto> errorDto;
};
BOOST_DESCRIBE_STRUCT(ResponsePolicyDto, (), (data, errorDto))

/// Returns nullopt if the reply is an error or names no user.
std::optional<ResponseUserDto> ParseReply(const Reply& reply) {
    if (!reply.IsSuccess()) {
        Trace::Fatal(Tag, "Request error: " + (reply.status ? std::to_string(reply.status) : reply.error));
        if (!reply.text.empty()) Trace::Fatal(Tag, reply.text);
        return {};
    }
    try {
        const auto policy =
            PersistentData::Serialization::JsonDataSerializer(false).Deserialize<ResponsePolicyDto>(reply.text);
        if (policy && !policy->errorDto.empty()) {
            for (const auto& error : policy->errorDto) Trace::Fatal(Tag, error.code + ", " + error.message);
            return {};
        }
        if (policy && policy->data && policy->data->id != 0) return policy->data;
        Trace::Fatal(Tag, "The policy server's reply names no user.");
    } catch (const std::exception& failure) {
        Trace::LogException(failure);
    }
    return {};
}

Engine::Task<ResponseUserDto> SendUntilAnsweredAsync(std::function<Request()> makeRequest) {
    constexpr double RetryDelay = 60'000;
    while (true) {
        if (const auto user = ParseReply(co_await Engine::Http::Send(makeRequest()))) co_return *user;
        co_await Engine::RealDelay(RetryDelay);
    }
}

Engine::Task<Device::AdvertisingIdentifier> FindAdvertisingIdentifierAsync() {
    auto identifier = co_await Device::Instance().RequestAdvertisingIdentifierAsync();
    if (identifier.error.empty() && !identifier.isTrackingEnabled) identifier.error = "TRACKING_DISABLED";
    if (!identifier.error.empty()) identifier.id.clear();
    co_return identifier;
}

}  // namespace

bool PolicyOperations::IsConfigured() {
    const auto settings = NativeGdprSettings::Singleton();
    return settings && !settings->ServerUrl().empty();
}

std::int64_t PolicyOperations::Now() {
    return (Engine::DeviceTime::UtcNow() - Engine::DateTime::UnixEpoch()).Ticks() / Engine::TimeSpan::TicksPerSecond;
}

std::string PolicyOperations::Token(std::string_view text, std::string_view serverKey) {
    return Core::Utilities::Cryptography::MD5Hash(std::string(text).append(serverKey));
}

Engine::Task<ResponseUserDto> PolicyOperations::RequestStatusAsync() {
    const auto advertising = co_await FindAdvertisingIdentifierAsync();
    co_return co_await SendUntilAnsweredAsync([advertising] {
        const auto settings = NativeGdprSettings::Singleton();
        const auto device = Device::Instance().UniqueIdentifier();
        const auto time = std::to_string(Now());
        return Request{
            .address = Engine::Format(
                "{0}/policy/status?deviceId={1}&idfa={2}&time={3}", settings->ServerUrl(),
                Engine::Http::PercentEncode(device), Engine::Http::PercentEncode(advertising.id), time),
            .headers = {{"token", Token(device + time, settings->ServerKey())}}};
    });
}

Engine::Task<ResponseUserDto> PolicyOperations::ReportAsync(std::string method, std::int64_t time) {
    const auto advertising = co_await FindAdvertisingIdentifierAsync();
    const auto settings = NativeGdprSettings::Singleton();
    const UpdatePolicyDto update{
        .deviceId = Device::Instance().UniqueIdentifier(),
        .time = time,
        .idfa = advertising.id,
        .idfaError = advertising.error,
        .appVersion = std::string(Engine::Application::Version())};
    const Request request{
        .address = settings->ServerUrl() + "/policy/" + method,
        .headers =
            {{"token", Token(update.deviceId + std::to_string(time), settings->ServerKey())},
             {"Content-Type", "application/json"}},
        .body = PersistentData::Serialization::JsonDataSerializer(false).Serialize(update)};
    co_return co_await SendUntilAnsweredAsync([request] { return request; });
}

}  // namespace Orvex::Gdpr::Native
