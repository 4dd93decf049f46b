#pragma once

#include "content/RewardsDefs.h"
#include "server/accounts/PlayerRecord.h"

// What a capsule or a pack comes to for one player. The chances are those of a capsule machine; packs have none.
struct CapsuleChances {
    GachaParams params;
    Range<int> level;  // of its Kibbos
    std::vector<std::string> natives;  // of the worlds that they come from
};
RewardList DrawContents(eRewardSource source, const std::vector<ProductContentData>& contents,
                        const PlayerRecord& player, const CapsuleChances* chances = nullptr);
