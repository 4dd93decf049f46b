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
    void AwaitAnswer(std::chrono::milliseconds longest) override;

private:
    struct Transfer;

    void* _multi;
    std::vector<std::unique_ptr<Transfer>> _transfers;
};
