/*
 * Plays the game by text commands, without a window's pace. Do reads one line, carries it out and
 * answers with text that ends in "ok" or with an "error:" line. Nearly everything comes down to
 * Step, which runs frames of a fixed length, and to touches and keys placed between those frames.
 * While online, a hook on the input holds each frame back until the server has had its chance to
 * answer, so that a run depends on its frames and not on the machine's speed.
 */
#include "Driver.h"

#include "HintsAgain.h"
#include "Labels.h"
#include "OnlineWalk.h"
#include "PurseWatch.h"
#include "Sample.h"

#include <cmath>
#include <iomanip>
#include <sstream>
#include <stdexcept>
#include <thread>

#include "app/App.h"
#include "app/AssetBundleController.h"
#include "app/GameDefs.h"
#include "app/MPSharedStateInfo.h"
#include "app/NotificationDefs.h"
#include "app/ScreenList.h"
#include "app/ServerTimeController.h"
#include "app/SharedStatInfo.h"
#include "app/StateController.h"
#include "content/StoryDefs.h"
#include "content/WorldDefs.h"
#include "content/multiplayer/MPGameDefs.h"
#include "content/text/LocalizationDefs.h"
#include "engine/audio/AudioDevice.h"
#include "engine/core/Engine.h"
#include "engine/display/Display.h"
#include "engine/input/Input.h"
#include "engine/resources/Resources.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Label.h"
#include "multiplayer/events/sale/MPZoraSaleActiveState.h"
#include "net/NetworkBattleAPI.h"
#include "net/NetworkBattleInviteAPI.h"
#include "net/NetworkController.h"
#include "net/NetworkHTTP.h"
#include "net/NetworkMovingKibbosAPI.h"
#include "net/NetworkPlayerAPI.h"
#include "net/NetworkRoomAPI.h"
#include "net/UdpChannel.h"
#include "profile/PlayerDefs.h"
#include "profile/RecordLayouts.h"
#include "profile/SaveDataController.h"
#include "services/AppEvents.h"
#include "services/Services.h"
#include "ui/multiplayer/MPNotificaionLayer.h"

static constexpr double kNoon = 1'780'315'200;  // of the first of June 2026
// Seconds that a tap lasts, and a key for which no time is given.
static constexpr double kTap = .1;
static constexpr int kLongestArrival = 600;  // frames

// A game's frame in true time, slept through while the own server starts.
static constexpr std::chrono::milliseconds kTrueFrame(static_cast<int>(1000 * Driver::kFrame));
static constexpr std::chrono::seconds kUsualPatience(9);
// Shared by the hook and the "patience" command. The constructor sets it back, so that one run's
// choice doesn't reach the next.
static std::chrono::milliseconds patience = kUsualPatience;

// Servers live by the true time. However busy the machine is, what they answer at once comes within the frame, and the
// player's own server follows the game's clock.
static void KeepPaceWithServer() {
    if (!App::net) return;
    OwnServer* server = NetworkDefs::servers.isOwnGame ? Services::Get().ownServer.get() : nullptr;
    // Until the server is up there is nothing to step, and its start takes true time, so a frame
    // here must take as long as it says.
    if (server && server->IsStarting()) return std::this_thread::sleep_for(kTrueFrame);
    Services::Get().http->AwaitAnswer(patience);
    // Without a session and without a request under way nothing can come from the server, so the
    // frame isn't held up.
    if (!App::net->session->isConnected() && !App::net->http->IsWaiting()) return;
    // The own server is moved on by the same time as the game. Another server has its own clock
    // and gets a short moment of true time instead.
    if (server) server->Step(Engine::Get().clock.realDelta);
    else std::this_thread::sleep_for(std::chrono::microseconds(300));
}

// What happens depends on the frames alone, not on how long each of them takes, nor on the day.
Driver::Driver(Game& game) : _game(game) {
    // Pictures are drawn on demand by Shoot, and sound is heard once "hear" asks for it.
    Display::drawsFrames = false;
    AudioDevice::Get().SetHeard(false);
    // With a limit of an hour, what gets loaded within a frame doesn't depend on how fast the
    // machine is.
    AssetBundleController::longestInAFrame = std::chrono::hours(1);
    OwnServer::longestEnd = std::chrono::hours(1);  // it would still write where the next run begins
    // Each run begins at the same moment, so what depends on the date comes out the same.
    Engine::Get().clock.SetUtcSeconds(kNoon);
    Engine::Get().input.Add(KeepPaceWithServer);
    WatchPurse();
    patience = kUsualPatience;
}

