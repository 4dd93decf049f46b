#pragma once

#include "platform/HttpClient.h"

// Speaks HTTPS with the system's certificates. Unencrypted servers are heard on this machine only.
class CurlHttpClient : public HttpClient {
public:
    CurlHttpClient();
    ~CurlHttpClient() override;

    std::shared_ptr<const HttpExchange> Send(HttpMessage message) override;
    void Stop(const HttpExchange& exchange) override;
    void Update() override;
    void StartAfresh() override;
    void AwaitAnswer(std::chrono::milliseconds longest) override;

private:
    struct Transfer;
    using Connections = std::shared_ptr<void>;  // those that are kept for the next message

    void Update(void* connections);

    Connections _connections;
    std::vector<Connections> _former;  // as long as something is under way there
    std::vector<std::unique_ptr<Transfer>> _transfers;
};
