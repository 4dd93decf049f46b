/*
 * Fills a scrolling sheet of credits from the texts and leads back when the menu's button is
 * pressed. The button's index reaches CreditsUI, which raises BackEvent, and CreditsState answers
 * by going back.
 */
#include "services/screens/CreditsState.h"

#include "app/App.h"
#include "app/StateController.h"
#include "content/text/TextDefs.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Label.h"
#include "ui/MenuBase.h"
#include "ui/MenuDialogue.h"

REGISTER_COMPONENT(CreditsState);
REGISTER_COMPONENT(CreditsUI);

void CreditsState::OnCreate() {
    PlainState::OnCreate();
    _uiResourcePath = "UI/Shared/Credits/Credits";
}

void CreditsState::AddEvents() { Listen(dynamic_cast<CreditsUI&>(*_ui).BackEvent, &CreditsState::BackHandler); }

void CreditsState::BackHandler() { App::states->GoBack(); }

void CreditsUI::LateAwake() { Listen(Part<MenuBase>("MenuBar/MainMenu").BtnPressedEvent, &CreditsUI::MenuHandler); }

void CreditsUI::MenuHandler(int index) {
    // Index 0 is the button that SetLabels titles as back; other indices do nothing.
    if (index == 0) BackEvent();
}

// Each group of the template bears its word, and has as many lines as it has labels.
void CreditsUI::SetLabels() {
    Part<MenuDialogue>("MenuBar/Dialogue").SetText(TextDefs::CREDITS_DIALOGUE().value_or(""));
    Part<MenuBase>("MenuBar/MainMenu").SetBtnTitle(0, TextDefs::PAUSE_MENU_BTN_BACK().value_or(""));
    for (const auto& group : Part("Paper/Window/Content").children()) {
        int line = 0;
        for (const auto& label : group->children()) {
            // Lines count from 1 in each group. The count rises even where no text is found, so a
            // gap leaves that label as it is and doesn't shift the following ones.
            if (const auto text = TextDefs::GetCreditTitle(group->name(), ++line)) label->Get<Label>()->SetText(text);
        }
    }
}
