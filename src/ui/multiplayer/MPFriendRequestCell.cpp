/*
 * Fills a list cell with somebody's avatar, name and level, or blanks it. SetUp stores the data
 * before it calls SetUsed, because SetUsed reads it to fill the parts and to start or pause the
 * pulse.
 */
#include "ui/multiplayer/MPFriendRequestCell.h"

#include "content/multiplayer/MPPlayerAvatarDefs.h"
#include "engine/templates/ComponentType.h"
#include "ui/AssetIcon.h"
#include "ui/Child.h"
#include "ui/multiplayer/MPFriendBars.h"

REGISTER_COMPONENT(MPFriendRequestCell);

static constexpr float kPulseWidth = 1.05f, kPulseSeconds = .5f;

void MPFriendRequestCell::SetUp(const std::optional<MPFriendData>& friendData) {
    _data = friendData;
    CellBase::SetUp(_data ? _data->netId : "");
    SetUsed(_data.has_value());
}

void MPFriendRequestCell::SetUsed(bool value) {
    CellBase::SetUsed(value);
    for (const char* part : {"Icon", "Name", "LevelBar"}) ShowChild(*this, part, value);
    if (!value || !_data) return _backgroundTween.Pause();
    SetChildIcon(*this, "Icon", MPPlayerAvatarDefs::AssetID(_data->avatarId));
    SetChildText(*this, "Name", _data->username);
    FindChild<MPFriendCellLevelBar>(*this, "LevelBar")->SetUp(_data->level);
    StartTweeningBackground();
}

void MPFriendRequestCell::StartTweeningBackground() {
    // The tween loops without end, so it is made once and then paused and resumed. A reused cell
    // would otherwise stack a second one on the same image.
    if (_backgroundTween) return _backgroundTween.Resume();
    _backgroundTween = ScaleTo(_backgroundImage->object(), {kPulseWidth, 1, 1}, kPulseSeconds).SetLoops(-1, true);
}
