/*
 * Puts the widgets of an online town through what can happen there: invitations, raids, sales,
 * hints, lost requests and keys pressed at odd moments. The fixture signs in, opens the world and
 * taps the first hints away, so a test starts with no dialogue open. Where a test plays the
 * server, it changes the shared data of the room or the raid first and raises the event second,
 * since listeners may look at that data. Then it steps the game, to give movements time to end,
 * and looks at the tree of objects or at the widget itself.
 */
#include <gtest/gtest.h>

#include "app/GenericPopupState.h"
#include "engine/input/Input.h"
#include "engine/templates/ComponentType.h"
#include "engine/templates/Templates.h"
#include "engine/ui/Image.h"
#include "multiplayer/hints/MPTutorialPopupState.h"
#include "multiplayer/world/MPWorldController.h"
#include "multiplayer/world/MPWorldState.h"
#include "multiplayer/world/hud/MPUserBoxUI.h"
#include "multiplayer/world/nodes/MPOpponentKibboNode.h"
#include "multiplayer/world/nodes/MPPickupNode.h"
#include "net/NetworkController.h"
#include "net/NetworkFriendAPI.h"
#include "net/NetworkHTTP.h"
#include "net/NetworkPlayerAPI.h"
#include "net/NetworkRaidAPI.h"
#include "net/NetworkRoomAPI.h"
#include "profile/SaveDataController.h"
#include "tests/support/TestGame.h"
#include "ui/multiplayer/MPNotificaionLayer.h"
#include "ui/multiplayer/MPPlayerLevelBarUI.h"
#include "world/hud/PromotionHudElement.h"
#include "world/hud/PromotionHudUI.h"
#include "world/hud/WorldInputAButton.h"

// A player in an online town, with all its widgets.
class OnlineHud : public testing::Test {
protected:
    OnlineHud() {
        game.Do("online Ulf");
        game.Do("open MPWorldState");
        EXPECT_TRUE(game.Reach("MPWorldState"));
        ui = App::states->Get<MPWorldState>()->GetWorldUI();
        // Steps a second before the first look, because a hint may need a moment to appear, and
        // again after each tap, because another one may follow.
        for (game.Step(1); ui->IsDialogueActive(); game.Step(1)) game.Do("tap 960 900");  // hints for newcomers
    }
    // The space ends the name, so "Error" doesn't find an object called "ErrorText".
    bool IsShown(const std::string& name) { return game.Do("tree").find(name + " ") != std::string::npos; }
    MPBattleInviteData InviteFrom(const std::string& name) {
        auto user = std::make_shared<MPUserData>();
        // The name is the id too, so two invitations from "Wolf" are from the same user.
        user->netId = user->username = name;
        user->assetId = "AvatarZorvDefault";
        user->type = eMPOpponentType::USER;
        return {"from " + name, "PvP", user, 20, "token"};
    }

    TestGame game;
    // Belongs to the world's state. The fixture only borrows it.
    MPWorldUI* ui;
};

TEST_F(OnlineHud, NobodyTakesThePlayersPlace) {
    auto bot = std::make_shared<MPBotData>();
    // A bot with the player's own id. Neither its coming nor its going may replace or remove the
    // player's node.
    bot->netId = App::net->player->data->netId;
    bot->type = eMPOpponentType::BOT;
    App::net->room->BotAddedEvent(bot);
    App::net->room->BotRemovedEvent(bot);
    game.Step(.5);
    EXPECT_TRUE(App::states->Get<MPWorldState>()->worldController()->player());
}

