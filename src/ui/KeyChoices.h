#pragma once

#include <string>
#include <vector>

#include "engine/ui/ScrollView.h"

class ComponentType;
class InputField;

// Lets keys choose among the buttons and text fields below its widget: arrows go to the next one, or move a slider, and
// Space or Enter presses it. A frame shows which one that is, as long as the player uses keys. While they type, all
// other keys are the field's.
class KeyChoices : public Component {
public:
    static void Describe(ComponentType& type);

    Ref<SceneObject> first;       // where keys begin, if not at the first choice
    bool isAboveScreens = false;  // a question that belongs to none of them
    bool isEnterWayOn = false;    // nothing to ask: Enter presses where keys begin, though no frame has shown it yet

    // For each frame, also where there is nothing to choose: who plays by keys finds the next choice marked.
    static void FollowPlayer();
    static void ForgetPlayer() { _player = {}; }  // the next game begins as in a new process
    static bool IsPlayerUsingKeys() { return _player.isUsingKeys; }

    const SceneObject* chosen() const { return _chosen.get(); }

    void OnUpdate() override;
    void OnLateUpdate() override;
    void OnDisable() override {
        Choose(nullptr);
        LetGoOfHeld();
    }

protected:
    // Where an arrow that was just pressed points.
    static glm::vec2 PressedWay();
    virtual std::vector<SceneObject*> Choices() const;
    // Whether who comes back from another screen goes on at the button that led there. A question is always a new one.
    virtual bool isPlaceKept() const;

private:
    struct Player {
        bool isUsingKeys, wasUsingKeys;  // in this frame and the one before
    };
    static inline Player _player{};

    InputField* FieldTypedInto() const;
    std::string PathTo(const SceneObject& choice) const;
    SceneObject* LastOf(const std::vector<SceneObject*>& choices) const;
    SceneObject* PointedAt(const std::vector<SceneObject*>& choices) const;
    SceneObject* FirstOf(std::vector<SceneObject*> choices) const;
    SceneObject* NextInItsPlace(std::vector<SceneObject*> choices) const;
    SceneObject* WayOn(const std::vector<SceneObject*>& choices) const;
    SceneObject* NextAfter(const InputField& field, std::vector<SceneObject*> choices) const;
    void GoOnFromSelected(const std::vector<SceneObject*>& choices);
    void Press(const std::vector<SceneObject*>& choices);
    void LetGoOfHeld();
    SceneObject* Next(const std::vector<SceneObject*>& choices, glm::vec2 way) const;
    SceneObject* NextInMenu(const std::vector<SceneObject*>& choices, glm::vec2 way) const;
    SceneObject* NextAround(const std::vector<SceneObject*>& choices, glm::vec2 way) const;
    SceneObject* NextRow(ScrollView& list, Rect from, glm::vec2 way) const;
    void Move(const std::vector<SceneObject*>& choices, glm::vec2 way);
    void Choose(SceneObject* choice);
    void HideFrame();

    Ref<SceneObject> _chosen;
    Ref<SceneObject> _held;     // pressed by a key that is still down
    bool _isOwnChoice = false;  // the player went there, or pressed it
    bool _isOnPurpose = false;  // the chosen one said so when keys came to it, and not only for what was selected since
    Rect _row;                  // where keys last were in a list
    Ref<SceneObject> _frame;
};

// On a yellow button: among several beside each other, keys begin there.
class FirstChoice : public Component {};
// On a button that leads aside or to an offer: keys begin at another one, if there is any.
class NoFirstChoice : public Component {};
// On a button that spends something, gives it away or undoes what the player did, or asks whether to. Only an arrow
// leads keys there, whatever opens and whatever points at it, and once it was pressed they begin anew on all screens:
// tapping on does no harm.
class OnPurpose : public Component {};
