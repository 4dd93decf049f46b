/*
 * Plays the game by sending touches and keys to a driver, and reads the scene only to decide where
 * they should go. PlayUntil calls Act again and again; Act looks at the state in front and hands
 * on to Fight, Walk, ChooseCell or a list of known buttons. Their waits and commands go through Do
 * and Wait, which move _time on, and the deadline depends on that: an act that let no time pass
 * could repeat forever. What was done gathers in _story, so that a test can tell where the player
 * got stuck.
 */
#include "Player.h"

#include <algorithm>
#include <deque>
#include <unordered_map>

#include "app/App.h"
#include "app/SharedStatInfo.h"
#include "app/StateController.h"
#include "battle/rules/BattleOpponentAI.h"
#include "campaign/world/WorldController.h"
#include "campaign/world/WorldState.h"
#include "campaign/world/WorldUI.h"
#include "content/AttackDefs.h"
#include "content/KibboDefs.h"
#include "engine/core/Engine.h"
#include "engine/display/Display.h"
#include "engine/input/Input.h"
#include "engine/ui/Button.h"
#include "engine/world/BoxCollider.h"
#include "engine/world/Physics.h"
#include "tools/drive/OnlineWalk.h"
#include "tools/worlds/Survey.h"
#include "ui/lists/CellBase.h"

// The last one lies on top.
template <class T>
static std::vector<T*> AllVisible() {
    std::vector<T*> found;
    for (const auto& root : Engine::Get().roots()) {
        for (T* part : root->GetAllInChildren<T>()) found.push_back(part);
    }
    return found;
}

// The slash put before both paths makes whole names match: "Menu/BackBtn" ends with "/BackBtn",
// "Menu/OldBackBtn" does not. Of several matches the last one stays, which is the one on top.
static Button* FindButton(const std::string& path) {
    Button* found = nullptr;
    for (Button* button : AllVisible<Button>()) {
        if (("/" + button->object().path()).ends_with("/" + path) && button->isInteractable()) found = button;
    }
    return found;
}

// Being active is not enough: the pad's pixel must also have a y above 0, so a pad that has slid
// out past that edge counts as unseen.
bool Player::SeesPad() {
    bool isSeen = false;
    for (const auto& root : Engine::Get().roots()) {
        root->Visit([&](const SceneObject& object) {
            if (object.isActive() && object.path().ends_with("World/Input/DPad")) isSeen = Driver::PixelOf(object).y > 0;
            return object.isActive();
        });
    }
    return isSeen;
}

// Empty while there is no state, so callers can compare names without testing for null.
static std::string Screen() { return App::states->currentState() ? App::states->currentState()->name() : ""; }

// The seconds are those of the game, counted in _time. The goal is tested before each act, so one
// that is already reached costs no touch.
bool Player::PlayUntil(const std::function<bool()>& isThere, const Wanted& wanted, double seconds) {
    for (const double end = _time + seconds; _time < end;) {
        if (isThere()) return true;
        Act(wanted);
    }
    return false;
}

// FindWay starts from the player's cell, so world and player must both exist first. A way that was
// found has at least one step, which is why an empty one can mean none.
bool Player::SeesWayTo(const Wanted& wanted) const {
    const WorldController* world = App::states->Get<WorldState>()->controller();
    return world && world->player() && !FindWay(*world, wanted).empty();
}

std::string Player::story() const {
    std::string text = "The last it did:\n";
    // Taking the smaller number keeps the unsigned difference from wrapping: 100 entries start at
    // 60, 3 entries start at 0.
    for (std::size_t i = _story.size() - std::min<std::size_t>(_story.size(), 40); i < _story.size(); ++i)
        text += _story[i] + "\n";
    const StateBase* screen = App::states->currentState();
    return text + "In front: " + Screen() + (screen && screen->isInputActive ? "" : ", which takes no touches");
}

// A command takes as long as it takes, so its time is read off the engine's clock. A refusal is
// only written into the story, and the player goes on.
void Player::Do(const std::string& command) {
    const double before = Engine::Get().clock.time;
    const std::string answer = _driver.Do(command);
    _time += Engine::Get().clock.time - before;
    _story.push_back(Screen() + ": " + command + (answer == "ok" ? "" : " - " + answer));
}

// Adds the time asked for, and leaves no line in the story, where waits would push the real steps
// out of the last 40.
void Player::Wait(double seconds) {
    _driver.Do("step " + std::to_string(seconds));
    _time += seconds;
}

