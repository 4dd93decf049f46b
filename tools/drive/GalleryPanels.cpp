/*
 * Shows speech boxes, attack panels, bars and counters, each filled with fixed values. Dialogue
 * and Question fill the page with the same dialogue resource through WholePage, while the others
 * place single panels with Put at coordinates of their own. The attack pages run over kAttacks and
 * let the category of each attack choose the template. The pages hand nothing to each other, so
 * each can be changed by itself.
 */
#include "Gallery.h"

#include "content/AttackDefs.h"
#include "content/AttackDisplayInfo.h"
#include "ui/CurrencyBar.h"
#include "ui/FTUE.h"
#include "ui/attacks/AttackLearnNewBox.h"
#include "ui/attacks/AttackStatPopup.h"
#include "ui/attacks/BattleAttackBtn.h"
#include "ui/dialogue/DialogueUI.h"
#include "ui/kibbo/BossHPBar.h"
#include "ui/kibbo/KibboDivisionBar.h"
#include "ui/kibbo/KibboEvolveBar.h"
#include "ui/kibbo/KibboHPBar.h"
#include "ui/kibbo/KibboLevelBar.h"
#include "ui/kibbo/KibboStatsBox.h"

static constexpr const char* kDialogue = "UI/Shared/Dialogue/Dialogue";

static SceneObject& WholePage(SceneObject& page, const std::string& resource) {
    return *UI::Instantiate(resource, &page);
}

void GalleryUI::Dialogue() {
    WholePage(*_page, kDialogue)
        .Get<DialogueUI>()
        ->DisplaySpeech(
            DialogueData("Hello! This speech is long enough for two lines of the box, so that one sees how they "
                         "stand. A third sentence makes it longer still, and a fourth one ends it.",
                         "<b>Somebody</b>", "AvatarScaldrin", eDirection::LEFT, {}, true));
}

void GalleryUI::Question() {
    // The decision is what separates this page from Dialogue, which passes an empty one: here the
    // speech comes with one choice, and 3 coupons as its price.
    const DecisionData decision({"Buy"}, nullptr, nullptr, PurchaseData(eCurrencyType::COUPON, 3));
    WholePage(*_page, kDialogue)
        .Get<DialogueUI>()
        ->DisplaySpeech(DialogueData("Would you like one?", "Zorv", "AvatarZorvDefault", eDirection::RIGHT, decision));
}

// One of each category.
static constexpr const char* kAttacks[] = {"AttackPebbleFlick", "AttackSharpenUp", "AttackMasterDoodle",
                                           "AttackDustCloud"};

void GalleryUI::Attacks() {
    float y = 60;
    for (const char* id : kAttacks) {
        const AttackDisplayInfo info(*AttackDefs::GetData(id), 3);
        Put<BattleAttackBtn>("UI/Shared/Menu/AttackButton", {60, y}).SetUp(info, true);
        Put<AttackStatPopup>(AttackPanel::TemplateFor("AttackStatPopup", info.catagory), {500, y}).SetUp(info);
        y += 250;
    }
}

void GalleryUI::NewAttacks() {
    glm::vec2 place{40, 80};
    for (const char* id : kAttacks) {
        const AttackDisplayInfo info(*AttackDefs::GetData(id), 3);
        Put<AttackLearnNewBox>(AttackPanel::TemplateFor("AttackLearnNewBox", info.catagory), place).SetUp(info, 0);
        // Fills two columns and two rows: (40, 80), (980, 80), (40, 560), (980, 560). A fifth
        // attack would land on the third one's place, so a longer kAttacks needs another rule.
        place = place.x < 900 ? place + glm::vec2(940, 0) : glm::vec2(40, 560);
    }
}

void GalleryUI::Bars() {
    const std::string kibbo = "UI/Shared/Kibbo/";
    Put<BossHPBar>(kibbo + "BossHPBar", {60, 60}).SetHPMax(5, 5000, 3300);
    float y = 170;
    // Full, less than half, an eighth and empty, out of 40.
    for (const int hp : {40, 17, 5, 0}) {
        Put<KibboHPBar>(kibbo + "HPBar", {60, y}).SetHPMax(40, hp);
        y += 110;
    }
    for (int division = 1; division <= 4; ++division) {
        Put<KibboDivisionBar>(kibbo + "DivisionBar", {560, 100 + 70.f * static_cast<float>(division)}).SetUp(division);
    }
    Put<KibboEvolveBar>(kibbo + "EvolveBar", {560, 520}).SetUp(3, 5);
    // Both figures are 0, the case in which a share of one in the other has no value.
    Put<KibboEvolveBar>(kibbo + "EvolveBar", {560, 630}).SetUp(0, 0);
    Put<KibboLevelBar>(kibbo + "LevelBar", {820, 520}).SetLevel(100);
    Put<KibboStatsBox>(kibbo + "StatsBox", {1000, 60}).Set(31, 3, 104, 0, 22, 1, 17, 2);
    Put<CoinBar>("UI/Shared/Menu/CoinBar", {60, 660}).SetUp(12345);
    Put<CouponBar>("UI/Shared/Menu/CouponBar", {60, 770}).SetUp(12);
    Put<MPCoinBar>("UI/Shared/Menu/MPCoinBar", {560, 770}).SetUp(1234567);
    Put<MPCouponBar>("UI/Shared/Menu/MPCouponBar", {1000, 770}).SetUp(7);
    SceneObject& target = Put("UI/Shared/Menu/RoundButton", {1600, 700});
    // The button has to exist first, since the arrow is set up for that very object.
    FTUE::SetUpFTUEArrow(*_page, target);
}
