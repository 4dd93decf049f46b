/*
 * Shows a friend, a pending friend or an unused place. SetUp stores the data and then leaves the
 * display to SetUsed, which first decides what parts are visible and then fills them, handing the
 * level, the online state and the ratio to their bars.
 */
#include "ui/multiplayer/MPFriendCell.h"

#include "content/multiplayer/MPPlayerAvatarDefs.h"
#include "content/text/MPTextDefs.h"
#include "engine/templates/ComponentType.h"
#include "ui/AssetIcon.h"
#include "ui/Child.h"
#include "ui/multiplayer/MPFriendBars.h"

REGISTER_COMPONENT(MPFriendCell);

void MPFriendCell::Describe(ComponentType& type) {
    CellBase::Describe(type);
    type.Handler("RemoveBtnPressed", &MPFriendCell::RemoveBtnPressed);
}

void MPFriendCell::SetUp(const std::optional<MPFriendData>& friendData) {
    _data = friendData;
    CellBase::SetUp(_data ? _data->netId : "");
    SetChildText(*this, "PendingTitle", MPTextDefs::MP_FRIEND_CELL_PENDING_DESCRIPTION());
    // Has to come after _data is stored, as SetUsed reads it.
    SetUsed(_data.has_value());
}

void MPFriendCell::SetUsed(bool value) {
    CellBase::SetUsed(value);
    const bool isPending = _data && _data->isPending;
    for (const char* part : {"Icon", "Name", "LevelBar", "RemoveBtn"}) ShowChild(*this, part, value);
    // A pending friend has the title in place of these two bars, which are still filled below
    // while hidden.
    for (const char* part : {"OnlineBar", "RatioBar"}) ShowChild(*this, part, value && !isPending);
    ShowChild(*this, "PendingTitle", value && isPending);
    // SetUsed(true) may also come without data; then there is nothing to fill in.
    if (!value || !_data) return;
    SetChildIcon(*this, "Icon", MPPlayerAvatarDefs::AssetID(_data->avatarId));
    SetChildText(*this, "Name", _data->username);
    FindChild<MPFriendCellOnlineBar>(*this, "OnlineBar")->SetUp(_data->isOnline);
    FindChild<MPFriendCellLevelBar>(*this, "LevelBar")->SetUp(_data->level);
    FindChild<MPFriendRatioCellBar>(*this, "RatioBar")->SetUp(_data->winCount, _data->lossCount);
}
