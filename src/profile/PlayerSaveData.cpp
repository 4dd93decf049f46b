/*
 * Brings older player records up to version 16 and switches groups of hint flags. UpdateToVersion
 * picks the step for one version, and numbers without a case change nothing. The steps build on
 * each other, so they belong in rising order: version 16 widens the decks that version 5 fills,
 * and if 5 ran later it would put the starter into the added ones too.
 */
#include "profile/PlayerSaveData.h"

#include <algorithm>
#include <set>

#include "content/KibboSlotsDefs.h"
#include "engine/core/EnumName.h"

// 16 is the last version with a case in UpdateToVersion; a further step needs both raised
// together. The starter pack begins with an expirationTime of 0, so active() is false until that
// is set.
PlayerSaveData::PlayerSaveData() : SaveDataBase(16) {
    promoPackOffersData["STARTER_PACK"] = {.packType = ePromoPackType::STARTER_PACK, .productId = "IAPSPStarterPack"};
}

void PlayerSaveData::UpdateToVersion(int version) {
    switch (version) {
        case 3: return UpdateToVersion3();
        case 5: return UpdateToVersion5();
        case 6: return UpdateToVersion6();
        case 7: return UpdateToVersion7();
        case 11: return UpdateToVersion11();
        case 13: return UpdateToVersion13();
        case 15: return UpdateToVersion15();
        case 16: return UpdateToVersion16();
    }
}

// Creatures got four attack slots.
void PlayerSaveData::UpdateToVersion3() {
    for (const KibboList* list : {&partyKibboies, &storageKibboies}) {
        for (const auto& kibbo : *list) {
            // One PP goes in with each id, so both lists grow alike. A creature with 2 attacks
            // gets 2 empty ids and 2 PPs of -1; one with 4 is left alone.
            for (auto slots = kibbo->attackIDs.size(); slots < 4; ++slots) {
                kibbo->attackIDs.emplace_back();
                kibbo->attackPPs.push_back(-1);
            }
        }
    }
}

// Decks came. The party became the first; the others got the first creature, if it is the starter.
void PlayerSaveData::UpdateToVersion5() {
    for (const auto& kibbo : storageKibboies) kibbo->GetGuid();
    if (kibboDecks.empty()) kibboDecks.emplace_back();
    kibboDecks[0].clear();
    for (const auto& kibbo : partyKibboies) kibboDecks[0].push_back(kibbo->GetGuid());
    const auto starter = std::find_if(partyKibboies.begin(), partyKibboies.end(),
                                      [](const auto& kibbo) { return kibbo->id == "KibboDefault"; });
    // Deck 0 mirrors the party and is skipped. Without a starter in the party the other decks end
    // up empty; storage isn't searched.
    for (std::size_t index = 1; index < kibboDecks.size(); ++index) {
        kibboDecks[index].clear();
        if (starter != partyKibboies.end()) kibboDecks[index].push_back((*starter)->GetGuid());
    }
}

// Avatars got ids.
void PlayerSaveData::UpdateToVersion6() {
    // An assetID that holds nothing compares unequal and so gives the default avatar.
    playerAvatarID = assetID == "ZorvSashAndCape" ? "AvatarZorvSashAndCape" : "AvatarZorvDefault";
}

// Training camps forget creatures that are gone.
void PlayerSaveData::UpdateToVersion7() {
    std::set<std::string> owned{""};  // an empty place stays
    for (const KibboList* list : {&partyKibboies, &storageKibboies}) {
        for (const auto& kibbo : *list) owned.insert(kibbo->GetGuid());
    }
    for (auto& camp : bootcampKibboies) std::erase_if(camp, [&](const auto& guid) { return !owned.contains(guid); });
}

// Offers go by name. The first name that is taken already ends the move.
void PlayerSaveData::UpdateToVersion11() {
    if (!promoPackOffers) return;
    for (const auto& [type, offer] : *promoPackOffers) {
        if (!promoPackOffersData.emplace(NameOf(type), offer).second) return;
    }
}

// Veterans need no hints about the gacha.
void PlayerSaveData::UpdateToVersion13() {
    if (councilMembersDefeated < 1) return;
    hasPlayerOpenedGatchaMenuFTUE = hasPlayerPurchasedGatchaMenuFTUE = hasPlayerSeenFinalGatchaMenuFTUE = true;
    hasPlayerKibboChipsHasInteractedFTUE = hasPlayerKibboChipsNotifedFTUE = true;
    hasPlayerKibboChipsCompleteFTUE = hasPlayerKibboChipsRewaredFTUE = true;
}

// Storage got a capacity.
void PlayerSaveData::UpdateToVersion15() {
    maxKibboInStorage = 750;
    // More than 749 means that the 750 places are full. With 749 creatures and 2 council members
    // beaten the player is no veteran; a third member is enough.
    const bool isVeteran = storageKibboies.size() > 749 || councilMembersDefeated >= 3;
    numPurchasedSlots = isVeteran ? 1 : 0;
    if (isVeteran) SetStorageFtueSeen();
}

// Everybody owns nine decks.
void PlayerSaveData::UpdateToVersion16() {
    maxKibboInStorage = 750;
    // resize would also cut a longer list, hence the test.
    if (kibboDecks.size() < 9) kibboDecks.resize(9);
    SetStorageFtueSeen();
}

void PlayerSaveData::SetStorageFtueSeen() {
    hasPlayerFirstSeenStorageUpgradeFTUE = true;
    hasPlayerReceivedQuestStorageUpgradeFTUE = true;
    hasPlayerCompletedStorageUpgradeFTUE = true;
}

// Differs from SetStorageFtueSeen in the quest flag, which has to be cleared before OnFTUEUpdate
// is called.
void PlayerSaveData::ResetStorageFTUE() {
    hasPlayerFirstSeenStorageUpgradeFTUE = hasPlayerCompletedStorageUpgradeFTUE = true;
    hasPlayerReceivedQuestStorageUpgradeFTUE = false;
    KibboSlotsDefs::OnFTUEUpdate();
}

void PlayerSaveData::ResetKibboChipsFTUE() {
    hasPlayerKibboChipsHasInteractedFTUE = hasPlayerKibboChipsNotifedFTUE = hasPlayerKibboChipsCompleteFTUE =
        hasPlayerKibboChipsRewaredFTUE = false;
}

void PlayerSaveData::ResetGatchaFTUE() {
    hasPlayerOpenedGatchaMenuFTUE = hasPlayerPurchasedGatchaMenuFTUE = hasPlayerSeenFinalGatchaMenuFTUE = false;
}
