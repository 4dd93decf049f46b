/*
 * Creates the device services, reads the server addresses and adds the controllers to a scene
 * object, publishing them in App except for the last two. CreateControllers hands out references
 * to whatever the service pointers hold at that moment, so a service must be replaced before it
 * runs. ReadServers fills the shared NetworkDefs::servers, which decides whether a content host is
 * set up. The destructor logs a last event and then withdraws the pointers that App and TimeServer
 * were given.
 */
#include "services/Services.h"

#include "app/AssetBundleController.h"
#include "app/GenericPopupState.h"
#include "app/ServerTimeController.h"
#include "app/StateController.h"
#include "content/Build.h"
#include "content/text/LocalizedText.h"
#include "engine/core/Format.h"
#include "engine/core/Log.h"
#include "engine/resources/Resources.h"
#include "net/NetworkContentHost.h"
#include "net/NetworkController.h"
#include "net/NetworkDefs.h"
#include "platform/ActivityLog.h"
#include "platform/CurlHttpClient.h"
#include "platform/DesktopCredentialStore.h"
#include "platform/LocalConsentService.h"
#include "platform/LocalGamesService.h"
#include "platform/MailHelpDesk.h"
#include "profile/DeviceDataController.h"
#include "profile/SaveDataController.h"
#include "services/AnalyticsController.h"
#include "services/AppEvents.h"
#include "services/BrazeController.h"
#include "services/BrazeDefs.h"
#include "services/DeepLinkingController.h"
#include "services/FirebaseController.h"
#include "services/HouseAdverts.h"
#include "services/InAppRatingController.h"
#include "services/IronSourceController.h"
#include "services/OneTrustController.h"
#include "services/SaveProblemNotice.h"
#include "services/SocialController.h"
#include "services/store/IAPController.h"
#include "services/store/PromotionController.h"
#include "services/store/TrialPurchase.h"

static constexpr const char* kAnalyticsApiKey = "00000000000000000000000000000000";

// Serves as the showAchievements hook of the local games service. The popup tells only how many
// are completed, not which.
static void ShowAchievements(const std::vector<Achievement>& achievements) {
    const auto completed = std::ranges::count_if(achievements, &Achievement::isCompleted);
    const LocalizedText text{"ACHIEVEMENTS_COMPLETED"};
    App::states->Get<GenericPopupState>()->Ask(Format(text(), completed), {}, true, {});
}

static std::unique_ptr<GamesService> MakeGamesService(const std::filesystem::path& folder) {
    // Stays the concrete type until the hook is set; the return then converts it to the base
    // pointer.
    auto games = std::make_unique<LocalGamesService>(folder);
    games->showAchievements = ShowAchievements;
    return games;
}

// Members are initialised in the order the class declares them, which puts _folder last, so the
// initialisers must use the parameter `folder`. A missing domain.json gives an empty JSON object,
// but one that doesn't parse throws out of the constructor.
Services::Services(const std::filesystem::path& content, const std::filesystem::path& folder, Preferences& preferences)
    : http(std::make_unique<CurlHttpClient>()),
      consent(std::make_unique<LocalConsentService>(
          preferences, nlohmann::ordered_json::parse(Resources::GetText("OTSDK/NONE/domain.json").value_or("{}")))),
      messaging(std::make_unique<ActivityLog>(folder)), adverts(std::make_unique<HouseAdverts>()),
      helpDesk(std::make_unique<MailHelpDesk>(Build::kSupportAddress)),
      shareSheet(std::make_unique<DesktopShareSheet>()), store(TrialPurchase::OpenStore(folder)),
      ownServer(std::make_unique<OwnServer>(OwnServer::Program(), content / "server", folder / "server")),
      games(MakeGamesService(folder / "cloud")), _folder(folder) {
    // Get() dereferences this pointer, so it may be called only between here and the end of the
    // destructor.
    _current = this;
    // The servers are shared state that outlives this object. When Servers::Read throws, nothing
    // is assigned, and this reset makes sure that defaults remain instead of an earlier instance's
    // addresses.
    NetworkDefs::servers = {};
    try {
        ReadServers();
    } catch (const UnreadableServers& error) {  // who wants to play online hears of it
        Log::Info(std::string("Can't be read: ") + error.what());
    }
    // Has to follow ReadServers, which supplies the time address.
    TimeServer::SetUp(http.get(), NetworkDefs::servers.time);
}

