// Plays the game's battle screen by the driver's commands (see tools/drive/Driver.h), from the first frame on.
//   watch [--blind] CONTENT [BADGES [TRAINER ID | wild | lesson NUMBER]] < commands
// Besides those it knows:
//   film FOLDER SECONDS [A SECOND]   a series of pictures
//   time SECONDS                     draws every frame and tells how long one takes
//   fight [tapping | holding | reading]   to the end, and tells how long it took and how many touches
//   play ANIMATION [left]            a move animation, on the opponent's side or the player's; or the blow of an ATTACK
//   use ITEM                         on the creature that fights, as if the bag had been opened
//   pick PLACE                       a creature of the party, 0 for the first, on the party's screen
#include <GLES2/gl2.h>
#include <unistd.h>

#include <chrono>
#include <filesystem>
#include <iomanip>
#include <iostream>
#include <sstream>

#include "app/App.h"
#include "app/AssetBundleController.h"
#include "app/GameDefs.h"
#include "app/SharedStatInfo.h"
#include "app/StateController.h"
#include "campaign/battle/BattleState.h"
#include "campaign/battle/BattleTutorialStep.h"
#include "campaign/battle/Opponents.h"
#include "content/TrainerDefs.h"
#include "engine/display/Display.h"
#include "profile/PlayerDefs.h"
#include "profile/SaveDataController.h"
#include "tools/battles/Career.h"
#include "tools/battles/PacedPlayer.h"
#include "tools/drive/Driver.h"

static std::string Film(Driver& driver, const std::string& folder, double seconds, double perSecond) {
    std::filesystem::create_directories(folder);
    // Goes on counting through the whole run, so a second film into the same folder doesn't
    // overwrite the first.
    static int number = 0;
    // Each round steps the game first and takes the picture after it. Two seconds at 4 a second
    // make steps of 0.25 s and eight pictures, 0000.png to 0007.png if it is the first film.
    for (double time = 0; time < seconds; time += 1 / perSecond) {
        std::ostringstream name;
        name << folder << "/" << std::setfill('0') << std::setw(4) << number++ << ".png";
        driver.Do("step " + std::to_string(1 / perSecond));
        driver.Do("shot " + name.str());
    }
    return "ok";
}

