#pragma once

#include <boost/asio/io_context.hpp>
#include <typeindex>

#include "content/WireText.h"
#include "net/wire/Events.h"
#include "net/wire/Request.h"
#include "server/core/Answers.h"
#include "server/core/Schedule.h"
#include "server/core/Sessions.h"
#include "server/core/SettingsFile.h"
#include "server/store/Table.h"
#include "server/transport/PositionRelay.h"

struct ServerSettings {
    std::filesystem::path tables = "assets/tables", config = "server/config";
    std::filesystem::path data;           // the folder of the database
    // Where friends reach this server, over TLS; none: it is there for this machine alone.
    std::optional<boost::asio::ip::tcp::endpoint> open = {};
    std::shared_ptr<boost::asio::ssl::context> tls = {};
    GuestLimits perAddress = {};            // for friends
    float pingInterval = 5, keepAlive = 5;  // seconds
    bool isWatched = true;  // battles take the time to see them; not so for tests and tools whose players see nothing
};

// What a handler throws to refuse a request, by the code that the game knows. Nothing that it changed in tables stays.
struct Refusal {
    std::string code;
    int status = 400;
};

// An event as it is pushed. Make it once to tell it to many.
class PushedEvent {
public:
    PushedEvent(std::string_view name, const Wire::Written& data)
        : text(std::make_shared<std::string>(EventText(name, data.json()))) {}
    PushedEvent(std::string_view name, const Wire::Value& data) : PushedEvent(name, Wire::Written(data.dump())) {}
    template <Wire::Record E>
        requires requires { E::kEvent; }
    PushedEvent(const E& event) : PushedEvent(E::kEvent, Wire::Written(Wire::Text(event))) {}

    std::shared_ptr<const std::string> text;
};

// What a handler answers a request with.
template <class A, class R>
concept AnswerTo = std::same_as<A, typename R::Reply> || std::same_as<A, typename R::Written>;

// The game server. One thread owns all that happens here, so that no handler needs a lock. Its services (accounts,
// worlds, battles ...) lie in the folders beside this one; each answers requests of its own:
//
//   World::World(GameServer& server) : _server(server) { server.Answer(this, &World::Leave); }
//   Nothing World::Leave(Session& session, const LeaveRoom& request) { ... }
//   static const Service<World> worldService;  // in World.cpp: makes it known
//
// A request is done whole or refused whole. It is answered once all it changed or saw is on the disk, and only then the
// others hear of it. No answer overtakes what its player was told before.
class GameServer {
public:
    GameServer(boost::asio::io_context& context, ServerSettings settings);
    ~GameServer();

    // Another service, made when it is first asked for.
    template <class S>
    S& Get() {
        return *static_cast<S*>(Get(typeid(S)));
    }

    // The session's player asks.
    template <class S, ServerRequest R, AnswerTo<R> A>
    void Answer(S* service, A (S::*handler)(Session&, const R&));
    // Anybody asks, signed in or not.
    template <class S, ServerRequest R, AnswerTo<R> A>
    void Answer(S* service, A (S::*handler)(const HttpRequest&, const R&));

    // Somebody without an account asks for something that stays on the disk. Throws Refusal where their address has
    // done so too often.
    void CountNewcomer(const HttpRequest& request);

    // Tells a player, if signed in, once the running request has been answered.
    void Push(const std::string& playerId, const PushedEvent& event);
    void Push(const std::shared_ptr<EventStream>& stream, const PushedEvent& event);
    void PushToAll(const PushedEvent& event);
    // The same for an event that says no more than that something has changed. However often others do that, the player's
    // game hears of it, and asks, once a second at most.
    void Notify(const std::string& playerId, std::string_view event);
    void Close(const std::shared_ptr<EventStream>& stream);
    // Runs something on the game's thread. May be called on any.
    void Post(std::function<void()> work);
    // The process is about to end: the games hear of it, and nothing else happens any more.
    void Close();
    // At the end of each request, as a part of it: for what follows from all that it did.
    void OnDone(std::function<void()> listener) { _doneListeners.push_back(std::move(listener)); }
    // Does something that no request asked for: whole or not at all, like one.
    void Run(const std::function<void()>& work);

