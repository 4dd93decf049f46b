#pragma once

#include <memory>
#include <string>

struct MPOpponentData;

// Leads from a world into the battle that the server has begun. The world's room goes on without the player.
void OpenBattle(const std::string& battleType, std::shared_ptr<MPOpponentData> enemy);
