/*
 * Forwards the back key to the button as an ordinary click, and fills in a title where the label
 * is empty at the start.
 */
#include "ui/BackButton.h"

#include "app/App.h"
#include "app/StateController.h"
#include "content/text/TextDefs.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Pointer.h"
#include "ui/MenuBtnBase.h"

REGISTER_COMPONENT(BackButton);

void BackButton::OnStart() {
    App::states->BackButtonEvent.Add(this, &BackButton::BackKeyHandler);
    const SceneObject* label = object().FindDeep("Label");
    // Noted before SetLabels writes the title, since afterwards the label would no longer be
    // empty.
    _isWordless = label && label->Get<Label>()->text().empty();
    SetLabels();
}

void BackButton::SetLabels() {
    if (_isWordless) object().Get<MenuBtnBase>()->SetTitle(TextDefs::PAUSE_MENU_BTN_BACK().value_or(""));
}

void BackButton::BackKeyHandler() {
    const StateBase* screen = App::states->currentState();
    if (!screen || !screen->isInputActive || !object().isActive()) return;
    PointerInput::Click(object());
}
