#include "server/core/Claim.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <fstream>

static constexpr const char* kFile = "server.lock";

std::optional<Claim> Claim::Take(const std::filesystem::path& folder) {
    const int file = open((folder / kFile).c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0600);
    if (file < 0) throw std::system_error(errno, std::generic_category(), (folder / kFile).string());
    std::shared_ptr<int> closed(new int(file), [](const int* open) {
        close(*open);
        delete open;
    });
    if (flock(file, LOCK_EX | LOCK_NB) != 0) return {};
    if (ftruncate(file, 0) != 0) throw std::system_error(errno, std::generic_category(), "server.lock");
    return Claim(std::move(closed));
}

void Claim::Tell(unsigned short port) { dprintf(*_file, "%d %d\n", getpid(), port); }

std::optional<Claim::Holder> Claim::HolderOf(const std::filesystem::path& folder) {
    std::ifstream file(folder / kFile);
    Holder holder;
    if (!(file >> holder.process >> holder.port)) return {};
    return holder;
}
