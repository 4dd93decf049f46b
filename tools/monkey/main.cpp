#include <cstdlib>
#include <iostream>

#include "Monkey.h"

// monkey CONTENT SEED [SECONDS [COMMAND ...]]: with a new profile, or from where these commands of the driver lead,
// such as sample and "campaign Zenhold:ZenholdPortal". Tells which screens it saw, and what went wrong; then it ends
// with 1.
int main(int argc, char** argv) {
    if (argc < 3) {
        std::cerr << "monkey CONTENT SEED [SECONDS [COMMAND ...]]\n";
        return 2;
    }
    const std::string seed = argv[2];
    const auto data = std::filesystem::temp_directory_path() / ("glimora-monkey-" + seed);
    std::filesystem::remove_all(data);
    const std::vector<std::string> start(argv + std::min(argc, 4), argv + argc);
    Monkey monkey(argv[1], data, static_cast<std::uint32_t>(std::stoul(seed)), start);
    const std::string problem = monkey.Play(argc > 3 ? std::atof(argv[3]) : 600);
    for (const auto& [screen, times] : monkey.screens()) std::cout << "screen " << screen << " " << times << "\n";
    if (!problem.empty()) std::cout << "Seed " << seed << ": " << problem << "\n";
    return problem.empty() ? 0 : 1;
}
