/*
 * Puts live widgets and list cells on screen, filled with real game content, one page at a time.
 * GalleryState loads the content and the definitions first, then has GalleryUI build its first
 * page; from there the keys drive everything. Each page is one method, called through the table in
 * ShowPage, and places its parts with Put or List beneath the shared _page object. That object is
 * thrown away and made anew at every turn, so a page method keeps nothing between visits, though
 * some of them also write to the player's data, which stays.
 */
#include "Gallery.h"

#include "app/AssetBundleController.h"
#include "app/GameDefs.h"
#include "content/AttackDefs.h"
#include "content/ItemDefs.h"
#include "content/KibboDefs.h"
#include "content/PlayerAvatarDefs.h"
#include "content/QuestDefs.h"
#include "content/RecipeDefs.h"
#include "content/multiplayer/MPGameDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Engine.h"
#include "engine/core/Format.h"
#include "engine/input/Input.h"
#include "engine/resources/Resources.h"
#include "engine/templates/ComponentType.h"
#include "profile/CloudContainer.h"
#include "profile/PlayerDefs.h"
#include "profile/SaveDataController.h"
#include "profile/TournamentDefs.h"
#include "ui/CheckboxButton.h"
#include "ui/FillProgressBar.h"
#include "ui/MenuBase.h"
#include "ui/MenuDialogue.h"
#include "ui/MenuPageIndexBar.h"
#include "ui/PipUI.h"
#include "ui/SortButton.h"
#include "ui/cells/AttackCell.h"
#include "ui/cells/BootcampCell.h"
#include "ui/cells/DeckCell.h"
#include "ui/cells/GachaCell.h"
#include "ui/cells/InvestmentCell.h"
#include "ui/cells/ItemDescriptionCell.h"
#include "ui/cells/ItemTournamentCell.h"
#include "ui/cells/KibboCell.h"
#include "ui/cells/KibbodexCell.h"
#include "ui/cells/LanguageCell.h"
#include "ui/cells/QuestActiveCell.h"
#include "ui/cells/QuestCompleteCell.h"
#include "ui/cells/RecipeCell.h"
#include "ui/cells/SalesmanZorvAvatarCell.h"
#include "ui/cells/SalesmanZorvItemCell.h"
#include "ui/cells/SaveDataCell.h"
#include "ui/cells/TournamentEventCell.h"

REGISTER_COMPONENT(GalleryState);
REGISTER_COMPONENT(GalleryUI);

void GalleryState::Activate(SceneObject& container, Transition transInInfo) {
    // The transition is moved away here and must not be read afterwards.
    StateBase::Activate(container, std::move(transInInfo));
    Start(LoadContent());
}

Steps GalleryState::LoadContent() {
    // Nothing is loaded a second time when the bundles are already in.
    if (!App::assetBundle->fullyLoaded) co_await App::assetBundle->StartLoad(eAssetBundleTag::EVERYTHING);
    GameDefs::SetUpDefs();
    MPGameDefs::SetUpDefs();
    App::currentMode = eGameMode::CAMPAIGN;
    // This is what builds the first page: GalleryUI's SetLabels calls ShowPage. It needs _ui from
    // CreateUI, and the definitions set up just above, from which the pages take ids and names.
    _ui->SetLabels();
    // Comes last, so that the first page stands before the activation is reported complete.
    co_await ActivateComplete();
}

void GalleryState::CreateUI(SceneObject& container) {
    SceneObject& page = SceneObject::New("Gallery", &container);
    page.transform().SetAnchoring({.anchorMin = {0, 0}, .anchorMax = {1, 1}, .sizeDelta = {0, 0}});
    _ui = &page.Add<GalleryUI>();
}

void GalleryUI::OnUpdate() {
    // If both keys go down in the same frame, Right wins.
    const int turn = Input::WentDown("Right") ? 1 : Input::WentDown("Left") ? -1 : 0;
    // May leave the range of pages for a moment, to -1 or one past the end; ShowPage brings it
    // back.
    _number += turn;
    if (turn != 0) ShowPage();
    if (!Input::WentDown("Space")) return;
    // Any language but Spanish changes to Spanish, and Spanish to English. Starting from a third
    // language, Space therefore goes to Spanish and from then on swaps the two, without returning
    // to the first.
    const bool isSpanish = LocalizationDefs::GetCurrentLanguage() == eLanguage::ES;
    LocalizationDefs::SetLanguage(isSpanish ? eLanguage::EN : eLanguage::ES, true);
}

