/*
 * Builds filled records for the codec and controller tests, from a single kibbo up to a container
 * with the five records of a player. The values are fixed, so two calls with the same arguments
 * encode to the same bytes, and tests compare against that. Several numbers and names appear again
 * in the tests' expectations and must be changed in both places.
 */
#pragma once

#include "content/QuestGiverData.h"
#include "profile/CloudContainer.h"

// Records with something in every kind of member, as a player who has come a long way would have them.
namespace samples {

inline std::shared_ptr<KibboData> Kibbo(const std::string& species, int number) {
    auto kibbo = std::make_shared<KibboData>();
    kibbo->id = species;
    kibbo->guid = "guid-" + std::to_string(number);
    // Stays between 5 and 94 for any number from 0 up; the boss with number 900 gets 5.
    kibbo->level = 5 + number % 90;
    kibbo->hp = kibbo->hpStat = 20 + number;
    // Four slots, of which two are empty. An empty one has no attack and -1 in attackPPs at the
    // same index.
    kibbo->attackIDs = {"AttackBonk", "AttackTickle", {}, {}};
    kibbo->attackPPs = {12, 7, -1, -1};
    kibbo->isShiny = number % 7 == 0;
    return kibbo;
}

inline PlayerSaveData Player(int kibboies = 12) {
    PlayerSaveData player;
    player.campaignGameTime = 12345.5;
    player.coins = 4711;
    player.badges = {1, 2, 3};
    player.storiesSeen = {"GarageIntro", "Zörv"};
    // The first six go to the party and the rest to storage: 12 gives six and six, 8 gives six and
    // two.
    for (int number = 0; number < kibboies; ++number) {
        (number < 6 ? player.partyKibboies : player.storageKibboies).push_back(Kibbo("KibboDefault", number));
        // The deck lists the party by guid, in the same order.
        if (number < 6) player.kibboDecks[0].push_back(player.partyKibboies.back()->guid);
    }
    player.items = {{"ItemBattery", 3}, {"ItemNet", 40}};
    player.completedQuests = {{"QuestLostSock", "ItemSock"}};
    player.promoPackOffers.emplace()[ePromoPackType::LIMITED_TIME_PROMO] = {.productId = "IAPPromo", .viewCount = 2};
    // Text, a number and nothing, so that different kinds of value pass through one map.
    player.promoPackOffersData["STARTER_PACK"].titleLoc = {{"EN", std::string("Hi")}, {"price", 2.5}, {"none", {}}};
    player.brazePropeties = {{"paying", true}, {"badges", 3}};
    return player;
}

inline SegmentedWorldSaveData World(int segments = 3) {
    SegmentedWorldSaveData world;
    world.worldID = "Sockland";
    // One object, shared by the world and the first node of each segment. KeepsOneObjectOne relies
    // on this.
    world.gymLeader = std::make_shared<TrainerData>();
    world.gymLeader->id = "TrainerBoss";
    world.gymLeader->type = eTrainerType::GYM_LEADER;
    world.gymLeader->kibboies = {Kibbo("KibboBoss", 900)};
    world.gymLeader->items = {{"ItemPotion", 2}};
    for (int number = 0; number < segments; ++number) {
        // Segments stand 16 apart: 0, 16, 32.
        SegmentSaveData segment{
            .type = eSegmentType::DEFAULT, .name = "Meadow", .positionX = 16.f * number, .rotation = 90};
        auto quest = std::make_shared<QuestGiverData>("QuestLostSock");
        quest->progress = eQuestProgress::FINISHED;
        // Three nodes hold different classes behind the same member, and the last holds none.
        segment.nonBasicNodeDatas = {
            {.name = "Gym", .data = world.gymLeader, .type = eNodeType::TRAINER},
            {.name = "Giver", .data = quest, .type = eNodeType::QUEST_GIVER, .position = {1, 2, 3}},
            {.name = "Wild", .data = Kibbo("KibboWild", number), .type = eNodeType::KIBBO},
            {.name = "Bush"}};
        world.segments.push_back(segment);
    }
    world.playerPosition = {1.5f, 0, -2};
    world.playerDirection = eDirection::UP;
    world.playerKibboPositions = {{1, 0, 0}, {2, 0, 0}};
    world.playerKibboDirections = {eDirection::LEFT, eDirection::DOWN};
    return world;
}

inline SettingsSaveData Settings() {
    SettingsSaveData settings;
    settings.language = eLanguage::KO;
    settings.consentChecks = {{eConsentCheckType::GDPR, true}};
    settings.consentAnswers["LaunchConsent"] = true;
    settings.deviceId = "this-device";
    return settings;
}

inline TournamentSaveData Tournament() {
    TournamentSaveData tournament;
    tournament.eventDatas["Cup"]["Final"] = {.isComplete = true, .attempts = 4};
    // The same ticket twice, as owning two must not turn into owning one.
    tournament.ownedTickets = {"KibboGold", "KibboGold"};
    return tournament;
}

inline MultiplayerSaveData Multiplayer() {
    MultiplayerSaveData multiplayer;
    multiplayer.username = "Zorv";
    // Must not appear in encoded bytes; the codec test expects null in its place.
    multiplayer.secretID = "never in a file";
    multiplayer.trade_offer_made_ids["1"].player_id = "other";
    multiplayer.shinyPotionEndDateTimeUTC.ticks = 638'000'000'000'000'000;
    return multiplayer;
}

inline CloudContainer Container(int kibboies = 12, int segments = 3) {
    CloudContainer container;
    container.lastModifiedTimestamp = 638'000'000'000'000'001;
    container.resolvedConflictTimestamps = {3, 2, 1};
    container.settings = Settings();
    container.player = Player(kibboies);
    container.segmentedWorld = World(segments);
    container.tournament = Tournament();
    container.multiplayer = Multiplayer();
    return container;
}

}  // namespace samples
