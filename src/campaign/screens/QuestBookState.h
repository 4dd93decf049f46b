#pragma once

#include "app/StateBase.h"

class QuestBookUI;

// The quest book: what the player has promised to whom, and what became of earlier promises.
class QuestBookState : public StateBase {
public:
    void OnCreate() override;
    void Activate(SceneObject& container, Transition transInInfo) override;
    void CreateUI(SceneObject& container) override;
    void AddEvents() override;
    void RemoveEvents() override;

private:
    QuestBookUI* questBookUI() const;
    void UIBackHandler();
};
