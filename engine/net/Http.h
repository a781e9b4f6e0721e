#pragma once

#include "engine/tasks/Task.h"

#include <cstddef>
#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace Engine {

/// Sends requests to servers. Servers without a valid certificate are always refused.
namespace Http {

struct Request {
    std::string address;  // begins with https:// or http://
    std::vector<std::pair<std::string, std::string>> headers{};
    std::optional<std::string> body{};    // sent by POST; without a body, the request is a GET
    double seconds = 30;                  // time limit for the whole request
    std::size_t maxReplySize = 16 << 20;  // in bytes; a longer reply is an error
};

struct Reply {
    int status = 0;     // the HTTP status, such as 200; 0 if there was no reply
    std::string text;   // the body, whatever the status
    std::string error;  // why there was no reply

    bool IsSuccess() const { return status >= 200 && status < 300; }
};

/// Sends a request. Network errors don't throw but are returned in the reply. Quitting the program ends all requests.
Task<Reply> Send(Request request);

/// Percent-encodes a text for an address: "a b&c" becomes "a%20b%26c". Characters in `unescaped` stay as they are.
std::string PercentEncode(std::string_view text, std::string_view unescaped = {});

}  // namespace Http

}  // namespace Engine
