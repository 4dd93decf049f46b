/*
 * Follows links into the game: one that names a screen goes to TryDeepLinkGoToState, one with only
 * a present's code to LinkAccount. A screen link is checked against fixed lists, the player's
 * progress and the current mode. If a world has to be entered first, Await keeps the link in
 * _waiting, and TransitionInCompleteHandler tries it again from the start once that world is
 * there. A present is claimed from a server and given in the mode in which the claim began.
 */
#include "services/DeepLinkingController.h"

#include "app/App.h"
#include "app/GameDefs.h"
#include "app/GenericPopupState.h"
#include "app/MPSharedStateInfo.h"
#include "app/MainCanvas.h"
#include "app/SharedStatInfo.h"
#include "app/StateController.h"
#include "content/ProductContentData.h"
#include "content/RewardsDefs.h"
#include "content/WorldDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "net/NetworkController.h"
#include "net/NetworkDefs.h"
#include "net/NetworkHTTP.h"
#include "net/NetworkPlayerAPI.h"
#include "net/NetworkPromotionAPI.h"
#include "net/wire/Shops.h"
#include "profile/PlayerDefs.h"
#include "profile/SaveDataController.h"
#include "services/BrazeController.h"
#include "services/BrazeDefs.h"
#include "services/screens/MainMenuState.h"
#include "services/store/IAPFlowState.h"

// Screens that a link may open: those that change nothing by being opened.
static constexpr std::string_view kTargets[] = {"GachaState",         "KibbodexState", "BadgeCollectionState",
                                                "TrophyCollectionState", "QuestBookState", "MPGachaState",
                                                "MPKibbodexState",    "MPArenaModeInfoState"};
// These lie over the screen from which they are opened. The purchase needs a product; the store asks before it sells.
static constexpr std::string_view kPurchase = "IAPFlowState";
// A name in this list is allowed without standing in kTargets, and is opened by OpenPopup instead
// of OpenAbove.
static constexpr std::string_view kPopups[] = {kPurchase, "IAPPurchasePopupState", "MPIAPPurchasePopupState",
                                               "RestorePurchasesState"};
static constexpr const char* kLinkAccount = "LinkAccount";  // the key of a present's code
static constexpr std::string_view kValidDeepLinkLocations[] = {"Zenhold", "TournamentLobby"};
// Each entrance begins with the name of its location; IsPlaceValid pairs the two by that.
static constexpr std::string_view kValidDeepLinkEntrances[] = {
    "ZenholdCouncilChambers", "ZenholdPortal",          "ZenholdTournament",
    "ZenholdHealingCenter",   "TournamentLobbyZenhold", "TournamentLobbyOrganiserPortal",
    "TournamentLobbySidePortal"};

void DeepLinkingController::DeepLinkReceived(const std::string& uriStr) {
    auto values = NetworkDefs::GetURIQueryValues(uriStr);
    if (const auto goTo = values.find(GameDefs::kDeepLinkQueryGoToKey); goTo != values.end()) {
        // Keys that the link lacks come as empty texts, which stand for no product and no place.
        TryDeepLinkGoToState(goTo->second, values[GameDefs::kDeepLinkQueryProductIDKey],
                             values[GameDefs::kDeepLinkQueryWorldLocationKey],
                             values[GameDefs::kDeepLinkQuertyWorldEntranceKey]);
    } else if (const auto code = values.find(kLinkAccount); code != values.end()) {
        LinkAccount(code->second);
    }
}

// Nobody is moved out of a generated world: it would be folded up, with all that is left to do there.
bool DeepLinkingController::IsPlaceValid(const std::string& location, const std::string& entrance) {
    // Zenhold with ZenholdPortal passes; Zenhold with TournamentLobbyZenhold fails, as the
    // entrance doesn't begin with the location. The lobby also needs two defeated council members.
    return !App::saveData->segmentedWorld.worldID &&
           std::ranges::find(kValidDeepLinkLocations, location) != std::end(kValidDeepLinkLocations) &&
           entrance.starts_with(location) &&
           std::ranges::find(kValidDeepLinkEntrances, entrance) != std::end(kValidDeepLinkEntrances) &&
           (location != "TournamentLobby" || PlayerDefs::DefeatedCouncilMembers() > 1);
}

eDeepLinkError DeepLinkingController::CheckProduct(const std::string& productId) {
    const IAPProduct product = IAPDefs::GetProduct(productId);
    if (!product) return eDeepLinkError::GO_TO_STATE_IAP_PRODUCT_ID_INVALID;
    // Without a mode the campaign is assumed, so a multiplayer product is refused from the main
    // menu.
    const eGameMode mode = App::currentMode == eGameMode::NONE ? eGameMode::CAMPAIGN : App::currentMode;
    return product->mode == mode ? eDeepLinkError::NONE : eDeepLinkError::GO_TO_STATE_IAP_PRODUCT_WRONG_MODE;
}

