#pragma once

#include "content/multiplayer/MPOpponentData.h"
#include "ui/lists/CellBase.h"

// A friend, or somebody who hasn't answered the player's request yet.
class MPFriendCell : public CellBase {
public:
    static void Describe(ComponentType& type);

    Event<MPFriendCell&> RemoveEvent;

    // None shows an empty cell.
    void SetUp(const std::optional<MPFriendData>& friendData);
    void SetUsed(bool value) override;
    void RemoveBtnPressed() { RemoveEvent(*this); }
    const std::optional<MPFriendData>& data() const { return _data; }

private:
    std::optional<MPFriendData> _data;
};