static std::string DescribeProfile() {
    std::ostringstream text;
    text << "coins " << PlayerDefs::CoinCount() << "\ncoupons " << PlayerDefs::CouponCount() << "\nbadges "
         << PlayerDefs::BadgeCount();
    if (SharedStatInfo::worldInfo) text << "\nworld " << SharedStatInfo::worldInfo->worldID;
    for (const auto& kibbo : PlayerDefs::CurrentAllKibboies()) {
        text << "\n"
             << kibbo->GetGuid() << " " << kibbo->id << " level " << kibbo->level << " hp " << kibbo->hp << " xp "
             << kibbo->xp;
        // An empty attack slot is written as "-", so the places of the others stay readable.
        for (const auto& attack : kibbo->attackIDs) text << " " << attack.value_or("-");
    }
    for (const auto& deck : App::saveData->player.kibboDecks) {
        text << "\ndeck";
        for (const std::string& guid : deck) text << " " << guid;
    }
    for (const auto& [id, count] : PlayerDefs::playerItems()) text << "\n" << id << " " << count;
    text << "\n";
    // Online data is added only once the player has some, so an offline profile simply ends before
    // it.
    if (App::net && App::net->player->data) {
        text << "online "
             << App::net->player->data->Give({"currency", "kibboies", "attacks", "decks", "items", "avatars"}) << "\n";
    }
    return text.str();
}

static std::string DescribeRoom() {
    const NetworkRoomAPI& room = *App::net->room;
    std::ostringstream text;
    text << "world " << room.currentWorldId << "\n";
    // Writes one line for each entry: its kind, its name as nameOf gives it, and its coordinates.
    // The lists differ in what identifies an entry, hence the function.
    const auto list = [&text](const char* kind, const auto& all, auto nameOf) {
        for (const auto& one : all)
            text << kind << " " << nameOf(*one) << " " << one->placementData.coord.ToString() << "\n";
    };
    list("user", room.users, [](const auto& user) { return user.username; });
    list("bot", room.bots, [](const auto& bot) { return bot.username; });
    list("wild", room.wildKibboies, [](const auto& kibbo) { return kibbo.wildKibboId; });
    list("pickup", room.pickups, [](const auto& pickup) { return pickup.netId; });
    if (const auto& chase = *App::net->movingKibbos; chase.IsHunting())
        text << "roaming " << chase.CurrentEventKibboDimension << " " << chase.CurrentEventKibboCoord.ToString() << "\n";
    return text.str();
}

static void SetLanguage(const std::string& code) {
    const auto language = FromName<eLanguage>(code);
    // Do turns this exception into the answer, as it does with others thrown while a command is
    // carried out.
    if (!language) throw std::runtime_error("there is no language " + code);
    LocalizationDefs::SetLanguage(*language, false);
}

// All that is either so or not is about hints and tutorials there.
static void RememberAllHints(MultiplayerSaveData& account) {
    const auto remember = [&](const auto& member) {
        // The type of each field is tested at compile time, so fields of other types aren't
        // touched and needn't be assignable from true.
        if constexpr (std::is_same_v<std::remove_cvref_t<decltype(account.*member.field)>, bool>) account.*member.field = true;
    };
    Layout<MultiplayerSaveData>::members([&](const auto&... members) { (remember(members), ...); });
}

