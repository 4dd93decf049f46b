/*
 * Shows or hides a cell's reward Kibbo and picks its icon from the campaign's or the online
 * definitions, as the current mode is when it's called.
 */
#include "ui/multiplayer/MPRewardKibbo.h"

#include "app/App.h"
#include "content/KibboDefs.h"
#include "content/multiplayer/MPKibboDefs.h"
#include "ui/AssetIcon.h"
#include "ui/Child.h"

void ShowRewardKibbo(const Component& cell, const std::string& kibboId) {
    ShowChild(cell, "Kibbo", !kibboId.empty());
    if (kibboId.empty()) return;
    const bool isCampaign = App::currentMode == eGameMode::CAMPAIGN;
    SetChildIcon(cell, "Kibbo/Icon", isCampaign ? KibboDefs::AssetID(kibboId) : MPKibboDefs::AssetID(kibboId));
}
