/*
 * Describes the stored form of the records to the encoder and decoder, as compile-time data. Each
 * Layout gives a type its stored name and, unless it is an enum, a list that ties stored member
 * names to pointers to C++ members. Layouts build on one another: the player's record leads to
 * offers and finished quests, the image caches lead through two nested tuples. Strings and C++
 * names are independent, so a C++ member can be renamed if its string stays. A specialization has
 * to come before the first use that would instantiate the general template.
 */
#pragma once

#include "content/KibboData.h"
#include "content/NPCData.h"
#include "content/QuestGiverData.h"
#include "content/TrainerData.h"
#include "profile/AssetBundleSaveData.h"
#include "profile/CloudContainer.h"
#include "profile/PromotionsSaveData.h"
#include "profile/TournamentTrainerData.h"
#include "profile/format/Layout.h"

// How every record is stored. The names are those of files in players' hands: never change one, and add members at the
// end.

template <>
struct Layout<eTrainerType> {
    // Enums have a name and no member list. The string is written out by hand, so renaming the C++
    // enum leaves the stored name untouched.
    static constexpr std::string_view name = "eTrainerType";
};
template <>
struct Layout<eQuestProgress> {
    static constexpr std::string_view name = "eQuestProgress";
};
template <>
struct Layout<ePromoPackType> {
    // Needed twice by the player's record: for packType in each offer, and for the keys of
    // promoPackOffers, which old records hold.
    static constexpr std::string_view name = "ePromoPackType";
};
template <>
struct Layout<eLanguage> {
    static constexpr std::string_view name = "eLanguage";
};
template <>
struct Layout<eConsentCheckType> {
    static constexpr std::string_view name = "eConsentCheckType";
};
template <>
struct Layout<eDirection> {
    static constexpr std::string_view name = "eDirection";
};
template <>
struct Layout<eSegmentType> {
    static constexpr std::string_view name = "eSegmentType";
};
template <>
struct Layout<eSegmentJointType> {
    static constexpr std::string_view name = "eSegmentJointType";
};
template <>
struct Layout<eNodeType> {
    static constexpr std::string_view name = "eNodeType";
};
template <>
struct Layout<eNodeInitialDirection> {
    static constexpr std::string_view name = "eNodeInitialDirection";
};
template <>
struct Layout<MPBramblevoxFTUEDefs::PointOfInterestType> {
    // The plus sign is how .NET writes a type nested in another, where C++ has two colons. The
    // string has to keep it.
    static constexpr std::string_view name = "MPBramblevoxFTUEDefs+PointOfInterestType";
};

template <>
struct Layout<glm::vec3> {
    // Files know this type by a name of its own, without a trace of glm. Should the vector library
    // change, the string and x, y and z stay.
    static constexpr std::string_view name = "SerializableVector3";
    static constexpr bool isInline = true;
    // Each component has its own name in the file, so the order of the three in memory doesn't
    // matter.
    static constexpr auto members = Members(
        Stored("x", &glm::vec3::x),
        Stored("y", &glm::vec3::y),
        Stored("z", &glm::vec3::z));
};

// Serves the creatures of the party and of storage, and is one of the kinds that NodeData lists. A
// change here touches both uses.
template <>
struct Layout<KibboData> {
    static constexpr std::string_view name = "KibboData";
    // hp is stored under the name that C# gives the hidden field behind an auto-property; the
    // plain name would not match the files. attackIDs and attackPPs grow together: the step to
    // version 3 adds one PP for each id. Battle modifiers and states such as isPoisoned are stored
    // as well, so they outlast a save. id closes the list, and a further member goes after it.
    static constexpr auto members = Members(
        Stored("guid", &KibboData::guid),
        Stored("dimensionCaught", &KibboData::dimensionCaught),
        Stored("level", &KibboData::level),
        Stored("xp", &KibboData::xp),
        Stored("<hp>k__BackingField", &KibboData::hp),
        Stored("attackIDs", &KibboData::attackIDs),
        Stored("attackPPs", &KibboData::attackPPs),
        Stored("hpStat", &KibboData::hpStat),
        Stored("attackStat", &KibboData::attackStat),
        Stored("defenceStat", &KibboData::defenceStat),
        Stored("speedStat", &KibboData::speedStat),
        Stored("hpIV", &KibboData::hpIV),
        Stored("attackIV", &KibboData::attackIV),
        Stored("defenceIV", &KibboData::defenceIV),
        Stored("speedIV", &KibboData::speedIV),
        Stored("hpEV", &KibboData::hpEV),
        Stored("attackEV", &KibboData::attackEV),
        Stored("defenceEV", &KibboData::defenceEV),
        Stored("speedEV", &KibboData::speedEV),
        Stored("attackStatBonus", &KibboData::attackStatBonus),
        Stored("defenceStatBonus", &KibboData::defenceStatBonus),
        Stored("speedStatBonus", &KibboData::speedStatBonus),
        Stored("isShiny", &KibboData::isShiny),
        Stored("attackModifier", &KibboData::attackModifier),
        Stored("nextAttackModifier", &KibboData::nextAttackModifier),
        Stored("defenceModifier", &KibboData::defenceModifier),
        Stored("speedModifier", &KibboData::speedModifier),
        Stored("accuracyModifier", &KibboData::accuracyModifier),
        Stored("evadeModifier", &KibboData::evadeModifier),
        Stored("critModifier", &KibboData::critModifier),
        Stored("currentMoveCritModifier", &KibboData::currentMoveCritModifier),
        Stored("isPoisoned", &KibboData::isPoisoned),
        Stored("isParalysed", &KibboData::isParalysed),
        Stored("id", &KibboData::id));
};

