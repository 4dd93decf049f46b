#include <cstdlib>
#include <iostream>

#include "Monkey.h"

// monkey CONTENT SEED [SECONDS [PROFILE]]: with a new profile or a copy of that one. Ends with 1 if something goes
// wrong, and tells what.
int main(int argc, char** argv) {
    if (argc < 3) {
        std::cerr << "monkey CONTENT SEED [SECONDS [PROFILE]]\n";
        return 2;
    }
    const std::string seed = argv[2];
    const auto data = std::filesystem::temp_directory_path() / ("glimora-monkey-" + seed);
    std::filesystem::remove_all(data);
    if (argc > 4) std::filesystem::copy(argv[4], data, std::filesystem::copy_options::recursive);
    const std::string problem = Monkey(argv[1], data, static_cast<std::uint32_t>(std::stoul(seed))).Play(argc > 3 ? std::atof(argv[3]) : 600);
    if (!problem.empty()) std::cout << "Seed " << seed << ": " << problem << "\n";
    return problem.empty() ? 0 : 1;
}