// As below the pause menu.
TEST_F(OnlineHud, WhoeverComesWhileTheWorldIsHiddenIsWholeWhenItShowsAgain) {
    MPWorldController& world = *App::states->Get<MPWorldState>()->worldController();
    // Everything up to the next ShowWorld happens to a hidden world: a user comes, a boss comes,
    // and the boss changes its state.
    world.ShowWorld(false);
    auto user = std::make_shared<MPUserData>();
    user->netId = "somebody";
    user->type = eMPOpponentType::USER;
    user->kibboies.push_back(std::make_shared<MPOpponentKibboData>());
    // With hit points left, this Kibbo must not look fainted later.
    user->kibboies.front()->hp = 20;
    world.CreateUserNode(user);
    auto boss = std::make_shared<MPRaidBossData>();
    boss->netId = "boss";
    // The controller has its id as text, the boss as a number.
    boss->worldId = std::stoi(world.worldId());
    boss->bossState = eRaidBossState::BUILD_UP;
    world.CreateRaidBossNode(boss);
    // The node was made for a boss still building up, so its bar has to come from the refresh, not
    // from its creation.
    boss->bossState = eRaidBossState::ACTIVE;
    world.RefreshOpponentNodeStateWithData(*boss);
    world.ShowWorld(true);
    world.RefreshFromCache();
    game.Step(.1);
    // The cast to a reference throws if the node is of another kind, so the test fails there
    // instead of reading something else.
    const auto& kibboies = dynamic_cast<MPOpponentNode&>(*world.FindNetNode("somebody")).GetFollowingKibboies();
    ASSERT_EQ(kibboies.size(), 1u);
    EXPECT_FALSE(kibboies.front()->object().FindDeep("Fainted")->isActive()) << "it is in the best of health";
    const SceneObject* bar = world.FindNetNode("boss")->object().Find("Icons/HPBar");
    ASSERT_TRUE(bar);
    EXPECT_TRUE(bar->isActive());
}

TEST_F(OnlineHud, ARaidMayEndWhileItsBossFallsBelowAPopup) {
    auto boss = std::make_shared<MPRaidBossData>();
    boss->netId = "boss";
    boss->bossState = eRaidBossState::BOSS_DEAD;
    auto& bosses = App::net->room->raidBosses;
    bosses = {boss};
    game.Do("over MPRaidBossInfoState");
    ASSERT_TRUE(game.Reach("MPRaidBossInfoState"));
    // The question lies on top of the raid's screen, so the news of the end reaches a screen that
    // isn't the current one.
    App::states->Get<GenericPopupState>()->Ask("Wait", {}, true, {});
    ASSERT_TRUE(game.Reach("GenericPopupState"));
    // The list is emptied before the event. The test's own pointer keeps the boss alive for the
    // listeners.
    bosses.clear();
    App::net->room->RaidBossRemovedEvent(boss);
    game.Step(5);
    // Escape closes the question. Below it the raid's screen has nothing left to show, so the way
    // must lead on to the world.
    game.Do("key Escape");
    EXPECT_TRUE(game.Reach("MPWorldState"));
}

TEST_F(OnlineHud, KeysOpenTheRankingOfARaid) {
    auto boss = std::make_shared<MPRaidBossData>();
    boss->bossState = eRaidBossState::BOSS_DEAD;
    // Has to be there before the screen opens, which shows a raid of this room.
    App::net->room->raidBosses = {boss};
    game.Do("over MPRaidBossInfoState");
    ASSERT_TRUE(game.Reach("MPRaidBossInfoState"));
    for (const char* key : {"Up", "Space"}) {  // the first one only shows where one is
        game.Do(std::string("key ") + key);
        game.Step(.5);
    }
    EXPECT_TRUE(App::states->currentState()->ui()->object().Find("LeaderboardPanel")->isActive());
}

TEST_F(OnlineHud, ARaidsRewardsMayBeToldBeforeItIsTimeForThem) {
    auto boss = std::make_shared<MPRaidBossData>();
    boss->bossState = eRaidBossState::CLEANUP;
    App::net->room->raidBosses = {boss};
    game.Do("over MPRaidBossInfoState");
    ASSERT_TRUE(game.Reach("MPRaidBossInfoState"));
    App::net->raid->pendingResults.emplace_back(Json::Parse(R"({"event_data": {"boss_id": "RaidBossErasaurus"}})"));
    // The results are told during CLEANUP, and nobody tells them again in REWARD. The screen has
    // to make use of them once the state changes.
    App::net->raid->PendingResultsAvailableEvent();
    boss->bossState = eRaidBossState::REWARD;
    App::net->room->RaidBossStateChangedEvent(boss);
    game.Step(.5);
    const SceneObject* collect = App::states->currentState()->ui()->object().Find("MenuBar/MainMenu/Collect");
    // A missing button counts as a failure too, instead of ending the whole run.
    EXPECT_TRUE(collect && collect->isActive());
}

