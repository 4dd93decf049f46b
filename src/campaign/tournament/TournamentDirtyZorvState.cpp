/*
 * Sells the item stash for coins and connects the vendor's screen to the player's purse and save
 * data. CreateUI reads the cost once, and the same number is then shown, compared and charged. A
 * press on the screen arrives here as an event, the purchase is settled and saved, and only then
 * does the screen play its answer. The end of that answer comes back as an event too and leaves
 * the screen just as the back button does.
 */
#include "campaign/tournament/TournamentDirtyZorvState.h"

#include "app/App.h"
#include "app/AudioController.h"
#include "app/StateController.h"
#include "campaign/shops/VideoRewardState.h"
#include "campaign/tournament/TournamentDirtyZorvUI.h"
#include "content/AdvertOffers.h"
#include "content/AudioDefs.h"
#include "engine/templates/ComponentType.h"
#include "profile/PlayerDefs.h"
#include "profile/SaveDataController.h"
#include "profile/TournamentDefs.h"
#include "profile/VideoRewardDefs.h"

REGISTER_COMPONENT(TournamentDirtyZorvState);

void TournamentDirtyZorvState::OnCreate() {
    PlainState::OnCreate();
    _uiResourcePath = "UI/Campaign/TournamentDirtyZorv/TournamentDirtyZorv";
}

// Null when there is no UI or it is of another type. The handlers use the result without a check,
// so they rely on CreateUI having run.
TournamentDirtyZorvUI* TournamentDirtyZorvState::dirtyZorvUI() const {
    return dynamic_cast<TournamentDirtyZorvUI*>(ui());
}

void TournamentDirtyZorvState::Activate(SceneObject& container, Transition transInInfo) {
    PlainState::Activate(container, std::move(transInInfo));
    App::sound->PlaySoundtrack(AudioDefs::ST_DIRTY_ZORV, AudioDefs::ST_DIRTY_ZORV_V);
}

void TournamentDirtyZorvState::Deactivate(Transition transOutInfo) {
    // The duration has to be read before the next line moves the transition away. Without a
    // transition the music stops in 0 seconds.
    App::sound->StopSoundtrack(transOutInfo ? transOutInfo->duration : 0);
    PlainState::Deactivate(std::move(transOutInfo));
}

void TournamentDirtyZorvState::CreateUI(SceneObject& container) {
    PlainState::CreateUI(container);
    _currentCost = TournamentDefs::GetItemStashCurrentCost();
    dirtyZorvUI()->SetUp(_currentCost);
}

void TournamentDirtyZorvState::AddEvents() {
    Listen(dirtyZorvUI()->BuyEvent, &TournamentDirtyZorvState::UIBuyHandler);
    Listen(dirtyZorvUI()->BuyCompleteEvent, &TournamentDirtyZorvState::UIBackHandler);
    Listen(dirtyZorvUI()->BackEvent, &TournamentDirtyZorvState::UIBackHandler);
    Listen(dirtyZorvUI()->GetCoinsEvent, &TournamentDirtyZorvState::UIGetCoinsHandler);
}

void TournamentDirtyZorvState::UIBuyHandler() {
    if (TournamentDefs::IsItemStashActive()) return;  // a second press, while the vendor says goodbye
    // The exact amount is enough: with a cost of 50, 50 coins buy the stash and 49 do not.
    const bool isRichEnough = PlayerDefs::CoinCount() >= _currentCost;
    if (isRichEnough) {
        PlayerDefs::RemoveCoin(_currentCost);
        TournamentDefs::SetItemStashActive(true);
        // Coins and stash are saved together and before the farewell starts, so leaving during the
        // dialogue can't lose a paid stash. A refusal changes nothing, and the player may press
        // again.
        SaveDataController::Get().Save(eSaveDataType::PLAYER | eSaveDataType::TOURNAMENT);
    }
    dirtyZorvUI()->Start(dirtyZorvUI()->Buy(isRichEnough));
}

void TournamentDirtyZorvState::UIBackHandler() { App::states->GoBack(); }

void TournamentDirtyZorvState::UIGetCoinsHandler() {
    VideoRewardState::Open(std::string(AdvertOffers::kTournament));
}