// False if there is nothing to press, so that callers can chain several paths with || in order of
// preference.
bool Player::Press(const std::string& path) {
    if (!FindButton(path)) return false;
    // The place is worked out once, before the first tap, as that tap may already take the button
    // away. PixelOf and tap count y from opposite edges: on a display 1080 high, 300 becomes 780.
    const glm::vec2 pixel = Driver::PixelOf(FindButton(path)->object());
    const std::string place =
        std::to_string(pixel.x) + " " + std::to_string(static_cast<float>(Display::size().y) - pixel.y);
    _story.push_back(Screen() + ": " + path);
    for (int press = 0; press < pressesPerButton; ++press) Do("tap " + place);
    Wait(.3);
    return true;
}

void Player::ChooseCell() {
    std::vector<CellBase*> cells = AllVisible<CellBase>();
    std::erase_if(cells, [](CellBase* cell) { return cell->id().empty() || !cell->isButtonInteractable(); });
    // With 3 cells the turns 0, 1 and 2 tap a cell, 3 presses Escape and 4 begins again. The added
    // one also keeps an empty list from dividing by zero; it leads straight to Escape. The count
    // runs on from list to list.
    const std::size_t turn = _turn++ % (cells.size() + 1);
    if (turn == cells.size()) return Do("key Escape");  // nothing here will do
    CellBase& cell = *cells[turn];
    const glm::vec2 pixel = Driver::PixelOf(cell.object());
    Do("tap " + std::to_string(pixel.x) + " " + std::to_string(static_cast<float>(Display::size().y) - pixel.y));
    Wait(.3);
}

// Does one small thing and returns, so that PlayUntil can look again at a screen that may have
// changed.
void Player::Act(const Wanted& wanted) {
    const std::string screen = Screen();
    if (!App::states->currentState() || !App::states->currentState()->isInputActive) return Wait(.2);
    if (screen == "BattleState") return Fight();
    if (screen == "WorldState") return Walk(wanted);
    // Doesn't return: the buttons further down are tried in the same act.
    if (screen == "TournamentArenaState") Do("key Up .5");  // to whoever waits in the ring
    // A chosen cell is used or given if it can be; otherwise another cell gets its turn.
    if (screen == "BagState") return Press("MainMenu/Use") || Press("GiveMenu/Give") ? void() : ChooseCell();
    if (screen == "PartyState") {
        for (const char* button :
             {"MainMenuBattleSwitch/Switch", "MainMenuBattleForceSwitch/Switch", "MainMenuItem/Item"}) {
            if (Press(button)) return;
        }
        return ChooseCell();
    }
    // The order is the preference: the first of these that can be pressed ends the act.
    static constexpr const char* kWaysOn[] = {
        "BackBtn", "MainMenu/Back", "MaybeLater", "BagBtn", "GachaBtn", "Accept", "AcceptGDPRButton",
        "MainMenu/Continue", "Buttons/Button", "Close/Button", "Close", "CampaignBtn"};
    for (const char* button : kWaysOn) {
        if (Press(button)) return;
    }
    Do("tap 960 500");
    Wait(.4);
}

// The attack that hurts the opponent most, or least.
static int ChooseAttack(bool isBest) {
    // Needs a current creature on both sides, which Fight makes sure of before it asks.
    const KibboData& own = *SharedStatInfo::battleInfo->player->currentKibboData;
    const KibboData& enemy = *SharedStatInfo::battleInfo->enemy->currentKibboData;
    int best = 0;
    float most = 0;
    bool isFirst = true;
    for (std::size_t slot = 0; slot < own.attackIDs.size(); ++slot) {
        const AttackData* attack = own.attackIDs[slot] ? AttackDefs::GetData(*own.attackIDs[slot]) : nullptr;
        // Empty slots and attacks without points left are passed over. If none remains, the answer
        // is slot 0.
        if (!attack || own.attackPPs[slot] <= 0) continue;
        float power = 0;
        for (const auto& effect : attack->effectDatas)
            power += effect.type == eAttackEffectType::Hit ? effect.power : 0;
        // Two hits of 40 and 20 with a modifier of 2 count as 120. An attack without a hit counts
        // as 0.
        power *= KibboDefs::GetElementTypeModifier(attack->element, KibboDefs::ElementType(enemy.id));
        // The first usable attack is taken whatever its power. Without that, the search for the
        // least would compare with the initial 0 and find nothing below it.
        if (std::exchange(isFirst, false) || (isBest ? power > most : power < most)) {
            best = static_cast<int>(slot);
            most = power;
        }
    }
    return best;
}

