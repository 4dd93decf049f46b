/*
 * Lays out the badges won as a row for the council and a grid for the gym leaders, and shows one
 * badge large as the prize. Everything is read from PlayerDefs while SetUp runs, so badges won
 * later do not appear by themselves. The grid also sets the container's height to fit its last
 * row.
 */
#include "campaign/screens/BadgeCollectionUI.h"

#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/resources/Resources.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Image.h"
#include "profile/PlayerDefs.h"
#include "ui/MenuBase.h"
#include "ui/MenuDialogue.h"

REGISTER_COMPONENT(BadgeCollectionUI);

void BadgeCollectionUI::LateAwake() {
    _container = &Part("BadgeMenu/Container");
    _mainMenu = &Part<MenuBase>("MenuBar/MainMenu");
}

void BadgeCollectionUI::AddEvents() {
    Listen(_mainMenu->BtnPressedEvent, &BadgeCollectionUI::MainMenuBtnPressedHandler);
}

void BadgeCollectionUI::SetLabels() {
    Part<Label>("BadgeMenu/Container/Divider/Label").SetText(TextDefs::BADGE_COLLECTION_DIVIDER_TITLE());
    Part<Label>("MenuBar/CounterBar/Image/Title").SetText(TextDefs::BADGE_COLLECTION_COUNT_TITLE());
    Part<Label>("MenuBar/CounterBar/Image/Label").SetText(std::to_string(PlayerDefs::BadgeCount()));
    Part<MenuDialogue>("MenuBar/Dialogue").SetText(ToText(TextDefs::BADGE_COLLECTION_DIAL_TITLE()));
    _mainMenu->SetBtnTitle(0, ToText(TextDefs::BADGE_COLLECTION_BTN_TROPHY()));
}

void BadgeCollectionUI::SetUp() {
    CreateCouncilMemberItemCells();
    CreateGymLeaderItemCells();
    ShowPrizeBadge();
}

BadgeUI& BadgeCollectionUI::AddPlace(const char* resource, int column, float y) {
    SceneObject& place = *UI::Instantiate(resource, _container.get());
    // Columns are centred around 0. With 5 columns the middle would be 2, putting column 0 two
    // gaps to the left and column 4 two gaps to the right.
    const float middle = static_cast<float>(_kBadgesHorizontalCount - 1) / 2;
    place.transform().SetAnchoredPosition({(static_cast<float>(column) - middle) * _kItemMenuHorizontalGap, y});
    return *place.Get<BadgeUI>();
}

void BadgeCollectionUI::CreateCouncilMemberItemCells() {
    for (int i = 0; i < _kBadgesHorizontalCount; ++i) {
        BadgeUI& place = AddPlace("UI/Campaign/BadgeCollection/BadgeCouncil", i, -_kCouncilMemberItemMenuPaddingTop);
        // Council members count as beaten in order, so the first places are filled; their picture
        // numbers start at 1.
        if (i < PlayerDefs::DefeatedCouncilMembers()) place.SetUp("CouncilMember", i + 1, BadgeUI::Lies::STRAIGHT);
        else place.SetEmpty();
    }
}

void BadgeCollectionUI::CreateGymLeaderItemCells() {
    // Rounds up to whole rows. With 4 columns, 5 badges would give (5 + 3) / 4 = 2 rows and so 8
    // places, before the limits apply.
    const int rowsBegun = (PlayerDefs::BadgeCount() + _kBadgesHorizontalCount - 1) / _kBadgesHorizontalCount;
    const int places = std::clamp(rowsBegun * _kBadgesHorizontalCount, _kBadgeDisplayCapMin, _kBadgeDisplayCapMax);
    float y = 0;
    for (int i = 0; i < places; ++i) {
        const int row = i / _kBadgesHorizontalCount;
        y = -_kGymLeaderItemMenuPaddingTop - static_cast<float>(row) * _kItemMenuVerticalGap;
        BadgeUI& place = AddPlace("UI/Campaign/BadgeCollection/Badge", i % _kBadgesHorizontalCount, y);
        const int badge = PlayerDefs::GetBadgeID(i);
        // Badge IDs start at 1; anything lower leaves the place empty.
        if (badge >= 1) place.SetUp("GymLeader", badge, BadgeUI::Lies::AS_IT_FELL);
        else place.SetEmpty();
    }
    // y is still that of the last row and not positive, so -y is its distance from the top.
    const float height = -y + _kItemMenuVerticalGap / 2 + _kItemMenuPaddingBottom;
    _container->transform().SetSize({_container->transform().size().x, height});
}

void BadgeCollectionUI::ShowPrizeBadge() {
    // The badge at the last index is the one shown; without a valid ID the picture stays as it is.
    const int badge = PlayerDefs::GetBadgeID(PlayerDefs::BadgeCount() - 1);
    if (badge < 1) return;
    Part<Image>("Prize/Picture").SetSprite(
        Resources::GetSprite("UI/Campaign/BadgeCollection/Sprites/GymLeader/" + std::to_string(badge) + "Large"));
}

void BadgeCollectionUI::MainMenuBtnPressedHandler(int index) {
    if (index == 0) TrophiesEvent();
    if (index == 1) BackEvent();
}
