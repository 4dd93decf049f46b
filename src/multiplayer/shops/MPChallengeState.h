#pragma once

#include "app/PlainState.h"

class MPChallengeUI;
struct MPRewardData;
enum class eClaimChallengeError;
enum class eGetChallengesError;

// The small tasks of the day and the week, and where their rewards are collected.
class MPChallengeState : public PlainState {
public:
    void OnCreate() override;
    void Activate(SceneObject& container, Transition transInInfo) override;
    void CreateUI(SceneObject& container) override;
    void AddEvents() override;

private:
    MPChallengeUI& challenges() const;
    void NetPlayerGetChallengeHandler(eGetChallengesError error);
    void NetPlayerChallengeCompleteHandler();
    void UIClaimHandler(const std::string& challengeId);
    void ClaimedHandler(std::shared_ptr<MPRewardData> reward, eClaimChallengeError error);
    void UIBackHandler();
};