void GalleryUI::ShowPage() {
    // There is no page yet on the first call. Put and Note hang their objects beneath _page, so
    // the old contents go with it.
    if (_page) _page->Destroy();
    SceneObject& page = SceneObject::New("Page", &object());
    page.transform().SetAnchoring({.anchorMin = {0, 0}, .anchorMax = {1, 1}, .sizeDelta = {0, 0}});
    // Must be set before the page's method runs, because Put and Note take their parent from
    // _page.
    _page = &page;
    Image& stripes = page.Add<Image>();
    stripes.SetSprite(Resources::GetSprite("UI/Kit/StripesMint"));
    stripes.mode = Image::Mode::Tiled;

    using Gallery = GalleryUI;
    // The order here is the order in which Right goes through the pages. Their number is taken
    // from the table, so a new page needs only its method and an entry.
    static constexpr void (Gallery::*pages[])() = {
        &Gallery::Buttons,     &Gallery::Kibbos,     &Gallery::Items,  &Gallery::Shops,        &Gallery::Storage,
        &Gallery::Camps,       &Gallery::Quests,     &Gallery::Others, &Gallery::Dialogue,     &Gallery::Question,
        &Gallery::Attacks,     &Gallery::NewAttacks, &Gallery::Bars,   &Gallery::OnlineKibbos, &Gallery::OnlineStorage,
        &Gallery::OnlineItems, &Gallery::Friends,    &Gallery::Trades, &Gallery::Arena,        &Gallery::Raid};
    const int count = static_cast<int>(std::size(pages));
    // The count is added first because % keeps the sign of a negative number in C++. With 20
    // pages, Left on page 0 gives -1, then 19 % 20 = 19, the last page; Right on page 19 gives 20,
    // then 40 % 20 = 0.
    _number = (_number + count) % count;
    (this->*pages[_number])();
}

SceneObject& GalleryUI::Put(const std::string& resource, glm::vec2 place, glm::vec2 size) {
    SceneObject* made = UI::Instantiate(resource, _page.get());
    // A misspelt template stops here with its name, rather than at a null pointer further on.
    if (!made) throw std::logic_error("there is no template " + resource);
    Transform& transform = made->transform();
    // A size of zero stands for the template's own size.
    if (size == glm::vec2(0)) size = transform.size();
    const glm::vec2 pivot = transform.anchoring().pivot;
    // Places count downwards from the upper left, while the anchored position counts upwards and
    // belongs to the pivot, so the pivot's share of the size is added. A 200 by 100 widget with
    // its pivot in the middle, put at {40, 40}, gets {40 + 100, -40 - 50} = {140, -90}.
    const glm::vec2 corner{place.x + size.x * pivot.x, -place.y - size.y * (1 - pivot.y)};
    transform.SetAnchoring({{0, 1}, {0, 1}, pivot, corner, size});
    return *made;
}

void GalleryUI::Note(const std::string& text, glm::vec2 place) {
    SceneObject& note = SceneObject::New("Note", _page.get());
    // With the pivot in the upper left corner, Put's sum shrinks to the place itself with y
    // negated.
    note.transform().SetAnchoring({{0, 1}, {0, 1}, {0, 1}, {place.x, -place.y}, {700, 40}});
    note.Add<Label>().SetText(text);
}

