/*
 * Checks when players are asked for consent, how their answer reaches the policy server, and how
 * the resulting user id reaches other services. `IsAsked` restarts the game against a given server
 * address, so what was saved in one run decides the next. Requests run in the background, and
 * `Settle` alternates frames with waiting for them. The servers are real HTTP servers on the local
 * machine: the policy server itself, or one with a fixed reply that keeps the requests.
 */
#include "engine/frame/MainThread.h"
#include "services/adapters/FirebaseAdapter.h"
#include "services/adapters/NuvraAdapter.h"
#include "services/adapters/StelarAdapter.h"
#include "services/analytics/AnalyticsService.h"
#include "services/analytics/FirebaseAnalytics.h"
#include "services/consent/AuthorizationBridge.h"
#include "services/consent/AuthorizationService.h"
#include "services/consent/CoppaService.h"
#include "services/consent/GdprService.h"
#include "services/consent/NativeGdprPlatform.h"
#include "services/consent/NuvraCoppaPlatform.h"
#include "services/sdk/Journal.h"
#include "services/sdk/NuvraCOPPA.h"
#include "tests/framework/ServicesTest.h"
#include "tools/policy-server/PolicyServer.h"

#include <functional>
#include <sstream>

namespace Orvex::Gdpr {
namespace {

using Authorization::AuthorizationService;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::SizeIs;
using testing::UnorderedElementsAre;

/// A server that answers everything with `reply`, and keeps the requests.
class FixedReplyServer {
public:
    explicit FixedReplyServer(std::string initialReply) : reply(std::move(initialReply)) {
        // Reads `reply` anew for each request, so a test can change the answer while the server
        // runs. The handler holds `this`, so the object must stay where it is.
        const auto answer = [this](const httplib::Request& request, httplib::Response& response) {
            // Keeps the target, the token and the body in one line, so that two requests can be
            // compared as a whole.
            requests.push_back(request.target + " " + request.get_header_value("token") + " " + request.body);
            response.set_content(reply, "application/json");
        };
        server.Get(".*", answer);
        server.Post(".*", answer);
        // The system chooses a free port. Binding before the thread starts makes the address known
        // here.
        address = "http://127.0.0.1:" + std::to_string(server.bind_to_any_port("127.0.0.1"));
        // The constructor then waits until the server runs, so a test can't send too early and the
        // destructor has a running server to stop.
        thread = std::thread([this] { server.listen_after_bind(); });
        while (!server.is_running()) std::this_thread::yield();
    }
    ~FixedReplyServer() {
        // Stopping makes the listening call return, which lets the thread end. It has to be
        // joined, as destroying a joinable thread ends the program.
        server.stop();
        thread.join();
    }

    std::string reply, address;
    std::vector<std::string> requests;

private:
    httplib::Server server;
    std::thread thread;
};

class ConsentTest : public ServicesTest {
protected:
    /// Restarts the game up to the consent. Returns true if the player is asked for it.
    bool IsAsked(const std::string& serverUrl) {
        EndProgram();
        // Written before the start, which reads it. An empty address means playing without a
        // server.
        Write(
            "Resources/Orvex/NativeGdprSettings.asset",
            R"({"type": "NativeGdprSettings", "serverKey": "key", "serverUrl": ")" + serverUrl + "\"}");
        StartProgram();
        consent = GdprService::Singleton();
        Await(consent->InitializeAsync<Native::NativeGdprPlatform>());
        // Shared with the coroutine, which writes the answer when the service has given it.
        const auto isAsked = std::make_shared<bool>();
        Await(StoreResultAsync(consent->ShouldShowAgreementAsync(), isAsked));
        return *isAsked;
    }
    /// Lets the server answer.
    void Settle() {
        // One round isn't enough: an answer that arrives in the background is handled in a later
        // frame and may lead to further work.
        for (int i = 0; i < 5; ++i) {
            Frame();
            Engine::MainThread::FinishBackgroundWork();
        }
    }
    static std::string UserId() { return AuthorizationService::Singleton()->UserId(); }
    // Both parameters are taken by value, so they live in the coroutine for as long as it waits.
    static Engine::Task<> StoreResultAsync(Engine::Task<bool> task, std::shared_ptr<bool> result) {
        *result = co_await task;
    }

