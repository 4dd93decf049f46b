/*
 * Plays the game at random through the driver and stops at the first thing that goes wrong. Play()
 * repeats Act(), which draws one deed and hands it to Do() or Visit(); both add the game time it
 * took to _time. After each deed Play() looks for a standstill, a damaged profile and logged
 * errors, which reach it through a listener on Log. Note() keeps the latest deeds, so that a
 * problem is reported with what led to it. Launch() can replace the game at any point between
 * deeds.
 */
#include "Monkey.h"

#include <set>

#include "ProfileCheck.h"
#include "app/App.h"
#include "app/StateController.h"
#include "campaign/world/WorldState.h"
#include "campaign/world/WorldUI.h"
#include "campaign/world/nodes/PlayerNode.h"
#include "content/StoryDefs.h"
#include "engine/core/Engine.h"
#include "engine/core/Log.h"
#include "engine/display/Display.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "profile/PlayerDefs.h"
#include "profile/SaveDataController.h"

// In seconds of the game's clock, as is the longest walk.
static constexpr double kLongestStandstill = 60;
// One deed in 400 on average is preceded by a restart.
static constexpr int kActionsToRestart = 400;
static constexpr double kLongestWalk = 20;
static constexpr std::size_t kStoryLength = 250;  // reaches back to before a standstill

Monkey::Monkey(std::filesystem::path content, std::filesystem::path data, std::uint32_t seed,
               const std::vector<std::string>& start)
    : _content(std::move(content)), _data(std::move(data)), _chance(seed), _formerErrorListener(Log::OnError) {
    // Set before the launch, so that errors while the game starts are caught too. Only the first
    // is kept, as later ones may just follow from it.
    Log::OnError = [this](const std::string& message) {
        if (_error.empty()) _error = message;
    };
    Launch();
    for (const std::string& command : start) {
        const std::string answer = _driver->Do(command);
        if (answer.starts_with("error") && _error.empty()) _error = command + ": " + answer;
    }
    // Restart() compares the profile with what comes back from the disk, so the state the commands
    // led to has to be saved first.
    if (!start.empty()) App::saveData->Save(eSaveDataType::ALL);
}

// The listener holds a pointer to this object and must not outlive it.
Monkey::~Monkey() { Log::OnError = _formerErrorListener; }

// The driver was made from the game, so it goes first. The new seed is drawn from the monkey's own
// chance: each launch gets another, yet the same start seed gives the same row of them.
void Monkey::Launch() {
    _driver.reset();
    _game.reset();
    _screen.clear();
    _game.emplace(Game::Options{.content = _content, .data = DataFolder(_data), .seed = _chance()});
    _driver.emplace(*_game);
    Engine::Get().input.Add([this] { NoteScreen(); });
}

void Monkey::NoteScreen() {
    const StateBase* screen = App::states->currentState();
    // Counts a screen when it takes input and differs from the last one. In between, _screen keeps
    // the old name.
    if (!screen || !screen->isInputActive || screen->name() == _screen) return;
    _screen = screen->name();
    ++_screens[_screen];
}

// Saves nothing itself: the profile in memory just before the end must equal the one loaded
// afterwards. Both the description and isKept have to be taken before Launch() replaces the game.
std::string Monkey::Restart() {
    Note("ends the game and starts it again");
    // Nothing is kept before the opening is over, and an unfinished battle counts for nothing.
    const bool isKept =
        PlayerDefs::GetStorySeen(StoryDefs::kIDGarageIntro) && !App::states->Get("BattleState")->IsActive();
    const std::string before = ProfileCheck::Describe();
    Launch();
    if (!isKept) return "";
    const std::string after = ProfileCheck::Describe();
    return before == after ? "" : "another profile after a restart:\n" + before + "became\n" + after;
}

// Everything that a player could see change, but for pictures.
static std::string Sight() {
    std::string sight = App::states->currentState() ? App::states->currentState()->name() : "";
    for (const auto& root : Engine::Get().roots()) {
        root->Visit([&](const SceneObject& object) {
            if (const Label* label = object.isActive() ? object.Get<Label>() : nullptr) sight += label->text() + "\n";
            // Walking changes no label, so the player's place and direction count as well.
            // Otherwise a long walk would look like a standstill.
            if (const auto* player = object.Get<PlayerNode>()) {
                sight += Coord::GetCoordFromPosition(object.transform().position()).ToString();
                sight += std::to_string(static_cast<int>(player->GetDirection()));
            }
            return object.isActive();
        });
    }
    return sight;
}

