#pragma once

#include <initializer_list>
#include <map>
#include <optional>
#include <string>
#include <string_view>

#include "content/Json.h"
#include "net/NetworkHTTPRequest.h"
#include "net/wire/Request.h"
#include "platform/Servers.h"

// Constants of the network client, where its servers are, and how replies are read.
class NetworkDefs {
public:
    static constexpr const char* HEADER_KEY = "X-QXCLIENT";
    static constexpr const char* NUMBER_KEY = "X-QXNUMBER";  // of a session's requests: events name the last one answered
    static constexpr int LOAD_BALANCER_FAIL_STATUS_CODE = 503;
    static constexpr int LOAD_BALANCER_FAIL_RETRY_COUNT = 3;
    static constexpr float LOAD_BALANCER_FAIL_RETRY_TIME = 0;
    static constexpr float HTTP_REQUEST_DELAYED_TIME = .5f;
    static constexpr float SESSION_KEEPALIVE_TIMEOUT_MULT = 3;
    static constexpr float IMAGE_FETCH_TIMEOUT = 5;
    static constexpr float MANIFEST_FETCH_TIMEOUT = 5;  // the game starts behind it
    static constexpr const char* WWW_SERVER_MESSAGE = "{0}.json";

    static constexpr const char* EP_CONSENT_REQUIRED = "/is-gdpr";

    static inline Servers servers;
    static const std::string& GameEndpoint() { return servers.game; }
    static const std::string& ENVIRONMENT() { return servers.environment; }
    // The environment's first letter, as the settings and support texts show it.
    static std::string EnvironmentLetter();
    // "Platform/version", and the name under which browsers would know the game.
    static std::string HEADER_VALUE();
    static std::string PlatformName() { return "Linux"; }

    // Joins the parts of an address with one slash between them.
    static std::string CombineUri(std::initializer_list<std::string_view> uriParts);
    // The query's values as they stand; a key that comes again keeps its first value.
    static std::map<std::string, std::string, std::less<>> GetURIQueryValues(std::string_view uri);

    // The reply as a member of an operation's error enum.
    template <class E>
    static E ParseHTTPError(const NetworkHTTPResponse* response) {
        return FromName<E>(!response ? "NO_RESPONSE" : response->isSuccess ? "NONE" : ErrorCode(*response)).value_or(E{});
    }
    // The same, with the record that a success carries. `bool R::Read(const Json::Value&)` says whether
    // its values fit. A record that can't be read is absent, also where the enum has no name for that.
    template <class E, class R>
    static E ParseHTTPResponse(const NetworkHTTPResponse* response, std::optional<R>& record) {
        record.reset();
        const E result = ParseHTTPError<E>(response);
        if (result != FromName<E>("NONE")) return result;
        const std::optional<Json::Value> body = Json::TryParse(response->jsonStr());
        if (body && body->is_null()) return result;
        try {
            R read;
            if (!body || !body->is_object() || !read.Read(*body)) throw Wire::Mismatch("not such a record");
            record = std::move(read);
            return result;
        } catch (const std::exception&) {
            return FromName<E>("INVALID_RESPONSE").value_or(result);
        }
    }
    // The reply of net/wire that a success carries. None for one that can't be read, or is null where something must come.
    template <class R>
    static std::optional<R> ReadReply(const NetworkHTTPResponse* response) {
        if (!response || !response->isSuccess) return {};
        R reply{};
        if (std::is_same_v<R, Nothing>) return reply;
        try {
            Wire::Take(ReadBody(*response, IsOptional<R>), reply);
            return reply;
        } catch (const std::exception&) {
            return {};
        }
    }
    // What an operation calls a success that can't be read.
    template <class E>
    static E Unreadable() {
        return FromName<E>("INVALID_RESPONSE").value_or(E{});
    }
    // Whether a failure is the game server's own word.
    static bool IsFromServer(const NetworkHTTPResponse& response) { return !ErrorCode(response).empty(); }

private:
    template <class R>
    static constexpr bool IsOptional = requires(R& reply) { reply.has_value(); };
    static Json::Value ReadBody(const NetworkHTTPResponse& response, bool mayBeNull);
    static std::string ErrorCode(const NetworkHTTPResponse& response);
};
