/*
 * Keeps the list of running sales in step with the server and carries out what the player buys
 * there. Pushed events and the list requested after joining a room both end in
 * UpdateOrAddZoraSale, which puts one shared object into activeZoraSales and the room's
 * limitedTimeEvents and tells listeners through the room's events. Purchases change the player's
 * data before the caller is answered.
 */
#include "net/NetworkZoraSaleAPI.h"

#include "app/MPSharedStateInfo.h"
#include "engine/core/SceneObject.h"
#include "net/NetworkHTTP.h"
#include "net/NetworkPlayerAPI.h"
#include "net/NetworkRoomAPI.h"
#include "net/NetworkSessionAPI.h"

void NetworkZoraSaleAPI::OnCreate() {
    _player = object().Get<NetworkPlayerAPI>();
    _room = object().Get<NetworkRoomAPI>();
    _session = object().Get<NetworkSessionAPI>();
    _room->JoinedEvent.Add(this, &NetworkZoraSaleAPI::RequestListOfZoraSales);
}

void NetworkZoraSaleAPI::Connected() {
    const Callback<> ask{this, &NetworkZoraSaleAPI::RequestListOfZoraSales};
    _session->On(ES_ZORA_EVENT_BUILD_UP, this, &NetworkZoraSaleAPI::BuildUpHandler, ask);
    _session->On(ES_ZORA_EVENT_PHASE_CHANGE, this, &NetworkZoraSaleAPI::ChangeHandler, ask);
    _session->On(ES_ZORA_EVENT_STARTED, this, &NetworkZoraSaleAPI::ChangeHandler, ask);
}

// Drops the three listeners added in Connected; the one for JoinedEvent stays.
void NetworkZoraSaleAPI::Disconnected() { _session->Off(this); }

// ---- Which sale runs

NetworkZoraSaleAPI::Sale NetworkZoraSaleAPI::UpdateOrAddZoraSale(const Json::Value& told) {
    std::string id;
    Json::Read(told, "event_id", id);
    // Without an id there is nothing to match, so callers must expect null.
    if (id.empty()) return nullptr;
    const auto known = std::ranges::find(activeZoraSales, id, [](const Sale& sale) { return sale->id; });
    // A known sale is updated in place, so whoever holds it sees the new values.
    const Sale sale = known == activeZoraSales.end() ? std::make_shared<MPZoraSaleData>() : *known;
    if (known == activeZoraSales.end()) {
        // Everybody looks at the first one: the last sale makes way for the next.
        std::erase_if(_room->limitedTimeEvents, [](const auto& event) { return event->isInFinishedState(); });
        activeZoraSales.push_back(sale);
        _room->limitedTimeEvents.push_back(sale);
        _room->LTEAddedEvent(sale);
    }
    sale->SetFromDict(told);
    _room->LTEChangedEvent(sale);
    return sale;
}

void NetworkZoraSaleAPI::RequestListOfZoraSales() {
    _http.Send<eZoraSaleError>(GetZoraSales{}, [this](eZoraSaleError, const MPZoraSaleListResponse* list) {
        // A failed request or an answer without a sale leaves both lists as they are.
        if (!list || !list->event_data) return;
        std::string id;
        Json::Read(*list->event_data, "event_id", id);
        const auto isOther = [&id](const auto& sale) { return sale->id != id; };
        // Only the sale just told of may stay. Clearing out comes before the update, so a known
        // one keeps its object, while an answer for sale B removes sale A from both lists.
        std::erase_if(activeZoraSales, isOther);
        std::erase_if(_room->limitedTimeEvents, isOther);
        UpdateOrAddZoraSale(*list->event_data);
    });
}

void NetworkZoraSaleAPI::BuildUpHandler(const Json::Value& told) {
    if (const Sale sale = UpdateOrAddZoraSale(told)) _room->LTEAddedEvent(sale);
}

void NetworkZoraSaleAPI::ChangeHandler(const Json::Value& told) {
    const Sale sale = UpdateOrAddZoraSale(told);
    if (!sale) return;
    _room->LTEChangedEvent(sale);
    // An ended sale leaves this list but stays among the room's events, where it can still be
    // shown until a new sale clears out the finished ones.
    if (sale->phase == eLTEPhase::ENDED) std::erase(activeZoraSales, sale);
}

// ---- What the player does there

void NetworkZoraSaleAPI::RequestPurchaseItem(const Sale& sale, const MPZoraSaleData::ZoraSaleItem& item,
                                             Callback<eZoraSaleError> callback) {
    _http.Send<eZoraSaleError>(BuyZoraSaleItem{sale->id, item.id}, [this, callback](auto error, const auto* bought) {
        // Nothing is changed when the purchase failed or the player's data isn't loaded, but the
        // callback hears the error either way.
        if (bought && _player->data) {
            // The server's answer brings the coupons left, so nothing is subtracted here.
            _player->data->SetCoupons(bought->coupons);
            _player->Hold(bought->result);
        }
        callback(error);
    });
}

void NetworkZoraSaleAPI::RequestPurchasePack(const Sale& sale, Callback<eZoraSaleError> callback) {
    _http.Send<eZoraSaleError>(BuyZoraSalePack{sale->id}, [this, callback](auto error, const auto* bought) {
        if (bought && _player->data) {
            _player->data->SetCoupons(bought->coupons);
            // The same list serves twice: it is put up for display in rewardInfo and then added to
            // the player's data. A single item goes through Hold instead.
            const RewardList rewards =
                MPRewardData::GetRewardDatasForDictArray(eRewardSource::ZORA_SALE_PACK, bought->result);
            MPSharedStateInfo::rewardInfo =
                std::make_shared<MPRewardInfo>(eStateOrigin::COUPON_USE, rewards, "", eMPRewardConfirmation::SUCCESS);
            _player->data->ApplyRewardDatas(rewards);
        }
        callback(error);
    });
}

// No answer is listened for, so a refusal goes unnoticed here.
void NetworkZoraSaleAPI::RequestQuennaBattle(const Sale& sale) { _http.Send(FightQuenna{sale->id}); }