    Engine::Ref<GdprService> consent;
    std::ostringstream serverLog;
    const Engine::LogCapture log;
};

TEST_F(ConsentTest, IsGivenOnceForEachPolicy) {
    PolicyServer server(folder.path / "book.json", "key", serverLog);
    EXPECT_TRUE(IsAsked(server.Address()));
    EXPECT_FALSE(consent->IsAgreementAccepted());
    const auto accepted = consent->WaitUntilAgreementAcceptedAsync();
    Frame();
    // A frame without an answer from the player must not end the wait.
    EXPECT_FALSE(accepted.IsEnded());
    consent->AcceptAgreement();
    // Accepting counts at once in the game, before the server has heard of it. The user id comes
    // with the server's answer.
    EXPECT_TRUE(consent->IsAgreementAccepted());
    Settle();
    EXPECT_TRUE(accepted.IsEnded());
    EXPECT_EQ(UserId(), "1001");
    EXPECT_THAT(serverLog.str(), HasSubstr(": accept"));

    EXPECT_FALSE(IsAsked(server.Address()));
    server.AnnounceNewerPolicy();
    // The game learns of the newer policy from the server while it runs, so this start doesn't ask
    // yet; the next one does.
    EXPECT_FALSE(IsAsked(server.Address()));
    Settle();
    EXPECT_TRUE(consent->IsAgreementAccepted());  // a running game isn't interrupted
    EXPECT_TRUE(IsAsked(server.Address()));

    consent->RejectAgreement();
    Settle();
    // Rejecting also removes the user id, and the next start asks again.
    EXPECT_EQ(UserId(), "");
    EXPECT_TRUE(IsAsked(server.Address()));
    EXPECT_THAT(log.entries, IsEmpty());
}

TEST_F(ConsentTest, NoServerFaultStopsThePlayer) {
    const PolicyServer strict(folder.path / "strict.json", "another key", serverLog);
    // Has the right key but a book of its own that knows nothing of the player's consent. That is
    // a valid answer and no error, and leads to asking again.
    const PolicyServer forgetful(folder.path / "forgetful.json", "key", serverLog);
    // The reply has an id as well, but its error entry makes the whole answer count as failed, so
    // the id isn't taken.
    const FixedReplyServer refusing(
        R"({"status": "error", "data": {"id": 7}, "errorDto": [{"message": "No", "code": "1"}]})");
    const FixedReplyServer empty(R"({"status": "ok", "errorDto": []})"), broken("<html>"), good(R"({"data": {"id": 7,
        "acceptedLastPolicy": true, "lastPolicy": null}, "errorDto": null})");
    // Holds a port but never answers, so a request to it stays open.
    httplib::Server silent;
    const auto silentPort = std::to_string(silent.bind_to_any_port("127.0.0.1"));
    // `errorCount` is the number of log entries that the case adds. The order matters: `slow`
    // expects the id 7 that `good` has saved.
    const struct {
        std::string what, address, userId;
        bool isAskedAgain;
        std::size_t errorCount;
    } cases[] = {
        {"none", "", "", false, 0},
        {"down", "http://127.0.0.1:1", "", false, 1},
        {"wrong key", strict.Address(), "", false, 1},
        {"error entry", refusing.address, "", false, 1},
        {"no data", empty.address, "", false, 1},
        {"no JSON", broken.address, "", false, 1},
        {"outdated", forgetful.Address(), "", true, 0},
        {"good", good.address, "7", false, 0},
        {"slow", "http://127.0.0.1:" + silentPort, "7", false, 0},
    };
    for (const auto& [what, address, userId, isAskedAgain, errorCount] : cases) {
        SCOPED_TRACE(what);
        // Makes sure that the case begins with a given consent. It is missing in the first round
        // and after `outdated`.
        if (IsAsked("")) consent->AcceptAgreement();
        const auto before = log.entries.size();
        // Whatever the server's fault, the saved consent is enough to start without a question.
        EXPECT_FALSE(IsAsked(address));
        // `Settle` would wait for the answer that never comes, so a single frame has to do.
        if (what == "slow") {
            Frame();
        } else {
            Settle();
        }
        EXPECT_TRUE(consent->IsAgreementAccepted());
        EXPECT_EQ(UserId(), userId);
        EXPECT_EQ(log.entries.size(), before + errorCount);
        // A restart without a server shows what the case has left in the saved records.
        EXPECT_EQ(IsAsked(""), isAskedAgain);
    }
}

TEST_F(ConsentTest, TwoServersDontShareAPort) {
    const PolicyServer first(folder.path / "first.json", "key", serverLog);
    // Takes the digits after the last colon of the address, which are the port.
    const int port = std::stoi(first.Address().substr(first.Address().rfind(':') + 1));
    EXPECT_THROW(PolicyServer(folder.path / "second.json", "key", serverLog, port), std::runtime_error);
}

