/*
 * Plays a move by making its template a child of this object, fitting it out with the chip colour
 * and the picture of the thing, and handing it both creatures and their bars. What is made lives
 * for a single call and is destroyed at its end. SetUp has to come before an animation that has a
 * template, as the creatures and bars are dereferenced there. The colour from SetChip stays for
 * later animations until it is set again.
 */
#include "battle/stage/BattleMoveAnimationController.h"

#include "battle/stage/BattleEffect.h"
#include "battle/stage/BattleMoveAnimation.h"
#include "engine/templates/ComponentType.h"
#include "engine/templates/Templates.h"

REGISTER_COMPONENT(BattleMoveAnimationController);

static std::string PathOf(const std::string& id) { return "UI/Campaign/Battle/MoveAnimations/" + id; }

void BattleMoveAnimationController::SetUp(BattleKibbo& leftKibbo, SceneObject& leftKibboBarTrans,
                                          BattleKibbo& rightKibbo, SceneObject& rightKibboBarTrans) {
    _leftKibbo = &leftKibbo;
    _leftKibboBarTrans = &leftKibboBarTrans;
    _rightKibbo = &rightKibbo;
    _rightKibboBarTrans = &rightKibboBarTrans;
}

bool BattleMoveAnimationController::Has(const std::string& id) { return Templates::Exists(PathOf(id)); }

void BattleMoveAnimationController::SetChip(std::string_view itemID) {
    static constexpr std::pair<std::string_view, Color> kColors[] = {{"ItemPaprikaChip", {1, .5f, .75f}},
                                                                     {"ItemTruffleChip", {.78f, .65f, .7f}}};
    // An item that is not in the table gets white, so the colour of an earlier chip does not
    // linger.
    _chipColor = Color::White;
    for (const auto& [id, color] : kColors) {
        if (id == itemID) _chipColor = color;
    }
}

Steps BattleMoveAnimationController::PlayAnimation(std::string id, eBattleOpponentSide side, bool skippable,
                                                   float force, std::string thing) {
    SceneObject* made = id.empty() ? nullptr : Templates::Instantiate(PathOf(id), &object());
    // An empty id and a template that yields no object end alike: after .75 seconds, with nothing
    // moved or shown.
    if (!made) {
        co_await Seconds(.75);
        co_return;
    }
    for (BattleEffect* effect : made->GetAllInChildren<BattleEffect>()) effect->PaintChip(_chipColor);
    if (SceneObject* striking = made->Find("Front/Thing"); striking && !thing.empty())
        striking->Get<BattleEffect>()->SetAsset(thing);
    const bool isLeft = side == eBattleOpponentSide::LEFT;
    const Ref<BattleMoveAnimation> animation = made->Get<BattleMoveAnimation>();
    // The side names who receives: for LEFT the right creature performs. The bars keep their
    // order, left then right, whatever the side.
    animation->SetUp(isLeft ? *_rightKibbo : *_leftKibbo, isLeft ? *_leftKibbo : *_rightKibbo,
                     {_leftKibboBarTrans.get(), _rightKibboBarTrans.get()}, side, force);
    co_await animation->Play(skippable);
    // The receiving creature and the bars are lodged in the animation's object. They must move out
    // before it is destroyed, or they would go with it.
    animation->MoveKibboOutOfAnimation();
    animation->object().Destroy();
}
