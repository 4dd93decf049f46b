/*
 * Takes requests from two HTTP servers, runs them one after the other on the game's thread and
 * makes each a single transaction. Handle calls Answer, which finds the handler, and Do, which
 * finds the session; Finish commits, and only then sends the answer and the queued pushes. Run
 * does the same for planned work that nobody asked for. A failure takes back the changes in the
 * store and drops the pushes. Services register themselves before the server exists, and are made
 * in its constructor.
 */
#include "server/core/GameServer.h"

#include <boost/asio/ip/address.hpp>
#include <boost/asio/post.hpp>
#include <fstream>

#include "content/DefinitionTable.h"
#include "content/ItemDefs.h"
#include "content/KibboDefs.h"
#include "content/multiplayer/MPGameDefs.h"
#include "engine/core/Log.h"
#include "server/core/SettingsRules.h"

namespace asio = boost::asio;

static HttpAnswer Refused(std::string_view code, int status) {
    const Json::Object error{{"code", code}};
    return {status, Json::Object{{"error", error}}.Text()};
}

// The tables that the game plays by, too.
static void SetUpTables(const std::filesystem::path& folder) {
    // Keeps a copy of the folder, as tables may be read long after this function is done. The
    // source must be set before the SetUp calls below.
    DefinitionTable::Source = [folder](std::string_view id, std::string_view pack) -> std::optional<std::string> {
        std::ifstream file(folder / pack / (std::string(id) + ".json"));
        if (!file) return {};
        return std::string(std::istreambuf_iterator<char>(file), {});
    };
    KibboDefs::SetUp();
    ItemDefs::SetUp();
    MPGameDefs::SetUpDefs();
}

GameServer::GameServer(asio::io_context& context, ServerSettings given)
    : context(context),
      settings(std::move(given)),
      schedule(context, [this](const auto& work) { Run(work); }),
      store(settings.data / "server.db", [this](std::function<void()> work) { Post(std::move(work)); }),
      sessions(*this),
      positions(settings.open ? PositionRelay::Address(settings.open->address(), settings.open->port())
                              : PositionRelay::Address(asio::ip::address_v4::loopback(), 0)),
      _newcomers(settings.perAddress.newcomers_per_hour, settings.perAddress.newcomers_per_hour / 3600) {
    SetUpTables(settings.tables);
    Answer(&sessions, &Sessions::OnPing);
    SettingsFile::NameStrangers(settings.config, settings.data);
    // A service that needs another gets it in its own constructor, so the order in this list
    // doesn't matter.
    for (const ServiceKind& kind : Services()) Get(kind.type);
    store.Check();
    // References from Config end here, so a service has to copy what it needs later.
    _configs.clear();
    // Sets the flags before the first request can come in, rather than ten seconds later.
    LookAtMaintenance();
    _looking = schedule.Every(10, [this] { LookAtMaintenance(); });
    // Last, as from here on somebody may ask.
    const HttpServer::Handler handle = [this](HttpRequest request, HttpServer::Respond respond) {
        Post([this, request = std::move(request), respond = std::move(respond)] { Handle(request, respond); });
    };
    const HttpServer::Handler handleOwn = [handle](HttpRequest request, HttpServer::Respond respond) {
        request.address.clear();  // no limits at home
        handle(std::move(request), std::move(respond));
    };
    // Port 0 lets the system choose a free one, which port() then tells.
    _home =
        std::make_unique<HttpServer>(asio::ip::tcp::endpoint(asio::ip::address_v4::loopback(), 0), nullptr, handleOwn);
    if (settings.open)
        _open = std::make_unique<HttpServer>(*settings.open, settings.tls, handle, settings.perAddress);
}

GameServer::~GameServer() {
    // The servers go first, so that no request comes in while the services are taken down.
    _home.reset();
    _open.reset();
    while (!_made.empty()) _made.pop_back();  // the latest first, as they use the earlier ones
}

std::vector<GameServer::ServiceKind>& GameServer::Services() {
    // Made at the first call, as Service objects in other sources add to it before main, in an
    // order that isn't fixed between them.
    static std::vector<ServiceKind> services;
    return services;
}

void* GameServer::Get(std::type_index service) {
    if (const auto known = _services.find(service); known != _services.end()) return known->second;
    const auto kind = std::ranges::find(Services(), service, &ServiceKind::type);
    if (kind == Services().end()) throw std::logic_error(std::string("no such service: ") + service.name());
    // The entry is made only after the constructor has run, so two services must not ask for each
    // other in theirs: that would never end. What a constructor asks for lands in `_made` before
    // the service itself, which is what the destructor's order relies on.
    return _services[service] = _made.emplace_back(kind->make(*this)).get();
}

