#pragma once

#include "app/UIBase.h"
#include "engine/core/Color.h"
#include "ui/cells/SalesmanZorvAvatarCell.h"

class ComponentType;
class Image;
class MenuBase;
class MenuDialogue;
class ScrollMenu;

// An avatar as the salesman has it for this player.
struct AvatarOffer {
    std::string id, assetID;
    std::optional<std::string> name;
    eAvatarCellState state = eAvatarCellState::LOCKED;
    eCurrencyType currency = eCurrencyType::COIN;
    int cost = 0;
    bool isWorn = false;
    std::string line;  // what the salesman says of it
};

// The wardrobe, where avatars are tried on.
class SalesmanZorvCustomizationUI : public UIBase {
public:
    static void Describe(ComponentType& type);

    Event<const std::string&> UseEvent, BuyEvent;
    Event<> BackEvent;

    void SetUp(std::vector<AvatarOffer> avatars);
    // The same avatars after one was bought or put on.
    void Refresh(std::vector<AvatarOffer> avatars);
    void Say(const std::string& line);
    // Something is under way: the buttons leave, and nothing can be touched.
    void SetWaiting(const std::string& line);
    void SetReady();

    void LateAwake() override;
    void AddEvents() override;
    void SetLabels() override;

private:
    const AvatarOffer* Selected() const;
    void CellSelectedHandler(CellBase& cell, int index);
    void MainMenuBtnPressedHandler(int index);
    void RefreshButtons();
    // The avatar beams into the cubicle.
    Steps AnimateAvatarCo(std::string assetID, bool locked);

    static constexpr float _kAvatarMenuPaddingTop = 16, _kAvatarMenuPaddingBottom = 8, _kAvatarMenuCellGap = 14;

    Ref<ScrollMenu> _avatarMenu;
    Ref<MenuBase> _mainMenu;
    Ref<MenuDialogue> _dialogue;
    Ref<Image> _hologramImg, _avatarImg, _avatarOverlayImg;
    Color _defaultAvatarOverlayColor;
    std::string _cell;  // the rows' template
    std::vector<AvatarOffer> _avatars;
    std::string selectedAvatarID;
    bool _sfxEnabled = false;
    Running _animateAvatarCo;
};
