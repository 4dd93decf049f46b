#pragma once

#include <string>

// A campaign in full swing: a party and a full bag. For trying out screens.
void PlaySample();

// A player who has just beaten so many members of the council.
void PlayCareer(int councilMembers);

// A player for whom the campaign has nothing left: no quest, no event, no gap in the album.
void PlayToTheEnd();

// Chooses what a screen shows, if nobody has: a Kibbo of the party, a battle, rewards. Throws where there is no party
// yet.
void ChooseArguments(const std::string& screen);
