/*
 * Fills a cell with the outcome of one arena battle. The sign of the fame change alone decides
 * between won and lost, and so picks the result text, the colour and the fame icon; fromBattle
 * picks the wording and the background. Every part is set on each call, so a cell can be populated
 * again.
 */
#include "ui/multiplayer/MPArenaModeActivityCell.h"

#include "app/App.h"
#include "app/AssetBundleController.h"
#include "content/text/MPArenaModeDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Image.h"
#include "ui/Child.h"

REGISTER_COMPONENT(MPArenaModeActivityCell);

static constexpr Color kPositiveAmountTextColor{0, 0xBF / 255.f, 0, 1},
    kNegativeAmountTextColor{0xE0 / 255.f, 1 / 255.f, 0, 1};

void MPArenaModeActivityCell::Populate(bool fromBattle, int fameDelta) {
    using Texts = MPArenaModeDefs;
    // Only the plus has to be added, as to_string brings the minus: 5 gives "+5", -5 gives "-5"
    // and 0 stays "0".
    SetChildText(*this, "Amount", (fameDelta > 0 ? "+" : "") + std::to_string(fameDelta));
    FindChild<Label>(*this, "Amount")->color = fameDelta > 0   ? kPositiveAmountTextColor
                                               : fameDelta < 0 ? kNegativeAmountTextColor
                                                               : Color{0, 0, 0, 1};
    // A change of 0 counts as won in text and icon, though its amount is black.
    const bool isLost = fameDelta < 0;
    if (fromBattle) {
        SetChildText(*this, "Title", Texts::ARENA_ATTACK_OUTCOME_HEADING());
        SetChildText(*this, "Result",
                     isLost ? Texts::ARENA_OUTCOME_LOSE_HEADING() : Texts::ARENA_OUTCOME_WIN_HEADING());
    } else {
        SetChildText(*this, "Title", Texts::ARENA_DEFENSE_TEAM_SUBHEADING());
        SetChildText(*this, "Result",
                     isLost ? Texts::ARENA_DEFENSE_TEAM_OUTCOME_LOSE_HEADING_2()
                            : Texts::ARENA_DEFENSE_TEAM_OUTCOME_WIN_HEADING_2());
    }
    const auto show = [this](const char* part, const char* assetId) {
        FindChild<Image>(*this, part)->SetSprite(App::assetBundle->LoadSprite(assetId, eSpriteAssetType::NONE));
    };
    show("Background", fromBattle ? "UI_Arena_Cell_Player" : "UI_Arena_Cell_Opponent");
    show("FameIcon", isLost ? "UI_Arena_Icon_Fame_Red" : "UI_Arena_Icon_Fame");
}
