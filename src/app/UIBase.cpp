/*
 * Prepares a screen's widgets at creation and places copies of templates in the scene. UIBase
 * subscribes to language changes through its base first, then makes sure that there is a
 * CanvasGroup, and only then runs the hooks of the screen itself.
 */
#include "app/UIBase.h"

#include "content/text/LocalizationDefs.h"
#include "engine/templates/Templates.h"
#include "engine/ui/CanvasGroup.h"

void BaseLocalizationUI::OnCreate() {
    LocalizationDefs::LanguageChangedEvent.Add(this, &BaseLocalizationUI::LanguageChangeHandle);
}

void UIBase::OnCreate() {
    BaseLocalizationUI::OnCreate();
    _canvasGroup = object().Get<CanvasGroup>();
    if (!_canvasGroup) _canvasGroup = &object().Add<CanvasGroup>();
    // AddEvents listens to the parts that LateAwake has found, so this order has to stay.
    LateAwake();
    AddEvents();
}

void UIBase::ActivateInput(bool isActive) { _canvasGroup->interactable = isActive; }
bool UIBase::isInputActive() const { return _canvasGroup->interactable; }

SceneObject& UIBase::Part(std::string_view path) const {
    SceneObject* found = object().Find(path);
    if (!found) throw std::logic_error(object().name() + " has no " + std::string(path));
    return *found;
}

SceneObject* UI::Instantiate(const std::string& resource, SceneObject* parent, eUISibling sibling, int siblingIndex) {
    SceneObject* made = Templates::Instantiate(resource, parent);
    if (!made) return nullptr;
    if (sibling == eUISibling::FIRST) made->SetSiblingIndex(0);
    if (sibling == eUISibling::LAST) made->SetSiblingIndex(-1);
    if (sibling == eUISibling::INDEX) made->SetSiblingIndex(siblingIndex);
    return made;
}
