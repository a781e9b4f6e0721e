#pragma once

#include "engine/tasks/Task.h"

#include <cstddef>
#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace Engine {

/// Asks servers. Their certificates have to be good; there is no way around that.
namespace Http {

struct Request {
    std::string address;  // beginning with https:// or http://
    std::vector<std::pair<std::string, std::string>> headers{};
    std::optional<std::string> body{};    // posted; without one the server is only asked
    double seconds = 30;                  // for the whole of it
    std::size_t largestReply = 16 << 20;  // in bytes; a longer one is an error, however long it would go on
};

struct Reply {
    int status = 0;     // 200 and the like; 0 when no answer has come
    std::string text;   // whatever the status is
    std::string error;  // why there was no answer

    bool IsGood() const { return status >= 200 && status < 300; }
};

/// Never fails by itself: a missing network is an answer as well. Quitting the program ends all requests.
Task<Reply> Send(Request request);

/// A text as addresses may hold it: "a b&c" becomes "a%20b%26c". What is in `kept` stays as it is.
std::string Encode(std::string_view text, std::string_view kept = {});

}  // namespace Http

}  // namespace Engine
