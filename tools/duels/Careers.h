#pragma once

#include "tools/duels/Machine.h"

#include <map>
#include <string>

/// What new players meet on their way up: they fight as well as their rivals do, open at once what they win, and raise
/// and wear the best that they have. Once the portals are open, they face all bosses as they come to an arena: each as
/// strong as it is made for players there.
class Careers {
public:
    /// Up to the arrival in that arena.
    explicit Careers(int lastArena) : lastArena(lastArena) {}

    void Play(unsigned seed);
    void Print() const;
    int Complaints() const { return complaints; }

private:
    struct Arena {
        Tally duels;
        std::map<std::string, Tally> bosses;
        // On arrival.
        int players = 0;
        double heroLevel = 0, spellGrade = 0, might = 0;
    };

    static void Measure(Arena& arena);
    static void FightBosses(Machine& machine, int grade, Arena& arena);

    int lastArena;
    Tally firstFive;  // duels of each career
    std::map<int, Arena> arenas;
    int complaints = 0;
};
