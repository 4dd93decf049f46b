#pragma once

#include "content/Coord.h"
#include "world/FtueControllerBase.h"

class PlayerNode;
class WorldState;
class WorldUI;
enum class eAButtonTouchType : std::int32_t;

// Teaches in the campaign's worlds what matters for the first time: to run, to spend coupons, to see the president, to
// enlarge the storage. Each world screen has one.
class WorldFtueController : public FtueControllerBase {
public:
    void SetUp(WorldState* worldState);
    void OnWorldEntered(const std::string& entranceId, PlayerNode* playerNode);
    void OnWorldLeft(PlayerNode* playerNode);

    static bool InTutorialWorld();
    // Whether the A button may rest while there is nobody to talk to. It may not while it makes the player run.
    bool CanDisableAButton() const;
    bool CanInteract() const { return !_fastShoesDisableInteraction; }
    // A new player can do nothing else then.
    bool IsWaitingForAButton() const { return _fastShoesDisableInteraction && _fastShoesAllowAButton; }

    // Whoever is on the first errand sees which button opens the healing centre's door.
    void PointAtButton(const PlayerNode& playerNode);
    void StopPointingAtButton();

private:
    // ---- Running
    void TryTeachToRun(const std::string& entranceId, PlayerNode& playerNode);
    void StartNewPlayerHint(PlayerNode& playerNode);
    void NewPlayerStepsHandler();
    Steps ShowAButton();
    void AButtonHandler(eAButtonTouchType touchType, float duration);
    Steps ShowDPad();
    Steps RemindToHoldButton();
    void FirstRunHandler();

    void CompleteFastShoes() override;
    WorldScreenUI& worldUI() const override;
    StepCounter& playerSteps() const override;
    std::string playerAssetID() const override;

    // ---- Everything else
    void TryShowGatchaWorldFTUE();
    Steps TellOfCoupons();
    void TryShowKibboChipsWorldFTUE();
    void TryShowStorageUpgradeFTUE();
    void SayAsPlayer(const std::vector<std::optional<std::string>>& texts, Callback<> callback);

    static constexpr int kReleasesUntilLearnt = 3;

    Ref<WorldState> _worldState;
    Ref<WorldUI> _worldUI;
    Ref<PlayerNode> _playerNode;
    Coord _lastPlayerPosition;  // when the A button went down
    bool _fastShoesDisableInteraction = false;
    int _releasesWithoutSteps = 0;
    bool _isPointingAtButton = false;
    Running _reminder;
    Running _gachaHint;
    int _gachaHintStep = 0;  // words, then only the pad's button once, then the player is free
};
