#pragma once

#include "app/PlainState.h"

class PostwickUI;

// Postwick carries the player from whatever world it is to the hub.
class PostwickState : public PlainState {
public:
    void OnCreate() override;
    void CreateUI(SceneObject& container) override;
    void AddEvents() override;

private:
    PostwickUI* postwick() const;
    void UIFinishedHandler();
};
