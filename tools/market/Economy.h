#pragma once

#include "tools/market/MortalServer.h"

// Random online play: battles of all kinds, shops, crafting, capsules, decks, releasing and growing. What was answered must
// be there afterwards, and nothing may come from nowhere. Some of the players are evil: they ask for other people's things,
// for what doesn't exist, and for everything twice.
class Economy {
public:
    template <class T>
    using Task = CrowdPlayer::Task<T>;
    using Visitor = MortalServer::Visitor;

    Economy(const MortalServer& server, int people);

    int size() const { return static_cast<int>(_people.size()); }
    Task<void> Live(Visitor& player, int number);
    // Answers with what was wrong.
    int Report() const;

private:
    struct Person {
        std::string secret, playerId;
        Wire::Value books;       // as the server last told them
        bool isPending = false;  // asked, not answered
        std::vector<std::string> kibbos;
    };

    void Complain(const Person& person, const std::string& fault);
    static Task<Wire::Value> Look(CrowdPlayer& player);
    static void Keep(Person& person, Wire::Value books);
    Task<void> SignIn(Visitor& player, Person& person, int number);
    Task<void> Earn(Visitor& player);
    Task<void> Duel(Visitor& player, const std::vector<Wire::Value>& users);
    Task<void> AcceptDuel(Visitor& player, Person& person);
    static Task<void> Fight(CrowdPlayer& player);
    Task<void> Spend(CrowdPlayer& player, const Person& person);
    Task<void> Cheat(CrowdPlayer& player, const Person& person);

    const MortalServer& _server;
    std::vector<Person> _people;
    std::vector<std::string> _items, _recipes;
    std::atomic<int> _deeds = 0, _battles = 0, _refusals = 0, _faults = 0;
};
