/*
 * Lays a dimmed menu over the world and ties the world's visibility to its own cache. Uncache
 * shows the world again, DestroyCache may hide it, and both do without it if no WorldScreen is
 * open. Button events of the UI go to handlers, of which the subclass must define all but those
 * for settings and back.
 */
#include "world/PauseStateBase.h"

#include "app/App.h"
#include "app/StateController.h"
#include "ui/screens/PauseUIBase.h"
#include "world/WorldScreen.h"

void PauseStateBase::OnCreate() {
    PlainState::OnCreate();
    hideStateBellow = false;
    _dontDestroyUI = true;
    _useBackgroundFade = true;
    _backgroundFadeColor = {0, 0, 0, .2f};
}

void PauseStateBase::Uncache(Transition transInInfo) {
    PlainState::Uncache(std::move(transInInfo));
    if (WorldScreen* world = WorldScreen::Current()) world->ShowWorld(true);
}

void PauseStateBase::DestroyCache() {
    PlainState::DestroyCache();
    WorldScreen* world = WorldScreen::Current();
    // When the menu gave way to a popup the world stays visible; otherwise it is hidden along with
    // the menu.
    if (world && !_transitionedIntoPopup) world->ShowWorld(false);
}

eDeepLinkError PauseStateBase::IsDeepLinkingSafe() {
    return IsActiveAndNotTransitioning() ? eDeepLinkError::NONE : eDeepLinkError::CURRENT_STATE_IS_TRANSITIONING;
}

void PauseStateBase::AddEvents() {
    // The cast is to a reference, so a UI that isn't a PauseUIBase throws std::bad_cast here.
    auto& pad = dynamic_cast<PauseUIBase&>(*ui());
    Listen(pad.SettingsPressedEvent, &PauseStateBase::UISettingsPressedHandler);
    Listen(pad.PartyPressedEvent, &PauseStateBase::UIPartyPressedHandler);
    Listen(pad.BagPressedEvent, &PauseStateBase::UIBagPressedHandler);
    Listen(pad.GachaPressedEvent, &PauseStateBase::UIGachaPressedHandler);
    Listen(pad.SalesmanZorvPressedEvent, &PauseStateBase::UISalesmanZorvPressedHandler);
    Listen(pad.KibbodexPressedEvent, &PauseStateBase::UIKibbodexPressedHandler);
    Listen(pad.BackPressedEvent, &PauseStateBase::UIBackPressedHandler);
}

void PauseStateBase::UISettingsPressedHandler() { App::states->OpenAbove("SettingsState"); }

void PauseStateBase::Leave(eDirection direction) {
    App::states->SetBack(Slide(direction), nullptr, eStateAction::DEACTIVATE_CURRENT);
}
