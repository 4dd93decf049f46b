#pragma once

#include <set>

#include "tools/market/MortalServer.h"

// Friends who trade at random. In the end every Kibbo must exist once and be where both sides were told.
class Market {
public:
    template <class T>
    using Task = CrowdPlayer::Task<T>;
    using Visitor = MortalServer::Visitor;

    Market(const MortalServer& server, int traders) : _server(server), _traders(static_cast<std::size_t>(traders)) {}

    int size() const { return static_cast<int>(_traders.size()); }
    Task<void> Live(Visitor& player, int number);
    // In the end everybody looks once more at what they have. Answers with what is wrong.
    Task<void> Look(Visitor& player, int number);
    int Check();

private:
    using Kibbos = std::map<std::string, std::string>;  // species by id
    struct Trader {
        std::string secret, playerId;
        Kibbos first, kibbos;
        std::set<std::string> given;
    };

    void Complain(const std::string& fault);
    Task<void> SignIn(Visitor& player, int number);
    static Task<Kibbos> KibbosOf(CrowdPlayer& player);
    Task<void> Trade(CrowdPlayer& player, int number);

    const MortalServer& _server;
    std::vector<Trader> _traders;
    std::atomic<int> _done = 0;
    int _faults = 0;
};
