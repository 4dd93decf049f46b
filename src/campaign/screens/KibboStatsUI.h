#pragma once

#include "app/UIBase.h"
#include "content/KibboData.h"

class MenuBase;
class MenuDialogue;

class KibboStatsUI : public UIBase {
public:
    Event<> ReleaseEvent, AboutEvent, BackEvent;

    void SetUp(const std::shared_ptr<KibboData>& kibboData, bool isBattle, bool hideReleaseBtn);
    void ShowMessage(const std::string& text);

    void LateAwake() override;
    void AddEvents() override;
    void SetLabels() override;

private:
    void MainMenuBtnPressedHandler(int index);

    // How far the other buttons close up when there is no release button.
    static constexpr glm::vec3 kShiftWithoutRelease{-128, 0, 0};

    Ref<MenuBase> _mainMenu;
    Ref<MenuDialogue> _dialogue;
};
