#pragma once

#include <sys/types.h>

#include <filesystem>
#include <memory>
#include <optional>

// A database belongs to one server at a time, and its folder tells where that one is: so whoever wants the player's own
// server on this machine finds the one that friends use, too.
class Claim {
public:
    // Nothing while another server has it. The claim goes with the process, however that ends.
    static std::optional<Claim> Take(const std::filesystem::path& folder);
    // Tells the others at which port of this machine the server listens, and whether friends use it.
    void Tell(unsigned short port, bool isOpen);
    // Nobody is sent there any more, as it is ending: whoever comes now waits until the folder is free.
    void Retract();

    struct Holder {
        pid_t process = 0;
        unsigned short port = 0;
        bool isOpen = false;
    };
    // The server that has the folder; nothing as long as it hasn't told its port.
    static std::optional<Holder> HolderOf(const std::filesystem::path& folder);

private:
    explicit Claim(std::shared_ptr<int> file) : _file(std::move(file)) {}

    std::shared_ptr<int> _file;  // closed with the last claim
};
