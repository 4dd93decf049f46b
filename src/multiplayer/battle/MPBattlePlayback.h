#pragma once

#include "battle/stage/BattleFigures.h"
#include "battle/stage/BattleLevelUp.h"
#include "battle/stage/BattleSounds.h"
#include "content/multiplayer/MPBattleActData.h"
#include "content/multiplayer/MPBattleTurnOpponentData.h"
#include "multiplayer/battle/MPBattleInfoBar.h"
#include "ui/MenuDialogue.h"

// Tells an online battle: its opening, each turn as the server decided it, and its end. It computes nothing; the
// records that come with each act and each effect are taken over at the moment when it is shown.
//
// Who comes, goes and ends the battle is in MPBattlePlayback.cpp, the acts of a turn in MPBattlePlaybackActs.cpp,
// experience in MPBattlePlaybackExperience.cpp.
class MPBattlePlayback : public Component {
public:
    // Finds its parts in the battle's container, and places everybody out of sight.
    void SetUp(SceneObject& container, std::shared_ptr<MPBattleOpponent> player,
               std::shared_ptr<MPBattleOpponent> enemy);

    Steps StartBattle();
    Steps StartTurn(MPBattleActList acts, std::shared_ptr<MPBattleTurnOpponentData> playerData,
                    std::shared_ptr<MPBattleTurnOpponentData> enemyData);
    Steps FinishBattle(eMPBattleTurnResult result);

    void SetIdle(bool isIdle) { _figures->SetIdle(isIdle); }
    MPBattleInfoBar& playerInfoBar() const { return BarOf(*_player); }

private:
    using Act = std::shared_ptr<const MPBattleActData>;
    using Effect = MPBattleActAttackEffectData;
    const BattleFigures::Side& ViewsOf(const MPBattleOpponent& side) const { return _figures->Of(side.side); }
    MPBattleInfoBar& BarOf(const MPBattleOpponent& side) const {
        return static_cast<MPBattleInfoBar&>(*ViewsOf(side).infoBar);
    }
    static AttackStory::Kibbo KibboOf(const MPBattleOpponent& side) {
        return {side.pronounYours, side.GetCurrentKibboName()};
    }
    MPBattleOpponent& GetOpponent(std::string_view netId) const;
    MPBattleOpponent& Other(const MPBattleOpponent& side) const { return side.isPlayer() ? *_enemy : *_player; }

    Steps Say(BattleMessage message);
    // A text about a side's Kibbo: {0} is whose, {1} its name.
    template <class... Values>
    static BattleMessage About(const MPBattleOpponent& side, const LocalizedText& text, const Values&... values) {
        return BattleMessage(text, side.pronounYours, side.GetCurrentKibboName(), values...);
    }
    template <class... Values>
    Steps SayOf(const MPBattleOpponent& side, const LocalizedText& text, Values... values) {
        return Say(About(side, text, values...));
    }

    // ---- Coming and going
    Steps SwitchSendKibboOut(MPBattleOpponent& side, std::shared_ptr<MPOpponentKibboData> kibboData);
    Steps SwitchBringKibboIn(MPBattleOpponent& side);
    Steps ShowKibbo(const MPBattleOpponent& side, std::shared_ptr<MPOpponentKibboData> kibboData, bool flip);
    void ShowCaughtMark(const MPBattleOpponent& side);
    void MarkAsSeen(const MPBattleOpponent& side, const std::string& species);
    Steps FinishBattleTrainer(eMPBattleTurnResult result);
    Steps FinishBattleCreature(eMPBattleTurnResult result);
    void EnemyLeaves();

    // ---- Acts
    Steps StartTurnAct(Act act);
    Steps TurnActAttack(std::shared_ptr<const MPBattleActAttackData> act, MPBattleOpponent& attacker,
                        MPBattleOpponent& defender);
    Steps TurnActItem(std::shared_ptr<const MPBattleActItemData> act, MPBattleOpponent& user);
    Steps UseItemCapture(bool isSuccess);
    Steps TurnActPoisoned(MPBattleOpponent& side);
    Steps TurnActParalysed(std::string attackId, MPBattleOpponent& side);
    Steps TurnActDisobey(MPBattleOpponent& side);
    Steps TurnActFaint(MPBattleOpponent& side);
    Steps ShowScene(AttackScene scene, const MPBattleOpponent& side);
    Steps RefreshBars(const MPBattleOpponent& side);

    // ---- Experience
    Steps AwardXPDatas(MPBattleOpponent& side, std::vector<MPKibboXpData> kibboXpDatas);
    Steps ApplyXPDataKibboDict(MPBattleOpponent& side, std::shared_ptr<MPOpponentKibboData> kibboData,
                               Wire::Value steps);
    Steps ApplyXpDataLevel(MPBattleOpponent& side, std::shared_ptr<MPOpponentKibboData> kibboData,
                           MPOpponentKibboData before);

    std::shared_ptr<MPBattleOpponent> _player, _enemy;
    BattleSounds _sounds;
    Ref<MenuDialogue> _dialogue;
    Ref<BattleLevelUp> _levelUp;
    Ref<BattleFigures> _figures;
};
