// Who comes and goes, and how the battle ends.
#include "multiplayer/battle/MPBattlePlayback.h"

#include "app/App.h"
#include "content/AudioDefs.h"
#include "content/multiplayer/MPPlayerAvatarDefs.h"
#include "content/multiplayer/MPPlayerData.h"
#include "content/text/MPTextDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Random.h"
#include "net/NetworkController.h"
#include "net/NetworkPlayerAPI.h"
#include "ui/Taps.h"

// The path must lead to an object that has a T, since both results are used as they come.
template <class T>
static T& PartOf(SceneObject& container, const std::string& path) {
    return *container.Find(path)->Get<T>();
}

void MPBattlePlayback::SetUp(SceneObject& container, std::shared_ptr<MPBattleOpponent> player,
                             std::shared_ptr<MPBattleOpponent> enemy) {
    _player = std::move(player);
    _enemy = std::move(enemy);
    // The cast by reference throws unless the player's side carries MPUserData. An avatar without
    // a category gives an empty one.
    _sounds = BattleSounds(
        MPPlayerAvatarDefs::Category(dynamic_cast<const MPUserData&>(*_player->opponentData).avatarId).value_or(""));
    _dialogue = &PartOf<MenuDialogue>(container, "MenuBar/Dialogue");
    _levelUp = &PartOf<BattleLevelUp>(container, "LevelUp");
    _figures = &object().Add<BattleFigures>();
    // The enemy has a trainer's figure only if it is a trainer; for creatures the asset id stays
    // empty.
    _figures->SetUp(container, {_player->opponentData->assetId,
                                _enemy->IsTrainer() ? std::optional(_enemy->opponentData->assetId) : std::nullopt,
                                _enemy->IsRaidBoss()});
}

// Compares with the player's id only, so whatever doesn't match counts as the enemy.
MPBattleOpponent& MPBattlePlayback::GetOpponent(std::string_view netId) const {
    return netId == _player->opponentData->netId ? *_player : *_enemy;
}

// Bots and event creatures have no pronoun.
Steps MPBattlePlayback::Say(BattleMessage message) {
    // With an empty pronoun a text can begin with the space that followed it: " Tuku fainted"
    // becomes "Tuku fainted". If there is nothing but spaces, the search gives npos and the whole
    // text is erased.
    message.text.erase(0, message.text.find_first_not_of(' '));
    co_await _dialogue->TweenTextCo(std::move(message.text), message.readDelay, message.isSkippable);
}

// ---- The opening

Steps MPBattlePlayback::StartBattle() {
    co_await UntilSeen(*this);
    // Not awaited, so that the player's trainer comes in while the enemy's does.
    Start(ViewsOf(*_player).trainer->TweenInCo());
    if (_enemy->IsTrainer()) {
        co_await ViewsOf(*_enemy).trainer->TweenInCo();
        _sounds.PlayerSays(AudioDefs::VO_TRAINER_ENGAGE);
        co_await Say(BattleMessage(TextDefs::BATTLE_START_TRAINER, _enemy->opponentData->username));
    }
    if (_enemy->IsRaidBoss()) BattleSounds::RaidBossIntro();
    // One after the other, the enemy first: a side's slide and its text are over before the next
    // side begins.
    for (MPBattleOpponent* side : {_enemy.get(), _player.get()})
        co_await SwitchSendKibboOut(*side, side->opponentData->GetFirstToFight());
}

// ---- Kibbos

void MPBattlePlayback::MarkAsSeen(const MPBattleOpponent& side, const std::string& species) {
    if (!App::net->player->data) return;  // the session has just ended
    std::vector<std::string>& seen = App::net->player->data->kibbodexSeen;
    // A raid boss is never entered, and a species that is already in the list isn't added twice.
    if (!side.IsRaidBoss() && std::ranges::find(seen, species) == seen.end()) seen.push_back(species);
}

