/*
 * Loads asset bundles once its transition in is complete, then moves on to the requested screen or
 * explains the failure in a popup. Activate resets the flags, TransitionInComplete starts the
 * load, and LoadingFinishedHandler chooses between Succeed and a popup that ends in SplashHandler
 * or BackHandler. SharedStatInfo::assetBundleInfo carries the caller's request, and whichever path
 * leaves the screen takes it and clears it. _tag and _isOutcomeKnown make sure that only the first
 * outcome of this screen's own load counts.
 */
#include "services/screens/AssetBundleState.h"

#include <SDL2/SDL_video.h>

#include "app/App.h"
#include "app/AssetBundleController.h"
#include "app/GameDefs.h"
#include "app/GenericPopupState.h"
#include "app/LoadingScreen.h"
#include "app/MPSharedStateInfo.h"
#include "app/SharedStatInfo.h"
#include "app/StateController.h"
#include "content/multiplayer/MPGameDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "net/NetworkDefs.h"
#include "profile/SaveDataController.h"
#include "services/IronSourceController.h"
#include "services/Services.h"
#include "services/Telemetry.h"

REGISTER_COMPONENT(AssetBundleState);

Steps AssetBundleState::CheckForInternetConnection(Reply<bool> isConnected) {
    const std::string& probe = NetworkDefs::servers.probe;
    // Without a probe address the device counts as offline, and no request is sent.
    if (probe.empty()) {
        isConnected(false);
        co_return;
    }
    const auto request = Services::Get().http->Send({.url = probe, .timeout = 3, .connectTimeout = 3});
    co_await Until([request] { return request->isFinished; });
    // A redirect such as 302 counts as connected, while 404 doesn't, although a server answered.
    isConnected(request->status >= 200 && request->status < 400);
}

void AssetBundleState::OnCreate() {
    StateBase::OnCreate();
    _uiResourcePath = "UI/Shared/AssetBundle/AssetBundle";
}

void AssetBundleState::Activate(SceneObject& container, Transition) {
    StateBase::Activate(container, nullptr);
    // Who waits at the door to multiplayer sees nothing but the door.
    _isUnseen = SharedStatInfo::assetBundleInfo && SharedStatInfo::assetBundleInfo->requireServerLoad;
    // Unseen, it leaves the screen below in view, switches its own layout off and never starts the
    // fade.
    hideStateBellow = !_isUnseen;
    ui()->object().SetActive(!_isUnseen);
    if (!_isUnseen) Start(ShowIfSlow());
    // Activate runs on every visit. Without this reset a second visit would start no load and
    // ignore its outcome.
    _loadingAttmepted = _isOutcomeKnown = false;
    App::ironSource->PreLoadConceptPopup();
    // Nobody may touch the device during a long load; Deactivate allows the screen saver again.
    SDL_DisableScreenSaver();
    Start(ActivateComplete());
}

// Most often it takes no time: then it only stays dark between two screens.
Steps AssetBundleState::ShowIfSlow() {
    UILayer& layer = *App::states->GetUILayerForState(this);
    layer.SetTransitionFade(Color::Black);
    co_await RealSeconds(LoadingScreen::kMoment);
    co_await layer.TransitionFade(eTransitionDirection::IN, {});
}

void AssetBundleState::Deactivate(Transition transOutInfo) {
    SDL_EnableScreenSaver();
    StateBase::Deactivate(std::move(transOutInfo));
}

void AssetBundleState::AddEvents() {
    Listen(App::assetBundle->LoadingFinishedEvent, &AssetBundleState::LoadingFinishedHandler);
}

void AssetBundleState::TransitionInComplete() {
    StateBase::TransitionInComplete();
    // The exchange sets the flag and returns its old value, so a repeated call within one visit
    // doesn't start a second load.
    if (std::exchange(_loadingAttmepted, true)) return;
    // Has to be set before StartLoad, since LoadingFinishedHandler compares the controller's tag
    // with it. Until multiplayer is unlocked only PRELOAD is awaited here, and Succeed starts the
    // rest.
    _tag = App::saveData->IsMultiplayerUnlocked() ? eAssetBundleTag::EVERYTHING : eAssetBundleTag::PRELOAD;
    App::assetBundle->StartLoad(_tag);
}

