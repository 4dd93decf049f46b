/*
 * Draws one challenge as a list cell: its text, progress, reward and the time left. SetUp copies
 * the challenge and fills everything once; after that OnUpdate rewrites the running time and
 * switches the visible parts when a cooldown starts or ends. _wasCoolingDown links the two,
 * holding what the cell shows now, to be compared with what the data says at the server's present
 * time. Texts are looked up by an id that depends on the kind of challenge.
 */
#include "multiplayer/shops/MPChallengeCell.h"

#include "app/App.h"
#include "app/FernwickUtils.h"
#include "app/ServerTimeController.h"
#include "content/multiplayer/MPItemDefs.h"
#include "content/multiplayer/MPKibboDefs.h"
#include "content/multiplayer/MPPlayerAvatarDefs.h"
#include "content/text/MPTextDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "ui/AssetIcon.h"
#include "ui/Child.h"
#include "ui/FillProgressBar.h"

REGISTER_COMPONENT(MPChallengeCell);

using enum eChallengeTagType;

// What the description asks for besides the number.
enum class eWhich { NONE, ITEM, SPECIES, DIVISION, ELEMENT };

// The defaults fit the commonest case, so {"ChallengeDonate"} means a text with a number and no
// name, while {"ChallengeCraftSingleItem", eWhich::ITEM, false} has an item's name and no number.
struct ChallengeText {
    const char* id = nullptr;  // none: "Challenge" and the kind's name
    eWhich which = eWhich::NONE;
    // Also decides the placeholders: with a number, {0} is the target and {1} the name; without
    // one, {0} is the name.
    bool hasNumber = true;
};

// Kinds without a case get the empty default, whose null id makes RefreshTextValues build one from
// the kind's name. A new kind thus needs an entry only if its text takes a name, has no number or
// goes by another id.
static ChallengeText TextOf(eChallengeTagType kind) {
    switch (kind) {
        case WildKibbo:
        case BattleCompletePvWK: return {"ChallengeWildKibbo"};
        case DonateKibbo: return {"ChallengeDonate"};
        case PlayerLevelUp: return {"ChallengeLevelPlayer"};
        case KibboLevelUp: return {"ChallengeLevelKibbo"};
        case FriendAdd: return {"ChallengeFriend"};
        case CraftSingleItem: return {"ChallengeCraftSingleItem", eWhich::ITEM, false};
        case WildKibboBattleRarity: return {"ChallengeWildKibboBattleRarity", eWhich::DIVISION};
        case BattleCatchPvWK: return {"ChallengePvWKCatch"};
        case BattleCatchPvWKR: return {"ChallengePvWKRarityCatch", eWhich::DIVISION};
        case BattleCatchPvWKName: return {"ChallengePvWKNameCatch", eWhich::SPECIES, false};
        case BattleCatchPvWKElement: return {"ChallengePvWKTypeCatch", eWhich::ELEMENT};
        case BattleCompletePvP: return {"ChallengePvPComplete"};
        case BattleCompletePvF: return {"ChallengePvFComplete"};
        case BattleCompleteArena: return {"ChallengeFightPit"};
        case BattleCompleteRaidBoss: return {"ChallengeRaidBoss"};
        case BattleWinPvP: return {"ChallengePvPWin"};
        case BattleWinPvWK: return {"ChallengePvWKWin"};
        case BattleWinPvWKR: return {"ChallengeWildKibboRarityWin", eWhich::DIVISION};
        case BattleWinArena: return {"ChallengeFightPitWin"};
        case BattleWinPvF: return {"ChallengePvFWin"};
        case CollectItem: return {"ChallengePickupItemName", eWhich::ITEM, false};
        case CollectItemAny: return {"ChallengePickupItem"};
        case CollectCrate: return {"ChallengePickupCrate"};
        case CollectItemName: return {"ChallengePickupItemNameAmount", eWhich::ITEM};
        case PurchaseItemName: return {"ChallengeItemPurchaseName", eWhich::ITEM, false};
        case PurchaseItemNumber: return {"ChallengeItemPurchaseNumber"};
        case UseItemName: return {"ChallengeItemUseName", eWhich::ITEM, false};
        case UseItemNumber: return {"ChallengeItemUseNumber"};
        default: return {};
    }
}

// The id is the challenge's tagID, and its meaning depends on the kind. NONE gives an empty
// optional, which is still handed to Format.
static std::optional<std::string> NameOfWhich(eWhich which, const std::string& id) {
    switch (which) {
        case eWhich::ITEM: return MPItemDefs::Name(id);
        case eWhich::SPECIES: return MPKibboDefs::Name(id);
        case eWhich::DIVISION: return TextDefs::GetLocalizedString("KIBBO_DIVISON_" + id);
        case eWhich::ELEMENT: {
            // Element ids may come in mixed case while the keys are upper case: "Fire" becomes
            // KIBBO_ELEMENT_FIRE. Division ids are used as they are.
            std::string key = "KIBBO_ELEMENT_" + id;
            // The character goes in as unsigned because std::toupper is undefined for negative
            // values other than EOF.
            std::ranges::transform(key, key.begin(),
                                   [](unsigned char c) { return static_cast<char>(std::toupper(c)); });
            return TextDefs::GetLocalizedString(key);
        }
        default: return {};
    }
}

// Server time in seconds, the same scale as cooldownExpires and endTime.seconds, from which it is
// subtracted.
static double Now() { return App::serverTime->now(); }

void MPChallengeCell::Describe(ComponentType& type) {
    CellBase::Describe(type);
    type.Field("completeSpr", &MPChallengeCell::completeSpr);
    type.Field("cooldownSpr", &MPChallengeCell::cooldownSpr);
}

