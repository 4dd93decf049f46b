// Feeds a game server with whatever libFuzzer invents: requests that no game would send, bytes that are no requests, and
// datagrams. Another player's things must stay as they are meanwhile.
//   cmake -G Ninja -B build-fuzz -DGLIMORA_SANITIZE=ON -DGLIMORA_FUZZ=ON && ninja -C build-fuzz fuzz_server
//   tests/fuzz/requests.py SEEDS && build-fuzz/tests/fuzz_server -max_total_time=600 -max_len=4000 NEW_FOLDER SEEDS
// ONLY=http, udp, json or requests in the environment tries one reader alone.
#include <poll.h>

#include <boost/asio/write.hpp>
#include <cstdio>
#include <fstream>

#include "engine/core/Log.h"
#include "server/core/GameServer.h"
#include "tests/profile/TemporaryFolder.h"
#include "tools/crowd/CrowdPlayer.h"
#include "tools/crowd/Story.h"

namespace asio = boost::asio;
using asio::ip::tcp;

class FuzzedServer {
public:
    FuzzedServer() {
        Log::OnError = [](const std::string& fault) {  // a request that the server failed to answer
            std::fprintf(stderr, "%s\n", fault.c_str());
            std::abort();
        };
        Tell(_context, [&]() -> CrowdPlayer::Task<void> {
            co_await _victim.Enter("Victim");
            _books = co_await Books();
        });
    }

    void Try(std::string_view input) {
        if (input.empty()) return;
        if (_only == kJson) return ReadJson(input);
        KeepSignedIn();
        const std::string bytes = Filled(input.substr(1));
        switch (_only.value_or(input[0] % 8)) {
            case kHttp: Exchange(bytes); break;
            case kDatagram: _datagrams.send_to(asio::buffer(bytes), {asio::ip::address_v4::loopback(), _server.positions.port()}); break;
            default: Ask(bytes);
        }
        if (++_tries % 500 == 0) Check();
    }

private:
    enum { kHttp, kDatagram, kRequest, kJson };

    static std::optional<int> Only() {
        const char* name = std::getenv("ONLY");
        if (!name) return {};
        static constexpr std::string_view kNames[] = {"http", "udp", "requests", "json"};
        return static_cast<int>(std::ranges::find(kNames, std::string_view(name)) - kNames);
    }

    // A folder whose server has each event of the calendar going on for ever.
    static std::filesystem::path WithEvents(const std::filesystem::path& folder) {
        std::ifstream file("server/config/events.json");
        Json::Value events = Json::Value::parse(file);
        for (Json::Value& event : events)
            for (Json::Value& phase : event["calendar"]["phases"]) phase["minutes"] = phase["phase"] == "ACTIVE" ? 1e7 : 0;
        std::filesystem::create_directories(folder / "config");
        std::ofstream(folder / "config/events.json") << events;
        return folder;
    }

    // What can be read comes out the same after it is written and read again.
    static void ReadJson(std::string_view text) {
        const auto value = Json::TryParse(text);
        if (value && Json::TryParse(value->dump()) != value) std::abort();
    }

    // Whoever floods is cut off; here that is all that happens.
    void KeepSignedIn() {
        _server.sessions.Of(_victim.playerId)->silentUntil = std::numeric_limits<double>::max();
        if (Session* session = _player ? _server.sessions.Of(_player->playerId) : nullptr) {
            session->allowance = Allowance(1e9f, 1e9f);
            session->silentUntil = std::numeric_limits<double>::max();
            return;
        }
        _player = std::make_unique<CrowdPlayer>(_context, _server.port());
        _player->onHeard = [this](const CrowdPlayer::PushedEvent& event) {
            if (event.name == ES_BATTLE_START) _battle = Json::Parse(event.data)["battle_id"];
        };
        Tell(_context, [&] { return _player->Enter("Fuzzer" + std::to_string(_tries)); });
        const Guid walker = *ReadGuid(_player->room.room_udp_id);
        _walker.assign(walker.begin(), walker.end());
        const auto& deck = _player->room.users;
        _kibbo = deck.empty() || deck[0]["owned_kibboies"].empty() ? "" : deck[0]["owned_kibboies"][0]["owned_kibbo_id"];
    }

    // Ids that exist: they lead deeper than random ones.
    std::string Filled(std::string_view text) const {
        const std::pair<std::string_view, const std::string&> values[] = {
            {"$S", _player->sessionId}, {"$P", _player->playerId}, {"$V", _victim.playerId},
            {"$K", _kibbo}, {"$B", _walker}, {"$F", _battle},
        };
        std::string filled;
        while (!text.empty()) {
            const auto known = std::ranges::find_if(values, [&](const auto& value) { return text.starts_with(value.first); });
            filled += known == std::end(values) ? std::string(1, text[0]) : known->second;
            text.remove_prefix(known == std::end(values) ? 1 : 2);
        }
        return filled;
    }

    // The path, and behind it the body.
    void Ask(std::string_view input) {
        const std::string_view path = input.substr(0, input.find('\n'));
        const std::string_view body = path.size() < input.size() ? input.substr(path.size() + 1) : "";
        std::string request = "POST /";
        for (const char letter : path)
            if (letter > ' ') request += letter;
        request += " HTTP/1.1\r\nHost: 127.0.0.1\r\nX-QXCLIENT: fuzz/1.0.0\r\nContent-Length: ";
        Exchange(request.append(std::to_string(body.size())).append("\r\n\r\n").append(body));
    }

    void Exchange(std::string_view bytes) {
        tcp::socket socket(_context);
        socket.connect({asio::ip::address_v4::loopback(), _server.port()});
        boost::system::error_code error;
        asio::write(socket, asio::buffer(bytes), error);
        socket.shutdown(tcp::socket::shutdown_send, error);
        pollfd readable{socket.native_handle(), POLLIN, 0};
        for (int i = 0; i < 1000 && poll(&readable, 1, 1) == 0; ++i) _context.poll();
        _context.poll();
    }

    CrowdPlayer::Task<Wire::Value> Books() {
        Wire::Value books = co_await _victim.Ask(
            GetPlayerDetails{{"avatars", "currency", "kibboies", "attacks", "decks", "kibbodex", "items"}});
        co_return books;
    }

    void Check() {
        Tell(_context, [&]() -> CrowdPlayer::Task<void> {
            if (co_await Books() != _books) std::abort();
        });
    }

    const std::optional<int> _only = Only();
    const TemporaryFolder _folder;
    asio::io_context _context{1};
    GameServer _server{_context, {.data = WithEvents(_folder.path()), .isWatched = false}};
    asio::ip::udp::socket _datagrams{_context, asio::ip::udp::v4()};
    CrowdPlayer _victim{_context, _server.port()};
    std::unique_ptr<CrowdPlayer> _player;
    std::string _kibbo, _battle;
    std::string _walker;  // the player's id in datagrams, as it travels there
    Wire::Value _books;
    long _tries = 0;
};

extern "C" int LLVMFuzzerTestOneInput(const char* data, std::size_t size) {
    static FuzzedServer& server = *new FuzzedServer;  // its threads run until the process ends
    server.Try({data, size});
    return 0;
}