std::string Monkey::Play(double seconds) {
    std::string problem, sight;
    double changed = 0;
    while (_time < seconds && problem.empty()) {
        if (Number(kActionsToRestart) == 0) problem = Restart();
        Act();
        if (std::string now = Sight(); now != sight) {
            sight = std::move(now);
            changed = _time;
        }
        // The checks run from here to the logged error, and a later one overwrites an earlier one,
        // so a logged error is what gets reported if several apply.
        if (_time - changed > kLongestStandstill) problem = "nothing changes any more";
        if (const std::string damage = ProfileCheck::FindDamage(); !damage.empty())
            problem = "damaged profile: " + damage;
        if (!_error.empty()) problem = _error;
    }
    if (problem.empty()) return "";
    // Oldest deed first, so the last line before the sight is the one that led to the problem.
    for (const std::string& line : _story) problem += "\n" + line;
    return problem + "\nSeen: " + sight;
}

void Monkey::Note(const std::string& deed) {
    _story.push_back(std::to_string(_time) + " " + _screen + ": " + deed);
    if (_story.size() > kStoryLength) _story.pop_front();
}

// Noted before it is done, so the story includes a deed that goes wrong. Commands take different
// lengths of time, so the clock is read before and after.
void Monkey::Do(const std::string& command) {
    Note(command);
    const double before = Engine::Get().clock.realTime;
    _driver->Do(command);
    _time += Engine::Get().clock.realTime - before;
}

void Monkey::Visit() {
    std::set<std::string> kinds;  // one door counts as much as a hundred creatures
    for (const auto& root : Engine::Get().roots()) {
        for (const AdvancedNode* node : root->GetAllInChildren<AdvancedNode>()) kinds.insert(node->object().name());
    }
    if (kinds.empty()) return;
    const std::string kind = *std::next(kinds.begin(), Number(static_cast<int>(kinds.size())));
    const Player::Wanted isPlace = [&](const AdvancedNode& node) { return node.object().name() == kind; };
    Player walker(*_driver);
    // Without a way there no time passes and nothing is noted; the next Act() draws something
    // else.
    if (!walker.SeesWayTo(isPlace)) return;
    Note("goes to a " + kind);
    const double before = Engine::Get().clock.realTime;
    // Arrival shows in a new screen or a dialogue. The screen is compared first, so the world's UI
    // is asked only while the world is in front.
    const auto isThere = [this] {
        const WorldUI* ui = App::states->Get<WorldState>()->worldUI();
        return _screen != "WorldState" || !ui || ui->IsDialogueActive();
    };
    walker.PlayUntil(isThere, isPlace, kLongestWalk);
    _time += Engine::Get().clock.realTime - before;
}

std::string Monkey::Somewhere() {
    const glm::ivec2 size = Display::size();
    return std::to_string(Number(size.x)) + " " + std::to_string(Number(size.y));
}

// Draws one deed out of 100. In the world 15 go to Visit() and 30 to buttons; elsewhere all 45 go
// to buttons. Then come 15 taps anywhere, 5 drags, 25 keys, 9 waits and 1 jump of the clock.
void Monkey::Act() {
    static constexpr const char* kKeys[] = {"Up", "Down", "Left", "Right", "Space", "Escape", "Left Shift"};
    // Between 0.05 and 1.535, for drags, keys and waits.
    const std::string seconds = std::to_string(.05 + Number(100) * .015);
    const int what = Number(100);
    if (_screen == "WorldState" && what < 15) return Visit();
    if (what < 45) {
        std::vector<std::string> places;
        for (const auto& root : Engine::Get().roots()) {
            for (const Button* button : root->GetAllInChildren<Button>()) {
                const glm::vec2 pixel = Driver::PixelOf(button->object());
                // PixelOf() and the tap command count from opposite edges: at a height of 720, 100
                // becomes 620.
                const float y = static_cast<float>(Display::size().y) - pixel.y;
                if (button->isInteractable()) places.push_back(std::to_string(pixel.x) + " " + std::to_string(y));
            }
        }
        const std::string place =
            places.empty() ? Somewhere() : places[static_cast<std::size_t>(Number(static_cast<int>(places.size())))];
        // One time in four it taps three times in a row, as impatient people do, which tries
        // buttons whose screen is already changing.
        for (int times = Number(4) ? 1 : 3; times > 0; --times) Do("tap " + place);
    } else if (what < 60) {
        Do("tap " + Somewhere());
    } else if (what < 65) {
        Do("drag " + Somewhere() + " " + Somewhere() + " " + seconds);
    } else if (what < 90) {
        Do(std::string("key ") + kKeys[Number(std::size(kKeys))] + " " + seconds);
    } else if (what < 99) {
        Do("step " + seconds);
    } else {
        Do("clock 90000");  // comes back the next day: camps and investments have ended
    }
}
