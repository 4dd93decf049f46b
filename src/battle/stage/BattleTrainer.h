#pragma once

#include "battle/rules/BattleOpponent.h"
#include "engine/core/SceneObject.h"
#include "engine/ui/Image.h"

// A trainer, or the player's avatar, who steps aside for the first creature. Child: "Image".
class BattleTrainer : public Component {
public:
    void SetUp(const std::string& assetId, eBattleOpponentSide side);
    void SetImage(const std::string& assetId, bool isFlipped);

    void SetPositionIn();
    void SetPositionOut();
    Steps TweenInCo();
    // For the screen of a player's new level.
    Steps TweenInPlayerLevelCo();
    Steps TweenOutCo();

    void OnCreate() override { _image = object().Find("Image")->Get<Image>(); }

private:
    static constexpr int _kInPositionLeftX = -410;
    static constexpr int _kInPositionLeftY = -65;
    static constexpr int _kInPositionRightX = 420;
    static constexpr int _kInPositionRightY = 0;
    static constexpr int _kInPlayerLevelPositionX = -400;
    static constexpr float _kInOutDuration = 0.35f;
    static constexpr float _kTallest = 670;  // the highest hats still fit on the screen

    bool isLeft() const { return _side == eBattleOpponentSide::LEFT; }
    glm::vec2 inPosition() const;
    float outPositionX() const;

    Ref<Image> _image;
    eBattleOpponentSide _side = eBattleOpponentSide::LEFT;
    std::string _assetId;
};
