/*
 * A screen that is handed a list of save containers, holds references to a scroll menu and a
 * loading object, and offers SaveSelectedEvent, through which its listeners receive a
 * ContainerRef.
 */
#pragma once

#include "app/UIBase.h"
#include "engine/core/Event.h"
#include "profile/SaveConflicts.h"

class CellBase;
class ScrollMenu;

class SaveConflictUI : public UIBase {
public:
    Event<ContainerRef> SaveSelectedEvent;

    void ShowLoading(bool isLoading);
    void SetContainers(const ContainerList& containers);
    void Unselect();

    void LateAwake() override;
    void SetLabels() override;
    void ManualUpdate(float deltaTime) override;

private:
    void CellSelectedHandler(CellBase& cell, int index);

    static constexpr float _kScrollMenuPaddingTop = 16, _kScrollMenuPaddingBottom = 0, _kScrollMenuCellGap = 14;

    Ref<ScrollMenu> _scrollMenu;
    Ref<SceneObject> _loading;
};
