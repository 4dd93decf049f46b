/*
 * Shows that a creature has gained a level, with a scrolling banner and a box of stats. The object
 * sleeps until one of the steps wakes it. Celebrate runs the banner beside the box and waits for
 * the box alone; the banner then fades by itself, while the box stays until TweenStatsBoxOut,
 * which puts the whole object to sleep again.
 */
#include "battle/stage/BattleLevelUp.h"

#include "app/App.h"
#include "app/AssetBundleController.h"
#include "app/StateController.h"
#include "engine/core/SceneObject.h"
#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(BattleLevelUp);

void BattleLevelUp::OnCreate() {
    _background = object().Find("Background")->Get<CanvasGroup>();
    _statsBox = object().Find("StatsBox")->Get<KibboStatsBox>();
    const std::tuple<const char*, const char*, float> layers[] = {{"Layer1", "EffectLevelUpFar", _kLayer1Speed},
                                                                  {"Layer2", "EffectLevelUpNear", _kLayer2Speed}};
    for (const auto& [name, asset, speed] : layers) {
        auto* layer = _background->object().Find(name)->Get<Image>();
        layer->SetSprite(App::assetBundle->LoadSprite(asset, eSpriteAssetType::NONE));
        // Speed counts picture heights, so at speed 2 a picture 300 high scrolls 600 a second. A
        // layer without a picture has no height to reckon with and isn't scrolled.
        if (layer->sprite) layer->scroll.y = speed * layer->sprite->size().y;
    }
    _statsBox->SetPositionOut();
    _background->alpha = 0;
    // Last, after the children have been found and put into their hidden state.
    object().SetActive(false);
}

void BattleLevelUp::SetStats(int hp, int hpDiffrence, int attack, int attackDiffrence, int defence,
                             int defenceDiffrence, int speed, int speedDiffrence) {
    _statsBox->Set(hp, hpDiffrence, attack, attackDiffrence, defence, defenceDiffrence, speed, speedDiffrence);
}

// Both records are taken by value, as steps may outlive the caller's own. The box gets the new
// value and the gain: hpStat going from 40 to 43 shows 43 and 3.
Steps BattleLevelUp::Celebrate(KibboData before, KibboData now) {
    object().SetActive(true);
    SetStats(now.hpStat, now.hpStat - before.hpStat, now.attackStat, now.attackStat - before.attackStat,
             now.defenceStat, now.defenceStat - before.defenceStat, now.speedStat, now.speedStat - before.speedStat);
    App::states->FlashCurrentState(.1f);
    Start(TweenBackground(eBattleOpponentSide::LEFT));
    co_await TweenStatsBoxIn();
}

Steps BattleLevelUp::TweenBackground(eBattleOpponentSide side) {
    object().SetActive(true);
    // A fade left from an earlier banner would go on lowering the alpha that is set to 1 here.
    KillTweens(_background.get());
    _background->alpha = 1;
    _background->object().transform().SetLocalScale({side == eBattleOpponentSide::RIGHT ? -1 : 1, 1, 1});
    co_await Seconds(2);
    co_await TweenBackgroundOut();
}

Steps BattleLevelUp::TweenBackgroundOut() { co_await FadeTo(*_background, 0, _kBackgroundOutDuration).Done(); }

Steps BattleLevelUp::TweenStatsBoxIn() {
    object().SetActive(true);
    co_await _statsBox->TweenIn();
}

Steps BattleLevelUp::TweenStatsBoxOut() {
    co_await _statsBox->TweenOut();
    object().SetActive(false);
}
