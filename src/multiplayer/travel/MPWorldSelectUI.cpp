/*
 * Runs a screen with two views, all worlds or a single one, of which ShowView lets one be seen and
 * touched. A pressed world button leads to the single view, arrows step along MPWorldDefs::ids,
 * and the back button returns. _currentWorldId is what the parts share: it is set first, and then
 * texts, pictures, locks and buttons are read from it. A choice leaves as WorldSelectedEvent or
 * PurchaseAction, and the owner reports back through SetStateJoining and SetStateError.
 */
#include "multiplayer/travel/MPWorldSelectUI.h"

#include "content/multiplayer/MPDimensionsDefs.h"
#include "content/multiplayer/MPPlayerAvatarDefs.h"
#include "content/multiplayer/MPWorldDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/resources/Resources.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Label.h"
#include "multiplayer/hints/DimensionsFtue.h"
#include "multiplayer/travel/DimensionOverviewButton.h"
#include "profile/SaveDataController.h"
#include "ui/KeyChoices.h"
#include "ui/MenuBase.h"
#include "ui/MenuDialogue.h"
#include "ui/dialogue/DialogueUI.h"

REGISTER_COMPONENT(MPWorldSelectUI);

static constexpr LocalizedText MP_WORLD_SELECT_UNLOCKED_DIAL{"MP_WORLD_SELECT_UNLOCKED_DIAL", eGooglePage::Dimensions};

static std::string Text(std::string_view key) { return MPDimensionsDefs::GetDimensionLocalisation(key); }

static std::shared_ptr<const Sprite> Picture(const std::string& worldId, const char* name) {
    return Resources::GetSprite("UI/Multiplayer/MPWorldSelect/Sprites/" + MPWorldDefs::GetResourceId(worldId) + "/" +
                                name);
}

void MPWorldSelectUI::Describe(ComponentType& type) {
    type.Handler("Next", &MPWorldSelectUI::NextButtonHandler);
    type.Handler("Previous", &MPWorldSelectUI::PreviousButtonHandler);
}

void MPWorldSelectUI::LateAwake() {
    _overview = &Part<CanvasGroup>("Overview");
    _specificView = &Part<CanvasGroup>("World");
    _fade = &Part<Image>("Fade");
    _dialogueBackground = &Part<Image>("DialogueBackground");
    _overlay = &Part<Image>("World/Porthole/Window/Overlay");
    _portalIcon = &Part<Image>("World/Portal/Icon");
    _overviewMenu = &Part<MenuBase>("Overview/MainMenu");
    _overviewDialogue = &Part<MenuDialogue>("Overview/Dialogue");
    _mainMenu = &Part<MenuBase>("World/MainMenu");
    _dialogue = &Part<MenuDialogue>("World/Dialogue");
    _dialogueUI = &Part<DialogueUI>("Dialogue");
    // The buttons are collected from the overview's children, so AddEvents and
    // SetupDimensionButtons reach them without a list of worlds here. This must come before
    // AddEvents.
    for (DimensionOverviewButton* button : _overview->object().GetAllInChildren<DimensionOverviewButton>())
        _dimensionButtons.emplace_back(button);
    // Read before the first ride puts the title outside the screen, since OpenPorthole brings it
    // back to this place.
    _titleBoxInX = Part("World/TitleBox").transform().anchoredPosition().x;
}

void MPWorldSelectUI::AddEvents() {
    Listen(_overviewMenu->BtnPressedEvent, &MPWorldSelectUI::OverviewMenuPressedHandler);
    Listen(_mainMenu->BtnPressedEvent, &MPWorldSelectUI::MainMenuBtnPressedHandler);
    for (const auto& button : _dimensionButtons) Listen(button->PressedEvent, &MPWorldSelectUI::SetUpSpecificView);
}

void MPWorldSelectUI::SetLabels() {
    Part<Label>("World/Info/Title").SetText(Text("MP_WORLD_SELECT_RESTRICTIONS"));
    Part<Label>("World/Dimension/Title").SetText(Text("MP_WORLD_SELECT_DIMENSION"));
}

