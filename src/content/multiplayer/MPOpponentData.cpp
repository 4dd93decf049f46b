/*
 * Takes in what is told about anybody met online and answers questions about their Kibbos.
 * SetFromDict of each class leads to the shared ReadInto, which reads the fields, keeps or
 * replaces the known Kibbos and finds the look last. The Kibbos are shared pointers, so a change
 * made through one found here shows in the party too.
 */
#include "content/multiplayer/MPOpponentData.h"

#include "content/WireText.h"
#include "content/multiplayer/MPKibboDefs.h"
#include "content/multiplayer/MPPlayerAvatarDefs.h"

namespace {

// Refers to the id inside the bag, so it may only live as long as the bag stays unchanged.
struct ToldItem {
    const std::string& item_id;
    int quantity;
    WIRE_FIELDS(item_id, quantity)
};

std::vector<ToldItem> ToldOf(const MPItemCounts& items) {
    std::vector<ToldItem> told;
    for (const auto& [id, quantity] : items) told.push_back({id, quantity});
    return told;
}

}  // namespace

void MPOpponentData::SetFromDict(const Wire::Value& dict, bool clearKibboies, bool clearItems) {
    ReadInto(*this, dict, clearKibboies, clearItems);
}

// Repeated in each class so that ReadInto gets the class's own type and with it the right Fields.
void MPUserData::SetFromDict(const Wire::Value& dict, bool clearKibboies, bool clearItems) {
    ReadInto(*this, dict, clearKibboies, clearItems);
}

void MPFriendData::SetFromDict(const Wire::Value& dict, bool clearKibboies, bool clearItems) {
    ReadInto(*this, dict, clearKibboies, clearItems);
}

void MPItemCounts::Take(const Wire::Value& items) {
    // Null passes as an empty list and changes nothing.
    if (!items.is_array() && !items.is_null()) throw Wire::Mismatch("not a list of items");
    for (const Wire::Value& item : items) {
        if (!item.is_object() || !item.contains("item_id") || !item.contains("quantity"))
            throw Wire::Mismatch("an item without id or quantity");
        std::string id;
        std::int16_t quantity = 0;
        Wire::Take(item["item_id"], id);
        Wire::Take(item["quantity"], quantity);
        // Items that aren't listed keep their number: a bag with 3 of one item, told 0 of it,
        // loses the entry, while the others stay.
        if (quantity < 1) erase(id);
        else insert_or_assign(id, quantity);
    }
}

Wire::Value MPItemCounts::Give() const { return Wire::Give(ToldOf(*this), Wire::eAbsent::LEFT_OUT); }
void MPItemCounts::AppendTo(std::string& text) const { Wire::Append(text, ToldOf(*this)); }

// Runs after the fields are read, as it needs wildKibboId. If both keys are there, the avatar
// decides.
void MPOpponentData::FindLook(const Wire::Value& dict) {
    if (dict.contains("kibbo_id")) assetId = MPKibboDefs::AssetID(wildKibboId);
    if (dict.contains("player_avatar_id")) {
        std::string avatar;
        Wire::Take(dict["player_avatar_id"], avatar);
        assetId = MPPlayerAvatarDefs::AssetID(avatar);
    }
}

std::shared_ptr<MPOpponentKibboData> MPOpponentData::GetPartyKibboData(int index) const {
    // An index outside the party throws std::out_of_range.
    return kibboies.at(static_cast<std::size_t>(index));
}

std::shared_ptr<MPOpponentKibboData> MPOpponentData::GetPartyFirstAliveKibboData() const {
    for (const auto& kibbo : GetAllPartyKibboDatas())
        if (kibbo && !kibbo->isFainted()) return kibbo;
    return nullptr;
}

std::shared_ptr<MPOpponentKibboData> MPOpponentData::GetKibboData(const MPOpponentData& other) const {
    const auto kibbo = GetKibboData(other.battleStartKibboId);
    // Writes the other's flag into the shared Kibbo, so it lasts beyond this call.
    if (kibbo) kibbo->isShinyIfShinyPotionActive = other.isShinyIfShinyPotionActive;
    return kibbo;
}

std::shared_ptr<MPOpponentKibboData> MPOpponentData::GetFirstToFight() const {
    // The named Kibbo is taken even if it has fainted; only without one does the search begin.
    const auto named = GetKibboData(*this);
    return named ? named : GetPartyFirstAliveKibboData();
}

MPKibboList MPOpponentData::GetAllKibboDatasOfId(std::string_view speciesId) const {
    MPKibboList found;
    std::ranges::copy_if(kibboies, std::back_inserter(found), [&](const auto& kibbo) { return kibbo->id == speciesId; });
    return found;
}

MPKibboList MPOpponentData::RemoveKibbos(const std::vector<std::string>& netIds) {
    MPKibboList removed;
    for (const std::string& id : netIds) {
        removed.push_back(GetKibboData(id));
        std::erase(kibboies, removed.back());
    }
    return removed;
}

void MPOpponentData::ResetPartyBattleValues() {
    for (const auto& kibbo : GetAllPartyKibboDatas())
        if (kibbo) kibbo->ResetBattleValues();
}
