#pragma once

#include "app/StateBase.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"

// Stands in for a screen that isn't built yet: says so and offers a way back.
class ComingLaterState : public StateBase {
public:
    explicit ComingLaterState(std::string name) : _name(std::move(name)) {}
    const std::string& name() const override { return _name; }
    void OnCreate() override;
    void Activate(SceneObject& container, Transition transInInfo) override;

private:
    std::string _name;
};

class ComingLaterUI : public UIBase {
public:
    static void Describe(ComponentType& type);
    void SetLabels() override;

private:
    void GoBack();
};
