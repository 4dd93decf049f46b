#pragma once

#include <string>

// Lets the player see hints or the story of an online world again. Throws if there is no such group.
void ShowAgain(const std::string& group);