template <>
struct Layout<TrainerData> {
    static constexpr std::string_view name = "TrainerData";
    // Besides the id, the trainer's creatures, items and defeat are kept, so a loaded trainer is
    // as it was saved.
    static constexpr auto members = Members(
        Stored("type", &TrainerData::type),
        Stored("kibboies", &TrainerData::kibboies),
        Stored("items", &TrainerData::items),
        Stored("isDefeated", &TrainerData::isDefeated),
        Stored("id", &TrainerData::id));
};

template <>
struct Layout<TournamentTrainerData> {
    // As the member names equal those of TrainerData, it is this string that tells the two apart.
    static constexpr std::string_view name = "TournamentTrainerData";
    // The list repeats that of TrainerData and isn't linked to it. A member added there doesn't
    // turn up here by itself; add it in both places if tournaments need it.
    static constexpr auto members = Members(
        Stored("type", &TournamentTrainerData::type),
        Stored("kibboies", &TournamentTrainerData::kibboies),
        Stored("items", &TournamentTrainerData::items),
        Stored("isDefeated", &TournamentTrainerData::isDefeated),
        Stored("id", &TournamentTrainerData::id));
};

template <>
struct Layout<NPCData> {
    static constexpr std::string_view name = "NPCData";
    // Nothing but the id is kept, so whatever else is wanted of an NPC after loading has to be
    // found through it.
    static constexpr auto members = Members(
        Stored("id", &NPCData::id));
};

template <>
struct Layout<QuestGiverData> {
    static constexpr std::string_view name = "QuestGiverData";
    // progress is what sets this list apart from that of NPCData: with the id alone, a loaded
    // quest giver would not know how far things had come.
    static constexpr auto members = Members(
        Stored("progress", &QuestGiverData::progress),
        Stored("id", &QuestGiverData::id));
};

template <>
struct Layout<NodeData> {
    // Derived names the kinds that can stand in for a NodeData. Each has its own layout above,
    // with its own stored name. A further kind needs both: a layout and a place in Derived.
    static constexpr std::string_view name = "NodeData";
    using Derived = Kinds<KibboData, TrainerData, TournamentTrainerData, NPCData, QuestGiverData>;
    // The one entry that the five kinds share; each of them repeats it under the same string in
    // its own list.
    static constexpr auto members = Members(
        Stored("id", &NodeData::id));
};

template <>
struct Layout<QuestCompleteData> {
    static constexpr std::string_view name = "QuestCompleteData";
    // These stand in completedQuests of the player's record. Active quests need no such layout,
    // being plain ids.
    static constexpr auto members = Members(
        Stored("id", &QuestCompleteData::id),
        Stored("solutionID", &QuestCompleteData::solutionID));
};

template <>
struct Layout<TournamentEventData> {
    static constexpr std::string_view name = "TournamentEventData";
    // No id or name of the event is among the entries, so the holder of the data has to know which
    // event it belongs to.
    static constexpr auto members = Members(
        Stored("isComplete", &TournamentEventData::isComplete),
        Stored("isOpenWithCoupon", &TournamentEventData::isOpenWithCoupon),
        Stored("attempts", &TournamentEventData::attempts));
};

// Reached from the player's record through promoPackOffersData and, in old records,
// promoPackOffers. Both maps share this layout, so one change here affects both.
template <>
struct Layout<PromoPackOfferData> {
    static constexpr std::string_view name = "PromoPackOfferData";
    // Only data is listed: product(), active(), title() and body() are worked out anew from
    // productId, expirationTime, isDeactivated and the text maps. An offer whose expirationTime
    // passes while the game is closed is therefore inactive on the next look, without a change to
    // the record. titleLoc and bodyLoc hold AnyValue, so an entry need not be a string, which
    // TextIn checks.
    static constexpr auto members = Members(
        Stored("packType", &PromoPackOfferData::packType),
        Stored("productId", &PromoPackOfferData::productId),
        Stored("initialOfferTime", &PromoPackOfferData::initialOfferTime),
        Stored("expirationTime", &PromoPackOfferData::expirationTime),
        Stored("cooldownTime", &PromoPackOfferData::cooldownTime),
        Stored("upsellStartTime", &PromoPackOfferData::upsellStartTime),
        Stored("lastSeenTime", &PromoPackOfferData::lastSeenTime),
        Stored("viewCount", &PromoPackOfferData::viewCount),
        Stored("isPurchased", &PromoPackOfferData::isPurchased),
        Stored("isDeactivated", &PromoPackOfferData::isDeactivated),
        Stored("startTime", &PromoPackOfferData::startTime),
        Stored("HUDButtonUpUrl", &PromoPackOfferData::HUDButtonUpUrl),
        Stored("HUDButtonDownUrl", &PromoPackOfferData::HUDButtonDownUrl),
        Stored("popupBackgroundUrl", &PromoPackOfferData::popupBackgroundUrl),
        Stored("storeCardUrl", &PromoPackOfferData::storeCardUrl),
        Stored("titleLoc", &PromoPackOfferData::titleLoc),
        Stored("bodyLoc", &PromoPackOfferData::bodyLoc));
};

