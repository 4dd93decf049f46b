/*
 * Offers a party heal in a dialogue and carries it out. The heal a player asks for and the revival
 * both end in HealPlayerPartyCo, which starts from the callback of the last spoken line. That
 * coroutine restores the party, refreshes the Kibbos in the world, saves the player and, a frame
 * later, tries the navigation dialogue.
 */
#include "campaign/world/encounters/WorldHealing.h"

#include "app/NotificationDefs.h"
#include "app/SharedStatInfo.h"
#include "campaign/world/WorldState.h"
#include "campaign/world/WorldUI.h"
#include "campaign/world/nodes/AdvancedNode.h"
#include "content/InteractionDefs.h"
#include "content/text/TextDefs.h"
#include "profile/PlayerDefs.h"
#include "profile/SaveDataController.h"
#include "services/Telemetry.h"

void WorldHealing::PlayerInteractWithHealingCenter(const std::optional<std::string>& name, const std::string& assetID,
                                                   AdvancedNode& node) {
    const DecisionData::Answer heal{this, [this](const std::string& speaker, const std::string& portrait) {
                                        // The flag goes off here and on again in
                                        // HealingCenterHealCo, so it is off during the flash but
                                        // on for the closing line.
                                        world().showUIAfterDialogue = false;
                                        Start(HealingCenterHealCo(speaker, portrait));
                                    }};
    DecisionData decision({TextDefs::KIBBO_HEALING_CENTER_BTN_HEAL().value_or(""),
                           TextDefs::NOTIFICATION_PROMPT_BTN_LATER().value_or("")},
                          heal, {}, eConsent::FREE);
    ui().DisplayDialogueSpeech(
        DialogueData(TextDefs::KIBBO_HEALING_CENTER_DIAL(), name, assetID, eDirection::LEFT, std::move(decision)),
        {&node, [&node] { node.InteractionFinished(); }});
}

// Both strings are taken by value because the coroutine is suspended during the flash, when the
// references handed to the answer may already be gone.
Steps WorldHealing::HealingCenterHealCo(std::string name, std::string assetID) {
    co_await WorldScreen::FlashForHealing();
    world().showUIAfterDialogue = true;
    world().Say(TextDefs::KIBBO_HEALING_CENTER_HEALING_3(), name, assetID, nullptr,
                {this, [this] { Start(HealPlayerPartyCo()); }});
}

Steps WorldHealing::HealPlayerPartyCo() {
    // Logged before the party is revived, since afterwards nobody hurt would be left to count. The
    // isRevive flag is read here too and therefore cleared only at the end.
    if (PlayerDefs::CurrentAlertNotificationID() == NotificationDefs::kAlertZenholdFirstTimeID) {
        Telemetry::Log("new_user.tutorial_initial_heal",
                       {{"kibbo_party_size", PlayerDefs::CurrentPartyCount()},
                        {"kibbos_healed_count", PlayerDefs::GetPartyHurtKibboDatas().size()},
                        {"blacked_out", SharedStatInfo::worldInfo->isRevive}});
    }
    PlayerDefs::CurrentPartyReviveAllToFull();
    world().RefreshPlayerKibboies();
    SaveDataController::Get().Save(eSaveDataType::PLAYER);
    co_await EndOfFrame();
    ui().TryTriggerNavigationDialogue();
    SharedStatInfo::worldInfo->isRevive = false;
}

void WorldHealing::HealingCenterRevive() {
    const char* center = "BuildingHealingCenter";
    // The exchange clears isWorldLost while reading it, so the lost-world line is spoken once and
    // the next revival gets the ordinary one.
    const LocalizedText& text = std::exchange(SharedStatInfo::worldInfo->isWorldLost, false)
                                    ? TextDefs::KIBBO_HEALING_CENTER_REVIVE_WORLD_LOST
                                    : TextDefs::KIBBO_HEALING_CENTER_REVIVE;
    world().Say(text(), InteractionDefs::Name(center), InteractionDefs::AssetID(center), nullptr,
                {this, [this] { Start(HealPlayerPartyCo()); }});
}
