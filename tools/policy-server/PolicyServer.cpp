#include "tools/policy-server/PolicyServer.h"

#include "engine/files/WholeFile.h"
#include "engine/values/Numbers.h"
#include "framework/persistence/JsonDataSerializer.h"
#include "services/consent/PolicyOperations.h"

#include <optional>
#include <stdexcept>
#include <utility>
#include <vector>

namespace {

struct Answer {
    std::string deviceId;
    std::int64_t time = 0;
};
BOOST_DESCRIBE_STRUCT(Answer, (), (deviceId, time))

struct History {
    std::string status;
    std::int64_t time = 0;
};
BOOST_DESCRIBE_STRUCT(History, (), (status, time))

struct User {
    std::int64_t id = 0;
    std::string deviceId;
    int idfa = 0;  // always a number in replies, whatever the request contained
    int platform = 2;
    std::int32_t time = 0;
    bool acceptedLastPolicy = false;
    History lastPolicy;
};
BOOST_DESCRIBE_STRUCT(User, (), (id, deviceId, idfa, platform, time, acceptedLastPolicy, lastPolicy))

struct Error {
    std::string message;
    std::string code;
};
BOOST_DESCRIBE_STRUCT(Error, (), (message, code))

struct Reply {
    std::string status;
    std::optional<User> data;
    std::vector<Error> errorDto;
};
BOOST_DESCRIBE_STRUCT(Reply, (), (status, data, errorDto))

const Orvex::PersistentData::Serialization::JsonDataSerializer OneLine(false), Indented(true);

std::string Refuse(const std::string& message, const std::string& code) {
    return OneLine.Serialize(Reply{.status = "error", .data = {}, .errorDto = {{message, code}}});
}

}  // namespace

PolicyServer::PolicyServer(std::filesystem::path path, std::string secret, std::ostream& out, int port)
    : file(std::move(path)), key(std::move(secret)), log(out) {
    if (const auto saved = Engine::ReadWholeFile(file)) book = Indented.Deserialize<Book>(*saved).value_or(Book());
    server.new_task_queue = [] { return new httplib::ThreadPool(1); };
    server.set_keep_alive_max_count(1);  // or the only thread waits five seconds for a client's next request
    server.set_payload_max_length(1 << 16);
    server.set_socket_options([](socket_t socket) {  // the library's defaults let two servers share a port
        const int yes = 1;
        setsockopt(socket, SOL_SOCKET, SO_REUSEADDR, &yes, sizeof yes);
    });
    const auto send = [](httplib::Response& response, const std::string& text) {
        response.set_content(text, "application/json");
    };
    server.Get("/policy/status", [this, send](const auto& request, auto& response) {
        const auto time = Engine::ParseNumber<std::int64_t>(request.get_param_value("time"));
        send(response, Serve(request.get_header_value("token"), request.get_param_value("deviceId"), time.value(), ""));
    });
    server.Post("/policy/(accept|reject)", [this, send](const auto& request, auto& response) {
        const auto answer = OneLine.Deserialize<Answer>(request.body).value();
        send(response, Serve(request.get_header_value("token"), answer.deviceId, answer.time, request.matches[1]));
    });
    server.set_exception_handler(
        [send](const auto&, auto& response, auto) { send(response, Refuse("Not readable", "request")); });
    if (port ? !server.bind_to_port("127.0.0.1", port) : (port = server.bind_to_any_port("127.0.0.1")) < 0) {
        throw std::runtime_error("The port " + std::to_string(port) + " is taken");
    }
    address = "http://127.0.0.1:" + std::to_string(port);
    thread = std::thread([this] { server.listen_after_bind(); });
    while (!server.is_running()) std::this_thread::yield();  // the server can't be stopped before that
}

PolicyServer::~PolicyServer() {
    server.stop();
    if (thread.joinable()) thread.join();
}

void PolicyServer::AnnounceNewerPolicy() {
    const std::lock_guard lock(mutex);
    ++book.latestVersion;
    Save();
}

std::string PolicyServer::Serve(
    const std::string& token, const std::string& device, std::int64_t time, const std::string& answer) {
    using Orvex::Gdpr::Native::PolicyOperations::Token;
    if (device.empty() || token != Token(device + std::to_string(time), key)) return Refuse("Wrong token", "token");
    const std::lock_guard lock(mutex);
    constexpr std::int64_t FirstId = 1001;
    const auto nextId = FirstId + static_cast<std::int64_t>(book.players.size());
    auto& player = book.players.try_emplace(device, Player{.id = nextId}).first->second;
    if (!answer.empty()) {
        player.answer = answer;
        player.time = time;
        player.acceptedVersion = answer == "accept" ? book.latestVersion : 0;
    }
    Save();
    log << device << ": " << (answer.empty() ? "asks" : answer) << std::endl;
    return OneLine.Serialize(Reply{
        .status = "ok",
        .data =
            User{
                .id = player.id,
                .deviceId = device,
                .time = static_cast<std::int32_t>(player.time),
                .acceptedLastPolicy = player.acceptedVersion == book.latestVersion,
                .lastPolicy = {player.answer, player.time}},
        .errorDto = {}});
}

void PolicyServer::Save() const { Engine::WriteWholeFile(file, Indented.Serialize(book)); }
