/*
 * Makes a capsule by its asset id and passes on its AnimationFinishedEvent, listening to the
 * newest capsule alone.
 */
#include "ui/rewards/GachaBallHolder.h"

#include "app/UIBase.h"
#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(GachaBallHolder);

void GachaBallHolder::SetUp(const std::string& assetId, bool useBackground, float size,
                            eGachaBallAnimationType animationType) {
    if (_ball) _ball->AnimationFinishedEvent.Remove(this, &GachaBallHolder::BallAnimationFinishedHandler);
    _ball = UI::Instantiate("UI/Campaign/Gacha/Balls/" + assetId, &object())->Get<GachaBall>();
    // Added before SetUp, which starts the animation, so the end can't be missed.
    _ball->AnimationFinishedEvent.Add(this, &GachaBallHolder::BallAnimationFinishedHandler);
    _ball->SetUp(useBackground, size, animationType);
}
