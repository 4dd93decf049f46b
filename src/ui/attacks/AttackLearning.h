#pragma once

#include "content/AttackDisplayInfo.h"
#include "engine/core/Component.h"
#include "ui/attacks/AttackLessons.h"

class AttackLearnNewBox;
class BattleAttackMenu;
class MenuDialogue;

// Lets a Kibbo learn attacks on any screen with a message box, an attack menu and room for the new attack's box.
class AttackLearning : public Component, public AttackLessons::Stage {
public:
    AttackLearning(MenuDialogue& dialogue, BattleAttackMenu& attackMenu, SceneObject& boxContainer);

    Event<bool> MenuNeededEvent;  // the attack menu is about to come, or is gone

    Steps LearnForLevel(std::shared_ptr<KibboData> kibboData, int level) {
        return AttackLessons::LearnForLevel(*this, std::move(kibboData), level);
    }

    Steps LearnInsteadOfAnother(std::shared_ptr<KibboData> kibboData, const AttackData& attack) {
        return AttackLessons::LearnInsteadOfAnother(*this, std::move(kibboData), attack);
    }

    Steps Say(BattleMessage message) override;
    void HideNewAttack() override;
    // The same; ends when the box is gone.
    Steps PutNewAttackAway();

    Steps ShowNewAttack(const AttackData& attack) override { return ShowNewAttack(AttackDisplayInfo(attack, 0)); }
    Steps ShowNewAttack(AttackDisplayInfo attack);
    // The menu's back button keeps the old attacks.
    Steps AskForgottenAttack(std::shared_ptr<KibboData> kibboData, Reply<int> answer) override;
    void EndLesson(KibboData& kibboData, const AttackData& attack) override;
    // The same for whatever attacks the menu shows.
    Steps AskForgottenAttack(Reply<int> answer);

    void OnCreate() override;

private:
    void AttackMenuBtnPressedHandler(int index) { _pressedIndex = index; }
    Steps HideMenu();
    void AskWhetherSure(Reply<bool> reply);

    static constexpr int kNone = -1;

    Ref<MenuDialogue> _dialogue;
    Ref<BattleAttackMenu> _attackMenu;
    Ref<SceneObject> _boxContainer;
    Ref<AttackLearnNewBox> _box;
    std::optional<std::string> _newAttackName;
    int _pressedIndex = kNone;
};
