#pragma once

#include <deque>

#include "platform/HttpClient.h"

// Answers as the test says, in the order of the requests. Those without an answer yet stay under way.
class FakeHttp : public HttpClient {
public:
    struct Exchange {
        HttpMessage message;
        std::shared_ptr<HttpExchange> answer = std::make_shared<HttpExchange>();
    };
    std::deque<Exchange> sent;

    std::shared_ptr<const HttpExchange> Send(HttpMessage message) override {
        return sent.emplace_back(Exchange{std::move(message)}).answer;
    }
    void Update() override {}

    // Status 0: nobody answers.
    void Answer(std::size_t index, int status, std::string body = "") {
        HttpExchange& answer = *sent.at(index).answer;
        answer.status = status;
        answer.body = std::move(body);
        answer.isFinished = true;
    }
};
