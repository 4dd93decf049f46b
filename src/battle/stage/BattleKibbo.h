#pragma once

#include "app/AssetBundleDefs.h"
#include "battle/rules/BattleOpponent.h"
#include "content/RewardData.h"
#include "engine/core/Component.h"
#include "engine/core/Tween.h"
#include "engine/ui/Image.h"

// One creature on the field. Children: "Shadow", "Body/Image" and "FaintedStars".
class BattleKibbo : public Component {
public:
    void SetUp(eBattleOpponentSide side);
    // The player sees its own creature from behind, unless flipped.
    Steps SetImage(std::string assetId, bool flip, KibboVariant mod);
    void SetMood(eMood mood);
    // The face for so many hit points. Without any it stands there hurt until it faints.
    void SetMoodForHP(int hp, int hpStat);

    void SetPositionIn();
    void SetPositionOut();
    void TweenIn() { Start(TweenInCo()); }
    Steps TweenInCo();
    void TweenOut() { Start(TweenOutCo()); }
    Steps TweenOutCo();
    void TweenFaint() { Start(TweenFaintCo()); }
    Steps TweenFaintCo();
    // It is pushed back and makes a face, until its mood is set again.
    void TweenHit();
    void TweenJoy();
    // Of the creature that stands in its place.
    glm::vec2 middle() const;
    // Compared with most others.
    float size() const;
    // It shrinks into the chip that is open at its middle, and comes back out of one on the ground.
    void TweenIntoChip();
    void TweenOutOfChip();
    void StartIdleTween(bool isScaleIn);
    void StopIdleTween();

    void OnCreate() override;
    void OnLateUpdate() override;

private:
    static constexpr int _kInPositionLeftX = -410;
    static constexpr int _kInPositionLeftY = -35;
    static constexpr int _kInPositionRightX = 420;
    static constexpr int _kInPositionRightY = 35;
    static constexpr int _kIdleMoveAmountX = 30;
    static constexpr float _kInOutDuration = 0.35f;
    static constexpr float _kToppleDuration = 0.45f;
    static constexpr float _kLieDuration = 0.35f;
    static constexpr float _kVanishDuration = 0.2f;
    static constexpr float _kIntoChipDuration = 0.35f;
    static constexpr float _kOutOfChipDuration = 0.4f;
    static constexpr float _kShakeDuration = 0.8f;
    static constexpr float _kShakeAmount = 80;

    bool isLeft() const { return _side == eBattleOpponentSide::LEFT; }
    glm::vec2 inPosition() const;
    float outPositionX(float margin) const;
    float ground() const;  // seen from the point around which it turns
    void StopMoving();

    Ref<Image> _image;
    std::string _assetId;
    eSpriteAssetType _view = eSpriteAssetType::FRONT;
    Ref<SceneObject> faintedStars, _shadow;
    float _shadowY = 0;
    TweenSequence idleTween{nullptr};
    eBattleOpponentSide _side = eBattleOpponentSide::LEFT;
};
