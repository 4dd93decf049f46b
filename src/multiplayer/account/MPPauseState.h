#pragma once

#include "world/PauseStateBase.h"

class MPPauseUI;
struct MPBattleInviteData;
enum class eGetChallengesError;

// The pause menu of the online worlds, which go on beneath it: it leads to the others, too, and back to the campaign.
class MPPauseState : public PauseStateBase {
public:
    void OnCreate() override;
    void Activate(SceneObject& container, Transition transInInfo) override;
    void Uncache(Transition transInInfo) override;
    void TransitionInComplete() override;
    void AddEvents() override;

private:
    MPPauseUI& menu() const;

    void Refresh();
    void FriendsHandler();
    void InviteQueueChangeHandler(const std::vector<MPBattleInviteData>&, bool friendInvitePending);
    void GetChallengeHandler(eGetChallengesError error);

    void UIArenaModePressedHandler();
    void UISinglePlayerPressedHandler();
    void UIPartyPressedHandler() override;
    void UIBagPressedHandler() override;
    void UIGachaPressedHandler() override;
    void UISalesmanZorvPressedHandler() override;
    void UIKibbodexPressedHandler() override;
    void UIFriendsPressedHandler();
    void UIChallengePressedHandler();
    void SinglePlayerPopupHandler(int buttonIndex);

    bool _isArenaHintDue = false;
    bool _hadShinyPotion = true;                   // when the bag was opened
    static inline bool _isArenaExplained = false;  // since the game began: the arrow says enough from then on
};
