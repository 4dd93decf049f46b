/*
 * Stores for how many turns a move is locked and makes the overlay, the count and the sprite agree
 * with it. Any count other than 0 means locked.
 */
#include "ui/attacks/BattleMoveBtn.h"

#include "content/text/TextDefs.h"
#include "engine/core/Tween.h"
#include "engine/templates/ComponentType.h"
#include "ui/Child.h"

REGISTER_COMPONENT(BattleMoveBtn);

static constexpr float kTurnSeconds = 4;

void BattleMoveBtn::OnCreate() {
    MenuBtnBase::OnCreate();
    SetChildText(*this, "MoveCooldown/Title", TextDefs::BATTLE_MOVE_LOCKED_TITLE());
    if (SceneObject* icon = FindChild(*this, "MoveCooldown/Icon")) {
        // Each relative turn of -360 degrees ends where it began, and the linear easing keeps the
        // speed even, so the loops join without a visible stop.
        RotateTo(*icon, {0, 0, -360}, kTurnSeconds).SetRelative().SetEase(Ease::Linear).SetLoops(-1);
    }
    // Brings the children in line with the stored count, which starts at 0 and so hides the
    // overlay.
    SetCooldown(_turnsLocked);
}

void BattleMoveBtn::SetCooldown(int turnsLocked) {
    Init();
    _turnsLocked = turnsLocked;
    ShowChild(*this, "MoveCooldown", isLocked());
    SetChildText(*this, "MoveCooldown/Count", std::to_string(turnsLocked));
    ShowSprite(isLocked() ? unavailableSprite : _availableSprite);
}
