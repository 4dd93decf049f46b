#pragma once

#include <vector>

#include "engine/ui/Button.h"

// Lets keys choose among the buttons below its widget: arrows go to the next one, Space or Enter presses it. A frame
// shows which one that is, as long as the player uses keys.
class KeyChoices : public Component {
public:
    void OnUpdate() override;
    void OnDisable() override { Choose(nullptr); }

private:
    std::vector<Button*> Choices() const;
    Button* Next(const std::vector<Button*>& choices, glm::vec2 way) const;
    void Choose(Button* button);

    Ref<Button> _chosen;
    Ref<SceneObject> _frame;
};
