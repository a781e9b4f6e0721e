/*
 * Sends HTTP requests through libcurl on background threads and returns the outcome as a `Reply`.
 * `Send` prepares the library, then runs `Perform` in the background, where the transfer blocks
 * until it ends. Callbacks collect the reply and stop the transfer when the program quits;
 * `isQuitting` is the only state that the threads share.
 */
#include "engine/net/Http.h"

#include "engine/frame/Application.h"
#include "engine/frame/MainThread.h"

#include <atomic>
#include <memory>
#include <stdexcept>

#include <curl/curl.h>

namespace Engine::Http {
namespace {

// Atomic because the main thread writes it while background transfers read it.
std::atomic<bool> isQuitting = false;

/// Initialises the library and watches for the end of the program, once per run. For the main thread only.
void Initialize() {
    // Runs once per process, and its result is kept: after a failure, each later call throws as
    // well.
    static const auto result = curl_global_init(CURL_GLOBAL_DEFAULT);
    static bool isSubscribed = false;
    if (result != CURLE_OK) throw std::runtime_error("This machine can't ask any server");
    if (std::exchange(isSubscribed, true)) return;
    // Covers a first request that is made when quitting has already begun, since the event may
    // have passed by then.
    isQuitting = Application::IsQuitting();
    Application::Quitting().Subscribe([] { isQuitting = true; });
    Application::AtExit([] { isQuitting = isSubscribed = false; });
}

struct ReceivedText {
    std::string text;
    std::size_t maxSize;
    bool isTooLong = false;
};

std::size_t ReceiveText(const char* bytes, std::size_t size, std::size_t count, void* target) {
    auto& received = *static_cast<ReceivedText*>(target);
    // Subtracting can't wrap round, as the text never grows beyond `maxSize`. With a limit of 10
    // and 8 bytes received, 2 more fit and 3 are refused.
    received.isTooLong = size * count > received.maxSize - received.text.size();
    if (received.isTooLong) return CURL_WRITEFUNC_ERROR;
    received.text.append(bytes, size * count);
    return size * count;
}

// Any result but 0 makes libcurl abort the transfer, which `Perform` then reports as an error.
int StopWhenQuitting(void*, curl_off_t, curl_off_t, curl_off_t, curl_off_t) { return isQuitting; }

using Headers = std::unique_ptr<curl_slist, decltype(&curl_slist_free_all)>;

/// Throws if a header contains a line break, which would begin another header.
Headers MakeHeaders(const Request& request) {
    Headers list(nullptr, curl_slist_free_all);
    for (const auto& [name, value] : request.headers) {
        // libcurl takes "Name:" without a value as an order to remove that header; "Name;" sends
        // it empty.
        const auto line = name + (value.empty() ? ";" : ": " + value);
        if (line.find_first_of("\r\n") != std::string::npos) {
            throw std::invalid_argument("A header must be one line: " + name);
        }
        list.reset(curl_slist_append(list.release(), line.c_str()));
    }
    return list;
}

Reply Perform(const Request& request) {
    const std::unique_ptr<CURL, decltype(&curl_easy_cleanup)> curl(curl_easy_init(), curl_easy_cleanup);
    const auto headers = MakeHeaders(request);
    // `curl_easy_setopt` is variadic and converts nothing, so each value must already have the
    // exact type that its option expects, such as `1L` instead of `1`.
    const auto set = [&](CURLoption option, auto value) { curl_easy_setopt(curl.get(), option, value); };
    ReceivedText received{.text = {}, .maxSize = request.maxReplySize};
    set(CURLOPT_URL, request.address.c_str());
    set(CURLOPT_PROTOCOLS_STR, "http,https");
    set(CURLOPT_HTTPHEADER, headers.get());
    // Headers may contain secrets, which must not reach a server that we are redirected to.
    set(CURLOPT_FOLLOWLOCATION, request.headers.empty() ? 1L : 0L);
    set(CURLOPT_MAXREDIRS, 10L);
    // libcurl doesn't copy the body but reads it during the transfer, so `request` must outlive
    // it. The explicit size allows zero bytes in the body. An empty body still makes a POST.
    if (request.body) {
        set(CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(request.body->size()));
        set(CURLOPT_POSTFIELDS, request.body->data());
    }
    set(CURLOPT_TIMEOUT_MS, static_cast<long>(request.seconds * 1000));
    set(CURLOPT_NOSIGNAL, 1L);
    set(CURLOPT_QUICK_EXIT, 1L);  // when cancelled, don't wait for the DNS lookup
    set(CURLOPT_NOPROGRESS, 0L);
    set(CURLOPT_XFERINFOFUNCTION, StopWhenQuitting);
    set(CURLOPT_WRITEFUNCTION, ReceiveText);
    set(CURLOPT_WRITEDATA, static_cast<void*>(&received));
    if (const auto result = curl_easy_perform(curl.get()); result != CURLE_OK) {
        if (!received.isTooLong) return {.error = curl_easy_strerror(result)};
        return {.error = "The answer is longer than " + std::to_string(received.maxSize) + " bytes"};
    }
    // Any HTTP status counts as a reply: a 404 arrives here with its text and an empty `error`.
    long status = 0;
    curl_easy_getinfo(curl.get(), CURLINFO_RESPONSE_CODE, &status);
    return {.status = static_cast<int>(status), .text = std::move(received.text)};
}

}  // namespace

Task<Reply> Send(Request request) {
    Initialize();
    // The lambda owns the request, so the background work doesn't depend on the caller's copy.
    // Exceptions such as that for a broken header become an error in the reply.
    const auto perform = [request = std::move(request)] {
        try {
            return Perform(request);
        } catch (const std::exception& failure) {
            return Reply{.error = failure.what()};
        }
    };
    co_return co_await InBackground(perform, Background::Waiting);
}

std::string PercentEncode(std::string_view text, std::string_view unescaped) {
    constexpr std::string_view Digits = "0123456789ABCDEF";
    constexpr std::string_view Unreserved = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789-._~";
    const auto contains = [](std::string_view characters, char c) {
        return characters.find(c) != std::string_view::npos;
    };
    std::string encoded;
    for (const char c : text) {
        if (contains(Unreserved, c) || contains(unescaped, c)) {
            encoded += c;
        } else {
            // `char` may be signed, and a negative value would give a negative index. "&" is 38,
            // so 38 / 16 = 2 and 38 % 16 = 6 give "%26"; a character of several bytes gets one
            // such group for each byte.
            const auto byte = static_cast<unsigned char>(c);
            encoded += {'%', Digits[byte / 16], Digits[byte % 16]};
        }
    }
    return encoded;
}

}  // namespace Engine::Http