std::unique_ptr<CredentialStore> Services::CredentialsOf(const std::string& accountPlace) const {
    // The place goes into both arguments, so that accounts at different servers are kept apart: a
    // place "-a" leads to the path "account-a" in the folder. App::deviceData must exist by now.
    return std::make_unique<DesktopCredentialStore>(App::deviceData->GetDeviceId() + accountPlace,
                                                    _folder / ("account" + accountPlace));
}

void Services::ReadServers() {
    Servers& servers = NetworkDefs::servers;
    servers = Servers::Read(_folder);
    // Takes the host from the address as it was read. If the next line came first, the key would
    // be paired with the address of the own server.
    http->known = {HostOf(servers.game), servers.key};
    if (servers.isOwnGame) servers.game = ownServer->address();
}

void Services::CreateControllers(SceneObject& root) {
    // App::saveData must exist before this call, and App::assetBundle too if a content server is
    // named.
    App::saveData->environmentName = NetworkDefs::ENVIRONMENT();
    App::oneTrustController = &root.Add<OneTrustController>(*consent, _folder);
    App::firebase = &root.Add<FirebaseController>();
    App::iap = &root.Add<IAPController>(*store);
    App::analytics = &root.Add<AnalyticsController>();
    App::analytics->SetUp(kAnalyticsApiKey);
    App::braze = &root.Add<BrazeController>(*messaging);
    // Needs both controllers, so it comes after the later of the two is created.
    App::oneTrustController->OnSDKConsentChange.Add(App::braze, &BrazeController::ConsentHandler);
    App::social = &root.Add<SocialController>(*games, *shareSheet, _folder);
    App::net = &root.Add<NetworkController>(*http, ownServer.get());
    if (!NetworkDefs::servers.content.empty()) {
        // Uses App::net, so the network controller has to be there first. Without a content
        // address the asset bundles keep the host they have.
        App::assetBundle->SetHost(std::make_unique<NetworkContentHost>(*http, *App::net->general));
    }
    App::ironSource = &root.Add<IronSourceController>(*adverts);
    App::ironSource->SetUp();
    App::serverTime = &root.Add<ServerTimeController>();
    App::promotionController = &root.Add<PromotionController>();
    App::inAppRatingController = &root.Add<InAppRatingController>();
    App::deepLinking = &root.Add<DeepLinkingController>();
    root.Add<AppEvents>();
    root.Add<SaveProblemNotice>();
}

Services::~Services() {
    // Goes through the service itself instead of App::braze, so it also works if CreateControllers
    // never ran. The flush comes second so that it covers this event.
    messaging->LogEvent(BrazeDefs::kExittingGameEvent, nullptr);
    messaging->Flush();
    // Only the pointers are cleared here; the controllers were created by the scene object. Code
    // such as Telemetry tests them for null before each use.
    App::oneTrustController = nullptr;
    App::firebase = nullptr;
    App::iap = nullptr;
    App::analytics = nullptr;
    App::braze = nullptr;
    App::social = nullptr;
    App::net = nullptr;
    App::ironSource = nullptr;
    App::serverTime = nullptr;
    App::promotionController = nullptr;
    App::inAppRatingController = nullptr;
    App::deepLinking = nullptr;
    // TimeServer holds a plain pointer to `http`, which is destroyed with the members right after
    // this body.
    TimeServer::SetUp(nullptr, "");
    _current = nullptr;
}