void GalleryUI::Buttons() {
    glm::vec2 place{40, 40};
    // Two rows of five, at y 40 and 188, with columns 376 apart from x 40. The fixed row below
    // starts at 336, where the loop's next one would be. An empty colour leaves the plain
    // template's name, and each of the ten combinations must exist as a template, or Put throws.
    for (const std::string kind : {"Button", "IconButton"}) {
        place.x = 40;
        for (const std::string colour : {"", "Primary", "Danger", "Quiet", "Online"}) {
            auto& btn = Put<MenuBtnBase>("UI/Shared/Menu/" + kind + colour, place);
            btn.SetTitle(colour.empty() ? "Normal" : colour);
            place.x += 376;
        }
        place.y += 148;
    }
    Put<MenuBtnBase>("UI/Shared/Menu/Button", {40, 336}).SetEnabled(false);
    Put<MenuBtnBase>("UI/Shared/Menu/Button", {416, 336}).SetTitle("A button with a very long title");
    // A single long word, which offers no space to break the line at, unlike the title before it.
    Put<MenuBtnBase>("UI/Shared/Menu/IconButton", {792, 336}).SetTitle("Wiederherstellungsversuch");
    Put<MenuBtnBase>("UI/Shared/Menu/BackButton", {1168, 336}).SetTitle("Back");
    Put("UI/Shared/Menu/RoundButton", {40, 484});
    Put("UI/Shared/Menu/RoundButtonQuiet", {188, 484});
    Put<MenuBtnBase>("UI/Shared/Menu/RoundButton", {336, 484}).SetEnabled(false);
    Put("UI/Shared/Menu/RoundBackButton", {484, 484});
    Put("UI/Shared/Menu/Ribbon", {680, 480}).FindDeep("Label")->Get<Label>()->SetText("Title ribbon");
    auto& box = Put<CheckboxButton>("UI/Shared/Menu/CheckboxButton", {40, 790});
    box.SetText("Vibration");
    box.SetCheckbox(true);
    auto& sort = Put<SortButton>("UI/Shared/Menu/SortButton", {500, 780});
    sort.SetText("Level");
    sort.SetArrowState(eSortButtonState::ASCENDING);
    Put<MenuPageIndexBar>("UI/Shared/Menu/PageDots", {840, 820}).SetUp(5, 12, 1);
    Put<PipUI>("UI/Shared/Menu/Pip", {1280, 812}).SetPipCount(12);
    Put<FillProgressBar>("UI/Shared/Menu/ProgressBar", {1380, 818}).SetMaxSteps(10, 7);
    auto& dialogue = Put<MenuDialogue>("UI/Shared/Menu/Dialogue", {40, 640});
    dialogue.Start(dialogue.TweenTextCo("What should Snippet do?", -1, true));
}

// Health is a share of the full hit points, from 0 to 1, and the result is cut down to a whole
// number: .7 of 41 gives 28.
static std::shared_ptr<KibboData> Kibbo(std::string_view id, int level, float health) {
    auto kibbo = KibboDefs::GetNewKibboData(id, level, eIVSetUp::MAX, eEVSetUp::MAX);
    kibbo->SetHP(static_cast<int>(static_cast<float>(kibbo->hpStat) * health));
    return kibbo;
}

ScrollMenu& GalleryUI::List(float x, float width) {
    auto& list = Put<ScrollMenu>("UI/Shared/Menu/ScrollMenu", {x, 24}, {width, 1040});
    list.SetUp(1, true, 8, 8, 14, false);
    return list;
}

static const std::string kCells = "UI/Campaign/Menu/Cells/";

