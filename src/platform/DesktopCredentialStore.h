#pragma once

#include <filesystem>
#include <functional>
#include <future>

#include "platform/CredentialStore.h"

// The desktop's own credential store. Where there is none, the secret lies in a file that only its owner can read.
// Nobody waits long for the store: it may take a minute to answer, or until somebody has typed a password.
class DesktopCredentialStore : public CredentialStore {
public:
    // Each entry of the store has a name of its own.
    DesktopCredentialStore(std::string name, std::filesystem::path file)
        : _name(std::move(name)), _file(std::move(file)) {}

    std::optional<std::string> Load() override;
    void Store(const std::string& secret) override;
    void Remove() override;
    bool IsLocked() const override;
    void Unlock() override;
    bool IsAsking() const override { return _answer.valid() && !HasAnswered(std::chrono::seconds(0)); }

private:
    enum class eFound { SECRET, NOTHING, LOCKED, NO_ANSWER };
    struct Answer {
        eFound found;
        std::optional<std::string> secret;
    };

    // One question after the other.
    void Ask(std::function<Answer()> question);
    bool HasAnswered(std::chrono::milliseconds patience) const {
        return _answer.wait_for(patience) == std::future_status::ready;
    }
    static Answer Search(const std::string& name, int how);
    static Answer Look(const std::string& name);
    static Answer Hand(const std::string& name, const std::string& secret);

    // An ordinary store answers sooner.
    static constexpr std::chrono::milliseconds kMoment{300};

    const std::string _name;
    const std::filesystem::path _file;
    std::optional<std::string> _known;
    std::shared_future<Answer> _answer;  // to the latest question
};
