#pragma once

#include "content/KibboData.h"
#include "engine/core/Component.h"

class BattleAttackMenu;
class MenuDialogue;

// Lets a Kibbo learn what its new level teaches it. When it knows four attacks already, the player picks the one that
// it forgets, or the menu's back button to leave everything as it is.
class AttackLearning : public Component {
public:
    AttackLearning(MenuDialogue& dialogue, BattleAttackMenu& attackMenu, SceneObject& container);

    Event<bool> MenuNeededEvent;  // the attack menu is about to come, or is gone

    Steps LearnForLevel(std::shared_ptr<KibboData> kibboData);

    void OnCreate() override;
    void OnDestroy() override;

private:
    Steps Learn(std::shared_ptr<KibboData> kibboData, std::string attackID);
    Steps ReplaceAttack(std::shared_ptr<KibboData> kibboData, std::string attackID);
    Steps Say(std::string text);
    void RefreshAttackMenu(const KibboData& kibboData);
    void AttackMenuBtnPressedHandler(int index) { _levelUpSwapAttackIndex = index; }

    static constexpr float kReadDelay = 2;

    Ref<MenuDialogue> _dialogue;
    Ref<BattleAttackMenu> _attackMenu;
    Ref<SceneObject> _container;
    int _levelUpSwapAttackIndex = -1;  // -1 until a button was pressed
};