template <>
struct Layout<MPTradeOfferData> {
    static constexpr std::string_view name = "MPTradeOfferData";
    // The strings have underscores, unlike those of the neighbouring layouts, and stay so even if
    // the C++ members are brought in line with the rest.
    static constexpr auto members = Members(
        Stored("trade_offer_id", &MPTradeOfferData::trade_offer_id),
        Stored("player_id", &MPTradeOfferData::player_id),
        Stored("kibbo_offer_id", &MPTradeOfferData::kibbo_offer_id),
        Stored("trade_id", &MPTradeOfferData::trade_id),
        Stored("request_user_name", &MPTradeOfferData::request_user_name),
        Stored("offering_kibbo_id", &MPTradeOfferData::offering_kibbo_id),
        Stored("request_kibbo_id", &MPTradeOfferData::request_kibbo_id));
};

template <>
struct Layout<NodeSaveData> {
    static constexpr std::string_view name = "NodeSaveData";
    static constexpr auto members = Members(
        Stored("name", &NodeSaveData::name),
        Stored("data", &NodeSaveData::data),
        Stored("type", &NodeSaveData::type),
        Stored("position", &NodeSaveData::position),
        Stored("initialDirection", &NodeSaveData::initialDirection),
        Stored("applyRotation", &NodeSaveData::applyRotation));
};

template <>
struct Layout<SegmentSaveData> {
    static constexpr std::string_view name = "SegmentSaveData";
    // The place is stored as x and z alone, as two separate entries. There is none for a height,
    // so a segment's y can't be read back from the file.
    static constexpr auto members = Members(
        Stored("type", &SegmentSaveData::type),
        Stored("jointType", &SegmentSaveData::jointType),
        Stored("name", &SegmentSaveData::name),
        Stored("positionX", &SegmentSaveData::positionX),
        Stored("positionZ", &SegmentSaveData::positionZ),
        Stored("rotation", &SegmentSaveData::rotation),
        Stored("nonBasicNodeDatas", &SegmentSaveData::nonBasicNodeDatas));
};

template <>
struct Layout<CachedImage> {
    // .NET's full name for a ValueTuple of a string and a byte array: the 2 after the backquote
    // counts the type arguments, and each stands in brackets with the library it comes from.
    // Adjacent literals are joined into one string, which must match to the letter, so no space
    // may slip in where a line breaks.
    static constexpr std::string_view name =
        "System.ValueTuple`2[[System.String, mscorlib, Version=4.0.0.0, Culture=neutral, PublicKeyToken=b77a5"
        "c561934e089],[System.Byte[], mscorlib, Version=4.0.0.0, Culture=neutral, PublicKeyToken=b77a5c561934"
        "e089]]";
    // ValueTuple is a value type in .NET, like a C++ struct held in place. The Tuple around it in
    // ImageCacheEntry is a class and lacks this flag.
    static constexpr bool isInline = true;
    // Set for the two tuple types, which belong to .NET's own library; the game's own types go
    // without.
    static constexpr bool isSystem = true;
    // Item1 and Item2 are the public fields of ValueTuple and say nothing of their content, so the
    // order decides: the address is first, the bytes second. Swapping the two pointers would
    // expect a string where the file has bytes.
    static constexpr auto members = Members(
        Stored("Item1", &CachedImage::address),
        Stored("Item2", &CachedImage::bytes));
};

template <>
struct Layout<ImageCacheEntry> {
    // A Tuple of one element, hence the 1 after the backquote, whose element is the ValueTuple of
    // CachedImage under its full name. Whoever touches one of the two strings has to keep the
    // inner part equal to the other. The bracket on a line of its own is part of the name.
    static constexpr std::string_view name =
        "System.Tuple`1[[System.ValueTuple`2[[System.String, mscorlib, Version=4.0.0.0, Culture=neutral, Publ"
        "icKeyToken=b77a5c561934e089],[System.Byte[], mscorlib, Version=4.0.0.0, Culture=neutral, PublicKeyTo"
        "ken=b77a5c561934e089]], mscorlib, Version=4.0.0.0, Culture=neutral, PublicKeyToken=b77a5c561934e089]"
        "]";
    static constexpr bool isSystem = true;
    // Tuple keeps its element in a private field called m_Item1, while ValueTuple has a public
    // Item1; the two names aren't interchangeable.
    static constexpr auto members = Members(
        Stored("m_Item1", &ImageCacheEntry::image));
};

