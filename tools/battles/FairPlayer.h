#pragma once

#include "campaign/battle/Battle.h"

// Plays the player's side of a battle that nobody watches, about as well as a plain trainer: mostly an attack that
// should hurt, a serum when it gets tight, somebody with a better element now and then, or whenever that makes sense.
// It watches the rules meanwhile and throws when one is broken.
class FairPlayer : public BattleStage {
public:
    // Against a trainer nothing can be caught.
    FairPlayer(bool wantsToCatch, bool switchesSensibly)
        : _wantsToCatch(wantsToCatch), _switchesSensibly(switchesSensibly) {}

    // Begins a turn. The battle must be waiting for one.
    void Move(Battle& battle);

    // The slot of an attack that should hurt, or -1 if none can be used.
    static int BestAttack(const KibboData& own, const KibboData& enemy);

    // Who is fit and does better when the enemy's element is too strong for who fights; null if there is nobody.
    static std::shared_ptr<KibboData> Relief(const BattleOpponent& player, const KibboData& enemy);

    void Watch(Battle& battle) { _battle = &battle; }
    float secondsOfText() const { return _secondsOfText; }  // how long the messages alone would have been shown
    int attacksLearned() const { return _attacksLearned; }
    int switchesBetweenTurns() const { return _switchesBetweenTurns; }

    Steps Say(BattleMessage message) override;
    Steps TurnEnds() override;
    Steps AnnounceKibbo(const BattleOpponent&, std::shared_ptr<KibboData> kibboData) override;
    Steps AskToSwitch(KibboReply answer) override;
    Steps AskForNextKibbo(KibboReply answer) override;
    Steps AskForgottenAttack(std::shared_ptr<KibboData> kibboData, Reply<int> answer) override;

private:
    bool TryHeal(Battle& battle);
    bool TryCatch(Battle& battle);
    bool TrySwitch(Battle& battle);
    std::shared_ptr<KibboData> BestAgainstEnemy() const;
    void CheckRules() const;

    bool _wantsToCatch, _switchesSensibly;
    Battle* _battle = nullptr;
    float _secondsOfText = 0;
    int _attacksLearned = 0, _switchesBetweenTurns = 0;
    std::shared_ptr<KibboData> _announced;
};
