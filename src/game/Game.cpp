#include "game/Game.h"

#include "app/App.h"
#include "app/AudioController.h"
#include "app/StateController.h"
#include "content/text/LocalizationDefs.h"
#include "engine/core/Random.h"
#include "engine/resources/Resources.h"
#include "engine/templates/Templates.h"

static Runtime::Options RuntimeOptions(const Game::Options& options) {
    return {options.content / "resources.zip", options.window, options.blindSize};
}

Game::Game(const Options& options) : runtime_(RuntimeOptions(options)) {
    if (options.seed) Random::Seed(*options.seed);
    Engine& engine = Engine::Get();
    Templates::Instantiate("UI/Shared/Utils/MainCanvas", nullptr);
    SceneObject& root = SceneObject::New("App");
    root.SurviveSceneLoads();
    root.Add<App>();
    engine.input.Add([this] { Step(); });
    LocalizationDefs::SetUp({.loadTable = [](std::string_view code) { return Resources::GetText("Text/" + std::string(code)); }});
    CreateControllers(root);
    App::states->SetStartingState();
}

Game::~Game() {
    App::states = nullptr;
    App::sound = nullptr;
}

void Game::CreateControllers(SceneObject& root) {
    App::sound = &root.Add<AudioController>([](const std::string& id, bool builtIn) {
        return builtIn ? Resources::GetSound(id) : std::vector<std::byte>();
    });
    App::states = &SceneObject::New("StateController", &root).Add<StateController>();
}

void Game::Step() {
    const float seconds = Engine::Get().clock.delta;
    App::sessionTime += seconds;
    App::states->ManualUpdate(seconds);
}
