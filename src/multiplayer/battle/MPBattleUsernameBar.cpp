/*
 * Puts the opponent's name and picture into the bar's two children, which must be in place when
 * SetUp runs.
 */
#include "multiplayer/battle/MPBattleUsernameBar.h"

#include "engine/templates/ComponentType.h"
#include "engine/ui/Image.h"
#include "ui/Child.h"

REGISTER_COMPONENT(MPBattleUsernameBar);

void MPBattleUsernameBar::SetUp(const std::string& username, std::shared_ptr<const Sprite> icon) {
    SetChildText(*this, "Label", username);
    FindChild<Image>(*this, "Icon")->SetSprite(std::move(icon));
}
