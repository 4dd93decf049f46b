#pragma once

#include <memory>
#include <optional>
#include <string>

#include "content/Json.h"
#include "platform/HttpClient.h"

// What becomes of a request when the multiplayer session ends before it is answered.
enum class eSessionEnd {
    DROPPED,   // nobody hears of it again
    ANSWERED,  // its handler is told that there is no reply, because a screen waits for it
    GOES_ON,   // it doesn't belong to the session
};

// One request to a server, as its caller makes it.
struct NetworkHTTPRequest {
    NetworkHTTPRequest();  // to the game server

    std::string endPoint;
    std::optional<std::string> path;  // none: the base is the whole address
    std::optional<Json::Object> postData;  // none: a GET
    float timeoutTime = 60;
    bool spends = false, asks = false;  // see Request
    eSessionEnd onSessionEnd = eSessionEnd::DROPPED;

    std::string GetURI() const;
    std::optional<std::string> GetPostDataJson() const;

    // Kept by NetworkHTTP.
    std::shared_ptr<const HttpExchange> request;  // none until its turn comes
    int number = 0;                               // the order in which they were sent
    double requestTime = 0;
    int failedCount = 0;
    float retryCountdown = 0;
    bool retryPending = false;
    bool wasUnheard = false;  // an answer got lost: nobody knows whether the server has done it
};

// A reply. Without any, the handler gets none.
struct NetworkHTTPResponse {
    std::string data;
    int responseCode = 0;
    bool isSuccess = false;

    const std::string& jsonStr() const { return data; }
};
