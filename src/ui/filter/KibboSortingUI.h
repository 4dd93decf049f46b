#pragma once

#include <vector>

#include "app/UIBase.h"
#include "engine/core/Event.h"
#include "engine/ui/Image.h"

class ComponentType;
class MenuBase;

// The look of the sort and filter menu: it opens over its host's buttons. A count and the icon on the button that opens
// it tell the player later that some creatures are hidden.
class KibboSortingUI : public BaseLocalizationUI {
public:
    static void Describe(ComponentType& type);

    Event<> ClearPressedEvent;
    Callback<bool> mainMenuCallback;  // whether the host's own menu may be used

    void Setup();
    void SetMenusActive(bool active);
    void UpdateKibboUI(int shownKibboCount, int totalOwnedKibbos, bool areAnyFiltersApplied);
    void SetLabels() override;

private:
    void OpenPressedHandler(int) { SetMenusActive(true); }
    void MenuPressedHandler(int index);

    static constexpr Color _greyedOutColour{.75f, .75f, .75f, 1};
    static constexpr int _kClearButtonIndex = 0;
    static constexpr int _kCloseButtonIndex = 1;

    Ref<SceneObject> _menu, _shownKibboCountBackground;
    Ref<MenuBase> _openMenu, _buttons;
    std::vector<Ref<Image>> _filterIcons;
    std::shared_ptr<const Sprite> _filterButtonUnselectedSprite, _filterButtonSelectedSprite;
};