const SettingsFile& GameServer::Config(const std::string& name) {
    const auto known = _configs.find(name);
    if (known != _configs.end()) return known->second;
    const SettingsFile& read = _configs.emplace(name, Config(settings, name)).first->second;
    SettingsRules::Check(name, read);
    return read;
}

void GameServer::FollowMaintenance(std::string what, std::string value, bool& isClosed, std::function<void()> tell) {
    _maintenance.push_back({std::move(what), std::move(value), &isClosed, std::move(tell)});
}

void GameServer::LookAtMaintenance() {
    // Read anew instead of taken from `_configs`, so that the owner's edits are seen while the
    // server runs.
    const SettingsFile events = Config(settings, "events");
    for (const auto& [what, value, isClosed, tell] : _maintenance) {
        // Puts in the new value and gives back the old one, so only a change is logged and told.
        const bool wasClosed = std::exchange(*isClosed, events.As<bool>(value));
        if (wasClosed == *isClosed) continue;
        Log::Info(what + (*isClosed ? " is closed for maintenance" : " is open again"));
        tell();
    }
}

void GameServer::CountNewcomer(const HttpRequest& request) {
    // Requests over the home server come with an empty address and are never counted; neither is
    // anybody when the limit is zero.
    const bool isLimited = settings.perAddress.newcomers_per_hour > 0 && !request.address.empty();
    if (isLimited && !_newcomers.Take(request.address)) throw Refusal{"FAILED"};
}

void GameServer::Push(const std::string& playerId, const PushedEvent& event) {
    Session* session = sessions.Of(playerId);
    if (!session) return;
    // Do hands this turn to the store at the player's next request, so that its answer doesn't
    // overtake this event.
    session->told = store.turn();
    Push(session->stream, event);
}

void GameServer::Push(const std::shared_ptr<EventStream>& stream, const PushedEvent& event) {
    store.KeepOrder();
    // Only queued here. Finish sends it after the commit, and a refused request drops it.
    _pushes.push_back({stream, event.text});
}

// Told at 10.0, a change at 10.3 is planned for 0.7 seconds later; one at 10.5 finds that plan and
// adds nothing, so the game hears once more, at 11.0. The planned call keeps only a view of
// `event`, whose text must outlive the wait, as a constant does.
void GameServer::Notify(const std::string& playerId, std::string_view event) {
    static constexpr double kPause = 1;
    Session* session = sessions.Of(playerId);
    if (!session) return;
    Notice& notice = session->notices[event];
    if (notice.isPlanned) return;
    const auto tell = [this, playerId, event, &notice] {
        notice.last = schedule.Elapsed();
        notice.isPlanned = false;
        Push(playerId, PushedEvent(event, Wire::Value::object()));
    };
    const double left = notice.last + kPause - schedule.Elapsed();
    if (left <= 0) return tell();
    notice.isPlanned = true;
    notice.next = schedule.After(left, tell);
}

void GameServer::PushToAll(const PushedEvent& event) {
    sessions.ForEach([&](const Session& session) { Push(session.playerId, event); });
}

void GameServer::Close(const std::shared_ptr<EventStream>& stream) {
    store.KeepOrder();
    // Goes through the same queue as events, so what was pushed before still arrives before the
    // end.
    _pushes.push_back({stream, nullptr});
}

void GameServer::Post(std::function<void()> work) {
    // The work may get its turn after the server is gone; the weak pointer then has expired, and
    // nothing is touched.
    asio::post(context, [work = std::move(work), isThere = std::weak_ptr(isThere)] {
        if (!isThere.expired()) work();
    });
}

void GameServer::Close() {
    sessions.ForEach([this](const Session& session) {
        Push(session.stream, PushedEvent(ES_SESSION_END, Wire::Value::object()));
        Close(session.stream);
    });
    Finish({}, nullptr);
    // Set after Finish, so the farewell is still committed and sent, while later requests and
    // planned work are dropped.
    _isClosed = true;
}

void GameServer::Handle(const HttpRequest& request, const HttpServer::Respond& respond) {
    if (_isClosed) return;
    if (store.isStalled()) return respond(Refused("FAILED", 503));
    HttpAnswer answer;
    try {
        answer = Answer(request);
        // Within the try, so a listener that throws undoes the whole request, too.
        for (const auto& listener : _doneListeners) listener();
    } catch (const Refusal& refusal) {
        answer = Refused(refusal.code, refusal.status);
    } catch (const Wire::Mismatch&) {
        answer = Refused("FAILED", 400);
    } catch (const std::exception& error) {
        Log::Error(request.path.substr(0, 80) + ": " + error.what());
        answer = Refused("FAILED", 500);
    }
    if (answer.status != 200) {
        store.TakeBack();
        _pushes.clear();
    }
    Finish(std::move(answer), respond);
}

