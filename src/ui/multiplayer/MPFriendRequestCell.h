#pragma once

#include "content/multiplayer/MPOpponentData.h"
#include "engine/core/Tween.h"
#include "ui/lists/CellBase.h"

// Somebody who would like to be a friend. The cell pulses to be noticed.
class MPFriendRequestCell : public CellBase {
public:
    // None shows an empty cell.
    void SetUp(const std::optional<MPFriendData>& friendData);
    void SetUsed(bool value) override;
    void StartTweeningBackground();
    const std::optional<MPFriendData>& data() const { return _data; }

private:
    std::optional<MPFriendData> _data;
    Tween _backgroundTween;
};
