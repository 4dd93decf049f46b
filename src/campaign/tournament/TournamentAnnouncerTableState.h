#pragma once

#include "app/PlainState.h"

// Between two opponents of an event somebody at a table tells what has happened.
class TournamentAnnouncerTableState : public PlainState {
public:
    void OnCreate() override;
    void CreateUI(SceneObject& container) override;

private:
    void UIContinueHandler();
};