TEST_F(OnlineHud, TellsOfChallengesUntilTheyAreGone) {
    // The function is called on the spot, so that the invitation can get another type and still be
    // constant afterwards.
    const auto invite = InviteFrom("Wolf"), friendly = [&] {
        auto one = InviteFrom("Anna");
        one.type = "PvF";
        return one;
    }();
    ui->RefreshForBattleInvites({friendly}, true);
    game.Step(.5);
    EXPECT_FALSE(IsShown("ChallengeNotification"));  // friends call elsewhere
    // Each call brings the whole list of open invitations, not just the new ones. That is how the
    // third call below takes Wolf's back: it leaves him out.
    ui->RefreshForBattleInvites({friendly, invite}, true);
    game.Step(.5);
    EXPECT_TRUE(IsShown("ChallengeNotification"));
    ui->RefreshForBattleInvites({friendly}, true);
    game.Step(.5);
    EXPECT_FALSE(IsShown("ChallengeNotification"));
}

TEST_F(OnlineHud, TheBoxFollowsTheInvitationOfWhomItShows) {
    const auto invite = InviteFrom("Wolf");
    auto& box = *ui->object().Find("UserBox")->Get<MPUserBoxUI>();
    ui->DisplayUserBoxToChallenge(invite.userData);
    game.Step(.5);
    EXPECT_EQ(box.state, eUserBoxState::DEFAULT);
    // While the box is open, the rest of the widgets has moved out of the way.
    EXPECT_FALSE(ui->isTweenedIn);
    // Wolf is the one in the box, so his invitation turns the box itself, and no notification
    // appears beside it.
    ui->RefreshForBattleInvites({invite}, false);
    EXPECT_EQ(box.state, eUserBoxState::BATTLE_INVITE_RECEIVED);
    EXPECT_FALSE(IsShown("ChallengeNotification"));
    // The invitation is gone, but the box stays open with the same user.
    ui->RefreshForBattleInvites({}, false);
    EXPECT_EQ(box.state, eUserBoxState::DEFAULT);
    EXPECT_EQ(box.userData, invite.userData);
    ui->DisplayUserBoxWaiting();
    // The box has moved on through two other states by now. An invitation from the user it shows
    // must still take it over.
    ui->DisplayUserBoxFriendAdded(eFriendSendRequestError::NONE);
    ui->RefreshForBattleInvites({invite}, false);
    EXPECT_EQ(box.state, eUserBoxState::BATTLE_INVITE_RECEIVED);
    ui->CloseUserBox();
    game.Step(.5);
    EXPECT_FALSE(box.object().isActive());
    // Closing the box brings the other widgets back.
    EXPECT_TRUE(ui->isTweenedIn);
}

TEST_F(OnlineHud, KeysBeginAtNoWhenSomebodyIsToBeReported) {
    ui->DisplayUserBoxToChallenge(InviteFrom("Wolf").userData);
    game.Step(.5);
    // Reporting asks first, and the keys must not start at the answer that does it.
    game.Do("tap UserBox/Box/Report");
    ASSERT_TRUE(game.Reach("GenericPopupState"));
    game.Do("key Space");  // the first one only shows where one is
    EXPECT_NE(game.Do("tree Close/Button/KeyFrame").find("KeyFrame  "), std::string::npos);
}

TEST_F(OnlineHud, AnswersMeanNothingToABoxThatIsClosed) {
    const auto invite = InviteFrom("Wolf");
    const auto& box = *ui->object().Find("UserBox")->Get<MPUserBoxUI>();
    ui->DisplayUserBoxToChallenge(invite.userData);
    game.Step(.5);
    ui->DisplayUserBoxWaiting();
    ui->CloseUserBox();
    game.Step(.5);
    // Two late answers to what the box was waiting for. They must not open it again or change its
    // state.
    ui->DisplayUserBoxFailed();
    ui->DisplayUserBoxFriendAdded(eFriendSendRequestError::NONE);
    EXPECT_EQ(box.state, eUserBoxState::NONE);
    // The same Wolf as in the box before. Now that it is closed, his invitation has to appear as a
    // notification.
    ui->RefreshForBattleInvites({invite}, false);
    game.Step(.5);
    EXPECT_TRUE(IsShown("ChallengeNotification"));
}

struct Finger : Component {
    void Touched(eAButtonTouchType type, float seconds) {
        // Whatever isn't a press counts as letting go. Let go after .4 seconds, it was a tap;
        // after 2 seconds it was not, and a new press clears the tap.
        isDown = type == eAButtonTouchType::PRESSED;
        isTap = !isDown && seconds <= 1;
    }
    bool isDown = false, isTap = false;
};