// A field added to PlayerSaveData is left out of the saved bytes until it has an entry here, since
// C++ itself can't tell the encoder which fields a struct has.
template <>
struct Layout<PlayerSaveData> {
    static constexpr std::string_view name = "PlayerSaveData";
    // versionID is marked Required, unlike the entries after it. assetID and promoPackOffers
    // matter in old records, and their entries must stay because the steps to versions 6 and 11
    // read them. The order isn't that of the struct: trainersBeaten and knowsHurry are declared
    // among the older fields but stand near the end here, where additions go. Some strings differ
    // widely from their fields, as KibboSlotsCap does for maxKibboInStorage, so search by the
    // pointer and not by the string.
    static constexpr auto members = Members(
        Required("VersionIDKey", &PlayerSaveData::versionID),
        Stored("CampaignGameTimeKey", &PlayerSaveData::campaignGameTime),
        Stored("DimensionCountKey", &PlayerSaveData::dimensionCount),
        Stored("AssetIDKey", &PlayerSaveData::assetID),
        Stored("PlayerAvatarIDKey", &PlayerSaveData::playerAvatarID),
        Stored("BoughtPlayerAvatarIDsKey", &PlayerSaveData::boughtPlayerAvatarIDs),
        Stored("StoriesSeenKey", &PlayerSaveData::storiesSeen),
        Stored("NotificationAlertIDKey", &PlayerSaveData::notificationAlertID),
        Stored("SeenKibboiesKey", &PlayerSaveData::seenKibboies),
        Stored("CaughtKibboiesKey", &PlayerSaveData::caughtKibboies),
        Stored("PartyKibboiesKey", &PlayerSaveData::partyKibboies),
        Stored("KibboDecksKey", &PlayerSaveData::kibboDecks),
        Stored("CurrentKibboDeckIndexKey", &PlayerSaveData::currentKibboDeckIndex),
        Stored("StorageKibboiesKey", &PlayerSaveData::storageKibboies),
        Stored("CoinsKey", &PlayerSaveData::coins),
        Stored("CouponsKey", &PlayerSaveData::coupons),
        Stored("ItemsKey", &PlayerSaveData::items),
        Stored("BadgesKey", &PlayerSaveData::badges),
        Stored("TrophiesKey", &PlayerSaveData::trophies),
        Stored("TrainersDefeatedKey", &PlayerSaveData::trainersDefeated),
        Stored("CouncilMembersDefeatedKey", &PlayerSaveData::councilMembersDefeated),
        Stored("ActiveQuestsKey", &PlayerSaveData::activeQuests),
        Stored("CompleteQuestsKey", &PlayerSaveData::completedQuests),
        Stored("LastGymLeaderIDsKey", &PlayerSaveData::lastGymLeaderIDs),
        Stored("LastSegmentedWorldIDsKey", &PlayerSaveData::lastSegmentedWorldIDs),
        Stored("LastNormalWorldIDKey", &PlayerSaveData::lastNormalWorldID),
        Stored("LastNormalWorldEntranceIDKey", &PlayerSaveData::lastNormalWorldEntranceID),
        Stored("BootcampKibboiesKey", &PlayerSaveData::bootcampKibboies),
        Stored("BootcampTimestampsKey", &PlayerSaveData::bootcampTimestamps),
        Stored("InvestmentTimestampsKey", &PlayerSaveData::investmentTimestamps),
        Stored("PromoPackOffersKey", &PlayerSaveData::promoPackOffers),
        Stored("PromoPackOffersDataKey", &PlayerSaveData::promoPackOffersData),
        Stored("InsentiveCooldownKey", &PlayerSaveData::adInsentiveCooldown),
        Stored("HasPlayerMovedBeforeKey", &PlayerSaveData::hasPlayerMovedBefore),
        Stored("NotificationsLastPromptedBootCampKey", &PlayerSaveData::notificationsLastPromptedBootCamp),
        Stored("NotificationsLastPromptedInvestmentKey", &PlayerSaveData::notificationsLastPromptedInvestment),
        Stored("NotificationsLastPromptedKibboGamesKey", &PlayerSaveData::notificationsLastPromptedKibboGames),
        Stored("NotificationsLastPromptedCaptureKey", &PlayerSaveData::notificationsLastPromptedCapture),
        Stored("NotificationsPromptCountKey", &PlayerSaveData::notificationPromptCount),
        Stored("HasPlayerCompletedSPFtueKey", &PlayerSaveData::hasPlayerCompletedSPFtue),
        Stored("HasPlayerCompletedSPModeSwitchFtueKey", &PlayerSaveData::hasPlayerCompletedSPModeSwitchFtue),
        Stored("HasPlayerCompletedMPModeSwitchFtueKey", &PlayerSaveData::hasPlayerCompletedMPModeSwitchFtue),
        Stored("HasPlayerCompletedFastShoesFtueKey", &PlayerSaveData::hasPlayerCompletedFastShoesFtue),
        Stored("LastPlayerFastShoesTelemetrySent", &PlayerSaveData::lastPlayerFastShoesTelemetrySent),
        Stored("HasPlayerCompletedExitDimensionFtueKey", &PlayerSaveData::hasPlayerCompletedExitDimensionFtue),
        Stored("HasPlayerCompletedCraftingFtueKey", &PlayerSaveData::doesPlayerRequireCraftingFtue),
        Stored("HasPlayerCompletedStorageFtueKey", &PlayerSaveData::hasPlayerCompletedStorageFtue),
        Stored("BrazeProperties", &PlayerSaveData::brazePropeties),
        Stored("KibboDecksOwnedKey", &PlayerSaveData::decksOwned),
        Stored("HasPlayerCompletedShinyFtue", &PlayerSaveData::hasPlayerCompletedShinyFtue),
        Stored("GachaFTUEMenu", &PlayerSaveData::hasPlayerOpenedGatchaMenuFTUE),
        Stored("GachaFTUEPurchase", &PlayerSaveData::hasPlayerPurchasedGatchaMenuFTUE),
        Stored("GachaFTUEFinalPopup", &PlayerSaveData::hasPlayerSeenFinalGatchaMenuFTUE),
        Stored("KibboChipsInteracted", &PlayerSaveData::hasPlayerKibboChipsHasInteractedFTUE),
        Stored("KibboChipsNotifed", &PlayerSaveData::hasPlayerKibboChipsNotifedFTUE),
        Stored("KibboChipsComplete", &PlayerSaveData::hasPlayerKibboChipsCompleteFTUE),
        Stored("KibboChipsRewards", &PlayerSaveData::hasPlayerKibboChipsRewaredFTUE),
        Stored("KibboSlotsCap", &PlayerSaveData::maxKibboInStorage),
        Stored("NumberPurchasedSlots", &PlayerSaveData::numPurchasedSlots),
        Stored("FirstSeenStorageFTUE", &PlayerSaveData::hasPlayerFirstSeenStorageUpgradeFTUE),
        Stored("HasStorageQuestFTUE", &PlayerSaveData::hasPlayerReceivedQuestStorageUpgradeFTUE),
        Stored("HasCompletedStorageQuestFTUE", &PlayerSaveData::hasPlayerCompletedStorageUpgradeFTUE),
        Stored("OrdersGivenKey", &PlayerSaveData::ordersGiven),
        Stored("LessonsDueKey", &PlayerSaveData::lessonsDue),
        Stored("PromotionsPaidKey", &PlayerSaveData::promotionsPaid),
        Stored("TrainersBeatenKey", &PlayerSaveData::trainersBeaten),
        Stored("KnowsHurryKey", &PlayerSaveData::knowsHurry),
        Stored("NewsReadKey", &PlayerSaveData::newsRead));
};

