/*
 * Shows a Kibbo's portrait, or for an empty id the pip, if wanted, or nothing.
 */
#include "ui/multiplayer/MPArenaModeKibboCell.h"

#include "content/multiplayer/MPKibboDefs.h"
#include "engine/templates/ComponentType.h"
#include "ui/AssetIcon.h"
#include "ui/Child.h"
#include "ui/kibbo/KibboIconMaterialHandler.h"

REGISTER_COMPONENT(MPArenaModeKibboCell);

void MPArenaModeKibboCell::SetKibbo(const std::string& id, bool showPipIfEmpty, KibboVariant kibboVariant) {
    ShowChild(*this, "Portrait", !id.empty());
    ShowChild(*this, "InactivePip", id.empty() && showPipIfEmpty);
    // An empty id has no asset to look up. The variant is set even then, so the hidden portrait
    // keeps none from before.
    if (!id.empty()) SetChildIcon(*this, "Portrait/Icon", MPKibboDefs::AssetID(id));
    FindChild<KibboIconMaterialHandler>(*this, "Portrait")->SetVariant(kibboVariant);
}
