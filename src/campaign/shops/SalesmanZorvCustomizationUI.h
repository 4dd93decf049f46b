/*
 * Lets the player look through avatars and reports use, buy and back as events, leaving the
 * profile to its owner. SetUp builds the list and makes the first selection. Afterwards the owner
 * calls SetOwned and AvatarSet to bring the cells and buttons into line with the profile.
 */
#pragma once

#include "app/UIBase.h"
#include "engine/core/Color.h"

class CellBase;
class Image;
class MenuBase;
class MenuDialogue;
class ScrollMenu;

class SalesmanZorvCustomizationUI : public UIBase {
public:
    Event<const std::string&> UseEvent, BuyEvent;
    Event<> BackEvent;

    void SetUp();
    void SetOwned(const std::string& avatarID);
    // The player wears it from now on.
    void AvatarSet(const std::string& avatarID);

    void LateAwake() override;
    void AddEvents() override;
    void SetLabels() override;

private:
    void AddCell(const std::string& id);
    void CellSelectedHandler(CellBase& cell, int index);
    void MainMenuBtnPressedHandler(int index);
    void RefreshForSelectedAvatarID();
    std::string DialogueForSelectedAvatar() const;
    // The avatar beams into the cubicle.
    Steps AnimateAvatarCo(std::string toAvatarId, bool locked);

    static constexpr float _kAvatarMenuPaddingTop = 85, _kAvatarMenuPaddingBottom = 100, _kAvatarMenuCellGap = 14;

    Ref<ScrollMenu> _avatarMenu;
    Ref<MenuBase> _mainMenu;
    Ref<MenuDialogue> _dialogue;
    Ref<Image> _hologramImg, _avatarImg, _avatarOverlayImg;
    Color _defaultAvatarOverlayColor;
    // Empty until a cell is selected. UseEvent and BuyEvent pass it on.
    std::string selectedAvatarID;
    bool _sfxEnabled = false;
    Running _animateAvatarCo;
};