void MPWorldSelectUI::SetUp(const std::string& selectedWorldId, int playerLevel, std::vector<int> ownedDimensions) {
    // originalDimension stays the world that the player came from, while _currentWorldId follows
    // what is being looked at.
    originalDimension = _currentWorldId = selectedWorldId;
    _playerLevel = playerLevel;
    _ownedDimensions = std::move(ownedDimensions);
    _overviewDialogue->SetText(Text("MP_DIMENSION_OVERVIEW_CHOOSE_DIMENSION"));
    _fade->color.a = 0;
    BeginKeysAt(originalDimension);
    ShowView(true);
    // Needs the level and the owned dimensions from above, as the locks depend on both.
    SetupDimensionButtons();
    TryDisplayFTUE();
}

bool MPWorldSelectUI::IsLevelReached(const std::string& id) const {
    // The minimum itself is enough: for a minimum of 5, level 5 gets in and level 4 doesn't.
    return _playerLevel >= MPWorldDefs::MinimumLevel(id);
}

bool MPWorldSelectUI::IsDimensionOwned(const std::string& id) const {
    // Owned dimensions are numbers and world ids are text: 3 matches "3", but not "03".
    return std::ranges::any_of(_ownedDimensions, [&](int owned) { return std::to_string(owned) == id; });
}

// ---- All worlds

void MPWorldSelectUI::ShowView(bool isOverview) {
    for (const auto& [view, isShown] : {std::pair(_overview, isOverview), {_specificView, !isOverview}}) {
        view->alpha = isShown ? 1 : 0;
        // Transparent alone isn't enough: a hidden view would still catch the touches meant for
        // the other one.
        view->interactable = view->blocksTouches = isShown;
    }
}

void MPWorldSelectUI::BeginKeysAt(const std::string& worldId) {
    // Relies on the names in the template: the button of world "3" must be called "World3".
    object().Get<KeyChoices>()->first = _overview->object().Find("World" + worldId);
}

void MPWorldSelectUI::SetupDimensionButtons() {
    for (const auto& button : _dimensionButtons) {
        const std::string& id = button->worldId();
        const auto& offered = MPWorldDefs::ids;
        // An empty list rules nothing out, so then every button is set up as usual. With "1" and
        // "2" on offer, the button of world "5" is out of reach.
        if (!offered.empty() && std::ranges::find(offered, id) == offered.end()) {
            button->SetUpOutOfReach();
            continue;
        }
        button->SetUp(Picture(id, "Icon"), MPDimensionsDefs::GetTitleForWorld(id), MPWorldDefs::MinimumLevel(id),
                      !IsDimensionOwned(id), !IsLevelReached(id));
    }
}

// Back through the hole that the player came out of.
void MPWorldSelectUI::OverviewMenuPressedHandler(int) { WorldSelectedEvent(originalDimension); }

// The views change places while the screen is covered, and the ride is stopped there too, so
// nobody sees it break off. The back button is freed at the very end, so one press can't start a
// second switch during the fades.
Steps MPWorldSelectUI::SwitchToOverviewScreen() {
    co_await CoverContent(true);
    _travel.Stop();
    // The exchange gives the world that was just left, so the keys begin at its button, while the
    // current world becomes the original one again.
    BeginKeysAt(std::exchange(_currentWorldId, originalDimension));
    ShowView(true);
    co_await CoverContent(false);
    _isBackButtonLocked = false;
}

void MPWorldSelectUI::TryDisplayFTUE() {
    _dialogueBackground->color = Color::Clear;
    // One flag does two things: it keeps touches from the worlds below during the speech, and the
    // next line reads from it whether there is a speech at all.
    _dialogueBackground->touchable = DimensionsFtue::ShouldShowDimensionsFTUEInPortal();
    if (!_dialogueBackground->touchable) return;
    _dialogueBackground->color.a = .5f;
    std::vector<DialogueDataEntry> pages;
    // Gives the keys that end in PART1 to PART4, one page for each.
    for (int part = 1; part <= 4; ++part)
        pages.emplace_back(Text(Format("MP_DIMENSION_FTUE_ZORV_WORLDSELECT_PART{0}", part)),
                           MPPlayerAvatarDefs::Name("AvatarZorvDefault"), "CharacterZorvDefault", eDirection::LEFT);
    _dialogueUI->DisplaySpeech(DialogueData(std::move(pages)), {}, {this, &MPWorldSelectUI::FTUEFinished});
}

