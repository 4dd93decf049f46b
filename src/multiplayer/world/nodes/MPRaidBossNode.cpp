/*
 * Shows a raid boss in its current state and sells entry to its fight. RefreshState passes the
 * record's state and health on to the object, the move module and the health bar. An interaction
 * leads to a line of dialogue or, while the boss is ACTIVE, to an offer whose button calls one of
 * the two AttemptEntry methods. Both end in Enter, which sends the invite and deals with the
 * reply.
 */
#include "multiplayer/world/nodes/MPRaidBossNode.h"

#include "app/App.h"
#include "app/FernwickUtils.h"
#include "app/GenericPopupState.h"
#include "app/SharedStatInfo.h"
#include "app/StateController.h"
#include "content/NPCDefs.h"
#include "content/multiplayer/MPPlayerAvatarDefs.h"
#include "content/text/MPTextDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/EnumName.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "multiplayer/world/MPWorldState.h"
#include "multiplayer/world/nodes/MPNodeRaidBossMoveModule.h"
#include "net/NetworkBattleInviteAPI.h"
#include "net/NetworkController.h"
#include "net/NetworkPlayerAPI.h"
#include "net/NetworkRoomAPI.h"
#include "profile/SaveDataController.h"
#include "services/Telemetry.h"
#include "services/store/MPIAPPurchasePopupState.h"
#include "ui/kibbo/KibboHPBar.h"

REGISTER_COMPONENT(MPRaidBossNode);

static constexpr const char* kPlayerAssetID = "{PLAYER}";

void MPRaidBossNode::OnCreate() {
    MPOpponentNode::OnCreate();
    _healthBar = object().Find("Icons/HPBar")->Get<KibboHPBar>();
}

void MPRaidBossNode::RefreshState() {
    object().SetActive(boss().bossState != eRaidBossState::INACTIVE);
    // The cast is unchecked, so the move module has to be an MPNodeRaidBossMoveModule and has to
    // exist by now. SetUpWithData keeps to that order: it calls SetUp before RefreshState.
    static_cast<MPNodeRaidBossMoveModule&>(*_characterMoveModule).SetState(boss().bossState);
    _healthBar->SetHPMax(static_cast<float>(boss().initialHealth), boss().currentHealth);
}

bool MPRaidBossNode::IsInteractable() const {
    // RefreshState hides an inactive boss; this also keeps it from being chosen for an
    // interaction.
    return MPOpponentNode::IsInteractable() && boss().bossState != eRaidBossState::INACTIVE;
}

// ---- Dealing with it

void MPRaidBossNode::HandleInteractionRequest(MPWorldState&, MPWorldUI& worldUI) {
    const auto say = [&](const std::optional<std::string>& text, const std::optional<std::string>& name,
                         const char* character) {
        worldUI.DisplayDialogueSpeech({text, name, character, eDirection::LEFT});
    };
    switch (boss().bossState) {
        using enum eRaidBossState;
        case BUILD_UP: return say(TextDefs::RAID_INTERACTION_BUILDUP_MVP(), TextDefs::PLAYER_NAME(), kPlayerAssetID);
        case ACTIVE: return OfferEntry(worldUI);
        case GRACE: return say(TextDefs::RAID_INTERACTION_GRACE(), TextDefs::PLAYER_NAME(), kPlayerAssetID);
        case CLEANUP:
        case BOSS_DEAD:
            // The line names the time left until the next state, counted from the record's
            // timestamp.
            return say(Format(TextDefs::RAID_INTERACTION_CLEANUP(),
                              FernwickUtils::GetPrettyStringTimeLeftUntilDateTime(boss().nextStateTimestamp.seconds)),
                       MPPlayerAvatarDefs::Name(kCleanupCharacterNameID), kCleanupCharacterAssetID);
        // An inactive boss has nothing to say.
        default: return;
    }
}