std::string Driver::Do(const std::string& line) {
    std::istringstream words(line);
    std::string command, name;
    words >> command;
    // What a command throws is caught below and becomes an "error:" answer, so a failed command
    // doesn't end the run. What it did before failing stays done.
    try {
        if (command == "open") {
            words >> name;
            ChooseArguments(name);
            // The gallery is registered when it is first asked for; doing so once is enough for
            // later calls.
            if (name == "GalleryState" && !App::states->Get(name)) App::states->Register("GalleryState", "");
            App::states->Set(name, nullptr, nullptr, false, eStateAction::DEACTIVATE_ALL);
            Step(.5);
        } else if (command == "campaign") {
            words >> name;
            EnterCampaign(name);
        } else if (command == "online") {
            words >> name;
            std::string worldId;
            words >> worldId;
            GoOnline(name, worldId);
        } else if (command == "experienced") {
            RememberAllHints(App::saveData->multiplayer);
        } else if (command == "fight") {
            words >> name;
            Fight(name);
        } else if (command == "walk") {
            Coord goal;
            // Both coordinates must be readable for a goal. With one or none, the walk is started
            // without a goal.
            return WalkOnline(*this, words >> goal.x >> goal.z ? std::optional(goal) : std::nullopt);
        } else if (command == "over") {
            words >> name;
            // A screen is laid only over one that already takes input, since the one below may
            // still be on its way in. After 600 frames it goes on even if that hasn't happened.
            const auto hasArrived = [] {
                const StateBase* below = App::states->currentState();
                return below && below->isInputActive;
            };
            for (int frame = 0; frame < kLongestArrival && !hasArrived(); ++frame) Step(kFrame);
            ChooseArguments(name);
            // Rewards have their own way of being shown. A registered screen that leaves the one
            // below visible opens as a popup, and the others open above.
            if (name == "RewardState")
                GameDefs::ShowRewards(SharedStatInfo::rewardInfo, eStateAction::ADD_CURRENT_TO_CACHE);
            else if (const StateBase* state = App::states->Get(name); state && !state->hideStateBellow)
                App::states->OpenPopup(name);
            else App::states->OpenAbove(name);
            Step(1.5);
        } else if (command == "sample") {
            LoadContent();
            PlaySample();
        } else if (command == "career") {
            // Stays 1 when the line gives no number, because reading at the end of the line leaves
            // the variable as it is.
            int councilMembers = 1;
            words >> councilMembers;
            LoadContent();
            PlayCareer(councilMembers);
        } else if (command == "finished") {
            LoadContent();
            PlayToTheEnd();
        } else if (command == "step") {
            double seconds = 0;
            words >> seconds;
            Step(seconds);
        } else if (command == "link") {
            words >> AppEvents::launchLink;
        } else if (command == "clock") {
            // Moves the game's clock alone and runs no frames. "later" moves the own server's time
            // instead and lets the game follow it.
            double seconds = 0;
            words >> seconds;
            Clock& clock = Engine::Get().clock;
            clock.SetUtcSeconds(clock.UtcSeconds() + seconds);
        } else if (command == "later") {
            double seconds = 0;
            words >> seconds;
            OwnServer& server = *Services::Get().ownServer;
            server.Advance(seconds);
            App::serverTime->Follow(server.address());
            Step(.5);
        } else if (command == "language") {
            words >> name;
            SetLanguage(name);
        } else if (command == "labels") {
            return MeasureLabels() + "ok";
        } else if (command == "tree") {
            // Takes the whole rest of the line, since names of objects may contain spaces.
            words >> std::ws;
            std::getline(words, name);
            return Tree(name) + "ok";
        } else if (command == "tap") {
            std::getline(words >> std::ws, name);
            glm::vec2 pixel;
            // Two numbers at the start mean a place, anything else the path of an object. Commands
            // count pixels from the top and touches from the bottom: at a height of 720, a y of
            // 100 becomes 620.
            const bool isPlace(std::istringstream(name) >> pixel.x >> pixel.y);
            const float height = static_cast<float>(Display::size().y);
            const glm::vec2 place = isPlace ? glm::vec2(pixel.x, height - pixel.y) : PlaceOf(name);
            Touch(place, place, kTap);
        } else if (command == "hold") {
            std::getline(words >> std::ws, name);
            // The time stands behind the last space, so the path may have spaces itself:
            // "Menu/Play Button 2" holds "Menu/Play Button" for 2 seconds. A time that isn't a
            // number ends in an error.
            const std::size_t end = name.rfind(' ');
            const glm::vec2 place = PlaceOf(name.substr(0, end));
            Touch(place, place, std::stod(name.substr(end + 1)));
        } else if (command == "drag") {
            glm::vec2 from, to;
            // Holds if the line gives no time, as with the key's time below.
            double seconds = .3;
            words >> from.x >> from.y >> to.x >> to.y >> seconds;
            const float height = static_cast<float>(Display::size().y);
            Touch({from.x, height - from.y}, {to.x, height - to.y}, seconds);
        } else if (command == "key") {
            double seconds = kTap;
            words >> name >> seconds;
            Input::KeyDown(name);
            Step(words ? seconds : kTap);
            Input::KeyUp(name);
            // One more frame, in which the game can see that the key is up.
            Step(kFrame);
        } else if (command == "text") {
            words >> std::ws;
            std::getline(words, name);
            Input::Type(name);
            Step(kFrame);
        } else if (command == "again") {
            words >> name;
            ShowAgain(name);
        } else if (command == "profile") {
            return DescribeProfile() + "ok";
        } else if (command == "relay") {
            int port = 0;
            words >> port;
            UdpChannel& channel = *App::net->object().Get<UdpChannel>();
            // Read before the channel may be opened anew, so the answer names the port that was in
            // use until now. Without a port, or with 0, the command only asks.
            const int server = channel.port();
            if (port) channel.Open("127.0.0.1", port);
            return "ok " + std::to_string(server);
        } else if (command == "patience") {
            double seconds = 0;
            words >> seconds;
            patience = std::chrono::milliseconds(std::lround(1000 * seconds));
        } else if (command == "room") {
            return DescribeRoom() + "ok";
        } else if (command == "shot") {
            words >> name;
            Shoot(name);
        } else if (command == "hear") {
            // With a name, a stereo file of floats is begun and Step writes into it. Without one,
            // the empty handle takes the place of the old, which closes the file. Sound is then
            // heard exactly if a file is open.
            _recording = words >> name ? SndfileHandle(name, SFM_WRITE, SF_FORMAT_WAV | SF_FORMAT_FLOAT, 2,
                                                       AudioDevice::kRate)
                                       : SndfileHandle();
            AudioDevice::Get().SetHeard(static_cast<bool>(_recording));
        } else if (command == "resize") {
            glm::ivec2 size;
            words >> size.x >> size.y;
            Display::Resize(size);
            Step(.1);
        } else if (command == "screens") {
            std::string answer;
            for (const ScreenEntry& screen : kScreens) answer += std::string(screen.name) + "\n";
            return answer + "ok " + std::to_string(std::size(kScreens));
        } else {
            return "error: there is no command \"" + command + "\"";
        }
    } catch (const std::exception& error) {
        return std::string("error: ") + error.what();
    }
    return "ok";
}

