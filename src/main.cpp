#include <SDL.h>
#include <SDL_locale.h>

#include <clocale>
#include <cstdio>
#include <cstring>
#include <exception>

#include "engine/display/Display.h"
#include "game/Game.h"
#include "platform/OnlyGame.h"
#include "platform/StartProblem.h"
#include "services/AppEvents.h"

static bool IsSystemSpanish() {
    SDL_Locale* locales = SDL_GetPreferredLocales();
    const bool isSpanish = locales && locales->language && std::strcmp(locales->language, "es") == 0;
    SDL_free(locales);
    return isSpanish;
}

// Where the game was started from a desktop, nobody reads its output.
static int Fail(const std::string& why) {
    const std::string text = (IsSystemSpanish() ? "Glimora no puede empezar: " : "Glimora can't start: ") + why + ".";
    std::fprintf(stderr, "%s\n", text.c_str());
    SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_ERROR, "Glimora", text.c_str(), nullptr);
    return 1;
}

static void Play(const Game::Options& options, OnlyGame& only) {
    Game game(options);
    Engine::Get().input.Add([&only] {
        const auto link = only.TakeStart();
        if (!link) return;
        Display::window()->ComeToFront();
        if (!link->empty()) AppEvents::launchLink = *link;
    });
    game.Play();
    only.StopAnswering();
}

// glimora CONTENT [--data DIR] [LINK]
int main(int argc, char** argv) {
    std::filesystem::path content;
    for (int i = 1; i < argc; ++i) {
        if (std::strcmp(argv[i], "--data") == 0) ++i;
        else if (std::strncmp(argv[i], "glimora://", 10) == 0) AppEvents::launchLink = argv[i];
        else content = argv[i];
    }
    if (content.empty()) {
        std::fprintf(stderr, "usage: glimora CONTENT [--data DIR] [LINK]\n");
        return 2;
    }
    std::setlocale(LC_MESSAGES, "");  // for what the system says of a failure
    try {
        const DataFolder data = DataFolder::FromArguments(argc, argv);
        if (auto only = OnlyGame::Claim(data.path(), AppEvents::launchLink))
            Play({.content = content, .data = data, .window = Window::Options()}, *only);
        return 0;
    } catch (const StartProblem& problem) {
        return Fail(IsSystemSpanish() ? problem.spanish : problem.what());
    } catch (const std::exception& error) {
        return Fail(error.what());
    }
}
