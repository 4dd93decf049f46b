#pragma once

#include <set>
#include <string>

#include "app/StateBase.h"

enum class eGameMode : std::int32_t;
struct NetworkHTTPResponse;

// Follows links from outside the game: to a screen, or to a present from customer service.
class DeepLinkingController : public Component {
public:
    // The only way in.
    void DeepLinkReceived(const std::string& uriStr);
    // Opens a screen, after switching the mode or moving the player in the hub city if need be.
    eDeepLinkError TryDeepLinkGoToState(std::string goTo, std::string productId, std::string worldLocation,
                                        std::string worldEntrance);
    static bool IsMultiplayerState(const std::string& name) { return name.starts_with("MP"); }

private:
    struct Link {
        std::string goTo, productId, worldLocation, worldEntrance;
    };

    static eDeepLinkError Check(const std::string& goTo, const StateBase* target);
    static eDeepLinkError CheckProduct(const std::string& productId);
    static bool IsPlaceValid(const std::string& location, const std::string& entrance);
    void PressMainMenuButton(const Link& link);
    void MoveInCampaign(const Link& link);
    void Await(const Link& link);
    void TransitionInCompleteHandler();

    void LinkAccount(const std::string& code);
    void AccountLinked(eGameMode mode, const std::string& code, const NetworkHTTPResponse* response);

    Link _waiting;
    std::set<std::string> _csDeeplinksSeen;
    Ref<SceneObject> _uiOverlayObject;
};
