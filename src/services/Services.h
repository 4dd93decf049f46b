#pragma once

#include <filesystem>
#include <memory>

#include "app/App.h"
#include "app/TimeServer.h"
#include "platform/AdvertService.h"
#include "platform/ConsentService.h"
#include "platform/CredentialStore.h"
#include "platform/GamesService.h"
#include "platform/HelpDesk.h"
#include "platform/MessagingService.h"
#include "platform/OwnServer.h"
#include "platform/Preferences.h"
#include "platform/ShareSheet.h"
#include "platform/StoreService.h"

// What this device offers the game, and the controllers through which the game uses it.
class Services {
public:
    // The stand-ins for a desktop. Replace any of them before CreateControllers().
    Services(const std::filesystem::path& content, const std::filesystem::path& folder, Preferences& preferences);
    ~Services();
    static Services& Get() { return *_current; }

    std::unique_ptr<HttpClient> http;
    std::unique_ptr<ConsentService> consent;
    std::unique_ptr<MessagingService> messaging;
    std::unique_ptr<AdvertService> adverts;
    std::unique_ptr<HelpDesk> helpDesk;
    std::unique_ptr<ShareSheet> shareSheet;
    std::unique_ptr<StoreService> store;
    std::unique_ptr<OwnServer> ownServer;  // runs only where servers.json names no other
    std::unique_ptr<GamesService> games;

    // Where this device keeps the secret of the account at that game server.
    std::unique_ptr<CredentialStore> CredentialsOf(const std::string& accountPlace) const;
    void CreateControllers(SceneObject& root);
    // The player may have changed where the servers are. Throws UnreadableServers.
    void ReadServers();

private:
    static inline Services* _current = nullptr;
    std::filesystem::path _folder;
};
