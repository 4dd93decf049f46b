#pragma once

#include "content/multiplayer/MPBattleActData.h"
#include "server/battle/Side.h"

// Decides a turn once both sides have chosen, and writes down what happens. Nothing follows an act by which somebody
// fainted: the next turn begins with who comes out.
class Turn {
public:
    Turn(Side& first, Side& second) : _sides{&first, &second} {}

    void Run();
    // Of those who have fainted outside of any turn.
    void TellWhoFell();

    MPBattleActList acts;
    const Side* runner = nullptr;  // who ran, which ends the battle
    bool isCaught = false;

private:
    Side& Other(const Side& side) const { return *_sides[&side == _sides[0] ? 1 : 0]; }
    bool isOver() const;
    void DecideOrder();
    void Do(Side& side);
    void Attack(Side& attacker, Side& defender);
    void UseItem(Side& side, Side& other);
    void Switch(Side& side, Side& other);
    void SufferPoison(Side& side);
    // The act with what changed by it, or without where that comes step by step.
    void Add(std::shared_ptr<MPBattleActData> act, const Side& attacker);

    std::array<Side*, 2> _sides;  // in the order in which they act
};
