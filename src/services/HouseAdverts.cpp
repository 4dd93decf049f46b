/*
 * Shows the film as an overlay on the main canvas and turns its two callbacks into the events of
 * an advert service.
 */
#include "services/HouseAdverts.h"

#include "app/App.h"
#include "app/MainCanvas.h"
#include "app/StateController.h"
#include "app/UIBase.h"
#include "net/NetworkController.h"
#include "net/NetworkPlayerAPI.h"
#include "services/AdvertClip.h"

void HouseAdverts::TellServer(const std::string& placement) const {
    if (App::currentMode != eGameMode::MULTIPLAYER) return;
    const auto parameter = [this](const char* key) {
        const auto found = _parameters.find(key);
        return found == _parameters.end() ? std::nullopt : std::optional(found->second);
    };
    // The text up to the first underscore goes: "multiplayer_chest" is sent as "chest". Without
    // one, npos + 1 wraps to 0 and the whole name is sent.
    App::net->player->AdvertWatched({placement.substr(placement.find('_') + 1), parameter("pub2"), parameter("pub3")});
}

void HouseAdverts::Show(const std::string& placement) {
    SceneObject* clip =
        UI::Instantiate("UI/Shared/Advert/Advert", &App::states->mainCanvas().object(), eUISibling::LAST);
    if (!clip) return handlers.showFailed("there is no film");
    clip->Get<AdvertClip>()->watched = [this, placement] {
        TellServer(placement);
        handlers.rewarded(placement);
    };
    clip->Get<AdvertClip>()->closed = [this] {
        App::states->currentState()->ActivateInput(true);
        handlers.closed();
    };
    // Each film that opens must run its closed callback, for only that gives the state its input
    // back.
    App::states->currentState()->ActivateInput(false);  // the back key belongs to the film now
    handlers.opened();
}
