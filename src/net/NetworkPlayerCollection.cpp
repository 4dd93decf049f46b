/*
 * Sends the player's requests about slots, decks, attacks and Kibbos to the server and takes the
 * answers into the shared player data. The usual path is a request, then a reply pointer that is
 * null when there is nothing to take, then the caller's callback with the error. The player data
 * can be gone by the time an answer comes, so the handlers test it before they write. Answers that
 * carry decks mostly pass through TakeDecks, which also tells listeners. Local data changes after
 * the server has agreed, not before.
 */
#include "engine/core/SceneObject.h"
#include "net/NetworkHTTP.h"
#include "net/NetworkPlayerAPI.h"
#include "net/NetworkSessionAPI.h"

// ---- Room for decks and Kibbos

void NetworkPlayerAPI::DeckSlotConfigs() {
    _http.Send<ePurchaseDeckError>(GetDeckSlotConfig{}, [this](auto, const SlotConfigResponse* reply) {
        // Without a reply the earlier configuration stays as it was, and nobody is told of the
        // failure.
        if (reply) deckSlotData = Wire::As<DeckSlots>(reply->config_data);
    });
}

void NetworkPlayerAPI::KibboSlotConfigs() {
    _http.Send<ePurchaseDeckError>(GetKibboSlotConfig{}, [this](auto, const SlotConfigResponse* reply) {
        if (reply) kibboSlotsData = Wire::As<KibboSlots>(reply->config_data);
    });
}

void NetworkPlayerAPI::PurchaseDeckSlot(Callback<ePurchaseDeckError> callback) {
    _http.Send<ePurchaseDeckError>(BuyDeckSlot{}, [this, callback](auto error, const auto* bought) {
        // The callback runs either way, so a caller learns of a refusal through the error while
        // slots and coupons stay untouched.
        if (bought && data) {
            data->ownedDeckSlots = bought->deck_slots;
            data->SetCoupons(bought->coupons);
        }
        callback(error);
    });
}

// Everybody has all the room there is, whatever the server has noted.
void NetworkPlayerAPI::PurchaseKibboSlot(Callback<ePurchaseDeckError> callback) {
    _http.Send<ePurchaseDeckError>(BuyKibboSlots{}, [this, callback](auto error, const auto* bought) {
        if (bought && data) {
            // The slots come from the constant and not from the reply, while the coupons are what
            // the server says is left.
            data->ownedKibboSlots = MPPlayerData::kKibboSlots;
            data->SetCoupons(bought->coupons);
        }
        callback(error);
    });
}

void NetworkPlayerAPI::CompleteKibboSlotFTUE(Callback<ePurchaseDeckError> callback) {
    // The leading :: picks the request type, since inside the class the plain name means this
    // method.
    _http.Send<ePurchaseDeckError>(::CompleteKibboSlotFTUE{}, [this, callback](auto error, const auto* given) {
        if (given && data) data->ownedKibboSlots = MPPlayerData::kKibboSlots;
        callback(error);
    });
}

// ---- Decks and storage

void NetworkPlayerAPI::TakeDecks(const DecksResponse& decks) {
    // Needs data to be set, which the callers test first. The event comes last, so that listeners
    // find the new decks together with the index that belongs to them.
    data->SetDecks(decks.decks);
    data->activeDeckIndex = decks.active_deck_id;
    KibboiesChangedEvent();
}

void NetworkPlayerAPI::EditDeck(int deckId, const std::vector<std::string>& kibboNetIds,
                                Callback<eEditDeckError> callback) {
    _http.Send<eEditDeckError>(::EditDeck{deckId, kibboNetIds}, [this, callback](auto error, const auto* decks) {
        if (decks && data) TakeDecks(*decks);
        callback(error);
    });
}

void NetworkPlayerAPI::SetActiveDeck(int deckIndex, Callback<eSetActiveDeckError> callback) {
    _http.Send<eSetActiveDeckError>(::SetActiveDeck{deckIndex}, [this, callback](auto error, const auto* decks) {
        if (decks && data) TakeDecks(*decks);
        callback(error);
    });
}

