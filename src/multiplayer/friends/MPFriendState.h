#pragma once

#include "app/PlainState.h"
#include "content/multiplayer/MPOpponentData.h"

enum class eFriendRefreshDataError;
class FriendBattleInvites;
class MPFriendUI;

// The player's friends: who is there, who would like to be one, and a battle among them.
class MPFriendState : public PlainState {
public:
    void OnCreate() override;
    void Activate(SceneObject& container, Transition transInInfo) override;
    void Deactivate(Transition transOutInfo) override;
    void CreateUI(SceneObject& container) override;
    void AddEvents() override;
    void RemoveEvents() override;
    void TransitionInComplete() override;
    void ActivateInput(bool isActive) override;

private:
    MPFriendUI* friendUI() const;
    Steps Poll();
    // The server is asked: nothing can be pressed meanwhile.
    void ShowWaiting(bool isWaiting);

    void RefreshDataSuccessHandler();
    void RefreshDataFailHandler(eFriendRefreshDataError error);
    void UISelectedCellHandler(const std::optional<MPFriendData>& selected);
    void UIAddFriendHandler();
    void UIBattleHandler(const MPFriendData& opponent);
    void UIAcceptHandler(const MPFriendData& request);
    void UIDenyHandler(const MPFriendData& request);
    void UIRemoveHandler(const MPFriendData& removed);
    void UIBackHandler();

    static constexpr int kShortestPollPeriod = 5;  // seconds, whatever the server says

    Ref<FriendBattleInvites> _invites;
    Running _polling;
    bool _isWaiting = false;
};
