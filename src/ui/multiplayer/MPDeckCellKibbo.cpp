/*
 * Shows one place of a deck, either empty or with a Kibbo's portrait, element and level. SetUp
 * keeps the data, so that ShowWhetherOut can renew the "OutLabel" alone whenever the player's
 * Kibbos change.
 */
#include "ui/multiplayer/MPDeckCellKibbo.h"

#include "app/App.h"
#include "content/multiplayer/MPKibboDefs.h"
#include "engine/templates/ComponentType.h"
#include "net/NetworkController.h"
#include "net/NetworkPlayerAPI.h"
#include "ui/AssetIcon.h"
#include "ui/Child.h"
#include "ui/kibbo/KibboElementImage.h"
#include "ui/kibbo/KibboIconMaterialHandler.h"
#include "ui/kibbo/KibboLevelBar.h"

REGISTER_COMPONENT(MPDeckCellKibbo);

void MPDeckCellKibbo::OnCreate() { App::net->player->KibboiesChangedEvent.Add(this, &MPDeckCellKibbo::ShowWhetherOut); }

void MPDeckCellKibbo::SetUp(std::shared_ptr<MPOpponentKibboData> kibboData) {
    _kibboData = std::move(kibboData);
    ShowChild(*this, "Empty", !_kibboData);
    ShowChild(*this, "Populated", _kibboData != nullptr);
    // Set before the early return, so that an emptied place goes back to the normal variant.
    FindChild<KibboIconMaterialHandler>(*this, "Populated/Portrait")
        ->SetVariant(_kibboData ? _kibboData->variant() : KibboVariant::Normal);
    if (!_kibboData) return;
    const std::string& id = _kibboData->id;
    FindChild<KibboElementImage>(*this, "Element")->SetUp(MPKibboDefs::ElementType(id), eElementImageSize::SMALL, true);
    SetChildIcon(*this, "Populated/Portrait/Icon", MPKibboDefs::AssetID(id));
    FindChild<KibboLevelBar>(*this, "LevelBar")->SetLevel(_kibboData->level);
    ShowWhetherOut();
}

void MPDeckCellKibbo::ShowWhetherOut() {
    // The event is heard from OnCreate on, so it may come before SetUp or while the place is
    // empty.
    if (_kibboData) ShowChild(*this, "OutLabel", App::net->player->data->IsKibboInParty(*_kibboData));
}