// Slides in with its bar. On the player's side it is seen from behind unless flipped.
Steps MPBattlePlayback::ShowKibbo(const MPBattleOpponent& side, std::shared_ptr<MPOpponentKibboData> kibboData,
                                  bool flip) {
    const BattleFigures::Side& views = ViewsOf(side);
    // Awaited, so that the image is set before anything slides in. The bar, too, is filled before
    // it moves. Neither slide is awaited, so this method ends while they may still be under way.
    co_await views.kibbo->SetImage(side.KibboAssetID(kibboData->id), flip, kibboData->variant());
    views.kibbo->SetMoodForHP(kibboData->hp, kibboData->hpStat);
    views.kibbo->TweenIn();
    BarOf(side).SetAll(side, *kibboData);
    views.infoBar->TweenIn();
}

Steps MPBattlePlayback::SwitchSendKibboOut(MPBattleOpponent& side, std::shared_ptr<MPOpponentKibboData> kibboData) {
    MarkAsSeen(side, kibboData->id);
    // Set before the rest, because the caught mark and the name in the text are those of the
    // current Kibbo.
    side.currentKibboData = kibboData;
    Start(ViewsOf(side).trainer->TweenOutCo());
    co_await ShowKibbo(side, kibboData, false);
    // Must follow ShowKibbo: filling a MPBattleKibboInfoBar sets the mark back to NONE.
    ShowCaughtMark(side);
    _sounds.SendOut(side.isPlayer());

    const std::string name = side.GetCurrentKibboName();
    // In a custom battle the enemy's Kibbo is announced with the player's wording. Of the others,
    // those without a trainer get the wild one, and a trainer's Kibbo is named together with its
    // trainer.
    if (side.isPlayer() || side.IsCustomBattle()) {
        co_await Say(BattleMessage(TextDefs::BATTLE_SWITCH_PLAYER_KIBBO_OUT, name));
    } else if (!side.IsTrainer()) {
        co_await Say(BattleMessage(TextDefs::BATTLE_SWITCH_WILD_KIBBO_OUT, name));
    } else {
        // About every second time.
        if (Random::Float(0, 1) > .5f) BattleSounds::Worry();
        co_await Say(BattleMessage(TextDefs::BATTLE_SWITCH_ENEMY_KIBBO_OUT, side.opponentData->username, name));
    }
}

void MPBattlePlayback::ShowCaughtMark(const MPBattleOpponent& side) {
    if (!side.IsWildKibbo()) return;
    const MPPlayerData& player = *App::net->player->data;
    const std::string& species = side.currentKibboData->id;
    // Owning one outranks having caught one: a species that is in kibbodexCaught and also among
    // the player's Kibbos shows as OWNED, and as CAUGHT once none of them is left.
    const bool isCaught = std::ranges::find(player.kibbodexCaught, species) != player.kibbodexCaught.end();
    const bool isOwned = !player.GetAllKibboDatasOfId(species).empty();
    ViewsOf(side).infoBar->SetCaughtIndicator(isOwned    ? eCaughtIndicatorType::OWNED
                                              : isCaught ? eCaughtIndicatorType::CAUGHT
                                                         : eCaughtIndicatorType::NOT_CAUGHT,
                                              false);
}

Steps MPBattlePlayback::SwitchBringKibboIn(MPBattleOpponent& side) {
    const BattleFigures::Side& views = ViewsOf(side);
    views.infoBar->TweenOut();
    // TurnActFaint has already played the fall and sent the bar away, so a fainted Kibbo is just
    // put out of sight, without a slide, a sound or a text.
    if (side.currentKibboData->isFainted()) {
        views.kibbo->SetPositionOut();
        co_return;
    }
    views.kibbo->TweenOut();
    BattleSounds::BringIn();
    const std::string name = side.GetCurrentKibboName();
    co_await Say(side.isPlayer() ? BattleMessage(TextDefs::BATTLE_SWITCH_PLAYER_KIBBO_IN, name)
                                 : BattleMessage(TextDefs::BATTLE_SWITCH_ENEMY_KIBBO_IN, side.opponentData->username,
                                                 name).For(1));
}

// ---- The end

Steps MPBattlePlayback::FinishBattle(eMPBattleTurnResult result) {
    // Idling stops before the closing tweens begin. After a loss the player's trainer comes back
    // without being waited for, so that the text can run meanwhile.
    SetIdle(false);
    if (result == eMPBattleTurnResult::WIN) ViewsOf(*_player).kibbo->TweenJoy();
    if (result == eMPBattleTurnResult::LOSE) Start(ViewsOf(*_player).trainer->TweenInCo());
    if (_enemy->IsTrainer()) co_await FinishBattleTrainer(result);
    else co_await FinishBattleCreature(result);
}

