#include "engine/frame/Program.h"
#include "engine/values/Numbers.h"
#include "services/consent/PolicyOperations.h"
#include "tools/policy-server/PolicyServer.h"

#include <cstdint>
#include <exception>
#include <iostream>
#include <string>

namespace {

constexpr auto Help =
    "policy-server FILE.json [PORT]\n"
    "Records in FILE.json who has accepted the game's terms. It prints its address: set \"serverUrl\" in\n"
    "Resources/Orvex/NativeGdprSettings.asset to it, and the game uses this server.\n"
    "Type \"newer\" when the terms have changed: all players are asked again.\n";

std::string ReadKey() {
    const Engine::Program program({.window = false});
    return Orvex::Gdpr::Native::NativeGdprSettings::Singleton()->ServerKey();
}

}  // namespace

int main(int count, char** arguments) {
    const auto port = count == 3 ? Engine::ParseNumber<std::uint16_t>(arguments[2]) : 0;
    if (count < 2 || count > 3 || !port || arguments[1][0] == '-') {
        std::cerr << Help;
        return 2;
    }
    try {
        PolicyServer server(arguments[1], ReadKey(), std::cout, *port);
        std::cout << server.Address() << std::endl;
        for (std::string line; std::getline(std::cin, line);) {
            if (line == "newer") server.AnnounceNewerPolicy();
        }
        server.Wait();
        return 0;
    } catch (const std::exception& failure) {
        std::cerr << failure.what() << "\n";
        return 1;
    }
}
