#pragma once

#include <functional>
#include <string>
#include <vector>

// Where the player asks for help and reads the answers.
class HelpDesk {
public:
    enum class Status { INITIALISING, INITIALISED, FAILED };
    struct Request {
        bool hasUpdates = false;
        int newComments = 0;
    };

    virtual ~HelpDesk() = default;
    virtual Status status() const = 0;
    virtual void RequestUpdates(std::function<void(bool isSuccess, const std::vector<Request>&)> answer) = 0;
    // The fields tell the helpers about the device. False if it has no program to ask with.
    virtual bool OpenNewRequest(const std::string& customFields) = 0;
};
