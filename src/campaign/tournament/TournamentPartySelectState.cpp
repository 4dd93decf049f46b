/*
 * Takes the player from a chosen event to the arena by way of a choice of party and items. The
 * event comes in through SharedStatInfo::tournamentSetUpInfo, which has to be set before CreateUI
 * and is cleared on the way out, both forward and back. A detour to the comparison leaves it in
 * place, as it is needed again when the screen is rebuilt.
 */
#include "campaign/tournament/TournamentPartySelectState.h"

#include "app/App.h"
#include "app/AudioController.h"
#include "app/SharedStatInfo.h"
#include "app/StateController.h"
#include "campaign/tournament/TournamentLobby.h"
#include "content/AudioDefs.h"
#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(TournamentPartySelectState);

void TournamentPartySelectState::OnCreate() {
    PlainState::OnCreate();
    _uiResourcePath = "UI/Campaign/TournamentPartySelect/TournamentPartySelect";
}

TournamentPartySelectUI* TournamentPartySelectState::partySelectUI() const {
    return dynamic_cast<TournamentPartySelectUI*>(ui());
}

void TournamentPartySelectState::Activate(SceneObject& container, Transition transInInfo) {
    PlainState::Activate(container, std::move(transInInfo));
    App::sound->PlaySoundtrack(AudioDefs::ST_TOURNAMENT_PARTY_SELECT, AudioDefs::ST_TOURNAMENT_PARTY_SELECT_V);
}

void TournamentPartySelectState::Deactivate(Transition transOutInfo) {
    // Read before the transition is moved into the base call below; with no transition the music
    // stops in 0 seconds.
    App::sound->StopSoundtrack(transOutInfo ? transOutInfo->duration : 0);
    PlainState::Deactivate(std::move(transOutInfo));
}

// After a comparison the two stay chosen.
void TournamentPartySelectState::CreateUI(SceneObject& container) {
    PlainState::CreateUI(container);
    // Taken out of the shared place, so a comparison is used once at most. The chosen pair is
    // restored only if this state began the comparison and the info is still there; otherwise the
    // list starts empty.
    const auto compared = std::exchange(SharedStatInfo::kibboCompareInfo, nullptr);
    const bool isBack = std::exchange(_isComparing, false) && compared;
    const TournamentSetUpInfo& info = *SharedStatInfo::tournamentSetUpInfo;
    partySelectUI()->SetUp(info.tournamentID, info.eventID, isBack ? compared->GetKibboDatas() : KibboList());
}

void TournamentPartySelectState::AddEvents() {
    Listen(partySelectUI()->ContinueEvent, &TournamentPartySelectState::UIContinueHandler);
    Listen(partySelectUI()->StatsEvent, &TournamentPartySelectState::UIStatsBtnHandler);
    Listen(partySelectUI()->CompareEvent, &TournamentPartySelectState::UICompareHandler);
    Listen(partySelectUI()->BackEvent, &TournamentPartySelectState::UIBackHandler);
}

void TournamentPartySelectState::UIContinueHandler(const TournamentPartySelectUI::KibboOffers& kibboies,
                                                   const TournamentPartySelectUI::ItemOffers& items) {
    // The shared pointer is emptied, but the local one keeps the info alive for StartEvent. The
    // event has to be started before the arena is entered.
    const auto info = std::exchange(SharedStatInfo::tournamentSetUpInfo, nullptr);
    TournamentDefs::StartEvent(info->tournamentID, info->eventID, kibboies, items);
    App::states->ChangeTo("TournamentArenaState");
}

void TournamentPartySelectState::UIStatsBtnHandler(const std::shared_ptr<KibboData>& kibboData) {
    SharedStatInfo::kibboStatsInfo = std::make_shared<KibboStatsInfo>(KibboStatsInfo{kibboData, true});
    App::states->OpenAbove("KibboStatsState");
}

void TournamentPartySelectState::UICompareHandler(const std::shared_ptr<KibboData>& kibboA,
                                                  const std::shared_ptr<KibboData>& kibboB) {
    SharedStatInfo::kibboCompareInfo = std::make_shared<KibboCompareInfo>(KibboCompareInfo{kibboA, kibboB});
    // Set before leaving, as this is how CreateUI knows its own comparison from one begun
    // elsewhere.
    _isComparing = true;
    App::states->GoTo("KibboCompareState");
}

void TournamentPartySelectState::UIBackHandler() {
    // Backing out gives up the chosen event, so nothing of it is left for the lobby.
    SharedStatInfo::tournamentSetUpInfo = nullptr;
    TournamentLobby::GoToOrganiser();
}
