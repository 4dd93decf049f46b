// Thousands of people do all that players do while their server is killed again and again.
#include <cstdio>
#include <cstdlib>

#include "tools/market/Economy.h"
#include "tools/market/Market.h"

// town [PEOPLE] [TRADERS] [SECONDS] [KILLS]
int main(int count, char** arguments) {
    const auto argument = [&](int index, int usual) { return count > index ? std::atoi(arguments[index]) : usual; };
    // Declared before the two groups that use it, and so destroyed after them.
    MortalServer server;
    Economy economy(server, argument(1, 40));
    Market market(server, argument(2, 40));
    const double seconds = argument(3, 600);
    const int kills = argument(4, 20);
    for (int i = 0; i < kills; ++i)
        server.Live(economy.size() + market.size(), seconds / kills, true, [&](MortalServer::Visitor& player, int number) {
            // The first numbers are traders, the rest are shifted down: with 40 traders, number 45
            // is person 5 of the economy.
            return number < market.size() ? market.Live(player, number) : economy.Live(player, number - market.size());
        });
    // A last life without a kill, in which the traders only look. It has to come before Check(),
    // which judges what they saw.
    if (market.size() > 0)
        server.Live(market.size(), 60, false, [&](auto& player, int number) { return market.Look(player, number); });
    const int faults = economy.Report() + (market.size() > 0 ? market.Check() : 0);
    std::printf("everybody back within %.1f s\n", server.longestAbsence);
    return faults > 0;
}
