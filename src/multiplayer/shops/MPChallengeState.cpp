/*
 * Stands between the challenge screen and the server. Each activation asks for the challenges, and
 * the answer goes to the UI as a list or an error line. A completed or expired challenge only
 * leads to asking again, so the list is never patched here. A claim locks the UI first, then ends
 * in an error line or the reward screen.
 */
#include "multiplayer/shops/MPChallengeState.h"

#include "app/GameDefs.h"
#include "app/MPSharedStateInfo.h"
#include "app/StateController.h"
#include "content/text/MPTextDefs.h"
#include "engine/templates/ComponentType.h"
#include "multiplayer/shops/MPChallengeUI.h"
#include "net/NetworkController.h"
#include "net/NetworkPlayerAPI.h"
#include "profile/SaveDataController.h"

REGISTER_COMPONENT(MPChallengeState);

void MPChallengeState::OnCreate() {
    PlainState::OnCreate();
    _uiResourcePath = "UI/Multiplayer/MPChallenge/MPChallenge";
}

MPChallengeUI& MPChallengeState::challenges() const { return static_cast<MPChallengeUI&>(*ui()); }

void MPChallengeState::Activate(SceneObject& container, Transition transInInfo) {
    PlainState::Activate(container, std::move(transInInfo));
    App::net->player->GetChallenges();
}

void MPChallengeState::CreateUI(SceneObject& container) {
    PlainState::CreateUI(container);
    challenges().SetUp();
    challenges().ClaimEvent.Add(this, &MPChallengeState::UIClaimHandler);
    // Expiry and completion share a handler, as both just mean that the list is out of date.
    challenges().ExpiredEvent.Add(this, &MPChallengeState::NetPlayerChallengeCompleteHandler);
    challenges().BackEvent.Add(this, &MPChallengeState::UIBackHandler);
}

void MPChallengeState::AddEvents() {
    App::net->player->GetChallengeEvent.Add(this, &MPChallengeState::NetPlayerGetChallengeHandler);
    App::net->player->ChallengeCompleteEvent.Add(this, &MPChallengeState::NetPlayerChallengeCompleteHandler);
}

void MPChallengeState::RemoveEvents() {
    App::net->player->GetChallengeEvent.Remove(this, &MPChallengeState::NetPlayerGetChallengeHandler);
    App::net->player->ChallengeCompleteEvent.Remove(this, &MPChallengeState::NetPlayerChallengeCompleteHandler);
}

void MPChallengeState::NetPlayerGetChallengeHandler(eGetChallengesError error) {
    const auto& player = App::net->player->data;
    // After a failure only the dialogue changes; cells from an earlier answer stay.
    if (error != eGetChallengesError::NONE || !player) return challenges().DisplayGetError();
    challenges().SetScrollMenu(player->challenges);
    // Challenges count as seen once they have been handed to the list. try_emplace leaves the
    // entries of known ids alone, so a repeated answer changes nothing.
    for (const MPChallengeData& challenge : player->challenges)
        SaveDataController::Get().multiplayer.seenChallenges.try_emplace(challenge.id, true);
}

// Its progress is news, too.
void MPChallengeState::NetPlayerChallengeCompleteHandler() { App::net->player->GetChallenges(); }

void MPChallengeState::UIClaimHandler(const std::string& challengeId) {
    // Goes before the request so that the button is already off while the answer is due, and a
    // second press can't claim again.
    challenges().SetClaiming();
    App::net->player->ClaimChallenge(challengeId, {&challenges(), [this](auto reward, eClaimChallengeError error) {
                                                       ClaimedHandler(std::move(reward), error);
                                                   }});
}

// An error gives the UI back through DisplayClaimError. Success doesn't unlock it, but passes the
// reward on as a list of one.
void MPChallengeState::ClaimedHandler(std::shared_ptr<MPRewardData> reward, eClaimChallengeError error) {
    if (error != eClaimChallengeError::NONE)
        return challenges().DisplayClaimError(MPTextDefs::FailureOf(error, MPTextDefs::MP_CHALLENGE_CLAIM_ERROR));
    GameDefs::ShowRewards(std::make_shared<MPRewardInfo>(eStateOrigin::CHALLENGE, RewardList{std::move(reward)}, "",
                                                         eMPRewardConfirmation::SUCCESS),
                          true);
}

void MPChallengeState::UIBackHandler() { App::states->GoBack(); }
