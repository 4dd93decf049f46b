#pragma once

#include "content/AttackDisplayInfo.h"
#include "content/KibboData.h"
#include "content/MPOpponentKibboData.h"
#include "ui/MenuBase.h"

// The four attacks of a Kibbo as a menu of BattleAttackBtns; a fifth button leads back.
class BattleAttackMenu : public MenuBase {
public:
    // A slot without an attack can't be pressed.
    void ShowAttacksOf(const KibboData& kibboData);
    void ShowAttacksOf(const MPAttackSlots& attacks);
    // For choosing one in a battle: what has no uses left looks unavailable, but may still say so when pressed.
    void GreyUsedUp();
    void SetUpBtn(int index, const AttackDisplayInfo& displayInfo, bool showRemainingPP);
    const std::optional<std::string>& AttackNameOn(int index);
};
