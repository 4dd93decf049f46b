#pragma once

#include <vector>

#include "engine/ui/Button.h"
#include "engine/ui/ScrollView.h"

// Lets keys choose among the buttons below its widget: arrows go to the next one, or move a slider, and Space or Enter
// presses it. A frame shows which one that is, as long as the player uses keys.
class KeyChoices : public Component {
public:
    void OnUpdate() override;
    void OnDisable() override { Choose(nullptr); }

private:
    std::vector<Button*> Choices() const;
    static Button* FirstOf(const std::vector<Button*>& choices);
    void Press(const std::vector<Button*>& choices);
    Button* Next(const std::vector<Button*>& choices, glm::vec2 way) const;
    void Move(const std::vector<Button*>& choices, glm::vec2 way);
    static bool Scroll(ScrollView& list, float distance);
    void Choose(Button* button);
    void HideFrame();

    Ref<Button> _chosen;
    Ref<SceneObject> _frame;
    glm::vec2 _wayOn{0};  // goes on once a list has scrolled
};

// On a button whose deed can't be undone: keys begin at another one.
class NoFirstChoice : public Component {};
