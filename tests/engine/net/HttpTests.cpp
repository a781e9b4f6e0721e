/*
 * Tests the HTTP client against a small server on the loopback interface. The server takes one
 * connection on its own thread, collects the request and answers with fixed bytes, or stays
 * silent. Replies reach the tests through tasks that move on only while frames run, so a helper
 * keeps running frames until the reply is there. Where a server stays silent, the program has to
 * be destroyed before it, because the server's thread reads until its client hangs up.
 */
#include "engine/frame/MainThread.h"
#include "engine/frame/Program.h"
#include "engine/net/Http.h"
#include "tests/engine/TestFrame.h"

#include <thread>

#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>

namespace Engine {
namespace {

/// Sends a fixed response to one request, and keeps the request. Stays silent if the response is empty.
class Server {
public:
    explicit Server(std::string response) : listener(socket(AF_INET, SOCK_STREAM, 0)) {
        // The port stays zero, so the system picks a free one, and getsockname reads it back for
        // the address. Listening starts before the thread does, so a client may connect before
        // accept is reached.
        sockaddr_in endpoint{.sin_family = AF_INET, .sin_addr = {htonl(INADDR_LOOPBACK)}};
        socklen_t size = sizeof endpoint;
        bind(listener, reinterpret_cast<sockaddr*>(&endpoint), size);
        listen(listener, 1);
        getsockname(listener, reinterpret_cast<sockaddr*>(&endpoint), &size);
        address = "http://127.0.0.1:" + std::to_string(ntohs(endpoint.sin_port));
        thread = std::thread([this, response = std::move(response)] { Serve(response); });
    }
    ~Server() {
        // Wakes the thread if it still waits in accept. The descriptor is closed only after the
        // join, when the thread can no longer use it.
        shutdown(listener, SHUT_RDWR);
        thread.join();
        close(listener);
    }

    std::string ReceivedRequest() {
        shutdown(listener, SHUT_RDWR);
        // Joining makes it safe to read the text the thread wrote. An empty thread takes its
        // place, so that a second call and the destructor again find something to join.
        if (thread.joinable()) thread.join();
        thread = std::thread([] {});
        return received;
    }

    std::string address;

private:
    void Serve(const std::string& response) {
        const int client = accept(listener, nullptr, nullptr);
        if (client < 0) return;
        char bytes[4096];
        // A request may arrive in pieces. A GET is complete at its empty line; a request with a
        // body has to end in "!", which the tests put there as an end mark. Without a response to
        // send, reading goes on until the client closes.
        for (long read = 1; read > 0 && (response.empty() || !received.ends_with("!"));) {
            read = recv(client, bytes, sizeof bytes, 0);
            // recv returns -1 on failure, which would turn into a huge length if it were not
            // raised to 0.
            received.append(bytes, static_cast<std::size_t>(std::max(read, 0L)));
            if (!response.empty() && received.starts_with("GET") && received.ends_with("\r\n\r\n")) break;
        }
        // A client that gave up early would otherwise raise SIGPIPE and end the whole test
        // program.
        send(client, response.data(), response.size(), MSG_NOSIGNAL);
        close(client);
    }

    int listener;
    std::string received;
    std::thread thread;
};

Http::Reply SendAndWait(Http::Request request) {
    // Blocks until the reply is there, with no time limit. The coroutine takes its parameters by
    // value, so the task and the shared result stay alive while it waits; the short sleep keeps
    // the loop from using a full core.
    struct Local {
        static Task<> Store(Task<Http::Reply> reply, std::shared_ptr<Http::Reply> result) { *result = co_await reply; }
    };
    const auto reply = std::make_shared<Http::Reply>();
    const auto task = Local::Store(Http::Send(std::move(request)), reply);
    while (!task.IsEnded()) {
        RunFrame();
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    return *reply;
}

TEST(Http, GetsPostsAndReportsErrors) {
    const Program program({.window = false});
    {
        Server server("HTTP/1.1 200 OK\r\nContent-Length: 5\r\n\r\nhello");
        const auto reply = SendAndWait({.address = server.address + "/status?id=7", .headers = {{"Token", "abc"}}});
        EXPECT_TRUE(reply.IsSuccess());
        EXPECT_EQ(reply.text, "hello");
        EXPECT_THAT(server.ReceivedRequest(), testing::HasSubstr("GET /status?id=7 HTTP"));
        EXPECT_THAT(server.ReceivedRequest(), testing::HasSubstr("Token: abc\r\n"));
    }
    {
        Server server("HTTP/1.1 403 No\r\nContent-Length: 2\r\n\r\nno");
        // A body turns the request into a POST. The reply is no success, yet its status and text
        // are still passed on.
        const auto reply = SendAndWait({.address = server.address, .body = "{\"accept\": true}!"});
        EXPECT_FALSE(reply.IsSuccess());
        EXPECT_EQ(reply.status, 403);
        EXPECT_EQ(reply.text, "no");
        EXPECT_THAT(server.ReceivedRequest(), testing::StartsWith("POST / HTTP"));
        EXPECT_THAT(server.ReceivedRequest(), testing::EndsWith("\r\n\r\n{\"accept\": true}!"));
    }
    {
        Server server(
            "HTTP/1.1 200 OK\r\n\r\n" + std::string(100'000, 'x'));  // without a length, like an endless reply
        const auto reply = SendAndWait({.address = server.address, .maxReplySize = 1000});
        EXPECT_FALSE(reply.IsSuccess());
        EXPECT_THAT(reply.error, testing::HasSubstr("longer than 1000 bytes"));
    }
    // No answer at all is reported as status 0 with an error text, not as an exception.
    EXPECT_EQ(SendAndWait({.address = "http://127.0.0.1:1"}).status, 0);
    EXPECT_NE(SendAndWait({.address = "http://127.0.0.1:1"}).error, "");
    EXPECT_NE(SendAndWait({.address = "file:///etc/passwd"}).error, "");
    // The line break would make two headers out of one, so the request is refused before anything
    // is sent.
    EXPECT_THAT(
        SendAndWait({.address = "http://x", .headers = {{"A", "b\r\nC: d"}}}).error, testing::HasSubstr("one line"));
}

TEST(Http, SilentServersDoNotBlockOtherBackgroundWork) {
    Server server("");
    const Program program({.window = false});
    // Eight requests that get no answer must not use up the threads that background work needs.
    // The loop below waits at least 5 seconds before it counts as blocked.
    for (int i = 0; i < 8; ++i) Http::Send({.address = server.address}).Forget();
    const auto work = InBackground([] {});
    for (int i = 0; i < 5000 && !work.IsEnded(); ++i) {
        RunFrame();
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    EXPECT_TRUE(work.IsEnded());
}

TEST(Http, DoesNotKeepTheProgramFromQuitting) {
    Server server("");
    const auto start = std::chrono::steady_clock::now();
    {
        const Program program({.window = false});
        Http::Send({.address = server.address}).Forget();
        // Gives the request time to get under way, so that the program is destroyed while it is
        // still waiting for an answer.
        std::this_thread::sleep_for(std::chrono::milliseconds(50));
    }
    EXPECT_LT(std::chrono::steady_clock::now() - start, std::chrono::seconds(5));
}

}  // namespace
}  // namespace Engine
