#pragma once

#include <functional>
#include <string>
#include <vector>

#include "content/Direction.h"
#include "tools/drive/Driver.h"

class AdvancedNode;
class WorldController;

// Plays like a person. It looks at the scene to find its way, but acts only by touches and keys.
class Player {
public:
    using Wanted = std::function<bool(const AdvancedNode&)>;

    enum class Manner { WINS, LOSES, RUNS };

    explicit Player(Driver& driver) : _driver(driver) {}

    Manner manner = Manner::WINS;
    int pressesPerButton = 1;

    // Deals with whatever the game shows until it has come that far; false after so many seconds of the game. In a
    // world it goes to the nearest of those `wanted`, and talks to them or walks into them.
    bool PlayUntil(const std::function<bool()>& isThere, const Wanted& wanted = {}, double seconds = 600);
    // Whether it could walk to one of those from where it stands.
    bool SeesWayTo(const Wanted& wanted) const;
    // Whether the direction pad is on the screen.
    static bool SeesPad();
    // What it did last, for a test that has to tell where it got stuck.
    std::string story() const;

private:
    void Act(const Wanted& wanted);
    void Fight();
    void Walk(const Wanted& wanted);
    std::vector<eDirection> FindWay(const WorldController& world, const Wanted& wanted) const;
    void Do(const std::string& command);
    void Wait(double seconds);
    // Presses the button whose path ends like this, if there is one to be pressed.
    bool Press(const std::string& path);
    // The next cell of a list that can be chosen, each in its turn, and then the way back.
    void ChooseCell();

    Driver& _driver;
    double _time = 0;
    std::size_t _turn = 0;
    std::vector<std::string> _story;
};
