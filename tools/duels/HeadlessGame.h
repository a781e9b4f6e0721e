#pragma once

#include "engine/frame/Program.h"
#include "tools/TemporaryPlayer.h"

#include <functional>
#include <string>

struct Battle {
    bool isWon = false;  // by the local player
    double rounds = 0;
    double minutes = 0;
};

/// The totals of several battles.
struct Tally {
    int fought = 0, won = 0;
    double rounds = 0, minutes = 0;

    void Add(const Battle& battle);
    double WonPercent() const { return fought ? 100.0 * won / fought : 0; }
    double Rounds() const { return fought ? rounds / fought : 0; }
    double Minutes() const { return fought ? minutes / fought : 0; }
};

/// The whole game with a new player, running as fast as possible.
class HeadlessGame {
public:
    explicit HeadlessGame(unsigned seed);
    HeadlessGame(const HeadlessGame&) = delete;
    HeadlessGame& operator=(const HeadlessGame&) = delete;
    ~HeadlessGame();

    /// Loads the battle in `scene`, runs it to its end and returns to the lobby. Calls `onEnd` before the battle is
    /// unloaded.
    Battle Fight(const std::string& scene, const std::function<void()>& onEnd = {});
    /// The number of errors and warnings in the log, and of casts that never hit.
    int ProblemCount() const { return problemCount; }

private:
    void RunUntil(const std::function<bool()>& isOver);

    const TemporaryPlayer player;
    Engine::Program program;
    int listener = 0;
    int problemCount = 0;
};
