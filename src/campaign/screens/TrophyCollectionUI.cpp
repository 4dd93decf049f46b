/*
 * Builds the trophy wall from the player's trophy count and shows one trophy large as the prize.
 * SetUp creates the shelves, then the trophies and the things in the free places, and last fits
 * the container's height to them. Positions come from Put and PlaceOnShelf, which share the
 * constants of the header with the height. A pressed trophy sends its id back here, which changes
 * the prize picture and the dialogue. LateAwake must have found the parts before any of this runs.
 */
#include "campaign/screens/TrophyCollectionUI.h"

#include "campaign/screens/TrophyUI.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/resources/Resources.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/ScrollView.h"
#include "profile/PlayerDefs.h"
#include "profile/TournamentDefs.h"
#include "ui/MenuBase.h"
#include "ui/MenuDialogue.h"

REGISTER_COMPONENT(TrophyCollectionUI);

void TrophyCollectionUI::LateAwake() {
    _container = &Part("TrophyMenu/Container");
    _mainMenu = &Part<MenuBase>("MenuBar/MainMenu");
    _dialogue = &Part<MenuDialogue>("MenuBar/Dialogue");
}

void TrophyCollectionUI::AddEvents() {
    Listen(_mainMenu->BtnPressedEvent, &TrophyCollectionUI::MainMenuBtnPressedHandler);
}

void TrophyCollectionUI::SetLabels() {
    Part<Label>("TrophyMenu/Container/Divider/Label").SetText(TextDefs::TROPHY_COLLECTION_DIVIDER_TITLE());
    _dialogue->SetText(ToText(TextDefs::TROPHY_COLLECTION_DIAL_TITLE()));
    _mainMenu->SetBtnTitle(0, ToText(TextDefs::TROPHY_COLLECTION_BTN_BADGES()));
}

void TrophyCollectionUI::SetUp() {
    CreateShelfCells();
    CreateTrophyCells();
    // Whole division leaves out the last, unfilled shelf, whose room is in the paddings. Seven
    // trophies give 7 / 5 = 1 and a height of 350 + 470 + 150 = 970, which ends 150 beyond the
    // second shelf at -820.
    const auto fullShelves = static_cast<float>(PlayerDefs::TrophyCount() / _kTrophyHorizontalCount);
    const float height = fullShelves * _kScrollMenuVerticalGap + _kScrollMenuPaddingTop + _kScrollMenuPaddingBottom;
    _container->transform().SetSize({_container->transform().size().x, height});
}

SceneObject& TrophyCollectionUI::Put(const char* resource, float x, int shelf) {
    SceneObject& thing = *UI::Instantiate(resource, _container.get());
    const float y = -_kScrollMenuPaddingTop - static_cast<float>(shelf) * _kScrollMenuVerticalGap;
    thing.transform().SetAnchoredPosition({x, y});
    return thing;
}

float TrophyCollectionUI::PlaceOnShelf(int index) {
    // The middle place is at x 0. Index 7 gives 7 % 5 - 2 = 0 and so 0, index 5 gives -2 and so
    // -440, index 9 gives 2 and so 440.
    return static_cast<float>(index % _kTrophyHorizontalCount - _kTrophyHorizontalCount / 2) *
           _kScrollMenuHorizontalGap;
}

void TrophyCollectionUI::CreateShelfCells() {
    // One more than the full shelves, so a next place exists even when the last shelf is full:
    // five trophies give two shelves.
    const int shelves = PlayerDefs::TrophyCount() / _kTrophyHorizontalCount + 1;
    for (int i = 0; i < shelves; ++i) Put("UI/Campaign/TrophyCollection/Shelf", 0, i);
    // With fewer than five trophies a single shelf is all there is, so slider and scrolling are
    // turned off.
    if (shelves > 1) return;
    Part("TrophyMenu/Slider").SetActive(false);
    Part<ScrollView>("TrophyMenu").vertical = false;
}

void TrophyCollectionUI::CreateTrophyCells() {
    const int count = PlayerDefs::TrophyCount();
    for (int i = 0; i < count; ++i) {
        const int shelf = i / _kTrophyHorizontalCount;
        auto& trophy = *Put("UI/Campaign/TrophyCollection/Trophy", PlaceOnShelf(i), shelf).Get<TrophyUI>();
        trophy.SetUp(PlayerDefs::GetTrophyID(i).value_or(""));
        trophy.PressedEvent.Add(this, &TrophyCollectionUI::TrophyPressed);
    }
    // Until a trophy is pressed, the last one in the player's list is the prize. Without trophies
    // the picture is left as it is.
    if (count > 0) ShowPrizeTrophy(PlayerDefs::GetTrophyID(count - 1).value_or(""));
    KeepPlacesWarm(count);
}

// On the last shelf, a card reserves the next trophy's place if there is one to win; the others are used as long as
// nobody needs them.
void TrophyCollectionUI::KeepPlacesWarm(int trophies) {
    constexpr const char* kThings[_kTrophyHorizontalCount] = {"Reserved", "Polish", "Bell", "Plant", "Photo"};
    const bool isOneLeft = trophies < std::ssize(TournamentDefs::GetAllTournamentIDs());
    const int shelf = trophies / _kTrophyHorizontalCount, next = trophies % _kTrophyHorizontalCount;
    // Starts at the first place without a trophy. With seven trophies that is place 2 on shelf 1:
    // it gets the card if a tournament is left, otherwise the bell, and places 3 and 4 get the
    // plant and the photo.
    for (int place = next; place < _kTrophyHorizontalCount; ++place) {
        const char* thing = place == next && isOneLeft ? "Reserved" : kThings[place];
        Put((std::string("UI/Campaign/TrophyCollection/") + thing).c_str(), PlaceOnShelf(place), shelf);
    }
}

void TrophyCollectionUI::ShowPrizeTrophy(const std::string& id) {
    Part<Image>("Prize/Picture").SetSprite(
        Resources::GetSprite("UI/Campaign/TrophyCollection/Sprites/Trophies/" + id + "_large"));
}

void TrophyCollectionUI::TrophyPressed(const std::string& id) {
    ShowPrizeTrophy(id);
    _dialogue->TweenText(Format(TextDefs::TROPHY_TITLE(), TournamentDefs::TournamentName(id)));
}

void TrophyCollectionUI::MainMenuBtnPressedHandler(int index) {
    if (index == 0) BackEvent();
}