void NetworkPlayerAPI::LockKibbo(const std::string& kibboNetId, bool isLocked, Callback<eReleaseKibboError> callback) {
    // The id and the flag are copied into the handler, because the caller's string may no longer
    // exist when the answer comes.
    _http.Send<eReleaseKibboError>(::LockKibbo{kibboNetId, isLocked}, [=, this](auto error, const auto* decks) {
        if (decks && data) {
            // The flag is set before TakeDecks, whose event would otherwise show listeners the old
            // lock. A Kibbo that is no longer held is passed over.
            if (const auto kibbo = data->GetKibboData(kibboNetId)) kibbo->isLocked = isLocked;
            TakeDecks(*decks);
        }
        callback(error);
    });
}

// The player may take a while to be sure, without a word to the server.
void NetworkPlayerAPI::AttemptReleaseKibbos(const std::vector<std::string>& kibboNetIds,
                                            Callback<eReleaseKibboError> callback) {
    _session->SendPingNow(NetworkSessionAPI::kKeepAliveTypePreIAPId);
    // Nothing changes locally here, whatever the answer. The Kibbos go in ReleaseKibbos.
    _http.Send<eReleaseKibboError>(::AttemptReleaseKibbos{kibboNetIds},
                                   [callback](auto error, const auto*) { callback(error); });
}

void NetworkPlayerAPI::ReleaseKibbos(const std::vector<std::string>& kibboNetIds, Callback<eReleaseKibboError> callback) {
    _http.Send<eReleaseKibboError>(::ReleaseKibbos{kibboNetIds}, [=, this](auto error, const auto* decks) {
        if (decks && data) {
            // They are removed before TakeDecks raises its event, so that no listener still finds
            // them among the player's Kibbos.
            data->RemoveKibbos(kibboNetIds);
            TakeDecks(*decks);
        }
        callback(error);
    });
}

// ---- What becomes of them

void NetworkPlayerAPI::EditKibboAttacks(const std::map<std::string, MPAttackSlots>& newAttacks, bool isInKibboLabs,
                                        Callback<eEditAttacksError> callback) {
    ::EditKibboAttacks request{{}, isInKibboLabs};
    // Each Kibbo sends one entry for every slot, so the place in the list is the slot's number.
    // With kSlots at 4 and attacks in positions 0 and 2, the list is id, nothing, id, nothing.
    // Leaving the gaps out would move the second attack to position 1.
    for (const auto& [netId, attacks] : newAttacks) {
        NewAttacks& lesson = request.owned_kibboies.emplace_back(netId);
        for (int position = 0; position < MPAttackSlots::kSlots; ++position) {
            const auto attack = attacks.find(position);
            lesson.attack_ids.push_back(attack == attacks.end() ? std::nullopt : std::optional(attack->second.id));
        }
    }
    _http.Send<eEditAttacksError>(request, [this, isInKibboLabs, callback](auto error, const auto* taught) {
        if (taught && data) {
            data->kibboies.SetFromDicts(taught->owned_kibboies, true);
            // Coupons are taken over only for a change made in the labs; elsewhere the balance
            // stays as it is.
            if (isInKibboLabs) data->SetCoupons(taught->coupons);
        }
        callback(error);
    });
}

void NetworkPlayerAPI::AbsorbKibboies(
    const std::string& evolveKibboNetId, const std::vector<std::string>& absorbKibboNetIds,
    Callback<eAbsorbKibbosError, std::shared_ptr<MPOpponentKibboData>, bool> callback) {
    const ::AbsorbKibboies request{evolveKibboNetId, absorbKibboNetIds};
    _http.Send<eAbsorbKibbosError>(request, [this, callback](auto error, const AbsorbKibboiesResponse* reply) {
        if (!reply || !data) return callback(error, nullptr, false);
        // A newly created Kibbo goes before a modified one. With neither, an empty object stands
        // in, which has no id to look up below.
        const Wire::Value result = reply->created ? *reply->created : reply->modified.value_or(Wire::Value::object());
        data->kibboies.SetFromDicts(Wire::Value::array({result}), false);
        const auto kibbo = data->GetKibboData(result.value("owned_kibbo_id", ""));
        // The result must be among the player's Kibbos by now. Throwing here comes before the
        // absorbed ones are removed and the decks replaced.
        if (!kibbo) throw Wire::Mismatch("nobody came out");
        // What goes is what the server lists as removed, not what the request asked to absorb.
        data->RemoveKibbos(reply->removed);
        data->SetDecks(reply->decks);
        KibboiesChangedEvent();
        // The last value is true for a new Kibbo and false for one that was modified.
        callback(error, kibbo, reply->created.has_value());
    });
}
