/*
 * Fills three small parts of a friend's cell: the level, whether they are online, and their wins
 * and losses. Each SetUp just writes the values it is given and keeps none of them.
 */
#include "ui/multiplayer/MPFriendBars.h"

#include "content/text/MPTextDefs.h"
#include "content/text/TextDefs.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Image.h"
#include "ui/Child.h"

REGISTER_COMPONENT(MPFriendCellLevelBar);
REGISTER_COMPONENT(MPFriendCellOnlineBar);
REGISTER_COMPONENT(MPFriendRatioCellBar);

void MPFriendCellLevelBar::SetUp(int level) {
    SetLabels();
    SetChildText(*this, "Label", std::to_string(level));
}

// Writes only the title, so it can run again without knowing the level.
void MPFriendCellLevelBar::SetLabels() { SetChildText(*this, "Title", TextDefs::KIBBO_LEVEL_ABBREV()); }

void MPFriendCellOnlineBar::Describe(ComponentType& type) {
    type.Field("onlineSprite", &MPFriendCellOnlineBar::onlineSprite);
    type.Field("offlineSprite", &MPFriendCellOnlineBar::offlineSprite);
}

void MPFriendCellOnlineBar::SetUp(bool isOnline) {
    // The sprite belongs to the bar's own object, not to a child.
    object().Get<Image>()->SetSprite(isOnline ? onlineSprite : offlineSprite);
    SetChildText(*this, "Label",
                 isOnline ? MPTextDefs::MP_FRIEND_CELL_ONLINE_TITLE() : MPTextDefs::MP_FRIEND_CELL_OFFLINE_TITLE());
}

void MPFriendRatioCellBar::SetUp(int win, int loss) {
    SetChildText(*this, "Wins", std::to_string(win));
    SetChildText(*this, "Losses", std::to_string(loss));
}
