#pragma once

#include <gtest/gtest.h>

#include <deque>

#include "platform/HttpClient.h"

// Answers as the test says, in the order of the requests. Those without an answer yet stay under way.
class FakeHttp : public HttpClient {
public:
    struct Exchange {
        HttpMessage message;
        std::shared_ptr<HttpExchange> answer = std::make_shared<HttpExchange>();
        bool isStopped = false;
    };
    std::deque<Exchange> sent;

    std::shared_ptr<const HttpExchange> Send(HttpMessage message) override {
        return sent.emplace_back(Exchange{std::move(message)}).answer;
    }
    void Stop(const HttpExchange& exchange) override {
        for (Exchange& one : sent)
            if (one.answer.get() == &exchange) one.isStopped = true;
    }
    void Update() override {}

    // The path of a request to "https://game.example", with which it was sent last; fails the test if it wasn't.
    std::size_t Last(const std::string& path) const {
        for (std::size_t i = sent.size(); i-- > 0;)
            if (sent[i].message.url == "https://game.example" + path) return i;
        ADD_FAILURE() << "nobody has asked for " << path;
        return 0;
    }
    void Answer(const std::string& path, int status, std::string body = "") {
        Answer(Last(path), status, std::move(body));
    }
    // A part of an answer that goes on.
    void Stream(std::size_t index, const std::string& bytes) {
        sent.at(index).answer->status = 200;
        if (!sent[index].isStopped) sent[index].message.receive(bytes);
    }

    // It is on its way, and the answer gets lost.
    void Lose(const std::string& path) {
        HttpExchange& answer = *sent.at(Last(path)).answer;
        answer.isFinished = answer.wasSent = true;
    }
    // Status 0: nobody answers.
    void Answer(std::size_t index, int status, std::string body = "") {
        HttpExchange& answer = *sent.at(index).answer;
        answer.status = status;
        answer.body = std::move(body);
        answer.isFinished = true;
    }
};