// Some strings, such as FirstSeenStorageFTUE and LastPlayerFastShoesTelemetrySent, also occur in
// the player's layout. They name fields of another record there, so a string has to be unique
// within its own list only.
template <>
struct Layout<MultiplayerSaveData> {
    static constexpr std::string_view name = "MultiplayerSaveData";
    // secretID is the one entry marked NoLongerStored; its string stays taken, so don't give it to
    // another field. Spellings such as ArenaNotFUllTeamFtueKey and AreneaEndOfBattleFtueKey are
    // part of the file format, and a different one would no longer match the player's value. A
    // string can also suggest something else than its field: ArenaLastClosedMenuKey and
    // ArenaLastOpenedMenuKey hold elo values, and RaidBossTicketFtueKey belongs to a field that
    // speaks of permits. Go by the pointer beside the string.
    static constexpr auto members = Members(
        Required("VersionIDKey", &MultiplayerSaveData::versionID),
        Stored("MultiplayerGameTimeKey", &MultiplayerSaveData::multiplayerGameTime),
        NoLongerStored("secretIDKey", &MultiplayerSaveData::secretID),
        Stored("usernameKey", &MultiplayerSaveData::username),
        Stored("userIDKey", &MultiplayerSaveData::userID),
        Stored("playerAvatarIDKey", &MultiplayerSaveData::playerAvatarID),
        Stored("lastWorldIdKey", &MultiplayerSaveData::lastWorldId),
        Stored("spTutorialCompleteKey", &MultiplayerSaveData::spTutorialComplete),
        Stored("seenXpTutorialKey", &MultiplayerSaveData::seenXpTutorial),
        Stored("seenXpMultiplierTutorialKey", &MultiplayerSaveData::seenXpMultiplierTutorial),
        Stored("lastServerMessageIdKey", &MultiplayerSaveData::lastServerMessageId),
        Stored("seenModeSwitchIntroKey", &MultiplayerSaveData::seenModeSwitchIntro),
        Stored("PlayerLeaderboardPositionsKey", &MultiplayerSaveData::leaderboardEventPositions),
        Stored("raid_battles", &MultiplayerSaveData::raidBattleCount),
        Stored("raid_damage", &MultiplayerSaveData::raidBattleDamage),
        Stored("raid_shard", &MultiplayerSaveData::RaidBossShardId),
        Stored("raid_tier", &MultiplayerSaveData::RaidBossTierId),
        Stored("raid_permit_count", &MultiplayerSaveData::lastKnownPermitCount),
        Stored("RaidBossPostBattleFtueKey", &MultiplayerSaveData::hasCompletedRaidBossPostBattleFtue),
        Stored("RaidBossPreEventAlertFtueKey", &MultiplayerSaveData::hasCompletedRaidBossEventAlertFtue),
        Stored("RaidBossBattleFtueKey", &MultiplayerSaveData::hasCompletedRaidBossBattleFtue),
        Stored("RaidBossDimensionFtueKey", &MultiplayerSaveData::hasCompletedRaidBossDimensionFtue),
        Stored("RaidBossInitialTicketsFtueKey", &MultiplayerSaveData::hasCompletedRaidBossInitialPermitFtue),
        Stored("RaidBossTicketFtueKey", &MultiplayerSaveData::hasCompletedRaidBossMorePermitsFtue),
        Stored("LastPlayerFastShoesTelemetrySent", &MultiplayerSaveData::lastPlayerFastShoesTelemetrySent),
        Stored("ArenaNavigationFtueKey", &MultiplayerSaveData::hasCompletedArenaBuildingNavigationFtue),
        Stored("ArenaFirstEnterArenaFtueKey", &MultiplayerSaveData::hasCompletedAFirstEnterArenaFtue),
        Stored("ArenaEditTeamFtueKey", &MultiplayerSaveData::hasCompletedArenaEditTeamFtue),
        Stored("ArenaStartBattleFtueKey", &MultiplayerSaveData::hasCompletedArenaStartBattleFtue),
        Stored("ArenaNotFUllTeamFtueKey", &MultiplayerSaveData::hasCompletedNotFullTeamBattleFtue),
        Stored("ArenaKibboPadFtueKey", &MultiplayerSaveData::hasCompletedKibboPadFtue),
        Stored("ArenaTutorialFtueKey", &MultiplayerSaveData::hasCompletedTutorialBattleFtue),
        Stored("AreneaEndOfBattleFtueKey", &MultiplayerSaveData::hasCompletedAfterBattleFtue),
        Stored("ArenaFame", &MultiplayerSaveData::arenaFame),
        Stored("ArenaRank", &MultiplayerSaveData::arenaRank),
        Stored("ArenaId", &MultiplayerSaveData::arenaId),
        Stored("ArenaLastClosedMenuKey", &MultiplayerSaveData::eloWhenLastClosedArena),
        Stored("ArenaLastOpenedMenuKey", &MultiplayerSaveData::eloWhenLastOpenedArena),
        Stored("ArenaFTUEArenaIDKey", &MultiplayerSaveData::ftueArenaId),
        Stored("seenChallenges", &MultiplayerSaveData::seenChallenges),
        Stored("seenShiny", &MultiplayerSaveData::seenShiny),
        Stored("tradeOffersMade", &MultiplayerSaveData::trade_offer_made_ids),
        Stored("HasPlayerCompletedTradingFtue", &MultiplayerSaveData::hasPlayerCompletedTradingFtue),
        Stored("HasPlayerCompletedEnterTradeFTUE", &MultiplayerSaveData::hasPlayerCompletedEnterTradeFTUE),
        Stored("HasPlayerCompletedTradeScreenPart1", &MultiplayerSaveData::hasPlayerCompletedTradeScreenPart1),
        Stored("HasPlayerCompletedTradeScreenPart2", &MultiplayerSaveData::hasPlayerCompletedTradeScreenPart2),
        Stored("HasPlayerCompletedEnterBrowseFTUE", &MultiplayerSaveData::hasPlayerCompletedEnterBrowseFTUE),
        Stored("HasPlayerCompletedBroweScreen", &MultiplayerSaveData::hasPlayerCompletedBrowseScreenFTUE),
        Stored("HasPlayerCompltedNoKibboiesTradeFTUE", &MultiplayerSaveData::hasPlayerCompletedNoTradeableKibboiesFTUE),
        Stored("HasPlayerCompletedPipFTUE", &MultiplayerSaveData::hasPlayerCompletedTradeScreenPipFTUE),
        Stored("LastSeenZoraSalePopup", &MultiplayerSaveData::zoraSaleLastSeenPopup),
        Stored("HasPlayerCompletedBuildupFTUE", &MultiplayerSaveData::hasPlayerCompletedZoraSaleBuildupFTUE),
        Stored("HasPlayerCompletedActiveFTUE", &MultiplayerSaveData::hasPlayerCompletedZoraSaleActiveFTUE),
        Stored("HasStartedZoraSaleActiveFTUE", &MultiplayerSaveData::hasPlayerStartedZoraSaleActiveFTUE),
        Stored("HasPlayerCompletedActiveButtonFTUE", &MultiplayerSaveData::hasPlayerCompletedZoraSaleActiveButtonFTUE),
        Stored("HasSeenZoraSaleButtonPopupFTUE", &MultiplayerSaveData::hasPlayerCompletedZoraSaleButtonPopupFTUE),
        Stored("HasSeenZoraSaleShopBattleFTUE", &MultiplayerSaveData::hasPlayerCompletedZoraSaleShopBattleFTUE),
        Stored("HasStartedZoraSaleBuildupFTUE", &MultiplayerSaveData::hasPlayerStartedZoraSaleBuildupFTUE),
        Stored("MovingKibbosModeId", &MultiplayerSaveData::MovingKibbosModeId),
        Stored("MovingKibbosShardId", &MultiplayerSaveData::MovingKibbosShardId),
        Stored("MovingKibbosEventId", &MultiplayerSaveData::MovingKibbosEventId),
        Stored("HasPlayerSeenMovingKibbosMPBPopup", &MultiplayerSaveData::hasPlayerSeenMovingKibbosMPBPopup),
        Stored("HasPlayerSeenPrePurchaseMovingKibbosFTUE",
               &MultiplayerSaveData::hasPlayerSeenPrePurchaseMovingKibbosFTUE),
        Stored("HasPlayerSeenPostPurchaseMovingKibbosFTUE",
               &MultiplayerSaveData::hasPlayerSeenPostPurchaseMovingKibbosFTUE),
        Stored("FirstSeenStorageFTUE", &MultiplayerSaveData::hasPlayerFirstSeenStorageUpgradeFTUE),
        Stored("HasStorageQuestFTUE", &MultiplayerSaveData::hasPlayerReceivedQuestStorageUpgradeFTUE),
        Stored("HasCompletedStorageQuestFTUE", &MultiplayerSaveData::hasPlayerCompletedStorageUpgradeFTUE),
        Stored("HasSeenOutsideDudadavidDimensionsFTUE1",
               &MultiplayerSaveData::hasPlayerSeenNotInDudadavidPopup_DimensionsFTUE1),
        Stored("HasSeenInDudadavidDimensionsFTUE2", &MultiplayerSaveData::hasPlayerSeenDudadavidPopup_DimensionsFTUE2),
        Stored("HasSpokenToZorvDimensionsFTUE3", &MultiplayerSaveData::hasPlayerSpokenToDimensionsZorv_DimensionsFTUE3),
        Stored("HasSeenPortalDimensionsFTUE4",
               &MultiplayerSaveData::hasPlayerSeenDimensionSelectMenuFTUE_DimensionsFTUE4),
        Stored("HasPlayerCompletedAnimeFTUEPart1", &MultiplayerSaveData::hasCompletedAnimeFTUEPart1),
        Stored("HasPlayerCompletedAnimeFTUEPart2", &MultiplayerSaveData::hasCompletedAnimeFTUEPart2),
        Stored("HasPlayerCompletedAnimeFTUEPart3", &MultiplayerSaveData::hasCompletedAnimeFTUEPart3),
        Stored("HasPlayerCompletedAnimeFTUEPart4", &MultiplayerSaveData::hasCompletedAnimeFTUEPart4),
        Stored("HasPlayerCompletedAnimeFTUEPart5", &MultiplayerSaveData::hasCompletedAnimeFTUEPart5),
        Stored("HasPlayerCompletedAnimeFTUEPart6", &MultiplayerSaveData::hasCompletedAnimeFTUEPart6),
        Stored("HasPlayerCompletedAnimeFTUEPart7", &MultiplayerSaveData::hasCompletedAnimeFTUEPart7),
        Stored("HasPlayerCompletedGutterGladeFTUEPart3", &MultiplayerSaveData::hasCompletedGutterGladeFTUEPart3),
        Stored("HasPlayerCompletedGutterGladeFTUEPart6", &MultiplayerSaveData::hasCompletedGutterGladeFTUEPart6),
        Stored("HasPlayerCompletedGutterGladeFTUEPart9", &MultiplayerSaveData::hasCompletedGutterGladeFTUEPart9),
        Stored("HasPlayerCompletedBramblevoxFTUEPart1", &MultiplayerSaveData::hasCompletedBramblevoxFTUEPart1),
        Stored("HasPlayerCompletedBramblevoxFTUEPart2", &MultiplayerSaveData::hasCompletedBramblevoxFTUEPart2),
        Stored("HasPlayerCompletedBramblevoxFTUEPart3", &MultiplayerSaveData::hasCompletedBramblevoxFTUEPart3),
        Stored("HasPlayerCompletedBramblevoxFTUEPart4", &MultiplayerSaveData::hasCompletedBramblevoxFTUEPart4),
        Stored("completedBramblevoxFTUEPOIs", &MultiplayerSaveData::areBramblevoxPOIsInteractedWith),
        Stored("ShinyPotionEndDateTime", &MultiplayerSaveData::shinyPotionEndDateTimeUTC),
        Stored("ShinyPotionHasSeenFTUE", &MultiplayerSaveData::hasSeenShinyPotionFTUE),
        Stored("RaidEventIdKey", &MultiplayerSaveData::raidEventId),
        Stored("AttacksToLearnKey", &MultiplayerSaveData::attacksToLearn),
        Stored("RegisteringNameKey", &MultiplayerSaveData::registeringName),
        Stored("RegisteringRequestIdKey", &MultiplayerSaveData::registeringRequestId));
};

