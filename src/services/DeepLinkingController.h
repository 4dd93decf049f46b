#pragma once

#include <nlohmann/json_fwd.hpp>
#include <set>
#include <string>

#include "app/StateBase.h"

enum class eGameMode : std::int32_t;

// Follows links from outside the game: to a screen, or to a present from customer service.
class DeepLinkingController : public Component {
public:
    // The only way in.
    void DeepLinkReceived(const std::string& uriStr);
    // Opens a screen, after switching the mode or moving the player in the hub city if need be.
    eDeepLinkError TryDeepLinkGoToState(std::string goTo, std::string productId, std::string worldLocation,
                                        std::string worldEntrance);
    // Whether it brings a present, for which there must be a player in one of the modes.
    static bool IsPresent(const std::string& uriStr);
    static bool IsMultiplayerState(const std::string& name) { return name.starts_with("MP"); }

private:
    struct Link {
        std::string goTo, productId, worldLocation, worldEntrance;
    };

    static eDeepLinkError Check(const std::string& goTo, const StateBase* target);
    static eDeepLinkError CheckProduct(const std::string& productId);
    static bool IsPlaceValid(const std::string& location, const std::string& entrance);
    void PressMainMenuButton();
    void MoveInCampaign(const Link& link);
    void Await(const Link& link);
    void TransitionInCompleteHandler();

    void LinkAccount(const std::string& code);
    Steps AskForPresent(eGameMode mode, std::string code);
    void GivePresent(eGameMode mode, const std::string& code, const nlohmann::ordered_json& result);

    Link _waiting;
    std::set<std::string> _csDeeplinksSeen;
    Ref<SceneObject> _uiOverlayObject;
};
