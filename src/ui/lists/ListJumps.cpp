/*
 * Listens to the MenuBase on its own object, which must be there, and sends index 0 to the list's
 * top and other indices to its bottom.
 */
#include "ui/lists/ListJumps.h"

#include "engine/core/SceneObject.h"
#include "engine/templates/ComponentType.h"
#include "ui/MenuBase.h"
#include "ui/lists/BaseScrollMenu.h"

REGISTER_COMPONENT(ListJumps);

void ListJumps::Describe(ComponentType& type) { type.Field("list", &ListJumps::_list); }

void ListJumps::OnCreate() { object().Get<MenuBase>()->BtnPressedEvent.Add(this, &ListJumps::PressHandler); }

void ListJumps::PressHandler(int index) { index == 0 ? _list->SnapToTop() : _list->SnapToBottom(); }
