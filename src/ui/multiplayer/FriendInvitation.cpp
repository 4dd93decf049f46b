/*
 * Builds the invitation's text from the sender's name and the highest level in their party.
 */
#include "ui/multiplayer/FriendInvitation.h"

#include <algorithm>

#include "content/text/MPTextDefs.h"
#include "engine/core/Format.h"

std::string FriendInvitationText(const MPBattleInviteData& invite) {
    // Stays 0 for an empty party; levels 12 and 30 give 30.
    int highest = 0;
    for (const auto& kibbo : invite.userData->GetAllPartyKibboDatas())
        if (kibbo) highest = std::max(highest, kibbo->level);
    return Format(MPTextDefs::MP_FRIEND_BATTLE_INVITE_RECEIVED_POPUP(), invite.userData->username, highest);
}
