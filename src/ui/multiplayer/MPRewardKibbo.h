#pragma once

#include <string>

class Component;

// Shows the Kibbo among a cell's rewards at "Kibbo/Icon"; "" for none. Its species belongs to the current game mode.
void ShowRewardKibbo(const Component& cell, const std::string& kibboId);
