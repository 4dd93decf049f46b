#include "Monkey.h"

#include "app/App.h"
#include "app/StateController.h"
#include "campaign/world/nodes/PlayerNode.h"
#include "engine/core/Engine.h"
#include "engine/display/Display.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "profile/PlayerDefs.h"
#include "profile/SaveDataController.h"

static constexpr double kLongestStandstill = 60;
static constexpr int kActionsToRestart = 400;
static constexpr std::size_t kStoryLength = 250;  // reaches back to before a standstill

Monkey::Monkey(std::filesystem::path content, std::filesystem::path data, std::uint32_t seed)
    : content_(std::move(content)), data_(std::move(data)), chance_(seed) {
    Launch();
}

void Monkey::Launch() {
    driver_.reset();
    game_.reset();
    game_.emplace(Game::Options{.content = content_, .data = DataFolder(data_), .seed = chance_()});
    driver_.emplace(*game_);
}

Monkey::Progress Monkey::progress() {
    const auto& player = App::saveData->player;
    // Every newcomer has the first Kibbo anew until the opening is over.
    const std::size_t caught = std::max<std::size_t>(player.caughtKibboies.size(), 1);
    return {PlayerDefs::BadgeCount(), PlayerDefs::DefeatedTrainers(), caught};
}

// Everything that a player could see change, but for pictures.
static std::string Sight() {
    std::string sight = App::states->currentState() ? App::states->currentState()->name() : "";
    for (const auto& root : Engine::Get().roots()) {
        root->Visit([&](const SceneObject& object) {
            if (const Label* label = object.isActive() ? object.Get<Label>() : nullptr) sight += label->text() + "\n";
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
    while (time_ < seconds && problem.empty()) {
        if (Number(kActionsToRestart) == 0) {
            const Progress before = progress();
            story_.push_back("ends the game and starts it again");
            Launch();
            const Progress after = progress();
            if (after.badges < before.badges || after.trainers < before.trainers || after.caught < before.caught) {
                problem = "progress is lost: " + std::to_string(before.badges) + " badges, " +
                          std::to_string(before.trainers) + " trainers and " + std::to_string(before.caught) + " kinds became " +
                          std::to_string(after.badges) + ", " + std::to_string(after.trainers) + " and " + std::to_string(after.caught);
            }
        }
        Act();
        if (std::string now = Sight(); now != sight) {
            sight = std::move(now);
            changed = time_;
        }
        if (time_ - changed > kLongestStandstill) problem = "nothing changes any more";
    }
    if (problem.empty()) return "";
    for (const std::string& line : story_) problem += "\n" + line;
    return problem + "\nSeen: " + sight;
}

void Monkey::Do(const std::string& command) {
    const StateBase* screen = App::states->currentState();
    story_.push_back(std::to_string(time_) + " " + (screen ? screen->name() : "") + ": " + command);
    if (story_.size() > kStoryLength) story_.pop_front();
    const double before = Engine::Get().clock.realTime;
    driver_->Do(command);
    time_ += Engine::Get().clock.realTime - before;
}

std::string Monkey::Somewhere() {
    const glm::ivec2 size = Display::size();
    return std::to_string(Number(size.x)) + " " + std::to_string(Number(size.y));
}

void Monkey::Act() {
    static constexpr const char* kKeys[] = {"Up", "Down", "Left", "Right", "Space", "Escape", "Left Shift"};
    const std::string seconds = std::to_string(.05 + Number(100) * .015);
    const int what = Number(100);
    if (what < 45) {
        std::vector<std::string> places;
        for (const auto& root : Engine::Get().roots()) {
            for (const Button* button : root->GetAllInChildren<Button>()) {
                const glm::vec2 pixel = Driver::PixelOf(button->object());
                const float y = static_cast<float>(Display::size().y) - pixel.y;
                if (button->isInteractable()) places.push_back(std::to_string(pixel.x) + " " + std::to_string(y));
            }
        }
        const std::string place = places.empty() ? Somewhere() : places[static_cast<std::size_t>(Number(static_cast<int>(places.size())))];
        for (int times = Number(4) ? 1 : 3; times > 0; --times) Do("tap " + place);
    } else if (what < 60) {
        Do("tap " + Somewhere());
    } else if (what < 65) {
        Do("drag " + Somewhere() + " " + Somewhere() + " " + seconds);
    } else if (what < 90) {
        Do(std::string("key ") + kKeys[Number(std::size(kKeys))] + " " + seconds);
    } else {
        Do("step " + seconds);
    }
}