// As if the player had waited for it.
void Driver::LoadContent() {
    App::assetBundle->StartLoad(eAssetBundleTag::EVERYTHING);
    // Lets the loading get under way for a second of frames before everything is declared loaded.
    Step(1);
    App::assetBundle->fullyLoaded = true;
}

// Without a destination the campaign goes on where its profile is.
void Driver::EnterCampaign(const std::string& destination) {
    LoadContent();
    GameDefs::SetDataStartGame();
    // Leaves before the steps below, which would change the profile and the place where it stands.
    if (destination.empty()) return GameDefs::SetStateStartGame();
    // Anywhere but in the tutorial, a player without a badge would be out of place, so one is
    // given, together with the notification about the portal.
    if (PlayerDefs::BadgeCount() == 0 && !destination.starts_with("Tutorial")) {
        PlayerDefs::AddBadge(1);
        PlayerDefs::DisplayNotification(eNotificationType::ALERT, NotificationDefs::kAlertTutorialGoThroughPortalID);
    }
    const auto colon = destination.find(':');
    // Without a colon the destination is a story. The garage's intro is marked as seen, and so is
    // that of the council chambers unless it is the one asked for.
    if (colon == std::string::npos) {
        PlayerDefs::SetStorySeen(StoryDefs::kIDGarageIntro);
        if (destination != StoryDefs::kIDCouncilChambersIntro)
            PlayerDefs::SetStorySeen(StoryDefs::kIDCouncilChambersIntro);
        SharedStatInfo::storyIDToLoad = destination;
        return App::states->ChangeTo("StoryState");
    }
    // "12:3" means entrance 3 of world 12. The world is checked before the saved one is deleted,
    // so a wrong name costs the profile nothing.
    const std::string worldId = destination.substr(0, colon);
    if (!WorldDefs::IsIDActive(worldId)) throw std::runtime_error("there is no world " + worldId);
    App::saveData->Delete(eSaveDataType::SEGMENTED_WORLD);  // the player would wake up there
    SharedStatInfo::worldInfo->worldID = worldId;
    SharedStatInfo::worldInfo->entranceID = destination.substr(colon + 1);
    App::states->ChangeTo("WorldState");
}