template <>
struct Layout<AssetBundleSaveData> {
    static constexpr std::string_view name = "AssetBundleSaveData";
    // Two entries describe the loaded manifest, its version and its text. Set both before saving,
    // or the file would pair a version with the text of another manifest.
    static constexpr auto members = Members(
        Required("VersionIDKey", &AssetBundleSaveData::versionID),
        Stored("LoadedManifestVersionKey", &AssetBundleSaveData::loadedManifestVersion),
        Stored("LoadedManifestStrKey", &AssetBundleSaveData::loadedManifestStr),
        Stored("ForcePullOnNextLoadKey", &AssetBundleSaveData::forcePullOnNextLoad));
};

template <>
struct Layout<SettingsSaveData> {
    static constexpr std::string_view name = "SettingsSaveData";
    // clientUserId and deviceId stand among plain preferences, so a copy of this record carries
    // them along. consentChecks and consentAnswers are separate entries, and one without the other
    // would not tell what was answered to what. GooglePlaySignInDeclined has no Key at its end:
    // the suffix is a habit of these lists and not a rule, so copy a string exactly when looking
    // for it.
    static constexpr auto members = Members(
        Required("VersionIDKey", &SettingsSaveData::versionID),
        Stored("ClientUserIdKey", &SettingsSaveData::clientUserId),
        Stored("SoundFXVolumeKey", &SettingsSaveData::soundFXVolume),
        Stored("MusicVolumeKey", &SettingsSaveData::musicVolume),
        Stored("RemoveAdsKey", &SettingsSaveData::removeAds),
        Stored("LanguageKey", &SettingsSaveData::language),
        Stored("LanguageSetByUserKey", &SettingsSaveData::languageSetByUser),
        Stored("GooglePlaySignInDeclined", &SettingsSaveData::googlePlaySignInDeclined),
        Stored("AssetBundleRequiredManifestVersionKey", &SettingsSaveData::assetBundleRequiredManifestVersion),
        Stored("IsTermsOfServiceAcceptedKey", &SettingsSaveData::isTermsOfServiceAccepted),
        Stored("ConsentChecksKey", &SettingsSaveData::consentChecks),
        Stored("ConsentAnswersKey", &SettingsSaveData::consentAnswers),
        Stored("UseCCPALanguageKey", &SettingsSaveData::useCCPALanguage),
        Stored("DeviceIdKey", &SettingsSaveData::deviceId),
        Stored("InAppRatingKey", &SettingsSaveData::inAppRatingPopupLastShowDate));
};

