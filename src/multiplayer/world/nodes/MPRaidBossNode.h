/*
 * Declares the raid boss node, which reads its state, health and prices from the opponent record
 * through boss() and keeps only the health bar itself.
 */
#pragma once

#include "content/multiplayer/MPRaidBossData.h"
#include "multiplayer/world/nodes/IHandleInteractionRequest.h"
#include "multiplayer/world/nodes/MPOpponentNode.h"

class KibboHPBar;

// The boss of the shard's raid, or what there is before and after it. Whoever deals with it can pay for a fight.
class MPRaidBossNode : public MPOpponentNode, public IHandleInteractionRequest {
public:
    void RefreshState() override;
    bool IsInteractable() const override;
    void HandleInteractionRequest(MPWorldState& worldState, MPWorldUI& worldUI) override;

    void OnCreate() override;

private:
    // The cast is unchecked: the record must be set and must be an MPRaidBossData, so callers have
    // to go through SetUpWithData with one.
    const MPRaidBossData& boss() const { return static_cast<const MPRaidBossData&>(*data()); }
    void OfferEntry(MPWorldUI& worldUI);
    void AttemptEntryFromPermits(const std::string& speakerName, const std::string& speakerCharacter);
    void AttemptEntryFromCoupons(const std::string& speakerName, const std::string& speakerCharacter);
    void Enter(const char* currency);

    static constexpr const char* kActiveBuildUpCharacterAssetID = "CharacterZorvGuard";
    static constexpr const char *kCleanupCharacterAssetID = "CharacterMurkvaneZorv",
                                *kCleanupCharacterNameID = "AvatarMurkvaneZorv";
    // Each goes with the invite and also into the telemetry details, so a changed value shows in
    // both.
    static constexpr const char *kPermitsCurrencyID = "permits", *kCouponsCurrencyID = "coupons";

    Ref<KibboHPBar> _healthBar;
};