// Does something of which a callback tells how it went.
template <class E, class Ask>
static void Finish(Driver& driver, Ask ask) {
    Reply<E> reply;
    ask(Callback<E>(App::net, [reply](E error) { reply(error); }));
    // Runs the game frame by frame while waiting, because the answer arrives through its frames.
    // It gives up after 60 seconds of game time, not of true time.
    for (double waited = 0; !reply.HasCome() && waited < 60; waited += Driver::kFrame) driver.Step(Driver::kFrame);
    const E error = reply.HasCome() ? *reply : E{};
    if (error != E::NONE) throw std::runtime_error("the server's answer: " + std::string(NameOf(error)));
}

void Driver::GoOnline(const std::string& name, const std::string& worldId) {
    LoadContent();
    // The mode is set and its old value tested in one step, so the definitions are set up only
    // when coming from another mode.
    if (std::exchange(App::currentMode, eGameMode::MULTIPLAYER) != eGameMode::MULTIPLAYER) {
        GameDefs::LeaveMode();
        MPGameDefs::SetUpDefs();
        MPSharedStateInfo::SetUp();
    }
    NetworkController& net = *App::net;
    const MultiplayerSaveData& account = App::saveData->multiplayer;
    // Registering, connecting and joining each wait for the one before. An account that exists is
    // kept; the secret is read through a reference when connecting, so a new one is there by then.
    if (!net.player->IsRegistered())
        Finish<eRegisterFailedError>(*this, [&](auto done) { net.player->Register(name, "AvatarZorvDefault", done); });
    Finish<eNetSessionConnectError>(*this, [&](auto done) { net.session->Connect(*account.secretID, "", done); });
    Finish<eJoinError>(*this, [&](auto done) {
        // Without a world in the command the player returns to the last one. The callback's second
        // value is dropped, because Finish wants the error alone.
        net.room->Join(worldId.empty() ? account.lastWorldId : worldId, {&net, [done](eJoinError error, std::string) { done(error); }});
    });
    MPNotificaionLayer::Instantiate();
    App::redirectOnMPSessionDisconnect = true;  // the end of the session leads elsewhere, as for any player
    App::saveData->multiplayer.seenModeSwitchIntro = true;  // no longer amazed
}

void Driver::Fight(const std::string& whom) {
    NetworkBattleInviteAPI& invites = *App::net->battleInvite;
    const NetworkRoomAPI& room = *App::net->room;
    // The fixed words are tried before names of players. If the room has none of the kind, at()
    // throws and the command answers with an error.
    if (whom == "wild") return invites.SendInviteWildKibbo(room.wildKibboies.at(0)->netId);
    // Without an active event this is passed over, and "roaming" is looked for among the players
    // like any other name.
    if (const auto* chase = App::net->movingKibbos->activeEvent(); chase && whom == "roaming")
        return App::net->movingKibbos->RequestBattle(chase->eventID);
    if (whom == "bot") return invites.SendInviteBot(*room.bots.at(0));
    if (whom == "boss") {
        const MPRaidBossData& boss = *room.raidBosses.at(0);
        const std::string world = std::to_string(boss.worldId);
        // The list can hold a boss of another world, and the error tells where to go.
        if (world != room.currentWorldId) throw std::runtime_error("the giant stands in world " + world);
        return invites.SendInviteRaidBoss(boss, "permits");
    }
    if (auto* shop = App::states->Get<MPZoraSaleActiveState>(); shop->ui() && whom == "quenna")
        return shop->ForceQuennaBattleChoice();
    // An invitation already received from that player is accepted before a new one would be sent.
    for (const MPBattleInviteData& invite : invites.GetReceivedInvites())
        if (invite.userData->username == whom)
            return invites.RespondToReceivedInvite(invite, eInviteReceivedReplySource::ACCEPTED);
    for (const auto& user : room.users)
        if (user->username == whom) return invites.SendInviteUser(user, NetworkBattleAPI::kBattleTypePVP);
    throw std::runtime_error("there is no " + whom);
}

