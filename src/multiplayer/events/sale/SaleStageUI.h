#pragma once

#include "app/UIBase.h"
#include "content/text/LocalizedText.h"
#include "ui/dialogue/DialogueData.h"

class DialogueUI;
class MenuBase;
class MenuDialogue;

// Quenna's stage: she stands there, or speaks, and a clock says how long things stay as they are. Parts: "Dialogue",
// "TimePanel/TimeText"; where she sells "Host/Quenna" and "MenuBar" with "MainMenu" and "Dialogue".
class SaleStageUI : public UIBase {
public:
    Event<> BackEvent;

    double toNextPhase = 0;  // when the clock runs out

    // Whoever stands on the stage makes way for the speech, and comes back after it. Of several speeches in a row only
    // the last one has consequences.
    void Speak(DialogueData speech, Callback<> then = {});
    bool IsSpeaking() const;

    // An arrow for newcomers at the right end of a button of the menu, where it hides no words of what lies above. The
    // others sleep from then on.
    void PointAt(const std::string& button);

    void LateAwake() override;
    void ManualUpdate(float deltaTime) override;

protected:
    // {0} is the time that is left.
    virtual LocalizedText clockText() const;

    Ref<MenuBase> _menu;
    Ref<MenuDialogue> _menuDialogue;
    Ref<SceneObject> _quennaImage;
    glm::vec2 _kQuennaIn{0, 0}, _kQuennaOut{0, -731};

private:
    void SlideIn();
    void SlideOut();
    void HideQuenna() { _quennaImage->SetActive(false); }

    static constexpr float _kTweenDuration = .25f;

    Ref<DialogueUI> _dialogue;
    int _speeches = 0;
};
