#pragma once

#include "app/StateBase.h"

// A screen that comes in as soon as its widgets stand.
class PlainState : public StateBase {
public:
    void Activate(SceneObject& container, Transition transInInfo) override {
        StateBase::Activate(container, std::move(transInInfo));
        Start(ActivateComplete());
    }
};