void GalleryUI::Kibbos() {
    ScrollMenu& list = List(16, 1080);
    // Appends one cell to the left list. GetLastCell then returns that cell, so selecting or
    // disabling it must come before the next add.
    const auto add = [&](const std::shared_ptr<KibboData>& kibbo, const KibboCellDisplayParams& params) {
        list.AddNewCell<KibboCell>(kCells + "KibboCell").SetUp(kibbo, params, true);
    };
    add(Kibbo("KibboStapelord", 12, .7f), {.tag = eKibboCellTagType::OUT});
    list.TrySetCellSelected(list.GetLastCell());
    add(Kibbo("KibboMarbullion", 100, .4f), {.tag = eKibboCellTagType::NEW, .divisionSize = eDivisionUISize::SMALL});
    auto ill = Kibbo("KibboSnailanche", 9, .1f);
    ill->isPoisoned = ill->isParalysed = true;
    add(ill, {});
    add(Kibbo("KibboWishaway", 9, 0), {});
    list.GetLastCell()->SetEnabled(false);
    list.AddHeaderCell(TextDefs::QUEST_BOOK_SCROLL_MENU_ACTIVE_HEADER().value_or(""));
    add(Kibbo("KibboFlamingeo", 30, 1), {.tournamentCost = 12, .ShowStatsBtn = true});
    // A cell without any kibbo, to see how it looks empty.
    add(nullptr, {});
    for (const auto& id : KibboDefs::GetIDs({})) add(Kibbo(id, 5, 1), {});

    ScrollMenu& dex = List(1180, 680);
    int number = 0;
    for (const auto& id : KibboDefs::GetIDs({})) {
        // Runs 1, 2, 3, 0 and so on, which switches on one, two, three and then none of the cell's
        // three flags. Neighbouring cells thus differ, and four in a row show each combination
        // used.
        const int kind = ++number % 4;
        dex.AddNewCell<KibbodexCell>(kCells + "KibbodexCell")
            .SetUp(id, KibboDefs::AssetID(id), KibboDefs::Name(id), Species{.number = number}.NumberText(), kind > 0,
                   kind > 1, kind > 2);
    }
}

void GalleryUI::Items() {
    ScrollMenu& items = List(16, 900);
    ScrollMenu& attacks = List(980, 880);
    for (int i = 0; i < ItemDefs::idCount(); ++i) {
        const std::string id = *ItemDefs::GetID(i);
        // The numbers are spread by sevens and stay below 100: item 3 gets 21, item 15 gets 105 %
        // 100 = 5. Items 3, 8, 13 and so on have the last flag set, and the item after each of
        // them appears a second time as a plain ItemCell.
        items.AddNewCell<ItemDescriptionCell>(kCells + "ItemDescriptionCell")
            .SetUp(id, ItemDefs::Name(id), ItemDefs::Description(id), ItemDefs::AssetID(id), i * 7 % 100, i % 5 == 3);
        if (i % 5 == 4) {
            items.AddNewCell<ItemCell>(kCells + "ItemCell")
                .SetUp(id, ItemDefs::Name(id), {}, ItemDefs::AssetID(id), 3, false);
        }
    }
    for (const char* id : {"AttackPebbleFlick", "AttackSharpenUp", "AttackDeepBreath", "AttackGoldStar",
                           "AttackFinalExam", "AttackRubOut", "AttackRegisteredMail", "AttackMasterDoodle"}) {
        // The data is dereferenced unchecked, so each id in the list above must exist in
        // AttackDefs.
        attacks.AddNewCell<AttackCell>(kCells + "AttackCell").SetUp(*AttackDefs::GetData(id));
    }
}

void GalleryUI::Shops() {
    ScrollMenu& items = List(16, 900);
    ScrollMenu& avatars = List(980, 880);
    items.AddNewCell<GachaCell>(kCells + "GachaCell");
    for (int i = 0; i < 12; ++i) {
        // Takes every fourth item for variety, up to index 44, so the definitions must hold at
        // least 45.
        const std::string id = *ItemDefs::GetID(i * 4);
        if (i % 2 == 0) items.AddNewCell<SalesmanZorvItemCell>(kCells + "SalesmanZorvItemCell").SetUp(id);
        else items.AddNewCell<ItemTournamentCell>(kCells + "ItemTournamentCell").SetUp(id, i);
    }
    int number = 0;
    for (const auto& id : PlayerAvatarDefs::GetIDs({})) {
        auto& cell = avatars.AddNewCell<SalesmanZorvAvatarCell>(kCells + "SalesmanZorvAvatarCell");
        // The states run 1, 2, 0 and repeat; the second avatar, in state 2, is also the one made
        // active.
        cell.SetUp(id, static_cast<eAvatarCellState>(++number % 3), PlayerAvatarDefs::Name(id), eCurrencyType::COIN, 0,
                   PlayerAvatarDefs::AssetID(id));
        cell.SetAsActive(number == 2);
    }
}