void Driver::Step(double seconds) {
    // Rounds to whole frames and runs at least one, so that even 0 seconds moves the game on.
    for (int frames = std::max(1, static_cast<int>(std::lround(seconds / kFrame))); frames > 0; --frames) {
        _game.Frame(kFrame);
        Resources::textures().WaitForAll();  // at the game's pace they would be there
        const auto heard = AudioDevice::Get().heard();
        // Written after each frame, so the file follows game time and has no gaps where the
        // machine was slow.
        if (_recording) _recording.write(heard.data(), static_cast<sf_count_t>(heard.size()));
    }
}

void Driver::Touch(glm::vec2 from, glm::vec2 to, double seconds) {
    Input::TouchBegan(Input::kMouse, from);
    const int frames = std::max(1, static_cast<int>(std::lround(seconds / kFrame)));
    // Each step runs a frame and then moves, so the game sees the finger at its start first. With
    // 3 frames the moves go to a third, two thirds and exactly the end, where the finger is
    // lifted.
    for (int i = 1; i <= frames; ++i) {
        Step(kFrame);
        Input::TouchMoved(Input::kMouse, glm::mix(from, to, static_cast<float>(i) / static_cast<float>(frames)));
    }
    Input::TouchEnded(Input::kMouse, to);
    // Gives the game two frames to act on the lifted finger before the next command.
    Step(2 * kFrame);
}

static const Canvas* CanvasOf(const SceneObject& object) { return object.GetInParents<Canvas>(); }

glm::vec2 Driver::PixelOf(const SceneObject& object) {
    const Canvas* canvas = CanvasOf(object);
    // Takes the middle of the object's rectangle. Without a canvas there is no pixel to name, and
    // the answer is (0, 0).
    return canvas ? canvas->ToPixel(object.transform().ToWorld(glm::vec3(object.transform().rect().center(), 0)))
                  : glm::vec2(0);
}

// The last visible object whose path ends with these names: what lies on top comes last.
glm::vec2 Driver::PlaceOf(const std::string& path) const {
    const SceneObject* found = nullptr;
    for (const auto& root : Engine::Get().roots()) {
        root->Visit([&](const SceneObject& object) {
            if (!object.isActive()) return false;
            // The slashes in front make whole names match: "Button" finds "Menu/Button" but not
            // "Menu/BackButton". Later finds replace earlier ones.
            if (("/" + object.path()).ends_with("/" + path)) found = &object;
            return true;
        });
    }
    if (!found) throw std::runtime_error("there is no visible object " + path);
    return PixelOf(*found);
}

std::string Driver::Tree(const std::string& path) const {
    std::ostringstream tree;
    for (const auto& root : Engine::Get().roots()) {
        root->Visit([&](const SceneObject& object) {
            if (!object.isActive()) return false;
            const std::string where = object.path();
            // Here any part of the path will do, unlike in PlaceOf, so an empty text lists every
            // active object that is visited. Returning true goes on to the objects below one that
            // doesn't match.
            if (where.find(path) == std::string::npos) return true;
            tree << where;
            if (CanvasOf(object)) {
                const glm::vec2 pixel = PixelOf(object);
                // Counted from the top, so the numbers can be given to "tap" and "drag" as they
                // are.
                tree << "  (" << std::lround(pixel.x) << ", " << Display::size().y - std::lround(pixel.y) << ")";
            }
            if (const Label* label = object.Get<Label>()) tree << "  " << std::quoted(label->text());
            tree << "\n";
            return true;
        });
    }
    return tree.str();
}

void Driver::Shoot(const std::string& file) {
    // Frames aren't drawn while driving, so the picture is made here, once its textures are there.
    Resources::textures().WaitForAll();
    Display::Draw();  // texts take their exact places with the second picture
    if (!Display::Shot().SavePng(file)) throw std::runtime_error("can't write " + file);
}