Steps MPBattlePlayback::FinishBattleTrainer(eMPBattleTurnResult result) {
    const std::string name = _enemy->opponentData->username;
    switch (result) {
        case eMPBattleTurnResult::WIN:
            // The beaten trainer steps back in while the text is told.
            Start(ViewsOf(*_enemy).trainer->TweenInCo());
            _sounds.TrainerBeaten(eTrainerType::DEFAULT);
            co_await Say(BattleMessage(MPTextDefs::MP_BATTLE_FINISHED_TRAINER_WON, name));
            break;
        case eMPBattleTurnResult::LOSE:
            _sounds.Lost(false);
            co_await Say(BattleMessage(MPTextDefs::MP_BATTLE_FINISHED_TRAINER_LOST, name));
            break;
        case eMPBattleTurnResult::DRAW: co_await Say(BattleMessage(MPTextDefs::MP_BATTLE_FINISHED_TRAINER_DREW)); break;
        case eMPBattleTurnResult::RUN: co_await Say(BattleMessage(TextDefs::BATTLE_RUN_FROM_TRAINER, name)); break;
        case eMPBattleTurnResult::ABANDONED:
            EnemyLeaves();
            co_await Say(BattleMessage(MPTextDefs::MP_BATTLE_FINISHED_TRAINER_ABANDONED, name).For(4));
            break;
        // Results without a case, such as FORCE_END, end the battle here without a text.
        default: break;
    }
}

// Wild and roaming Kibbos, and raid bosses.
Steps MPBattlePlayback::FinishBattleCreature(eMPBattleTurnResult result) {
    // Read from the first party slot and not from the current Kibbo, so that slot must be filled.
    const std::string name = _enemy->KibboName(*_enemy->opponentData->GetPartyKibboData(0));
    const bool isWild = _enemy->IsWildKibbo();
    switch (result) {
        case eMPBattleTurnResult::WIN:
            _sounds.WildKibboBeaten();
            co_await Say(BattleMessage(_enemy->IsRaidBoss() ? MPTextDefs::MP_BATTLE_FINISHED_TRAINER_WON
                                                            : MPTextDefs::MP_BATTLE_FINISHED_WILD_KIBBO_WON,
                                       name));
            break;
        case eMPBattleTurnResult::LOSE:
            _sounds.Lost(true);
            co_await Say(BattleMessage(MPTextDefs::MP_BATTLE_FINISHED_WILD_KIBBO_LOST, name));
            break;
        case eMPBattleTurnResult::DRAW:
        case eMPBattleTurnResult::FORCE_END:
            // Only a wild Kibbo has a text for this; with a roaming one or a raid boss the battle
            // ends in silence.
            if (isWild) co_await Say(BattleMessage(MPTextDefs::MP_BATTLE_FINISHED_WILD_KIBBO_DREW));
            break;
        case eMPBattleTurnResult::RUN:
            if (isWild) co_await Say(BattleMessage(TextDefs::BATTLE_RUN_FROM_WILD_KIBBO));
            break;
        case eMPBattleTurnResult::ABANDONED:
            // Nothing moves and nothing is said for a wild Kibbo. A raid boss or a roaming Kibbo
            // slides out and gets a text about its escape.
            if (isWild) break;
            EnemyLeaves();
            co_await Say(BattleMessage(_enemy->IsRaidBoss() ? TextDefs::RAID_BOSS_ESCAPED
                                                            : MPTextDefs::MOVING_KIBBOS_TELEPORT).For(4));
            break;
        // CAUGHT ends here without a word; a successful capture has its text in UseItemCapture.
        default: break;
    }
}

// The player's own Kibbo stays on the field; just its bar goes along with the enemy's Kibbo and
// bar.
void MPBattlePlayback::EnemyLeaves() {
    ViewsOf(*_player).infoBar->TweenOut();
    ViewsOf(*_enemy).kibbo->TweenOut();
    ViewsOf(*_enemy).infoBar->TweenOut();
}
