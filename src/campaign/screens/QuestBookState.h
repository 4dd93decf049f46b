#pragma once

#include "app/PlainState.h"

class QuestBookUI;

// The quest book: what the player has promised to whom, and what became of earlier promises.
class QuestBookState : public PlainState {
public:
    void OnCreate() override;
    void CreateUI(SceneObject& container) override;
    void AddEvents() override;

private:
    QuestBookUI* questBookUI() const;
    void UIBackHandler();
};
