#pragma once

#include "app/UIBase.h"
#include "content/AttackData.h"
#include "content/MPOpponentKibboData.h"
#include "content/multiplayer/MPBattleTurnOpponentData.h"

class AttackLearning;
class BattleAttackMenu;
class BattleKibbo;

// One Kibbo after another steps onto the battle's field and is offered attacks.
class MPLearnAttacksUI : public UIBase {
public:
    Event<const std::map<std::string, MPAttackSlots>&> FinishedEvent;  // all attacks of all who were asked, by net id

    void SetUp(const std::string& worldId, const MPAttacksToLearnData& attacksToLearnData);

    void LateAwake() override;

private:
    Steps TeachAll();
    Steps Teach(std::string kibboNetId, std::string kibboName, std::string attackId);
    Steps TeachInsteadOfAnother(std::string kibboNetId, std::string kibboName, const AttackData* attack);

    Ref<BattleKibbo> _battleKibbo;
    Ref<BattleAttackMenu> _attackMenu;
    Ref<AttackLearning> _learning;
    MPAttacksToLearnData _attacksToLearnData;
    std::map<std::string, MPAttackSlots> _newAttacks;
};