int main(int argc, char** argv) {
    const bool isBlind = argc > 1 && std::string_view(argv[1]) == "--blind";
    // The flag counts as 1 when it is there, so words[0] is CONTENT with or without it.
    const std::vector<std::string> words(argv + 1 + isBlind, argv + argc);
    const auto word = [&](std::size_t i, const char* otherwise) { return i < words.size() ? words[i] : otherwise; };
    // The process number keeps two runs at the same time out of each other's folder.
    const auto data = std::filesystem::temp_directory_path() / ("watched-battle" + std::to_string(getpid()));
    // Must be declared before the game: locals are destroyed in reverse order, so the folder goes
    // only after the game has let go of it.
    const struct Leftovers {
        std::filesystem::path folder;
        ~Leftovers() { std::filesystem::remove_all(folder); }  // once the game has ended
    } leftovers{data};
    Game::Options options{
        .content = word(0, "build/content"), .data = DataFolder(data), .blindSize = {1280, 720}, .seed = 1};
    // Without vertical sync the `time` command isn't held back to the display's rate.
    if (!isBlind) options.window = Window::Options{.size = {1280, 720}, .visible = false, .verticalSync = false};
    Game game(options);
    Driver driver(game);
    App::assetBundle->StartLoad(eAssetBundleTag::EVERYTHING);
    driver.Do("step 1");
    GameDefs::SetDataStartGame();
    Career(1).PlayTo(std::stoi(word(1, "3")));
    SharedStatInfo::worldInfo->worldID = "Meadow";
    // The first win brings a level, a new attack, and with all slots full a choice.
    KibboData& first = *PlayerDefs::CurrentParty().front();
    // Takes the first attack listed above the creature's level and puts the creature one level
    // below it. At level 7 with attacks at 5 and 9 it skips the 5 and sets level 8. If there is no
    // higher one, the level stays.
    for (const auto& [level, attackID] : KibboDefs::Attacks(first.id)) {
        if (level <= first.level) continue;
        first.SetLevel(level - 1);
        break;
    }
    first.ReviveFull();
    // One point short of the next level. It is worked out after SetLevel because the target
    // depends on the level set there.
    first.xp = KibboDefs::GetXPTarget(first.level + 1) - 1;
    // Fills one free slot after the other until GetAvailableAttackSlot answers with a negative
    // number, which leaves no room for the attack to be learned.
    for (int slot; (slot = first.GetAvailableAttackSlot()) >= 0;) first.AddAttackToSlot(slot, "AttackPaperCut");
    for (const char* item : {"ItemKibboChip", "ItemLastChip", "ItemPoisonCure", "ItemVitrolix", "ItemMrGlimmet"}) {
        PlayerDefs::playerItems()[item] = 3;
    }

    const std::string opponent = word(2, "wild");
    // 0 means no lesson. Otherwise the number picks from both tables below, `trainers` and
    // `steps`, so it has to be 1 to 4, and the two must be kept in the same order.
    const int lesson = opponent == "lesson" ? std::stoi(word(3, "1")) : 0;
    const char* trainers[] = {"", "TrainerGarageIntro", "", "TrainerTutorial", "TrainerTutorialGymLeader"};
    // An empty name leads to a wild Kibbo below. That is so for "wild" and also for lesson 2,
    // whose entry is empty; any other word is taken as a trainer's ID.
    const std::string trainer = lesson ? trainers[lesson] : opponent == "wild" ? "" : opponent;
    auto enemy = trainer.empty()
                     ? std::make_shared<BattleOpponentAI>(KibboDefs::GetNewRandomKibboData(
                           5, eIVSetUp::RANDOM_RESTRICTED, eEVSetUp::NONE, {.badgeLevelLock = true}, true))
                     : std::make_shared<BattleOpponentAI>(TrainerDefs::GetNewTrainerData(trainer));
    SharedStatInfo::battleInfo =
        std::make_shared<BattleInfo>(Opponents::Player(), enemy, Ref<Node>(), lesson != 0);
    constexpr eBattleTutorialStep steps[] = {eBattleTutorialStep::NONE, eBattleTutorialStep::T_1_0,
                                             eBattleTutorialStep::T_2_0, eBattleTutorialStep::T_3_0,
                                             eBattleTutorialStep::T_4_0};
    // Set before the switch to BattleState, so that the state finds the battle's data complete.
    SharedStatInfo::battleInfo->battleTutorialStep = steps[lesson];
    App::states->Set("BattleState", nullptr, nullptr, false, eStateAction::DEACTIVATE_ALL);

    // One line in, one answer out, until "quit" or the end of the input.
    for (std::string line; std::getline(std::cin, line) && line != "quit";) {
        std::istringstream command(line);
        std::string name, folder;
        double seconds = 1, perSecond = 5;
        // The second word lands in `folder` whatever the command makes of it: an item, an
        // animation, a number of seconds or a place. Words missing at the end leave the defaults,
        // so `film shots` takes one second at 5 pictures a second.
        command >> name >> folder >> seconds >> perSecond;
        std::string answer = "ok";
        if (name == "use") {
            auto* ui = dynamic_cast<BattleUI*>(App::states->Get<BattleState>()->ui());
            ui->UncachedFromBagMenu(folder, SharedStatInfo::battleInfo->player->currentKibboData);
        } else if (name == "time") {
            // Counted at 60 frames a second: `time 2` runs 120 of them as fast as they go, and the
            // answer is the average.
            const int frames = static_cast<int>(std::stod(folder) * 60);
            Display::drawsFrames = true;
            const auto start = std::chrono::steady_clock::now();
            for (int frame = 0; frame < frames; ++frame) {
                game.Frame();
                // Waits until the graphics commands are carried out; otherwise the clock would
                // mostly measure how fast they are handed over. A blind run has no window to wait
                // for.
                if (!isBlind) glFinish();
            }
            const std::chrono::duration<double, std::milli> taken = std::chrono::steady_clock::now() - start;
            Display::drawsFrames = false;
            answer = std::to_string(taken.count() / frames) + " ms a frame";
        } else if (name == "fight") {
            using enum PacedPlayer::eHaste;
            // Any other word, or none at all, plays with NONE.
            PacedPlayer player(game, folder == "holding"   ? HOLDING
                                     : folder == "tapping" ? TAPPING
                                     : folder == "reading" ? READING
                                                           : NONE);
            player.PlayToEnd();
            std::ostringstream told;
            told << player.turns << " turns, " << player.switches << " switches, " << player.switchesBetweenTurns
                 << " between turns, " << player.attacksLearned << " attacks learned, " << player.taps << " taps, "
                 << player.holds << " holds, " << player.seconds << " s, " << player.seconds / player.turns
                 << " s a turn";
            answer = told.str();
        } else if (name == "play") {
            auto* figures = Engine::Get().FindAll<BattleFigures>().front();
            const BattleInfo& battle = *SharedStatInfo::battleInfo;
            // The cast gives both sides of the choice one type, so that `side` refers to the
            // opponent itself. " left" has to be the very end of the line.
            const BattleOpponent& side =
                line.ends_with(" left") ? static_cast<const BattleOpponent&>(*battle.player) : *battle.enemy;
            // The word is looked up as an attack first. If there is one, its element and thing
            // make up the scene of a blow; otherwise the word is played as the name of a move
            // animation.
            const AttackData* attack = AttackDefs::GetData(folder);
            figures->Start(
                attack ? figures->ShowScene(
                             {.type = eAttackEffectType::Hit, .element = attack->element, .thing = attack->thing},
                             side.side, KibboCondition(*side.currentKibboData))
                       : figures->PlayMoveAnimation(folder, side.side, false));
        } else if (name == "pick") {
            // The choice is stored before the screen is left. A place beyond the party throws,
            // because of at().
            SharedStatInfo::partyInfo->selectedKibboData = PlayerDefs::CurrentParty().at(std::stoul(folder));
            App::states->GoBack();
        } else {
            // Commands not known here go to the driver as the whole line, not as the words split
            // above.
            answer = name == "film" ? Film(driver, folder, seconds, perSecond) : driver.Do(line);
        }
        // endl also flushes, so a program that sends commands through a pipe gets the answer
        // before it has to send the next.
        std::cout << answer << std::endl;
    }
}