TEST_F(ConsentTest, IsSentEveryMinuteUntilTheServerAnswers) {
    // An empty object is valid JSON but no confirmation, so the game has to send the consent
    // again.
    FixedReplyServer server("{}");
    EXPECT_TRUE(IsAsked(server.address));
    consent->AcceptAgreement();
    Settle();
    Frame(61);
    Settle();
    ASSERT_THAT(server.requests, SizeIs(2));
    EXPECT_THAT(server.requests[0], HasSubstr(R"("platform":2,"time":)"));
    // The repeated request equals the first, including its time, so it carries the same time as
    // before and not that of the second attempt.
    EXPECT_EQ(server.requests[0], server.requests[1]);

    EXPECT_FALSE(IsAsked(server.address));
    Settle();
    server.reply = R"({"data": {"id": 7, "acceptedLastPolicy": true}})";
    // The status request after the restart got no usable answer, so the first of these minutes
    // repeats it and succeeds. The other two must add nothing: 2 + 1 + 1 = 4 requests.
    for (int minute = 0; minute < 3; ++minute) {
        Frame(61);
        Settle();
    }
    ASSERT_THAT(server.requests, SizeIs(4));
    EXPECT_THAT(server.requests[2], HasSubstr("/policy/status?deviceId="));
    EXPECT_NE(server.requests[2], server.requests[3]);  // each request has its own time
    EXPECT_EQ(UserId(), "7");
}

TEST_F(ConsentTest, IsAskedForAgainWhenItsRecordsAreDamaged) {
    // Unreadable records count as none, so the player is treated as new instead of the start
    // failing.
    for (const auto* name : {"Orvex.NativeGdpr", "Orvex.Authorization"}) {
        Write("saves/PersistentData/" + std::string(name) + ".json", "{broken");
    }
    EXPECT_TRUE(IsAsked(""));
    EXPECT_EQ(UserId(), "");
}

TEST_F(ConsentTest, AnAgeGateThatKeepsFailingLetsEveryoneThrough) {
    struct Failing final : Sdk::NuvraCOPPA {
        void Setup(const std::string&, const std::string&, const Parameters&) override {}
        Engine::Task<ShowResult> ShowCOPPAFlowIfNeededAsync() override {
            // The task is already finished and carries an error instead of a result, so each
            // attempt fails at once.
            return Engine::Task<ShowResult>::FromResult(ShowResult{.result = {}, .error = "no network"});
        }
    };
    Write("Resources/Orvex/NuvraAdapterSettings.asset", R"({"type": "NuvraAdapterSettings"})");
    StartProgram();
    Sdk::NuvraCOPPA::SetInstance(std::make_unique<Failing>());
    const auto gate = Coppa::CoppaService::Singleton();
    Await(gate->InitializeAsync<Coppa::Nuvra::NuvraCoppaPlatform>());
    // That this wait ends is the point of the test: the service gives up after repeated failures
    // and lets the player go on.
    Await(gate->ShowFlowIfNeededAsync());
    EXPECT_THAT(log.entries, SizeIs(6));
}

TEST_F(ConsentTest, AReturningPlayerIsIdentifiedToAllServices) {
    using namespace Adapters;
    content.clear();
    StartProgram();
    AuthorizationService::Singleton()->SetUserId("1001");
    // The id has to come from the saved records, as the new run never sets it.
    Restart();
    Authorization::AuthorizationBridge::Install();
    // Called for its effect alone: the service comes into being with the saved id before any
    // adapter starts, so the later ones must still be told.
    AuthorizationService::Singleton();
    Frame();
    const auto adapters = AdaptersService::Singleton();
    adapters->InitializeAdapterAsync<Firebase::FirebaseAdapter>().Forget();
    adapters->InitializeAdapterAsync<Nuvra::NuvraAdapter>().Forget();
    adapters->InitializeAdapterAsync<Stelar::StelarAdapter>().Forget();
    Analytics::AnalyticsService::Singleton()
        ->InitializePlatformAsync<Analytics::Firebase::FirebaseAnalytics>()
        .Forget();
    // The starts above are not awaited and need a few frames to finish.
    for (int i = 0; i < 4; ++i) Frame();
    const auto& lines = Sdk::Journal::Singleton()->Lines();
    const auto expectedLine = [](const std::string& maker) { return R"({"to":")" + maker + R"(","userId":"1001"})"; };
    // The journal must hold exactly these four lines, in whatever order the services started, so
    // none is told twice.
    EXPECT_THAT(
        lines,
        UnorderedElementsAre(
            expectedLine("firebase"), expectedLine("crashlytics"), expectedLine("nuvra"), expectedLine("stelar")));
}

}  // namespace
}  // namespace Orvex::Gdpr
