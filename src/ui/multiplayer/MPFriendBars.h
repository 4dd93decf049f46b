#pragma once

#include "app/UIBase.h"

class ComponentType;
class Sprite;

// A friend's level. Children: "Title", "Label".
class MPFriendCellLevelBar : public BaseLocalizationUI {
public:
    void SetUp(int level);
    void SetLabels() override;
};

// Whether a friend is there. Child: "Label".
class MPFriendCellOnlineBar : public Component {
public:
    static void Describe(ComponentType& type);

    void SetUp(bool isOnline);

private:
    std::shared_ptr<const Sprite> onlineSprite, offlineSprite;
};

// What a friend has won and lost. Children: "Wins", "Losses".
class MPFriendRatioCellBar : public Component {
public:
    void SetUp(int win, int loss);
};