void AssetBundleState::LoadingFinishedHandler(bool didLocalFail, bool didServerFail, bool didServerStoredFail,
                                              const std::string& bundleId) {
    if (App::assetBundle->currentTag() != _tag) return;  // one that began earlier, in the background
    if (std::exchange(_isOutcomeKnown, true)) return;
    const AssetBundleSaveData& record = App::saveData->assetBundle;
    // Read without taking it: the request is still needed by Succeed or by the popup's handlers.
    const bool requireServerLoad =
        SharedStatInfo::assetBundleInfo && SharedStatInfo::assetBundleInfo->requireServerLoad;
    const auto serverError = [](const std::string& what) {
        return Format(TextDefs::ASSET_BUNDLE_SERVER_LOAD_ERROR(), what);
    };

    std::string error, text;
    // What runs when the popup closes. Every error leads to SplashHandler except a plain server
    // failure, which lets the player go back.
    void (AssetBundleState::*closed)(int) = &AssetBundleState::SplashHandler;
    if (didLocalFail) {
        error = "LOAD_LOCAL_FAILED";
        text = Format(TextDefs::ASSET_BUNDLE_LOCAL_LOAD_ERROR(), bundleId);
    } else if (!requireServerLoad) {  // only the online game insists on the newest
        // A failed server load doesn't hold up the player here, but passing false leaves
        // forcePullOnNextLoad as it was.
        Start(Succeed(!didServerFail));
        return;
    } else if (didServerStoredFail) {
        error = "LOAD_CACHED_FAILED";
        text = serverError(bundleId);
    } else if (record.loadedManifestVersion < App::saveData->settings.assetBundleRequiredManifestVersion) {
        // Reached even when the server load succeeded: a loaded manifest 4 against a required 5 is
        // refused, while 5 against 5 passes.
        error = "PLAYED_WITH_NEWER_ASSETS";
        text = TextDefs::ASSET_BUNDLE_OLD_ASSETS_ERROR().value_or("");
    } else if (didServerFail && record.forcePullOnNextLoad) {
        // Must be tested before the plain server failure below, which would otherwise catch this
        // case too.
        error = "LOAD_SERVER_FAILED_CLIENT_REQUIRES_LATEST";
        text = serverError(TextDefs::ASSET_BUNDLE_OUTDATED_ASSETS_ERROR().value_or(""));
    } else if (didServerFail) {
        error = "LOAD_SERVER_FAILED_CLIENT_REQUIRES_CONNECTION";
        text = serverError(bundleId);
        closed = &AssetBundleState::BackHandler;
    } else {
        Start(Succeed(true));
        return;
    }
    // Runs on the asset bundle controller, because the probe can take seconds and this screen may
    // be left before it ends. LogFailure is static for that reason and touches no member.
    App::assetBundle->Start(LogFailure(error, didLocalFail, didServerFail, didServerStoredFail));
    App::states->Get<GenericPopupState>()->Ask(text, {}, true, {this, closed});
}

// Takes `error` by value: the handler's local string is gone by the time the coroutine resumes.
Steps AssetBundleState::LogFailure(std::string error, bool didLocalFail, bool didServerFail, bool didServerStoredFail) {
    Reply<bool> isConnected;
    co_await CheckForInternetConnection(isConnected);
    const int version = App::saveData->assetBundle.loadedManifestVersion;
    Telemetry::Log("gameplay.asset_bundle",
                   {{"outcome", "failed"},
                    {"error", error},
                    {"did_local_fail", didLocalFail ? "True" : "False"},
                    {"did_server_fail", didServerFail},
                    {"did_stored_server_fail", didServerStoredFail},
                    {"user_currently_connected_to_internet", *isConnected ? "Online" : "Offline"},
                    {"server_current_bundle_version", version ? std::to_string(version) : "No Value"}});
}

Steps AssetBundleState::Succeed(bool isNewest) {
    while (!IsActiveAndNotTransitioning()) co_await NextFrame();  // a question has come above it
    // Takes the request and clears it, so that the next visit doesn't inherit it. With no request
    // the main menu follows.
    const auto info = std::exchange(SharedStatInfo::assetBundleInfo, nullptr);
    const std::string nextState = info ? info->nextState : "MainMenuState";
    if (App::currentMode == eGameMode::MULTIPLAYER) {
        MPGameDefs::SetUpDefs();
        MPSharedStateInfo::SetUp();
    }
    if (App::currentMode == eGameMode::CAMPAIGN) GameDefs::SetUpDefs();

    // Only a server load that worked settles the demand for the newest assets. The save comes
    // afterwards so that it includes the change.
    if (isNewest) App::saveData->assetBundle.forcePullOnNextLoad = false;
    App::saveData->Save(eSaveDataType::ASSET_BUNDLE);
    // After PRELOAD the remaining bundles load in the background. Their finish event changes
    // nothing here, because _isOutcomeKnown is already true. After any other tag nothing is left
    // to load.
    if (App::assetBundle->currentTag() == eAssetBundleTag::PRELOAD)
        App::assetBundle->StartLoad(eAssetBundleTag::POST_TUTORIAL);
    else App::assetBundle->fullyLoaded = true;
    Telemetry::Log("gameplay.asset_bundle", {{"outcome", "success"}});

    if (_isUnseen) {
        // Asks to deactivate only this screen, with no transitions, since the player never saw it.
        App::states->Set(nextState, nullptr, nullptr, false, eStateAction::DEACTIVATE_CURRENT);
        co_return;
    }
    auto out = std::make_shared<FadeTransInfo>();
    out->duration = .1f;
    // GachaState opens with only this screen deactivated; for any other target all of them are.
    App::states->Set(nextState, out, Fade(), false,
                     nextState == "GachaState" ? eStateAction::DEACTIVATE_CURRENT : eStateAction::DEACTIVATE_ALL);
}

std::string AssetBundleState::TakeFailState() {
    // The first call empties the shared request, so the answer has to be kept by the caller. An
    // empty string means that no screen was named for failure.
    const auto info = std::exchange(SharedStatInfo::assetBundleInfo, nullptr);
    return info ? info->failState : "";
}

void AssetBundleState::SplashHandler(int) {
    const std::string failState = TakeFailState();
    App::states->ChangeTo(failState.empty() ? "SplashState" : failState);
}

void AssetBundleState::BackHandler(int) {
    const std::string failState = TakeFailState();
    // Without a named screen this returns to the previous one, where SplashHandler would go to
    // SplashState.
    if (failState.empty()) App::states->GoBack();
    else App::states->ChangeTo(failState);
}
