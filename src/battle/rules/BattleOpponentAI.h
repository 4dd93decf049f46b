#pragma once

#include <map>

#include "battle/rules/BattleOpponent.h"
#include "content/TrainerData.h"

// The computer's side. Each turn it uses an item, switches or attacks; the more intelligent it is, the more often it
// takes what its scores say is best.
class BattleOpponentAI : public BattleOpponent {
public:
    explicit BattleOpponentAI(std::shared_ptr<KibboData> wildKibbo);
    // A trainer of the world or of a story.
    explicit BattleOpponentAI(const std::shared_ptr<TrainerData>& trainer);
    // One that the table of trainers doesn't know.
    BattleOpponentAI(std::shared_ptr<TrainerData> trainer, std::string assetID, std::string name, float intelligence);

    eTrainerType trainerType = eTrainerType::NONE;
    std::shared_ptr<TrainerData> trainerData;  // none for a wild Kibbo

    float intelligence() const { return _intelligence; }  // 0 to 1
    // Below 0: what suits the kind of opponent.
    void SetIntelligence(float forceValue);

    void SetEnemyKibbo(const std::shared_ptr<KibboData>& kibboData) override;
    // Chooses the move of this turn.
    void RefreshMove();
    // Looks for somebody with a better element to take over. Forced, because the one on the field fainted, it takes
    // whoever stands; there is no move if nobody does.
    void RefreshSwitchMove(bool force);

private:
    void RefreshTutorialMove();
    void RefreshItemMove();
    void RefreshHPItemMove();
    void RefreshAttackMove();
    bool TryUse(std::string_view itemID, const std::shared_ptr<KibboData>& target);
    bool Has(std::string_view itemID) const;

    // What an attack, or one of its effects, is worth in the present situation.
    float Score(const AttackData& attack);
    float Score(const AttackEffectData& effect, float elementModifier);
    float ScoreStat(const AttackEffectData& effect, bool& isOpening) const;
    float ElementModifierAgainstEnemy(std::string_view element) const;
    bool IsFirstMoveAgainstEnemy();

    static constexpr float _kSwitchAttemptNurfIntelligence = 0.8f;
    static constexpr int _kSwitchAttemptMovesRequired = 3;

    std::shared_ptr<KibboData> _enemyKibboData;
    std::map<const KibboData*, int> _enemyMoveCount;  // moves chosen against each of the player's creatures
    float _intelligence = 0;
    int _tutorialMoveCount = 0;
    int _movesSinceSwitching = _kSwitchAttemptMovesRequired;
    bool _firstAttackBonusApplied = false;
};
