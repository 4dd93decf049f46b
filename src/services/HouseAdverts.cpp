#include "services/HouseAdverts.h"

#include "app/App.h"
#include "app/MainCanvas.h"
#include "app/StateController.h"
#include "app/UIBase.h"
#include "services/AdvertClip.h"

void HouseAdverts::Show(const std::string& placement) {
    SceneObject* clip =
        UI::Instantiate("UI/Shared/Advert/Advert", &App::states->mainCanvas().object(), eUISibling::LAST);
    if (!clip) return handlers.showFailed("there is no film");
    clip->Get<AdvertClip>()->watched = [this, placement] { handlers.rewarded(placement); };
    clip->Get<AdvertClip>()->closed = [this] {
        App::states->currentState()->ActivateInput(true);
        handlers.closed();
    };
    App::states->currentState()->ActivateInput(false);  // the back key belongs to the film now
    handlers.opened();
}