void MPWorldSelectUI::FTUEFinished() {
    // Set when the speech is finished and not when it begins, so leaving in the middle doesn't
    // count as seen.
    SaveDataController::Get().multiplayer.hasPlayerSeenDimensionSelectMenuFTUE_DimensionsFTUE4 = true;
    SaveDataController::Get().Save(eSaveDataType::MULTIPLAYER);
    // Touches pass at once, without waiting for the fade.
    _dialogueBackground->touchable = false;
    FadeTo(*_dialogueBackground, 0, kFadeContentSeconds);
}

// ---- One world

void MPWorldSelectUI::SetUpSpecificView(std::string selectedWorldId) {
    // Set before the coroutine starts, because PrepareTravel reads the world from here.
    _currentWorldId = std::move(selectedWorldId);
    Start(SwitchToSpecificDimensionScreen());
}

// Touches are caught during both fades and as long as the cover is closed. Only when it has opened
// fully do they pass again, so no button can be pressed in the middle of a switch.
Steps MPWorldSelectUI::CoverContent(bool isCovered) {
    _fade->touchable = true;
    co_await FadeTo(*_fade, isCovered ? 1 : 0, kFadeContentSeconds).Done();
    _fade->touchable = isCovered;
}

Steps MPWorldSelectUI::SwitchToSpecificDimensionScreen() {
    co_await CoverContent(true);
    ShowView(false);
    PrepareTravel();
    // The menu outside and the porthole closed are what the first half of a ride leaves behind, so
    // OpenPorthole can follow as the second half.
    _mainMenu->SetPositionOut();
    Part("World/Porthole").transform().SetLocalScale(glm::vec3(kClosedPorthole));
    co_await CoverContent(false);
    // Kept in _travel, so that an arrow or the way back can stop it.
    _travel = Start(OpenPorthole());
}

void MPWorldSelectUI::RefreshText() {
    const std::string title = MPDimensionsDefs::GetTitleForWorld(_currentWorldId);
    const int level = MPWorldDefs::MinimumLevel(_currentWorldId);
    Part<Label>("World/TitleBox/Label").SetText(title);
    Part<Label>("World/Dimension/Text").SetText(MPDimensionsDefs::GetDimensionNumberForWorld(_currentWorldId));
    Part<Label>("World/Info/Text").SetText(Format(Text("MP_WORLD_SELECT_MIN_PLAYER_LEVEL"), level));
    // The order decides which reason is told: a world that is neither owned nor reached speaks of
    // the purchase. Only one that is owned and reached gets to the last two, where the player's
    // own world has a text of its own.
    _dialogue->TweenText(!IsDimensionOwned(_currentWorldId) ? Text("MP_WORLD_SELECT_PURCHASE_LOCKED_DIAL")
                         : !IsLevelReached(_currentWorldId) ? Format(Text("MP_WORLD_SELECT_LOCKED_DIAL"), level)
                         : _currentWorldId == originalDimension
                             ? Text("MP_WORLD_SELECT_DIAL")
                             : Format(MP_WORLD_SELECT_UNLOCKED_DIAL.Varied().value_or(""), title));
}

void MPWorldSelectUI::RefreshImages() {
    _overlay->SetSprite(Picture(_currentWorldId, "Overlay"));
    Part<Image>("World/Porthole/Window/Location").SetSprite(Picture(_currentWorldId, "WindowView"));
    Part<Image>("World/TitleBox/Colored").SetSprite(Picture(_currentWorldId, "TitleBox"));
}

void MPWorldSelectUI::RefreshButtons() {
    const auto& ids = MPWorldDefs::ids;
    // No arrow at the ends of the list. The test for empty comes first, because front() and back()
    // need at least one entry.
    Part("World/Previous").SetActive(!ids.empty() && _currentWorldId != ids.front());
    Part("World/Next").SetActive(!ids.empty() && _currentWorldId != ids.back());
}