eDeepLinkError DeepLinkingController::Check(const std::string& goTo, const StateBase* target) {
    // The first failure decides the answer, and progress comes before the rest. A name that is in
    // neither list arrives with a null target, so it can't get past the test for one.
    const bool isMultiplayer = IsMultiplayerState(goTo);
    if (isMultiplayer && !App::saveData->IsMultiplayerUnlocked()) return eDeepLinkError::MULTIPLAYER_NOT_UNLOCKED;
    if (!isMultiplayer && !App::saveData->IsCampaignTutorialComplete()) return eDeepLinkError::TUTORIAL_NOT_COMPLETE;
    StateBase* current = App::states->currentState();
    if (!target || !current) return eDeepLinkError::GO_TO_STATE_NO_STATE_SET;
    if (const auto unsafe = current->IsDeepLinkingSafe(); unsafe != eDeepLinkError::NONE) return unsafe;
    const eGameMode wanted = isMultiplayer ? eGameMode::MULTIPLAYER : eGameMode::CAMPAIGN;
    // The purchase is let through here because CheckProduct compares the mode by its product.
    if (App::currentMode != eGameMode::NONE && App::currentMode != wanted && goTo != kPurchase) {
        return eDeepLinkError::GO_TO_STATE_CROSSING_GAME_MODES;
    }
    return eDeepLinkError::NONE;
}

eDeepLinkError DeepLinkingController::TryDeepLinkGoToState(std::string goTo, std::string productId,
                                                           std::string worldLocation, std::string worldEntrance) {
    // Each attempt ends the wait of the one before: a newer link replaces an older one, and a link
    // that has been followed isn't tried again at the next transition.
    App::states->OnTransitionInComplete.Remove(this, &DeepLinkingController::TransitionInCompleteHandler);
    // A bad place doesn't spoil the link; it is dropped as a pair, and the screen can still open.
    if (!IsPlaceValid(worldLocation, worldEntrance)) worldLocation.clear(), worldEntrance.clear();
    const bool isPopup = std::ranges::find(kPopups, goTo) != std::end(kPopups);
    const bool isAllowed = isPopup || std::ranges::find(kTargets, goTo) != std::end(kTargets);
    StateBase* target = isAllowed ? App::states->Get(goTo) : nullptr;
    if (const auto error = Check(goTo, target); error != eDeepLinkError::NONE) return error;
    if (goTo == kPurchase) {
        if (const auto error = CheckProduct(productId); error != eDeepLinkError::NONE) return error;
        // A link that has to wait writes these again at its second attempt.
        App::states->Get<IAPFlowState>()->productId = productId;
        App::states->Get<IAPFlowState>()->source = eAmplitudeIAPStoreOpenSource::DEEP_LINK;
    }

    const Link link{goTo, productId, worldLocation, worldEntrance};
    StateBase* current = App::states->currentState();
    if (App::currentMode == eGameMode::NONE) {
        // Has to come first, as PressMainMenuButton reads the link from _waiting.
        Await(link);
        PressMainMenuButton();
    } else if (current->name() == "WorldState" && !worldLocation.empty() &&
               worldLocation != SharedStatInfo::worldInfo->worldID) {
        // The screen opens only at the second attempt. By then the world's ID is the one in the
        // link, so this branch is passed over.
        MoveInCampaign(link);
    } else if (current == target) {
        return eDeepLinkError::GO_TO_STATE_SAME_STATE;
    } else if (isPopup) {
        App::states->OpenPopup(goTo);
    } else {
        if (goTo == "MPArenaModeInfoState")
            MPSharedStateInfo::arenaInfo = std::make_shared<MPArenaInfo>(eAmplitudeArenaModeOpenSource::DEEP_LINK);
        App::states->OpenAbove(goTo);
    }
    return eDeepLinkError::NONE;
}

void DeepLinkingController::Await(const Link& link) {
    _waiting = link;
    App::states->OnTransitionInComplete.Add(this, &DeepLinkingController::TransitionInCompleteHandler);
}

void DeepLinkingController::TransitionInCompleteHandler() {
    // Called after each transition while a link waits. Screens other than the main menu and the
    // wanted world leave it waiting.
    const std::string& current = App::states->currentState()->name();
    // Whoever comes back there hasn't got in, or has thought better of it.
    if (current == "MainMenuState")
        return App::states->OnTransitionInComplete.Remove(this, &DeepLinkingController::TransitionInCompleteHandler);
    if (current != (IsMultiplayerState(_waiting.goTo) ? "MPWorldState" : "WorldState")) return;
    // A copy, since the attempt may call Await, which overwrites _waiting.
    const Link link = _waiting;
    TryDeepLinkGoToState(link.goTo, link.productId, link.worldLocation, link.worldEntrance);
}

void DeepLinkingController::PressMainMenuButton() {
    const bool isMultiplayer = IsMultiplayerState(_waiting.goTo);
    // The place is stored and saved before the menu is left for the campaign. A multiplayer link
    // doesn't use its place here.
    if (!isMultiplayer && !_waiting.worldLocation.empty()) {
        PlayerDefs::SetNormalWorldLocation(_waiting.worldLocation, _waiting.worldEntrance);
        App::saveData->Save(eSaveDataType::PLAYER);
    }
    App::states->Get<MainMenuState>()->DeepLinkToState(isMultiplayer);
}