bool MPChallengeCell::IsCoolingDown() const { return _data.IsCoolingDown(Now()); }
bool MPChallengeCell::IsClaimable() const { return _data.IsClaimable(Now()); }

// RefreshSelectedValues has to run before ShowTimes, which reads the _wasCoolingDown it sets; the
// other way round, a cell used again could write its time into the label of its former state.
void MPChallengeCell::SetUp(const MPChallengeData& challenge) {
    CellBase::SetUp(challenge.id);
    _data = challenge;
    SetUsed(true);
    RefreshTextValues();
    ShowReward();
    RefreshSelectedValues();
    ShowTimes();
}

void MPChallengeCell::RefreshTextValues() {
    const ChallengeText text = TextOf(_data.challengeType);
    // A kind named Foo without an entry in TextOf gets the id "ChallengeFoo".
    const std::string id = text.id ? text.id : "Challenge" + std::string(NameOf(_data.challengeType));
    const auto localized = [&](const char* column) {
        return LocalizationDefs::GetLocalizedString(eGooglePage::Challenge, id, column);
    };
    SetChildText(*this, "Title", localized("title"));
    const auto which = NameOfWhich(text.which, _data.tagID);
    SetChildText(*this, "Description",
                 text.hasNumber ? Format(localized("description"), _data.target, which)
                                : Format(localized("description"), which));
    // With a target of 5 and a progress of 3, the bar has 5 steps with 3 filled, and the count
    // reads "3/5".
    FindChild<FillProgressBar>(*this, "Progress")->SetMaxSteps(static_cast<float>(_data.target), _data.progress);
    SetChildText(*this, "Progress/Count", Format("{0}/{1}", _data.progress, _data.target));
    SetChildText(*this, "Complete/Label", MPTextDefs::MP_CHALLENGE_CELL_COMPLETE_TITLE());
}

void MPChallengeCell::ShowReward() {
    SetChildText(*this, "Reward/Title", MPTextDefs::MP_CHALLENGE_CELL_REWARD_TITLE());
    std::string icon;
    std::optional<std::string> name;
    // Coins and coupons get an icon but no name, so their content is the bare amount. A kind not
    // listed has neither and shows its amount without an icon.
    switch (_data.rewardType) {
        case eRewardType::COIN: icon = MPItemDefs::kCoinAssetID; break;
        case eRewardType::COUPON: icon = MPItemDefs::kCouponAssetID; break;
        case eRewardType::ITEM:
            icon = MPItemDefs::AssetID(_data.rewardId), name = MPItemDefs::Name(_data.rewardId);
            break;
        case eRewardType::KIBBO:
            icon = MPKibboDefs::AssetID(_data.rewardId), name = MPKibboDefs::Name(_data.rewardId);
            break;
        case eRewardType::AVATAR:
            icon = MPPlayerAvatarDefs::AssetID(_data.rewardId), name = MPPlayerAvatarDefs::Name(_data.rewardId);
            break;
        default: break;
    }
    ShowChild(*this, "Reward/Icon", !icon.empty());
    if (!icon.empty()) SetChildIcon(*this, "Reward/Icon", icon);
    const std::string amount = std::to_string(_data.rewardAmount);
    // Three of a named reward read as its name followed by "x 3"; a single one is just the name.
    SetChildText(*this, "Reward/Content",
                 !name                    ? amount
                 : _data.rewardAmount > 1 ? Format("{0} x {1}", name, _data.rewardAmount)
                                          : *name);
}

// Chooses the parts for the present state. While cooling down, the reward, progress and time
// remaining give way to the cooldown; a claimable challenge shows "Complete" in place of its
// progress.
void MPChallengeCell::RefreshSelectedValues() {
    // Records the shown state for OnUpdate and ShowTimes, so each change of the visible parts has
    // to go through here.
    const bool isCooling = _wasCoolingDown = IsCoolingDown(), isDone = IsClaimable();
    ShowChild(*this, "Reward", !isCooling);
    ShowChild(*this, "Progress", !isCooling && !isDone);
    ShowChild(*this, "Complete", isDone);
    ShowChild(*this, "Cooldown", isCooling);
    ShowChild(*this, "TimeRemaining", !isCooling);
    // A selected cell keeps the background of its selection; one still in progress isn't given any
    // here either.
    if (state() != eScrollMenuCellState::SELECTED && (isCooling || isDone))
        SetBackground(isCooling ? cooldownSpr : completeSpr);
}

void MPChallengeCell::SetSelect(bool value) {
    // The base goes first because RefreshSelectedValues reads state() to decide on the background.
    CellBase::SetSelect(value);
    RefreshSelectedValues();
}

// Writes only the label that is visible. The time left is held at zero: with an end at 1000 and
// the server at 1010, the label is given 0, not -10.
void MPChallengeCell::ShowTimes() {
    if (_wasCoolingDown)
        SetChildText(*this, "Cooldown/Label", Format(MPTextDefs::MP_CHALLENGE_CELL_COOLDOWN_TITLE(),
                                                     TextDefs::AbbreviateTimeSeconds(_data.cooldownExpires - Now())));
    else
        SetChildText(*this, "TimeRemaining/Label",
                     FernwickUtils::GetPrettyStringTimeLeftUntilTimeSpan(std::max(0.0, _data.endTime.seconds - Now())));
}

void MPChallengeCell::OnUpdate() {
    // A cell that has not been set up has no id and nothing to count down.
    if (_data.id.empty()) return;
    // Compared before the times are written, so that in the frame a cooldown ends the text already
    // goes to the right label.
    if (_wasCoolingDown != IsCoolingDown()) RefreshSelectedValues();
    ShowTimes();
}
