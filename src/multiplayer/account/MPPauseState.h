#pragma once

#include "app/PlainState.h"

class MPPauseUI;
struct MPBattleInviteData;
enum class eGetChallengesError;

// The pause menu of the online worlds: from here the player gets to everything that is theirs, to the others, and back
// to the campaign. The world goes on beneath it.
class MPPauseState : public PlainState {
public:
    void OnCreate() override;
    void Activate(SceneObject& container, Transition transInInfo) override;
    void Uncache(Transition transInInfo) override;
    void TransitionInComplete() override;
    void DestroyCache() override;
    eDeepLinkError IsDeepLinkingSafe() override;
    void AddEvents() override;

private:
    MPPauseUI& menu() const;

    void Refresh();
    void FriendsHandler();
    void InviteQueueChangeHandler(const std::vector<MPBattleInviteData>&, bool friendInvitePending);
    void GetChallengeHandler(eGetChallengesError error);

    void UIArenaModePressedHandler();
    void UISinglePlayerPressedHandler();
    void UISettingsPressedHandler();
    void UIPartyPressedHandler();
    void UIBagPressedHandler();
    void UIGachaPressedHandler();
    void UISalesmanZorvPressedHandler();
    void UIKibbodexPressedHandler();
    void UIFriendsPressedHandler();
    void UIChallengePressedHandler();
    void UIBackPressedHandler() { Leave(eDirection::DOWN); }
    void Leave(eDirection direction);
    void SinglePlayerPopupHandler(int buttonIndex);

    bool _isArenaHintDue = false;
    bool _hadShinyPotion = true;                   // when the bag was opened
    static inline bool _isArenaExplained = false;  // since the game began: the arrow says enough from then on
};
