/*
 * Reads the command line, claims the data folder and plays until the window closes. If the claim
 * isn't granted, the process ends with 0 and no Game is created. A running game asks its claim for
 * later starts and takes over their links. Whatever is thrown on the way ends in Fail, which tells
 * the player and gives 1; wrong usage gives 2.
 */
#include <SDL.h>

#include <clocale>
#include <cstdio>
#include <cstring>
#include <exception>

#include "content/text/LocalizedText.h"
#include "engine/core/Format.h"
#include "engine/display/Display.h"
#include "engine/render/Font.h"
#include "engine/resources/Resources.h"
#include "game/Game.h"
#include "game/SystemLocale.h"
#include "platform/OnlyGame.h"
#include "platform/StartProblem.h"
#include "services/AppEvents.h"

// As long as the content can be read.
static std::string Translated(std::string_view id, std::string_view english) {
    // A missing text and an empty one both fall back to the English words.
    const auto text = LocalizedText{id}();
    return text && !text->empty() ? *text : std::string(english);
}

// Where the game was started from a desktop, nobody reads its output.
static int Fail(const std::filesystem::path& content, const char* english, const StartProblem* problem = nullptr) {
    // No Game exists by now, so the texts are set up anew from the built-in tables, in the
    // system's language instead of the player's setting.
    if (Resources::Open(content / "resources.zip").empty()) {
        LocalizationDefs::SetUp({.loadTable = [](auto code) { return Resources::GetText("Text/" + std::string(code)); },
                                 .systemLanguage = SystemLocale});
    }
    // The reason goes into the frame around it: "it can't reach a screen" becomes "Glimora can't
    // start: it can't reach a screen."
    const std::string why = problem ? Format(Translated(problem->textId, english), problem->place) : english;
    const std::string text = Format(Translated("START_PROBLEM", "Glimora can't start: {0}."), why);
    std::fprintf(stderr, "%s\n", text.c_str());
    SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_ERROR, "Glimora", text.c_str(), nullptr);
    return 1;
}

// In the desktop's bar and beside the window's title.
static void ShowIcon() {
    auto picture = Resources::GetPicture("UI/AppIcon");
    if (!picture) return;
    // The surface borrows the picture's pixels, so the picture must outlive it. A row is width
    // times 4 bytes: 256 for 64 pixels.
    SDL_Surface* icon = SDL_CreateRGBSurfaceWithFormatFrom(picture->pixels.data(), picture->size.x, picture->size.y, 32,
                                                           picture->size.x * 4, SDL_PIXELFORMAT_RGBA32);
    SDL_SetWindowIcon(Display::window()->sdlWindow(), icon);
    SDL_FreeSurface(icon);
}

// Without one, the library would draw for nobody.
static void RequireScreen() {
    const bool hasVideo = SDL_InitSubSystem(SDL_INIT_VIDEO) == 0;
    // The offscreen driver is refused only if SDL chose it by itself; who sets SDL_VIDEODRIVER
    // gets it. The driver's name is null without video, so hasVideo is asked first.
    const bool isUnseen = hasVideo && !SDL_getenv("SDL_VIDEODRIVER") &&
                          std::strcmp(SDL_GetCurrentVideoDriver(), "offscreen") == 0;
    if (!hasVideo || isUnseen) throw StartProblem("it can't reach a screen", "START_PROBLEM_SCREEN");
}

static void Play(const Game::Options& options, OnlyGame& only) {
    RequireScreen();
    Game game(options);
    Font::For(' ');  // throws if there is none: all words would be missing
    ShowIcon();
    Engine::Get().input.Add([&only] {
        // No value means that nobody started the game again. An empty link only brings the window
        // to the front and leaves the last link alone.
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
        // Skips the folder's name, which DataFolder reads below; otherwise it would be taken for
        // the content. Of several other arguments the last one counts.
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
        return Fail(content, problem.what(), &problem);
    } catch (const std::exception& error) {
        return Fail(content, error.what());
    }
}