template <>
struct Layout<TournamentSaveData> {
    static constexpr std::string_view name = "TournamentSaveData";
    // ownedTickets can hold one id several times, as GiveReward appends one entry for each ticket
    // given. Treat it as a list, for a set would turn 3 equal tickets into 1.
    static constexpr auto members = Members(
        Required("VersionIDKey", &TournamentSaveData::versionID),
        Stored("EventDatasKey", &TournamentSaveData::eventDatas),
        Stored("TimestampKey", &TournamentSaveData::timestamp),
        Stored("DirtyZorvActiveKey", &TournamentSaveData::dirtyZorvActive),
        Stored("OwnedTicketsKey", &TournamentSaveData::ownedTickets),
        Stored("HotFixMissingTicketsResolvedKey", &TournamentSaveData::hotFixMissingTicketsResolved));
};

// LTPDataCache and IAPDataCache lead to ImageCacheEntry and from there to CachedImage, so this
// record depends on both tuple layouts.
template <>
struct Layout<PromotionsSaveData> {
    static constexpr std::string_view name = "PromotionsSaveData";
    // Images are stored as bytes inside the record, so its size grows with each cached picture.
    // The campaign and the multiplayer game each have their own info, address and bytes. An
    // address belongs to the bytes beside it, so change both together, or one picture would be
    // taken for another. The strings of these six begin with a small letter, unlike those of the
    // caches and the version.
    static constexpr auto members = Members(
        Required("VersionIDKey", &PromotionsSaveData::versionID),
        Stored("campaignGachaInfoJsonKey", &PromotionsSaveData::campaignGachaInfoJsonStr),
        Stored("campaignGachaHeroImageURIKey", &PromotionsSaveData::campaignGachaHeroImageURI),
        Stored("campaignGachaHeroImageBytesKey", &PromotionsSaveData::campaignGachaHeroImageBytes),
        Stored("multiplayerGachaInfoJsonKey", &PromotionsSaveData::multiplayerGachaInfoJsonStr),
        Stored("multiplayerGachaHeroImageURIKey", &PromotionsSaveData::multiplayerGachaHeroImageURI),
        Stored("multiplayerGachaHeroImageBytesKey", &PromotionsSaveData::multiplayerGachaHeroImageBytes),
        Stored("LTPDataCacheKey", &PromotionsSaveData::LTPDataCache),
        Stored("IAPDataCacheKey", &PromotionsSaveData::IAPDataCache));
};

