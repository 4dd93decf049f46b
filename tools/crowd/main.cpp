#include <cstdio>
#include <cstdlib>

#include "tools/crowd/Crowd.h"

// crowd PORT [PLAYERS] [SECONDS]: fills the server on that port of this machine with people.
int main(int count, char** arguments) {
    if (count < 2) {
        std::fputs("usage: crowd PORT [PLAYERS] [SECONDS]\n", stderr);
        return 2;
    }
    Crowd crowd(static_cast<unsigned short>(std::atoi(arguments[1])), count > 2 ? std::atoi(arguments[2]) : 10);
    crowd.Register();
    crowd.Live(count > 3 ? std::atof(arguments[3]) : 3600);
    return crowd.failures > 0;
}
