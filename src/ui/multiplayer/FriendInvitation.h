#pragma once

#include "content/multiplayer/MPBattleData.h"

// Who wants to battle, and how strong their team is.
std::string FriendInvitationText(const MPBattleInviteData& invite);