static void FillShelves() {
    // Both Storage and Camps call this each time they are built. A party with anyone in it is left
    // as it is, and then no bootcamp is begun here either.
    if (PlayerDefs::CurrentPartyCount() > 0) return;
    for (const auto& id : KibboDefs::GetIDs({})) PlayerDefs::SetKibboCaught(Kibbo(id, 20, 1), true);
    // Needs somebody in the storage's first place, hence after the loop that catches them.
    // Bootcamp 1 is the middle one of the three that Camps shows.
    BootcampDefs::AddKibboToBootcamp(*PlayerDefs::PlayerStorageGetKibbo(0), 1);
    BootcampDefs::BeginBootcamp(1, Engine::Get().clock.UtcSeconds());
}

void GalleryUI::Storage() {
    FillShelves();
    ScrollMenu& decks = List(16, 1060);
    for (int i = 0; i < 5; ++i) decks.AddNewCell<DeckCell>(kCells + "DeckCell").SetUp(i, i < 3);
}

void GalleryUI::Camps() {
    FillShelves();
    ScrollMenu& camps = List(16, 1060);
    for (int i = 0; i < 3; ++i) camps.AddNewCell<BootcampCell>(kCells + "BootcampCell").SetUp(i);
}

void GalleryUI::Quests() {
    ScrollMenu& quests = List(16, 900);
    for (int i = 0; i < QuestDefs::Count(); ++i) {
        const std::string id = *QuestDefs::GetID(i);
        // Quests 1, 4, 7 and so on appear as complete, with their first solution, or an empty id
        // if they have none; the others appear as active.
        const auto solutions = QuestDefs::SolutionIDs(id);
        if (i % 3 != 1) quests.AddNewCell<QuestActiveCell>(kCells + "QuestActiveCell").SetUp(id);
        else
            quests.AddNewCell<QuestCompleteCell>(kCells + "QuestCompleteCell")
                .SetUp(id, solutions.empty() ? "" : solutions[0]);
    }
    ScrollMenu& recipes = List(980, 880);
    for (int i = 0; i < RecipeDefs::Count(); ++i) {
        recipes.AddNewCell<RecipeCell>(kCells + "RecipeCell").SetUp(*RecipeDefs::GetID(i), i % 4);
    }
}

void GalleryUI::Others() {
    // Of the three cells below, number 1 has just begun, number 2 began a million seconds ago,
    // about eleven and a half days, and number 0 is not touched here.
    InvestmentDefs::BeginInvestment(1, Engine::Get().clock.UtcSeconds());
    InvestmentDefs::BeginInvestment(2, Engine::Get().clock.UtcSeconds() - 1e6);
    ScrollMenu& list = List(16, 900);
    for (int i = 0; i < 3; ++i) list.AddNewCell<InvestmentCell>(kCells + "InvestmentCell").SetUp(i);
    const auto save = std::make_shared<CloudContainer>();
    // In ticks, unlike the seconds that the investments above take.
    save->lastModifiedTimestamp = Engine::Get().clock.UtcTicks();
    save->player = App::saveData->player;
    list.AddNewCell<SaveDataCell>("UI/Shared/Menu/Cells/SaveDataCell").SetUp(save);

    ScrollMenu& others = List(980, 880);
    // Needs at least one tournament to be defined.
    const auto events = TournamentDefs::TournamentEventIDs(TournamentDefs::GetAllTournamentIDs().front());
    for (int i = 0; i < static_cast<int>(events.size()); ++i) {
        auto& cell = others.AddNewCell<TournamentEventCell>(
            kCells + (i == 1 ? "TournamentNextEventCell" : "TournamentEventCell"));
        // The states run 2, 0, 1 and repeat, so three events show all three. The second event also
        // has a template of its own, with the same component on it.
        cell.SetUp(events[static_cast<std::size_t>(i)], i, static_cast<eTournamentEventCellState>((i + 2) % 3));
        cell.EnableCountdown(true);
        cell.SetCountdown(80'000);
    }
    for (const eLanguage language : LocalizationDefs::GetLanguages())
        others.AddNewCell<LanguageCell>("UI/Shared/Menu/Cells/LanguageCell").SetUp(language);
}