TEST_F(OnlineHud, NobodyRunsOnWhenTheButtonGoesAway) {
    auto& finger = ui->object().Add<Finger>();
    ui->InputFaceBtnAPressedEvent.Add(&finger, &Finger::Touched);
    auto& button = *ui->object().GetInChildren<WorldInputAButton>();
    const Touch touch;
    // Presses the button directly, and no release follows from the test.
    button.OnPointerDown({touch, {}, {}, nullptr});
    EXPECT_TRUE(finger.isDown);
    // The button leaves under the finger, so the widgets have to report the release themselves.
    ui->TweenOut();
    EXPECT_FALSE(finger.isDown);
    // No time has passed since the press, so the true duration would make a tap. The release has
    // to be reported with more than a second to be none.
    EXPECT_FALSE(finger.isTap) << "nobody wanted to deal with anybody";
}

TEST_F(OnlineHud, WhoRunsAtOnceKnowsHow) {
    // If the hint were already done with, the last check would prove nothing.
    ASSERT_FALSE(App::saveData->player.hasPlayerCompletedFastShoesFtue);
    // Space goes down before the walk and up after it, so the player runs from the first step.
    Input::KeyDown("Space");
    game.Do("key Down 1");
    Input::KeyUp("Space");
    EXPECT_TRUE(App::saveData->player.hasPlayerCompletedFastShoesFtue);
}

TEST_F(OnlineHud, HintsWaitForEachOther) {
    auto* hints = App::states->Get<MPTutorialPopupState>();
    bool isFirstRead = false;
    // The function is called when this hint has been read, which is checked after the Escape
    // below.
    hints->Show("The first one", {hints, [&] { isFirstRead = true; }});
    // Asked for twice while the first one is still open. If both were kept, the last Escape would
    // lead to the second copy instead of the world.
    for (int i = 0; i < 2; ++i) hints->Show("The second one");  // one is enough
    ASSERT_TRUE(game.Reach("MPTutorialPopupState"));
    EXPECT_NE(game.Do("tree").find("The first one"), std::string::npos);
    game.Do("key Escape");
    game.Step(1);
    EXPECT_TRUE(isFirstRead);
    EXPECT_NE(game.Do("tree").find("The second one"), std::string::npos);
    game.Do("key Escape");
    EXPECT_TRUE(game.Reach("MPWorldState"));
}

TEST_F(OnlineHud, RaidsAndSalesShowWhereTheyMatter) {
    EXPECT_FALSE(IsShown("RaidAlert"));
    EXPECT_FALSE(IsShown("LTEAlert"));

    NetworkRoomAPI& room = *App::net->room;
    // A copy of the pointer, not of the boss: the room's list and the test change the same raid.
    auto boss = room.raidBosses.emplace_back(std::make_shared<MPRaidBossData>());
    const auto become = [&](eRaidBossState state) {
        // State first, event second, then time for the sign to slide in or out.
        boss->bossState = state;
        room.RaidBossStateChangedEvent(boss);
        game.Step(1.5);
    };
    become(eRaidBossState::ACTIVE);
    EXPECT_TRUE(IsShown("RaidAlert"));
    EXPECT_FALSE(IsShown("RaidCurrencyHUDElement"));  // not before permits are explained
    App::saveData->multiplayer.hasCompletedRaidBossInitialPermitFtue = true;
    // Setting the flag raises no event. Sending the widgets out and in again makes them look at
    // it.
    ui->TweenOut();
    ui->TweenIn();
    game.Step(1);
    EXPECT_TRUE(IsShown("RaidCurrencyHUDElement"));
    become(eRaidBossState::REWARD);
    EXPECT_FALSE(IsShown("RaidAlert"));

    auto sale = room.limitedTimeEvents.emplace_back(std::make_shared<MPLTEEventData>());
    sale->phase = eLTEPhase::ACTIVE;
    // The other dimension comes first, so that an alert left over from the right one can't hide a
    // mistake.
    for (const int dimension : {2, 1}) {
        sale->dimension_id = dimension;
        room.LTEChangedEvent(sale);
        game.Step(.5);
        EXPECT_EQ(IsShown("LTEAlert"), dimension == 1);
    }
}

