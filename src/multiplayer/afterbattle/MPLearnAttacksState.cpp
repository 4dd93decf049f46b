/*
 * Lets the player go through the attacks on offer, sends the outcome to the server and then goes
 * on to where the lessons came from. If sending fails, a question decides between sending again
 * and going on without it; _newAttacks keeps the outcome for that.
 * MPSharedStateInfo::learnAttacksInfo has to be set before the screen is created, and is used up
 * at the end.
 */
#include "multiplayer/afterbattle/MPLearnAttacksState.h"

#include "app/App.h"
#include "app/GenericPopupState.h"
#include "app/MPSharedStateInfo.h"
#include "app/StateController.h"
#include "content/text/MPTextDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "multiplayer/afterbattle/MPLearnAttacksUI.h"
#include "multiplayer/duel/AfterBattle.h"
#include "net/NetworkController.h"
#include "net/NetworkPlayerAPI.h"

REGISTER_COMPONENT(MPLearnAttacksState);

void MPLearnAttacksState::OnCreate() {
    PlainState::OnCreate();
    _uiResourcePath = "UI/Multiplayer/MPLearnAttacks/MPLearnAttacks";
}

void MPLearnAttacksState::CreateUI(SceneObject& container) {
    PlainState::CreateUI(container);
    const MPLearnAttacksInfo& info = *MPSharedStateInfo::learnAttacksInfo;
    auto& lessons = static_cast<MPLearnAttacksUI&>(*ui());
    // Listens before SetUp, because SetUp starts the lessons that end in this event.
    Listen(lessons.FinishedEvent, &MPLearnAttacksState::UIFinishedHandler);
    lessons.SetUp(info.backgroundId, *info.attacksToLearnData);
}

void MPLearnAttacksState::UIFinishedHandler(const std::map<std::string, MPAttackSlots>& newAttacks) {
    _newAttacks = newAttacks;
    Send();
}

void MPLearnAttacksState::Send() {
    App::net->player->EditKibboAttacks(_newAttacks, false, {this, [this](eEditAttacksError error) {
        if (error == eEditAttacksError::NONE) GoOn();
        else Start(AskToTryAgain());
    }});
}

// The answer may come while the last question still closes.
Steps MPLearnAttacksState::AskToTryAgain() {
    const Reply<int> answer;
    co_await Until([this] { return IsActiveAndNotTransitioning(); });
    App::states->Get<GenericPopupState>()->Ask(
        ToText(MPTextDefs::MP_KIBBO_LAB_SAVE_CHANGES_ERROR()),
        {ToText(TextDefs::GACHA_LOAD_DATA_FAILED_BUTTON()), ToText(TextDefs::NOTIFICATION_PROMPT_BTN_LATER())}, false,
        {this, [answer](int button) { answer(button); }});
    // An answer alone isn't enough: the popup has to be gone as well, so that what follows doesn't
    // fall into its transition.
    co_await Until([this, answer] { return answer.HasCome() && IsActiveAndNotTransitioning(); });
    *answer == 1 ? Send() : GoOn();
}

void MPLearnAttacksState::GoOn() {
    // Taking the info out makes a second call end at the next line instead of leaving twice.
    const auto info = std::exchange(MPSharedStateInfo::learnAttacksInfo, nullptr);
    if (!info) return;
    NetworkPlayerAPI::RememberLessons({});
    // Lessons from the party screen return there. All others continue the steps after a battle,
    // with LEARN_ATTACK added to the origin and its other flags kept.
    if (info->IfOrigin(eStateOrigin::PARTY)) App::states->GoBack();
    else AfterBattle::GoOn(info->origin | eStateOrigin::LEARN_ATTACK, info->battlePlayerData);
}