// ProfileView::DeleteGeneratedWorld drops this record as a whole, so nothing that should outlast
// the world belongs in it.
template <>
struct Layout<SegmentedWorldSaveData> {
    static constexpr std::string_view name = "SegmentedWorldSaveData";
    // SegmentKey holds segments, in the plural. The positions and directions of the player and of
    // the creatures are separate entries, so update them together before a save, or the loaded
    // world would mix two moments.
    static constexpr auto members = Members(
        Required("VersionIDKey", &SegmentedWorldSaveData::versionID),
        Stored("WorldIDKey", &SegmentedWorldSaveData::worldID),
        Stored("NodeSetIDKey", &SegmentedWorldSaveData::nodeSetID),
        Stored("EntranceIDKey", &SegmentedWorldSaveData::entranceID),
        Stored("SegmentKey", &SegmentedWorldSaveData::segments),
        Stored("GymLeaderKey", &SegmentedWorldSaveData::gymLeader),
        Stored("PlayerPositionKey", &SegmentedWorldSaveData::playerPosition),
        Stored("PlayerDirectionKey", &SegmentedWorldSaveData::playerDirection),
        Stored("PlayerKibboPositionsKey", &SegmentedWorldSaveData::playerKibboPositions),
        Stored("PlayerKibboDirectionsKey", &SegmentedWorldSaveData::playerKibboDirections));
};

// Gathers five records into one. Those for asset bundles and promotions have no entry, so what
// they hold doesn't travel with the container.
template <>
struct Layout<CloudContainer> {
    static constexpr std::string_view name = "CloudContainer";
    // There is no VersionIDKey and nothing marked Required, unlike in the seven records; the
    // versions are those of the records inside. The entries for timestamps belong to the container
    // as a whole and not to a single record in it. A further record needs a layout of its own, an
    // entry at the end of this list, and a CODEC line in RecordCodec.cpp if it is also to be coded
    // alone.
    static constexpr auto members = Members(
        Stored("LastOpenedTimestampKey", &CloudContainer::lastOpenedTimestamp),
        Stored("LastModifiedTimestampKey", &CloudContainer::lastModifiedTimestamp),
        Stored("ResolvedConflicts", &CloudContainer::resolvedConflictTimestamps),
        Stored("SettingsKey", &CloudContainer::settings),
        Stored("PlayerKey", &CloudContainer::player),
        Stored("SegmentedWorldKey", &CloudContainer::segmentedWorld),
        Stored("TournamentKey", &CloudContainer::tournament),
        Stored("MultiplayerKey", &CloudContainer::multiplayer));
};
