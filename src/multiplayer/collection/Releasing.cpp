/*
 * Leads the player through releasing Kibbos for good. Refusal is a check on the player's data that
 * a screen makes first; Ask then runs the dialogue and the requests in one popup. Question fills a
 * Reply that Ask reads afterwards, and Ask passes the outcome on through its own Reply in the same
 * way.
 */
#include "multiplayer/collection/Releasing.h"

#include "app/App.h"
#include "app/GenericPopupState.h"
#include "app/StateController.h"
#include "content/multiplayer/MPKibboDefs.h"
#include "content/text/MPTextDefs.h"
#include "content/text/StorageReworkDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "net/NetworkController.h"
#include "net/NetworkPlayerAPI.h"

static std::vector<std::string> NetIds(const MPKibboList& kibboies) {
    std::vector<std::string> ids;
    for (const auto& kibbo : kibboies) ids.push_back(kibbo->netId);
    return ids;
}

static Steps Question(GenericPopupState* popup, std::string text, Reply<int> answer) {
    popup->AskAndStay(std::move(text), {ToText(TextDefs::KIBBO_STATS_RELEASE_BTN())}, true, {popup, answer});
    popup->MarkDangerous(1);
    co_await answer.Come();
    // Answer 1 is the release button. The popup then stays up with a waiting text, so that Ask can
    // use it again; any other answer closes it.
    if (*answer == 1) co_await popup->Wait(ToText(MPTextDefs::MP_KIBBO_STATS_RELEASING_POPUP_TITLE()));
    else App::states->ClosePopup();
}

std::optional<std::string> Releasing::Refusal(const MPKibboList& kibboies) {
    switch (App::net->player->data->GetPartyWithout(NetIds(kibboies))) {
        case ePartyWithout::EMPTY: return TextDefs::KIBBO_STATS_RELEASE_FAIL_LAST_KIBBO();
        case ePartyWithout::FAINTED: return TextDefs::KIBBO_STATS_RELEASE_FAIL_LAST_ALIVE_KIBBO();
        // An empty result means that enough of the party would be left.
        default: return {};
    }
}

// The list is taken by value because the steps outlive the call, and the caller's own list may be
// gone by the first wait.
Steps Releasing::Ask(MPKibboList kibboies, Reply<bool> areGone) {
    auto* popup = App::states->Get<GenericPopupState>();
    const std::vector<std::string> netIds = NetIds(kibboies);
    const bool isOne = kibboies.size() == 1;
    const Reply<int> first, second;
    co_await Question(popup,
                      isOne ? Format(TextDefs::KIBBO_STATS_RELEASE_DESCRIPTION(), MPKibboDefs::Name(kibboies.front()->id))
                            : StorageReworkDefs::STORAGE_RELEASE_MULTIPLE_KIBBOS(),
                      first);
    if (*first != 1) co_return areGone(false);

    Reply<eReleaseKibboError> reply;
    // This first request lets the server object before anything is final. ReleaseKibbos below is
    // the one that lets them go.
    App::net->player->AttemptReleaseKibbos(netIds, {popup, reply});
    co_await reply.Come();
    if (*reply == eReleaseKibboError::NONE && !isOne && popup->IsActive()) {
        co_await Question(popup, Format(StorageReworkDefs::STORAGE_RELEASE_FINAL_ANSWER(), kibboies.size()), second);
        if (*second != 1) co_return areGone(false);
    }
    if (*reply == eReleaseKibboError::NONE) {
        // A fresh reply is needed here. With the old one, Come would find the first answer and not
        // wait for the second.
        reply = {};
        App::net->player->ReleaseKibbos(netIds, {popup, reply});
        co_await reply.Come();
    }
    // areGone is left without a value here, so the caller must ask HasCome before reading it.
    if (!popup->IsActive() || popup->IsTransitioningOut()) co_return;  // the session has ended
    if (*reply != eReleaseKibboError::NONE)
        popup->Tell(ToText(MPTextDefs::FailureOf(*reply, MPTextDefs::MP_KIBBO_STATS_RELEASE_FAIL_ERROR)()));
    areGone(*reply == eReleaseKibboError::NONE);
}
