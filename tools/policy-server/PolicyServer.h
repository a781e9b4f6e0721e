#pragma once

#include <cstdint>
#include <filesystem>
#include <map>
#include <mutex>
#include <ostream>
#include <string>
#include <thread>

#include <boost/describe/class.hpp>
#include <httplib.h>

/// An HTTP server that records in a file who has accepted the game's terms, and in which version. Answers only requests
/// from this machine.
class PolicyServer {
public:
    /// Starts at once and writes each request to `log`. Port 0 picks a free one. Throws if the port is taken.
    PolicyServer(std::filesystem::path file, std::string key, std::ostream& log, int port = 0);
    ~PolicyServer();
    PolicyServer(const PolicyServer&) = delete;
    PolicyServer& operator=(const PolicyServer&) = delete;

    const std::string& Address() const { return address; }
    /// Makes a new version current: players who accepted an older one are asked again.
    void AnnounceNewerPolicy();
    /// Blocks forever.
    void Wait() { thread.join(); }

    struct Player {
        std::int64_t id = 0;
        std::string answer;  // "accept", "reject", or empty before the first answer
        std::int64_t time = 0;
        int acceptedVersion = 0;  // 0 for none

        BOOST_DESCRIBE_CLASS(Player, (), (id, answer, time, acceptedVersion), (), ())
    };

private:
    struct Book {
        int latestVersion = 1;
        std::map<std::string, Player> players;  // by device id

        BOOST_DESCRIBE_CLASS(Book, (), (latestVersion, players), (), ())
    };

    /// Handles a request and returns the reply as JSON. `answer` is empty if the game only asks for the player's
    /// status.
    std::string Serve(
        const std::string& token, const std::string& device, std::int64_t time, const std::string& answer);
    void Save() const;

    const std::filesystem::path file;
    const std::string key;
    std::ostream& log;
    std::mutex mutex;
    Book book;
    httplib::Server server;
    std::string address;
    std::thread thread;
};