// Permits first; who has too few of them can pay with coupons.
void MPRaidBossNode::OfferEntry(MPWorldUI& worldUI) {
    // Having exactly the price is enough: at a price of 3, a player with 3 permits gets the permit
    // offer, and one with 2 gets the coupon offer.
    const bool hasPermits = App::net->player->data->permits >= boss().permitBuyIn;
    const auto currency = boss().permitBuyIn > 1 ? TextDefs::RAID_CURRENCY_PLURAL() : TextDefs::RAID_CURRENCY();
    const std::vector button{ToText(TextDefs::BAG_MAIN_MENU_SELECTED_BTN())};
    if (hasPermits) {
        // The decision ties the button to the method that pays in this currency; the PurchaseData
        // carries the same price as the text.
        const DecisionData decision(button, {this, &MPRaidBossNode::AttemptEntryFromPermits}, {},
                                    PurchaseData(eCurrencyType::PERMIT, boss().permitBuyIn));
        return worldUI.DisplayDialogueSpeech(
            {Format(TextDefs::RAID_INTERACTION_ACTIVE(), boss().permitBuyIn, currency),
             NPCDefs::Name(NPCDefs::kChambersGuard), kActiveBuildUpCharacterAssetID, eDirection::LEFT, decision});
    }
    // This offer is made without looking at the coupons. They are counted only when the button is
    // pressed.
    const DecisionData decision(button, {this, &MPRaidBossNode::AttemptEntryFromCoupons}, {},
                                PurchaseData(eCurrencyType::COUPON, boss().ticketBuyIn));
    worldUI.DisplayDialogueSpeech({Format(TextDefs::RAID_INTERACTION_ACTIVE_NO_TICKET(), currency,
                                          boss().ticketBuyIn, MPTextDefs::MP_COUPONS_TITLE()),
                                   TextDefs::PLAYER_NAME(), kPlayerAssetID, eDirection::LEFT, decision});
}

void MPRaidBossNode::AttemptEntryFromPermits(const std::string&, const std::string&) { Enter(kPermitsCurrencyID); }

void MPRaidBossNode::AttemptEntryFromCoupons(const std::string&, const std::string&) {
    // Too few coupons open the purchase popup instead, and no invite is sent. The player has to
    // deal with the boss again after buying.
    if (App::net->player->data->coupons >= boss().ticketBuyIn) return Enter(kCouponsCurrencyID);
    MPIAPPurchasePopupState::Open(eAmplitudeIAPStoreOpenSource::RAID_ENTRY);
}

void MPRaidBossNode::Enter(const char* currency) {
    // Built before the request and copied into the callback, so the log tells the boss's phase and
    // health as they were when the invite was sent, even if the record has changed by the time of
    // the reply.
    const nlohmann::ordered_json details{{"boss_dimension_id", boss().worldId},
                                         {"dimension_id", App::net->room->currentWorldId},
                                         {"event_phase", NameOf(boss().bossState)},
                                         {"currency_type", currency},
                                         {"shard_id", SavedOnline().RaidBossShardId},
                                         {"tier_id", SavedOnline().RaidBossTierId},
                                         {"boss_health", boss().currentHealth},
                                         {"raid_id", boss().netId}};
    App::net->battleInvite->SendInviteRaidBoss(boss(), currency, {this, [details](eSendInviteError error) {
        // The start of the battle is logged only once the invite has gone through.
        if (error == eSendInviteError::NONE) {
            // Set before the log call, in the info that telemetry shares.
            SharedStatInfo::telemetryInfo->permitAmountChangeReason = "event_entry";
            return Telemetry::Log("raid_boss.battle_start", details);
        }
        // Whatever the error was, the player gets the same general message with a single button.
        App::states->Get<GenericPopupState>()->Ask(ToText(TextDefs::RAID_ERROR_CANT_BATTLE_GENERAL()),
                                                   {ToText(TextDefs::LANGUAGE_SELECT_BTN_OK())}, false, {});
    }});
}