    // Calls once all that has been done is on the disk, and what players hear of it on the line to them.
    void WhenDone(std::function<void(bool isSaved)> done);

    // For the settings of a service: server.Config("events").As<ArenaRules>("/arena").
    const SettingsFile& Config(const std::string& name);
    static SettingsFile Config(const ServerSettings& settings, const std::string& name) {
        return {settings.config, settings.data, name};
    }
    // Lets the owner close something while the server runs: `isClosed` follows that value of events.json, and after
    // each change `tell` lets the players know.
    void FollowMaintenance(std::string what, std::string value, bool& isClosed, std::function<void()> tell);
    unsigned short port() const { return _home->port(); }  // on 127.0.0.1, in the clear

    boost::asio::io_context& context;
    const ServerSettings settings;
    const std::shared_ptr<bool> isThere = std::make_shared<bool>();  // for as long as the server is
    Schedule schedule;
    Store store;
    Sessions sessions;
    PositionRelay positions;

    struct ServiceKind {
        std::type_index type;
        std::shared_ptr<void> (*make)(GameServer&);
    };
    static std::vector<ServiceKind>& Services();

private:
    struct Handler {
        std::function<std::string(const HttpRequest&, Session*, const Wire::Value& body)> answer;
        bool spends = false;
        bool isForStrangers = false;  // there is no session
    };
    struct Pushed {
        std::shared_ptr<EventStream> stream;
        std::shared_ptr<const std::string> text;  // null: the stream ends
    };

    struct Asking {
        std::shared_ptr<EventStream> stream;
        int number = 0;
    };
    struct Maintenance {
        std::string what;
        std::string value;
        bool* isClosed;
        std::function<void()> tell;
    };

    void* Get(std::type_index service);
    void LookAtMaintenance();
    void Handle(const HttpRequest& request, const HttpServer::Respond& respond);
    HttpAnswer Answer(const HttpRequest& request);
    // Does what a request asks; what pays or gives, once.
    std::string Do(const Handler& handler, const HttpRequest& request, const Wire::Value& body);
    void Finish(HttpAnswer answer, const HttpServer::Respond& respond);

    Answers _answers{*this};
    std::unordered_map<std::string_view, Handler> _handlers;
    Allowances _newcomers;  // by address
    Asking _asking;               // whose request runs
    std::vector<Pushed> _pushes;  // of it
    std::vector<std::function<void()>> _doneListeners;
    std::vector<Maintenance> _maintenance;
    std::map<std::string, SettingsFile> _configs;  // while services are made, which share the files
    Schedule::Plan _looking;
    bool _isClosed = false;
    std::map<std::type_index, void*> _services;
    std::vector<std::shared_ptr<void>> _made;
    std::unique_ptr<HttpServer> _home, _open;
};

// Makes a service known. One static object of it in the service's source.
template <class S>
struct Service {
    Service() {
        const auto make = [](GameServer& server) -> std::shared_ptr<void> { return std::make_shared<S>(server); };
        GameServer::Services().push_back({typeid(S), make});
    }
};

template <class S, ServerRequest R, AnswerTo<R> A>
void GameServer::Answer(S* service, A (S::*handler)(Session&, const R&)) {
    const auto answer = [=](const HttpRequest&, Session* session, const Wire::Value& body) {
        return Wire::Text((service->*handler)(*session, ReadRequest<R>(body)));
    };
    _handlers[R::kRequest.path] = {answer, R::kRequest.spends};
}

template <class S, ServerRequest R, AnswerTo<R> A>
void GameServer::Answer(S* service, A (S::*handler)(const HttpRequest&, const R&)) {
    const auto answer = [=](const HttpRequest& request, Session*, const Wire::Value& body) {
        return Wire::Text((service->*handler)(request, ReadRequest<R>(body)));
    };
    _handlers[R::kRequest.path] = {answer, R::kRequest.spends, true};
}
