#include <cstdio>
#include <cstdlib>
#include <cstring>

#include "tools/crowd/Crowd.h"
#include "tools/crowd/CrowdDuels.h"

static int Duel(unsigned short port, int pairs, int battles) {
    CrowdDuels duels(port, pairs);
    duels.Meet();
    duels.Fight(battles, .2);
    std::printf("%d battles, %d turns, %d failures\n", duels.battles.load(), duels.turns.load(), duels.failures.load());
    return duels.failures > 0;
}

// crowd PORT [PLAYERS] [SECONDS]: fills the server on that port of this machine with people.
// crowd PORT duels PAIRS BATTLES: so many pairs fight so many battles each, and check everything that they see.
int main(int count, char** arguments) {
    if (count < 2) {
        std::fputs("usage: crowd PORT [PLAYERS] [SECONDS]\n       crowd PORT duels PAIRS BATTLES\n", stderr);
        return 2;
    }
    const auto port = static_cast<unsigned short>(std::atoi(arguments[1]));
    if (count == 5 && std::strcmp(arguments[2], "duels") == 0)
        return Duel(port, std::atoi(arguments[3]), std::atoi(arguments[4]));
    Crowd crowd(port, count > 2 ? std::atoi(arguments[2]) : 10);
    crowd.Register();
    crowd.Live(count > 3 ? std::atof(arguments[3]) : 3600);
    return crowd.failures > 0;
}
