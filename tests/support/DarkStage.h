#pragma once

#include "app/UIBase.h"
#include "tests/support/TestGame.h"
#include "ui/MenuDialogue.h"

// Steps until the player sees a battle's screen that opens or comes back. Before that nobody moves or says a word.
inline void ExpectStillnessInTheDark(TestGame& game, const StateBase& battle) {
    while (battle.status != eStateStatus::ACTIVE) game.Step(1 / 60.0);
    const SceneObject& stage = *battle.ui()->object().Find("Container");
    const auto places = [&stage] {
        std::vector<float> found;
        for (const char* name : {"PlayerTrainer", "PlayerKibbo", "EnemyTrainer", "EnemyKibbo"})
            found.push_back(stage.Find(name)->transform().anchoredPosition().x);
        return found;
    };
    const auto before = places();
    int frames = 0;
    for (; !battle.isInputActive; ++frames) {
        ASSERT_EQ(places(), before);
        ASSERT_EQ(stage.Find("MenuBar/Dialogue")->Get<MenuDialogue>()->GetText(), "");
        game.Step(1 / 60.0);
    }
    EXPECT_GT(frames, 5);
    game.Step(.2);
    EXPECT_NE(places(), before);
}
