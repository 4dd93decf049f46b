/*
 * Guards a folder by an exclusive lock on a file, whose text tells the holder's process and port.
 * Take gets the lock and blanks the text, Tell fills it in, Retract blanks it again, and HolderOf
 * reads it without the lock.
 */
#include "server/core/Claim.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <fstream>

static constexpr const char* kFile = "server.lock";

// Always as long, so that it can be written where the disk is full.
static void Write(int file, std::string text) {
    text.resize(32, ' ');
    if (pwrite(file, text.data(), text.size(), 0) != std::ssize(text))
        throw std::system_error(errno, std::generic_category(), kFile);
}

std::optional<Claim> Claim::Take(const std::filesystem::path& folder) {
    const int file = open((folder / kFile).c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0600);
    if (file < 0) throw std::system_error(errno, std::generic_category(), (folder / kFile).string());
    // Owns the descriptor from here on, so each way out closes it, and with it the lock goes.
    std::shared_ptr<int> closed(new int(file), [](const int* open) {
        close(*open);
        delete open;
    });
    if (flock(file, LOCK_EX | LOCK_NB) != 0) return {};
    // Only under the lock, or it would wipe another holder's text.
    Write(file, "");
    return Claim(std::move(closed));
}

void Claim::Tell(unsigned short port, bool isOpen) {
    Write(*_file, std::to_string(getpid()) + " " + std::to_string(port) + (isOpen ? " open\n" : "\n"));
}

void Claim::Retract() { Write(*_file, ""); }

std::optional<Claim::Holder> Claim::HolderOf(const std::filesystem::path& folder) {
    std::ifstream file(folder / kFile);
    Holder holder;
    if (!(file >> holder.process >> holder.port)) return {};
    // Past the port, "open" leaves something to read; otherwise only blanks follow up to the end.
    holder.isOpen = !(file >> std::ws).eof();
    return holder;
}
