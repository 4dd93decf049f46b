/*
 * Runs the Kibbo picker, which opens above another state and leaves its result in lastSelected. A
 * caller may call LimitTo and then calls Open, which prepares the shared tradeInfo before the UI
 * reads it. Selecting stores a copy and goes back; backing out leaves lastSelected empty, so the
 * caller can tell the two apart.
 */
#include "multiplayer/trading/MPTradeKibboSelectState.h"

#include "app/App.h"
#include "app/AssetBundleController.h"
#include "app/MPSharedStateInfo.h"
#include "app/StateController.h"
#include "content/multiplayer/MPKibboDefs.h"
#include "engine/templates/ComponentType.h"
#include "multiplayer/trading/MPTradeKibboSelectUI.h"

REGISTER_COMPONENT(MPTradeKibboSelectState);

void MPTradeKibboSelectState::OnCreate() {
    PlainState::OnCreate();
    _uiResourcePath = "UI/Multiplayer/MPTrading/MPTradeKibboSelect";
}

MPTradeKibboSelectUI* MPTradeKibboSelectState::selectUI() const { return static_cast<MPTradeKibboSelectUI*>(ui()); }

void MPTradeKibboSelectState::LimitTo(const std::string& species, KibboVariant variant) {
    _limitToID = species;
    _limitToVariant = variant;
}

// What the list remembers lasts while the player compares two of it, not longer. The order of the player's own stays.
// Whom they looked for among all species says nothing about their own.
void MPTradeKibboSelectState::Open(bool ofOwn, const LocalizedText& line) {
    // Only the address is kept, so the line must live at least until CreateUI has read it; a
    // temporary wouldn't do.
    _line = &line;
    const bool wasOfOwn = std::exchange(usingOwnedKibboList, ofOwn);
    lastSelected.reset();
    auto& info = MPSharedStateInfo::tradeInfo;
    // The info survives only when the player's own list is opened twice running. From own to
    // species, from species to own and from species to species it starts afresh.
    if (!info || !ofOwn || !wasOfOwn) {
        info = std::make_shared<MPTradeInfo>();
        info->sortByAscending = true;
    }
    // The exchange empties the id, and the UI takes an empty id as no limit. The variant that
    // stays behind then has no effect.
    info->SetLimitedData(std::exchange(_limitToID, {}), _limitToVariant);
    App::states->OpenAbove(name());
}

void MPTradeKibboSelectState::CreateUI(SceneObject& container) {
    // The icons are asked for before the UI builds its cells; Deactivate clears the cache again.
    std::vector<std::string> pictures;
    for (const std::string& id : MPKibboDefs::GetListOfOrderedKibboIds()) pictures.push_back(MPKibboDefs::AssetID(id));
    App::assetBundle->CacheSprites(pictures, eSpriteAssetType::ICON);
    PlainState::CreateUI(container);
    selectUI()->SetUp(usingOwnedKibboList, *_line);
}

void MPTradeKibboSelectState::Deactivate(Transition transOutInfo) {
    PlainState::Deactivate(std::move(transOutInfo));
    App::assetBundle->ClearCache();
}

void MPTradeKibboSelectState::AddEvents() {
    Listen(selectUI()->SelectEvent, &MPTradeKibboSelectState::UISelectHandler);
    Listen(selectUI()->CompareEvent, &MPTradeKibboSelectState::UICompareHandler);
    Listen(selectUI()->BackEvent, &MPTradeKibboSelectState::UIBackHandler);
}

void MPTradeKibboSelectState::UISelectHandler(const MPTradeKibboData& kibbo) {
    lastSelected = kibbo;
    App::states->GoBack();
}

void MPTradeKibboSelectState::UICompareHandler(const std::shared_ptr<MPOpponentKibboData>& a,
                                               const std::shared_ptr<MPOpponentKibboData>& b) {
    MPSharedStateInfo::kibboCompareInfo = std::make_shared<MPKibboCompareInfo>(a, b);
    App::states->GoTo("MPKibboCompareState");
}

void MPTradeKibboSelectState::UIBackHandler() {
    // The info object itself stays, and with it the sort order that Open may reuse.
    MPSharedStateInfo::tradeInfo->filterStates.reset();
    MPSharedStateInfo::tradeInfo->isMultiSelectEnabled = false;
    App::states->GoBack();
}