void Player::Fight() {
    const auto& info = SharedStatInfo::battleInfo;
    if (!info || !info->player->currentKibboData || !info->enemy->currentKibboData) return Wait(.3);
    if (Press("SwitchMenu/Continue")) return;
    if (FindButton("AttackMenu/Back")) {
        // When a new attack is to be learnt, the same menu picks the one to give up, so the
        // weakest is chosen even by a player who wants to win.
        const bool isLearning = Engine::Get().Find("AttackLearnNewBox");  // and has to forget one for it
        // Slots count from 0 and the buttons from 1, so slot 2 is "Attack3".
        Press("AttackMenu/Attack" + std::to_string(ChooseAttack(manner != Manner::LOSES && !isLearning) + 1)) ||
            Press("AttackMenu/Back");
        return;
    }
    // If Run can't be pressed, the fight goes on like any other.
    if (manner == Manner::RUNS && info->enemy->isWild() && Press("MainMenu/Run")) return;
    if (Press("MainMenu/Fight") || Press("MainMenu/Bag") || Press("MainMenu/Switch")) return;
    Do("tap 960 500");
    Wait(.3);
}

void Player::Walk(const Wanted& wanted) {
    const WorldController* world = App::states->Get<WorldState>()->controller();
    const WorldUI* ui = App::states->Get<WorldState>()->worldUI();
    // While the world takes no steps, a choice or a shop is dealt with first, and otherwise a tap
    // moves the talk along.
    if (!world || !world->IsPlayerInputEnabled() || ui->IsDialogueActive()) {
        if (Press("ContinueChoice") || Press("PurchaseEvent/BackBtn")) return;
        Do("tap 960 500");
        return Wait(.3);
    }
    const std::vector<eDirection> way = wanted ? FindWay(*world, wanted) : std::vector<eDirection>();
    if (way.empty()) {
        // Written only once in a row, so that a long wait doesn't fill the story with it.
        if (wanted && (_story.empty() || _story.back() != "sees no way")) _story.push_back("sees no way");
        return Wait(.5);
    }
    if (!SeesPad() && Press("Pause/vPadBtn")) return;  // the game wants to show something there
    const NodeMoveModule& feet = *world->player()->moveModule;
    for (const eDirection step : way) {
        const char* key = WalkKey(step);
        const Coord before = feet.coord;
        // Asked anew at each frame, because a step can start a battle or a talk, and the rest of
        // the way is then void.
        const auto isFree = [&] { return Screen() == "WorldState" && world->IsPlayerInputEnabled(); };
        // The key stays down until the cell changes or 30 frames have passed. It is released
        // before any return below, or the player would walk on by itself.
        Input::KeyDown(key);
        for (int frame = 0; frame < 30 && isFree() && feet.coord == before; ++frame) Wait(Driver::kFrame);
        Input::KeyUp(key);
        if (!isFree()) return Wait(.2);
        // Whatever blocks the step is spoken to with Space. The ray, cast .9 above the ground,
        // only serves to name it in the story.
        if (feet.coord == before) {
            const auto hit = Physics::Raycast(world->player()->object().transform().position() + glm::vec3(0, .9f, 0),
                                              HelperMethods::GetVector3FromDirection(step), 1);
            _story.push_back("stands at " + before.ToString() + " before " +
                             (hit ? hit->collider->object().path() : "nothing"));
            Do("key Space");
            return Wait(.3);
        }
        // The cell can change before the feet have arrived, so the next key waits for them, though
        // no longer than 30 frames.
        for (int frame = 0; frame < 30 && feet.isMoving; ++frame) Wait(Driver::kFrame);
    }
}

// The last step leads to the one who is wanted.
std::vector<eDirection> Player::FindWay(const WorldController& world, const Wanted& wanted) const {
    const Coord start = world.player()->moveModule->coord;
    // Holds the direction by which each cell was first reached, and so also marks the cells
    // already seen. The search spreads evenly from the start, so the first hit is one with the
    // fewest steps.
    std::unordered_map<Coord, eDirection> cameBy{{start, eDirection::NONE}};
    for (std::deque<Coord> open{start}; !open.empty(); open.pop_front()) {
        const Coord cell = open.front();
        for (const eDirection way : kDirections) {
            // Looked at before asking whether the cell is free, since the one wanted may well
            // block it.
            const AdvancedNode* ahead = Survey::Ahead(cell, way);
            if (ahead && wanted(*ahead)) {
                std::vector<eDirection> steps{way};
                // Goes back from the last cell to the start, undoing one direction at a time.
                // North, east, east is gathered here for a way that goes east, east, north, hence
                // the reversal.
                for (Coord at = cell; at != start; at = at - Coord::GetCoordFromDirection(steps.back()))
                    steps.push_back(cameBy.at(at));
                std::ranges::reverse(steps);
                return steps;
            }
            const Coord next = cell + Coord::GetCoordFromDirection(way);
            if (!cameBy.contains(next) && Survey::IsFree(cell, way)) {
                cameBy[next] = way;
                open.push_back(next);
            }
        }
    }
    return {};
}
