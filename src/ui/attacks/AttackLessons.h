#pragma once

#include <memory>

#include "content/AttackData.h"
#include "content/KibboData.h"
#include "engine/core/Steps.h"
#include "ui/attacks/BattleMessage.h"

// What a campaign Kibbo learns with its level, in a battle or at home.
class AttackLessons {
public:
    // Where it is shown, and the player is asked. This one shows nothing, and keeps the old attacks.
    class Stage {
    public:
        virtual ~Stage() = default;
        virtual Steps Say(BattleMessage) { co_return; }
        virtual Steps ShowNewAttack(const AttackData&) { co_return; }
        virtual void HideNewAttack() {}
        // The slot whose attack makes room for the new one; any other number for none.
        virtual Steps AskForgottenAttack(std::shared_ptr<KibboData>, Reply<int>) { co_return; }
        // The player has decided, for the new attack or against it.
        virtual void EndLesson(KibboData&, const AttackData&) {}
    };

    // Everything that a level teaches, also what the Kibbo knows by now. The stage must outlast it.
    static Steps LearnForLevel(Stage& stage, std::shared_ptr<KibboData> kibboData, int level);
    // One attack, for a Kibbo that has no room for it.
    static Steps LearnInsteadOfAnother(Stage& stage, std::shared_ptr<KibboData> kibboData, const AttackData& attack);
};
