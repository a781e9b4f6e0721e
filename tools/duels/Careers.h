#pragma once

#include "tools/duels/HeadlessGame.h"

#include <map>
#include <string>

/// Simulates new players on their way up the arenas. They fight as well as their rivals, open at once what they win,
/// and upgrade and wear their best cards. Once the portals are open, they fight every boss when they reach an arena, at
/// the grade meant for players there.
class Careers {
public:
    /// Each career ends when the player reaches `lastArena`.
    explicit Careers(int lastArena) : lastArena(lastArena) {}

    void Play(unsigned seed);
    void Print() const;
    int ProblemCount() const { return problemCount; }

private:
    struct Arena {
        Tally duels;
        std::map<std::string, Tally> bosses;
        // Totals of all players on arrival.
        int players = 0;
        double heroLevel = 0, spellGrade = 0, might = 0;
    };

    static void RecordArrival(Arena& arena);
    static void FightBosses(HeadlessGame& game, int grade, Arena& arena);

    int lastArena;
    Tally firstFive;  // the first five duels of each career
    std::map<int, Arena> arenas;
    int problemCount = 0;
};
