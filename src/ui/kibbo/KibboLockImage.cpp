/*
 * Shows one sign for the reason that keeps an online Kibbo from use, or hides the icon if there is
 * none.
 */
#include "ui/kibbo/KibboLockImage.h"

#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(KibboLockImage);

void KibboLockImage::Describe(ComponentType& type) {
    type.Field("icon", &KibboLockImage::_icon);
    type.Field("lock", &KibboLockImage::_lock);
    type.Field("trade", &KibboLockImage::_trade);
    type.Field("fightPit", &KibboLockImage::_fightpit);
}

void KibboLockImage::SetUp(const MPOpponentKibboData& data, bool isInArena) {
    const bool isFighting = isInArena || !data.fight_pit_id.empty();
    const bool isShown = isFighting || data.isTradeLocked || data.isLocked;
    _icon->object().SetActive(isShown);
    // Only one sign fits: fighting goes before the trade lock, and that before the plain lock.
    if (isShown) _icon->SetSprite(isFighting ? _fightpit : data.isTradeLocked ? _trade : _lock);
}