TEST_F(OnlineHud, TheLevelBarCoversWhatIsStillToBeEarned) {
    const auto& fill = *ui->levelBar().object().Find("Fill")->Get<Image>();
    // Covered is what is missing of the way: 200 between 100 and 300 leaves (300 - 200) / (300 -
    // 100) = .5. Points beyond the goal, as 900, stop at 0 and don't go below. Where both ends are
    // 100 there is no way to divide by, and all is covered.
    const struct { int from, to, xp; float covered; } cases[] = {
        {100, 300, 100, 1}, {100, 300, 200, .5f}, {100, 300, 300, 0}, {100, 300, 900, 0}, {100, 100, 100, 1}};
    for (const auto& c : cases) {
        ui->levelBar().SetXPTarget(c.from, c.to, c.xp);
        EXPECT_FLOAT_EQ(fill.fillAmount, c.covered) << c.xp;
    }
}

TEST_F(OnlineHud, TheConnectionsSignsComeAndGo) {
    // The layer must exist before the events, or nobody is there to hear them.
    MPNotificaionLayer::Instantiate();
    App::net->http->RequestErrorEvent();
    App::net->http->RequestDelayedStateChangedEvent(true);
    game.Step(.5);
    EXPECT_TRUE(IsShown("Error"));
    EXPECT_TRUE(IsShown("Waiting"));
    // The second error comes at .5 seconds. At 2 seconds the sign is still there and at 2.5 it is
    // gone, so its time counts from the second error. Counted from the first, it would already
    // have run out at the earlier look.
    App::net->http->RequestErrorEvent();  // begins anew
    App::net->http->RequestDelayedStateChangedEvent(false);
    game.Step(1.5);
    EXPECT_TRUE(IsShown("Error"));
    EXPECT_FALSE(IsShown("Waiting"));
    game.Step(.5);
    EXPECT_FALSE(IsShown("Error"));
}

TEST_F(OnlineHud, OneWayAtATime) {
    game.Do("tap Hud/Map");
    // Must be ignored: it may neither take the map back nor open another screen over it.
    game.Do("key Escape");  // while the map is opening
    game.Step(1.5);
    EXPECT_EQ(game.Current(), "MPWorldMapState");
}

TEST_F(OnlineHud, TheOffersButtonComesAndGoesAsWanted) {
    auto& offers = *ui->object().GetInChildren<PromotionHudUI>();
    auto& button = *offers.object().GetInChildren<PromotionHudElement>();
    EXPECT_TRUE(button.IsOnScreen());
    // Puts the button away at once, without sliding: off the screen and switched off.
    ui->SetPromoPackActiveOffscreen();
    EXPECT_FALSE(button.IsOnScreen() || button.object().isActiveSelf());
    // Asking twice for the button must do no harm when it is already there.
    for (const bool isWanted : {true, true, false}) {
        // The handle is kept to ask half a second later whether the movement has ended.
        const Running sliding = offers.Start(offers.SetPackActiveCo(isWanted));
        game.Step(.5);
        EXPECT_FALSE(sliding);
        EXPECT_EQ(button.IsOnScreen(), isWanted);
        EXPECT_EQ(button.object().isActiveSelf(), isWanted);
    }
}

TEST_F(OnlineHud, TheCompassFindsItsWayByAName) {
    // Starts hidden, so that what is seen later can only come from the calls below.
    ui->HideQuestCompass(true);
    game.Step(1);
    // An unknown name shows no compass, and the next call with a name that exists still works.
    ui->SetQuestCompassByObjectName("Nowhere", false, false);
    game.Step(1);
    EXPECT_FALSE(ui->IsQuestCompassShown());
    ui->SetQuestCompassByObjectName("WorldController", false, false);
    game.Step(1);
    EXPECT_TRUE(ui->IsQuestCompassShown());
}

TEST_F(OnlineHud, PickupsInATemplateBobFromTheStart) {
    SceneObject& pickup = *Templates::Instantiate("World/Multiplayer/Nodes/Default/MPPickup", nullptr);
    // Sets the field by its name, with the switch and the objects as values, before the first step
    // gives the pickup a chance to start.
    ComponentType::Find("MPPickupNode")->Set(*pickup.Get<MPPickupNode>(), "bounceOnStart", {"true", pickup, pickup});
    const SceneObject& thing = *pickup.Find("Single/Sprite");
    // A plain number taken before the step. The object is only referred to, so its position is
    // read anew below.
    const float height = thing.transform().localPosition().y;
    game.Step(.5);
    EXPECT_NE(thing.transform().localPosition().y, height);
}