void MPWorldSelectUI::SoftRefreshSpecificView() {
    const bool isLevelReached = IsLevelReached(_currentWorldId), isOwned = IsDimensionOwned(_currentWorldId);
    // For a world from level 10: a player of level 12 who doesn't own it can press a button that
    // says buy; one of level 8 sees the travel title on a button that is off, owned or not. Both
    // see the lock. Level 12 and owned gives the white portal without a lock.
    const bool isForSale = isLevelReached && !isOwned;
    _isCurrentDimensionFullyUnlocked = isLevelReached && isOwned;
    _portalIcon->color = _isCurrentDimensionFullyUnlocked ? Color::White : Color{.5f, .5f, .5f, 1};
    Part("World/Portal/Lock").SetActive(!_isCurrentDimensionFullyUnlocked);
    _mainMenu->SetBtnEnabled(0, isLevelReached);
    _mainMenu->SetBtnTitle(
        0, isForSale ? TextDefs::SALESMAN_ZORV_BTN_BUY().value_or("") : Text("MP_WORLD_SELECT_TELEPORT_BTN"));
    Part<Image>("World/MainMenu/Travel/Face/Icon")
        .SetSprite(Resources::GetSprite(isForSale ? "UI/Icons/Shop" : "UI/Icons/Portal"));
}

void MPWorldSelectUI::ManualUpdate(float deltaTime) {
    Transform& portal = _portalIcon->object().transform();
    // The portal turns only if the player may go through. Otherwise its angle is set to 0 at each
    // update, so a portal that was turning for another world stands straight again.
    portal.SetLocalEuler(
        {0, 0, _isCurrentDimensionFullyUnlocked ? portal.localEuler().z + _portalRotateBy * deltaTime : 0});
}

void MPWorldSelectUI::MainMenuBtnPressedHandler(int index) {
    // The exchange locks the button and tells whether it was locked already, so a second press
    // during the switch does nothing.
    if (index == 1 && !std::exchange(_isBackButtonLocked, true)) Start(SwitchToOverviewScreen());
    // The level is tested before the choice below, so a world that isn't reached can be neither
    // entered nor bought.
    if (index != 0 || !IsLevelReached(_currentWorldId)) return;
    IsDimensionOwned(_currentWorldId) ? WorldSelectedEvent(_currentWorldId) : PurchaseAction();
}

void MPWorldSelectUI::StepTo(int way) {
    const auto& ids = MPWorldDefs::ids;
    // With "1", "2" and "5" on offer, a step forward from "2" gives 1 + 1 = 2, which is "5"; from
    // there 3 is past the end and nothing happens. A world that isn't in the list counts as place
    // 3, so a step back from it leads to "5". The sum is signed, so a step back from the first
    // place gives -1 and is caught.
    const auto place = std::ranges::find(ids, _currentWorldId) - ids.begin() + way;
    if (place < 0 || place >= std::ssize(ids)) return;
    // Changed before Travel, which draws its texts and pictures from it.
    _currentWorldId = ids[static_cast<std::size_t>(place)];
    Travel(way > 0);
}

void MPWorldSelectUI::SlideMenus(bool isIn) {
    for (const auto& menu : {_overviewMenu, _mainMenu}) {
        // A menu that was turned off has to be woken before it can slide in. Sliding out passes
        // over menus that aren't active.
        if (isIn) menu->object().SetActive(true);
        if (menu->object().isActive()) menu->Start(isIn ? menu->TweenIn() : menu->TweenOut());
    }
}

// The overview is interactable exactly while it is the view shown, so that tells which dialogue
// the player can see. The arrows and menus go away, so that no other world is chosen during the
// joining.
void MPWorldSelectUI::SetStateJoining() {
    (_overview->interactable ? _overviewDialogue : _dialogue)->TweenText(Text("MP_WORLD_SELECT_TELEPORTING"));
    for (const char* arrow : {"World/Previous", "World/Next"}) Part(arrow).SetActive(false);
    SlideMenus(false);
}

void MPWorldSelectUI::SetStateError(const std::string& text) {
    (_overview->interactable ? _overviewDialogue : _dialogue)->TweenText(text);
    // Takes back what SetStateJoining did, so that the player can try again. The arrows return
    // according to the world's place in the list, not simply both.
    RefreshButtons();
    SlideMenus(true);
}
