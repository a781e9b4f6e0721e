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

/// Keeps who has agreed to the game's terms, and to which version of them, in a file. Answers on this machine only.
class PolicyServer {
public:
    /// Begins at once, and tells `log` of each question. Port 0 is any free one; throws when it is taken.
    PolicyServer(std::filesystem::path file, std::string key, std::ostream& log, int port = 0);
    ~PolicyServer();
    PolicyServer(const PolicyServer&) = delete;
    PolicyServer& operator=(const PolicyServer&) = delete;

    const std::string& Address() const { return address; }
    /// Whoever has accepted an older policy is asked again.
    void AnnounceNewerPolicy();
    /// For ever.
    void Wait() { thread.join(); }

    struct Player {
        std::int64_t id = 0;
        std::string answer;  // "accept", "reject", or none yet
        std::int64_t time = 0;
        int acceptedVersion = 0;  // 0 for none

        BOOST_DESCRIBE_CLASS(Player, (), (id, answer, time, acceptedVersion), (), ())
    };

private:
    struct Book {
        int latestVersion = 1;
        std::map<std::string, Player> players;  // by device

        BOOST_DESCRIBE_CLASS(Book, (), (latestVersion, players), (), ())
    };

    /// `answer` is empty for a mere question.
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
