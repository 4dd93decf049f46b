#pragma once

#include "app/AssetBundleDefs.h"
#include "app/StateBase.h"

// Loads the content packs and then opens the screen that its caller has put into SharedStatInfo::assetBundleInfo.
class AssetBundleState : public StateBase {
public:
    // Whether the device reaches the internet. Takes 3 seconds at most.
    static Steps CheckForInternetConnection(Reply<bool> isConnected);

    void OnCreate() override;
    void Activate(SceneObject& container, Transition transInInfo) override;
    void Deactivate(Transition transOutInfo) override;
    void TransitionInComplete() override;
    void AddEvents() override;
    bool IsSilenceMeant() const override { return true; }  // most often it is gone at once

private:
    Steps ShowIfSlow();
    void LoadingFinishedHandler(bool didLocalFail, bool didServerFail, bool didServerStoredFail,
                                const std::string& bundleId);
    Steps Succeed(bool isNewest);
    static Steps LogFailure(std::string error, bool didLocalFail, bool didServerFail, bool didServerStoredFail);
    void SplashHandler(int buttonIndex);
    void BackHandler(int buttonIndex);
    static std::string TakeFailState();

    bool _isUnseen = false;
    bool _loadingAttmepted = false;
    eAssetBundleTag _tag = eAssetBundleTag::NONE;  // what it loads
    bool _isOutcomeKnown = false;  // what loads in the background afterwards is no business of this screen
};
