#pragma once

#include <string>

// Why the player doesn't get through to the game server, as far as the game can tell.
namespace ServerTrouble {

// What the player can do about it stands there, too. Empty if the server has answered.
std::string InWords();
// Whether it may be over in a moment, and without the player.
bool MayPass();

}  // namespace ServerTrouble