HttpAnswer GameServer::Answer(const HttpRequest& request) {
    // Cuts off the query: "/time?x=1" becomes "/time". Without a question mark the path stays
    // whole.
    const std::string_view path = std::string_view(request.path).substr(0, request.path.find('?'));
    if (path == "/time") {
        const auto milliseconds = static_cast<std::int64_t>(schedule.Now() * 1000);
        return {200, Json::Object{{"utc_timestamp", milliseconds}}.Text()};
    }
    // A page in a browser can't send this header to another host without asking first.
    if (request.client.empty()) throw Refusal{"FAILED"};
    if (path.starts_with(Sessions::kStreamPath)) return {200, {}, sessions.Open(request)};
    const auto handler = _handlers.find(path);
    if (handler == _handlers.end()) throw Refusal{"FAILED"};
    static constexpr std::size_t kMostMembers = 16, kLongestOfStrangers = 4 << 10;
    // Judged before the body is parsed: more than 4096 bytes are accepted only by a handler that
    // needs a session, and only if the body names one.
    const bool mayBeLong = !handler->second.isForStrangers && sessions.IsNamedIn(request.body);
    if (request.body.size() > kLongestOfStrangers && !mayBeLong) throw Refusal{"FAILED"};
    // An empty body counts as an object without members. One that can't be parsed becomes null,
    // and is refused below like a list or a number.
    const auto body = request.body.empty() ? Json::Value::object()
                                           : Json::TryParse(request.body, kMostMembers).value_or(Json::Value());
    if (!body.is_object()) throw Refusal{"FAILED"};
    return {200, Do(handler->second, request, body)};
}

std::string GameServer::Do(const Handler& handler, const HttpRequest& request, const Wire::Value& body) {
    Session* session = nullptr;
    if (!handler.isForStrangers) {
        session = &sessions.Get(body.value("session_id", Wire::Value()));
        // What spends is let through even without a connection, so a game that lost it can still
        // fetch the answer to a payment.
        if (!session->isConnected && !handler.spends) throw Refusal{"SESSION_NOT_FOUND", 401};
        // Tells Finish which stream and request number to mark as answered. Strangers have
        // neither, so it stays empty for them.
        _asking = {session->stream, request.number};
        store.Saw(session->told);
    }
    const auto answer = [&] { return handler.answer(request, session, body); };
    return handler.spends ? _answers.Once(session ? session->playerId : "", body, answer) : answer();
}

void GameServer::Run(const std::function<void()>& work) {
    if (_isClosed) return;
    std::string fault;
    try {
        work();
        for (const auto& listener : _doneListeners) listener();
    } catch (const Refusal& refusal) {
        fault = "refused with " + refusal.code;
    } catch (const std::exception& error) {
        fault = error.what();
    }
    if (!fault.empty()) {
        // Nobody waits for an answer here, so the log is the only place where a refusal or an
        // error shows.
        Log::Error("Something planned has come to nothing: " + fault);
        store.TakeBack();
        _pushes.clear();
    }
    Finish({}, nullptr);
}

void GameServer::WhenDone(std::function<void(bool isSaved)> done) {
    store.KeepOrder();
    // Two waits in a row: first for the commit, then for the news on the home server.
    store.Commit([this, done = std::move(done)](bool isSaved) { _home->AfterNews([=] { done(isSaved); }); });
}

void GameServer::Finish(HttpAnswer answer, const HttpServer::Respond& respond) {
    // The commit may call back when another request is already running, so the request's state is
    // moved out now, which also leaves both members empty for the next one.
    store.Commit([this, answer = std::move(answer), respond, asking = std::exchange(_asking, {}),
                  pushes = std::exchange(_pushes, {})](bool isSaved) mutable {
        if (!isSaved) answer = Refused("FAILED", 500);
        if (asking.stream) answer.player = asking.stream->player;
        if (respond) respond(std::move(answer));
        if (asking.number > 0) asking.stream->Answered(asking.number);
        // If saving failed, the answer has become a 500, the pushes are dropped, as they tell of
        // things that aren't on the disk, and all sessions end.
        if (!isSaved) return sessions.EndAll();
        for (const auto& [stream, text] : pushes) {
            if (text) stream->Send(*text);
            else stream->Close();
        }
    });
}
