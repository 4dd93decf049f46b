#include "Gallery.h"

#include "app/AssetBundleController.h"
#include "app/GameDefs.h"
#include "content/KibboDefs.h"
#include "content/text/LocalizationDefs.h"
#include "engine/input/Input.h"
#include "engine/resources/Resources.h"
#include "engine/templates/ComponentType.h"
#include "ui/MenuDialogue.h"
#include "ui/MenuBase.h"
#include "ui/ScrollMenu.h"
#include "ui/cells/KibboCell.h"

REGISTER_COMPONENT(GalleryState);
REGISTER_COMPONENT(GalleryUI);

void GalleryState::Activate(SceneObject& container, Transition transInInfo) {
    StateBase::Activate(container, std::move(transInInfo));
    Start(LoadContent());
}

Steps GalleryState::LoadContent() {
    if (!App::assetBundle->fullyLoaded) co_await App::assetBundle->Load(eAssetBundleTag::EVERYTHING);
    GameDefs::SetUpDefs();
    App::currentMode = eGameMode::CAMPAIGN;
    _ui->SetLabels();
    co_await ActivateComplete();
}

void GalleryState::CreateUI(SceneObject& container) {
    SceneObject& page = SceneObject::New("Gallery", &container);
    page.transform().SetAnchoring({.anchorMin = {0, 0}, .anchorMax = {1, 1}, .sizeDelta = {0, 0}});
    _ui = &page.Add<GalleryUI>();
}

void GalleryUI::OnUpdate() {
    const int turn = Input::WentDown("Right") ? 1 : Input::WentDown("Left") ? -1 : 0;
    number_ += turn;
    if (turn != 0) ShowPage();
    if (!Input::WentDown("Space")) return;
    const bool isSpanish = LocalizationDefs::GetCurrentLanguage() == eLanguage::ES;
    LocalizationDefs::SetLanguage(isSpanish ? eLanguage::EN : eLanguage::ES, true);
}

void GalleryUI::ShowPage() {
    if (page_) page_->Destroy();
    SceneObject& page = SceneObject::New("Page", &object());
    page.transform().SetAnchoring({.anchorMin = {0, 0}, .anchorMax = {1, 1}, .sizeDelta = {0, 0}});
    page_ = &page;
    Image& stripes = page.Add<Image>();
    stripes.SetSprite(Resources::GetSprite("UI/Kit/StripesMint"));
    stripes.mode = Image::Mode::Tiled;

    static constexpr void (GalleryUI::*pages[])() = {&GalleryUI::Buttons, &GalleryUI::Kibbos};
    const int count = static_cast<int>(std::size(pages));
    number_ = (number_ + count) % count;
    (this->*pages[number_])();
}

SceneObject& GalleryUI::Put(const std::string& resource, glm::vec2 place, glm::vec2 size) {
    SceneObject* made = UI::Instantiate(resource, page_.get());
    if (!made) throw std::logic_error("there is no template " + resource);
    Transform& transform = made->transform();
    if (size == glm::vec2(0)) size = transform.size();
    const glm::vec2 pivot = transform.anchoring().pivot;
    const glm::vec2 corner{place.x + size.x * pivot.x, -place.y - size.y * (1 - pivot.y)};
    transform.SetAnchoring({{0, 1}, {0, 1}, pivot, corner, size});
    return *made;
}

void GalleryUI::Note(const std::string& text, glm::vec2 place) {
    SceneObject& note = SceneObject::New("Note", page_.get());
    note.transform().SetAnchoring({{0, 1}, {0, 1}, {0, 1}, {place.x, -place.y}, {700, 40}});
    note.Add<Label>().SetText(text);
}

void GalleryUI::Buttons() {
    glm::vec2 place{40, 40};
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
    Put<MenuBtnBase>("UI/Shared/Menu/IconButton", {792, 336}).SetTitle("Wiederherstellungsversuch");
    Put<MenuBtnBase>("UI/Shared/Menu/BackButton", {1168, 336}).SetTitle("Back");
    Put("UI/Shared/Menu/RoundButton", {40, 484});
    Put("UI/Shared/Menu/RoundButtonQuiet", {188, 484});
    Put<MenuBtnBase>("UI/Shared/Menu/RoundButton", {336, 484}).SetEnabled(false);
    Put("UI/Shared/Menu/RoundBackButton", {484, 484});
    Put("UI/Shared/Menu/Ribbon", {680, 480}).FindDeep("Label")->Get<Label>()->SetText("Title ribbon");
    auto& dialogue = Put<MenuDialogue>("UI/Shared/Menu/Dialogue", {40, 640});
    dialogue.Start(dialogue.TweenTextCo("What should Snippet do?", -1, true));
}

static std::shared_ptr<KibboData> Kibbo(std::string_view id, int level, float health) {
    auto kibbo = KibboDefs::GetNewKibboData(id, level, eIVSetUp::MAX, eEVSetUp::MAX);
    kibbo->SetHP(static_cast<int>(static_cast<float>(kibbo->hpStat) * health));
    return kibbo;
}

void GalleryUI::Kibbos() {
    auto& list = Put<ScrollMenu>("UI/Shared/Menu/ScrollMenu", {16, 40}, {1080, 1000});
    list.SetUp(2, true, 8, 8, 14, true);
    const auto add = [&](const std::shared_ptr<KibboData>& kibbo, const KibboCellDisplayParams& params) {
        auto& cell = list.AddNewCell<KibboCell>("UI/Campaign/Menu/Cells/KibboCell");
        cell.SetUp(kibbo, params, true);
        return Ref(&cell);
    };
    list.TrySetCellSelected(add(Kibbo("KibboStapelord", 12, .7f), {.tag = eKibboCellTagType::OUT}).get());
    add(Kibbo("KibboMarbullion", 100, .4f), {.tag = eKibboCellTagType::NEW, .divisionSize = eDivisionUISize::SMALL});
    auto ill = Kibbo("KibboSnailanche", 9, .1f);
    ill->isPoisoned = ill->isParalysed = true;
    add(ill, {});
    add(Kibbo("KibboWishaway", 9, 0), {});
    list.AddHeaderCell("Tournament");
    add(Kibbo("KibboFlamingeo", 30, 1), {.tournamentCost = 12, .ShowStatsBtn = true});
    add(nullptr, {});
    for (const auto& id : KibboDefs::GetIDs({})) add(Kibbo(id, 5, 1), {});
}
