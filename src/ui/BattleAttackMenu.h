#pragma once

#include "content/AttackDisplayInfo.h"
#include "ui/MenuBase.h"

// The four attacks of a Kibbo as a menu of BattleAttackBtns; a fifth button leads back.
class BattleAttackMenu : public MenuBase {
public:
    void SetUpBtn(int index, const AttackDisplayInfo& displayInfo, bool showRemainingPP);
};