void DeepLinkingController::MoveInCampaign(const Link& link) {
    WorldInfo& world = *SharedStatInfo::worldInfo;
    // Both are set before the state is replaced, and the link then waits for the new WorldState to
    // finish its transition.
    world.worldID = link.worldLocation;
    world.entranceID = link.worldEntrance;
    App::states->Replace("WorldState");
    Await(link);
}

// ---- Presents

bool DeepLinkingController::IsPresent(const std::string& uriStr) {
    const auto values = NetworkDefs::GetURIQueryValues(uriStr);
    // With both keys present the link is no present, just as DeepLinkReceived looks for the screen
    // first.
    return values.contains(kLinkAccount) && !values.contains(GameDefs::kDeepLinkQueryGoToKey);
}

void DeepLinkingController::LinkAccount(const std::string& code) {
    // The insertion fails for a code that is there already, so a link that arrives twice is
    // claimed once.
    if (!_csDeeplinksSeen.insert(code).second) return;
    _uiOverlayObject =
        UI::Instantiate("UI/Shared/Utils/TouchBlocker", &App::states->mainCanvas().object(), eUISibling::LAST);
    Start(AskForPresent(App::currentMode, code));
}

// The code is taken by value: the steps can be suspended while a server is looked for, and a
// reference to the caller's text might not last that long.
Steps DeepLinkingController::AskForPresent(eGameMode mode, std::string code) {
    const bool isCampaign = mode == eGameMode::CAMPAIGN;
    // The address may still be empty in the campaign; the request is made only after the search.
    if (isCampaign && NetworkDefs::servers.game.empty()) co_await App::net->FindGameServer();
    const std::string& client = App::saveData->settings.clientUserId;
    NetworkHTTP& http = *App::net->http;
    NetworkHTTPRequest request =
        isCampaign ? http.Make(ClaimCampaignLinkGift{client, code}) : http.Make(ClaimLinkGift{client, code});
    request.onSessionEnd = eSessionEnd::GOES_ON;
    http.Request(std::move(request), [this, mode, code](const auto&, const NetworkHTTPResponse* response) {
        // Comes before the answer is looked at, so that the overlay goes on failure too.
        if (_uiOverlayObject) _uiOverlayObject->Destroy();
        const auto gift = NetworkDefs::ReadReply<LinkGiftResponse>(response);
        if (gift) return GivePresent(mode, code, gift->result);
        // With no response the code is forgotten, and the same link can be tried again. After a
        // response that can't be read it stays marked, and the link does nothing more as long as
        // this set lasts.
        if (!response) _csDeeplinksSeen.erase(code);  // nobody has heard of it
        App::states->Get<GenericPopupState>()->Ask(ToText(TextDefs::CUSTOMER_SERVICE_ERROR_CANT_CLAIM_GENERAL()),
                                                   {ToText(TextDefs::LANGUAGE_SELECT_BTN_OK())}, true, {});
    });
}

void DeepLinkingController::GivePresent(eGameMode mode, const std::string& code, const Json::Value& result) {
    if (mode == eGameMode::CAMPAIGN) {
        const auto gifts = ProductContentData::Sensible(ProductContentData::ReadList(result));
        auto rewards = RewardsDefs::GetProductRewardDatas(eRewardSource::BRAZE_REWARD, gifts, nullptr);
        if (!rewards.empty()) {
            // The player's own, also when a tournament is on, whose bag is emptied afterwards.
            GameDefs::ShowRewards(std::make_shared<RewardInfo>(std::move(rewards), true, eStateOrigin::DEEP_LINK, "",
                                                               eCampaignLocationType::DEFAULT),
                                  eStateAction::ADD_CURRENT_TO_CACHE);
            App::braze->LogCustomEvent(BrazeDefs::kBrazeRewardSPKey);
        }
    } else if (const auto& player = App::net->player->data) {
        RewardList rewards = MPRewardData::GetRewardDatasForDictArray(eRewardSource::BRAZE_REWARD, result);
        // Applied before the list is moved into the reward screen's info below. An empty list
        // shows no screen.
        player->ApplyRewardDatas(rewards);
        if (!rewards.empty()) {
            MPSharedStateInfo::rewardInfo = std::make_shared<MPRewardInfo>(
                eStateOrigin::DEEP_LINK, std::move(rewards), "", eMPRewardConfirmation::SUCCESS);
            App::states->Set("MPRewardState", WhiteFade(.05f), WhiteFade(.2f), true,
                             eStateAction::ADD_CURRENT_TO_CACHE);
            App::braze->LogCustomEvent(BrazeDefs::kBrazeRewardMPKey);
        }
    }
    // Logged for each claim with a readable reply, even one without rewards, while the two events
    // above need at least one reward.
    App::braze->LogCustomEvent(BrazeDefs::kBrazeRewardEarnKey, {{"game_mode", NameOf(mode)}, {"braze_id", code}});
}
