#pragma once

#include "platform/HelpDesk.h"

// Asks for help by a mail that the player completes in their own mail program, where the answers arrive too.
class MailHelpDesk : public HelpDesk {
public:
    explicit MailHelpDesk(std::string address) : _address(std::move(address)) {}
    Status status() const override { return Status::INITIALISED; }
    void RequestUpdates(std::function<void(bool, const std::vector<Request>&)> answer) override { answer(true, {}); }
    bool OpenNewRequest(const std::string& customFields) override;

private:
    const std::string _address;
};
