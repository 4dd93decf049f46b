/*
 * Sets up the figure of a Kibbo in an online world from its record: character sprites, division
 * and fainted icons, and the look of its variant. SetUpWithData stores the record first, because
 * SetUp takes the asset ID and the variant from it. Afterwards RefreshStatus, SetSpriteZDepth and
 * EnableAnimations can be called again, and each skips the parts that are null.
 */
#include "multiplayer/world/nodes/MPOpponentKibboNode.h"

#include "content/multiplayer/MPKibboDefs.h"
#include "engine/templates/ComponentType.h"
#include "multiplayer/world/nodes/MPNodeCharacterMoveModule.h"
#include "ui/kibbo/KibboMaterialHandler.h"
#include "world/walking/KibboNodeIcons.h"

REGISTER_COMPONENT(MPOpponentKibboNode);

void MPOpponentKibboNode::Describe(ComponentType& type) {
    MPNode::Describe(type);
    type.Field("icons", &MPOpponentKibboNode::_icons);
    type.Field("kibboMaterialHandler", &MPOpponentKibboNode::_kibboMaterialHandler);
    type.Field("shinyParticles", &MPOpponentKibboNode::_shinyParticles);
}

void MPOpponentKibboNode::SetUp() {
    MPNode::SetUp();
    if (!data) data = std::make_shared<MPOpponentKibboData>();
    _characterMoveModule = SetUpCharacterMoveModule(GetAssetId());
    EnableAnimations();
}

void MPOpponentKibboNode::SetUpWithData(std::shared_ptr<MPOpponentKibboData> kibboData, eDirection direction,
                                        float characterZDepth) {
    data = std::move(kibboData);
    initialDirection = direction;
    SetUp();
    SetSpriteZDepth(characterZDepth);
    if (!_icons) return;
    // The record can be read here even if a null one was passed in, since SetUp has put an empty
    // one in its place.
    _icons->SetUp(MPKibboDefs::Division(data->id));
    _icons->ShowDivisionIcon(false);
    RefreshStatus();
}

std::string MPOpponentKibboNode::GetAssetId() const { return data ? MPKibboDefs::AssetID(data->id) : ""; }

void MPOpponentKibboNode::RefreshStatus() {
    if (_icons) _icons->SetFaintedIconState(data && data->isFainted());
}

void MPOpponentKibboNode::SetSpriteZDepth(float depth) {
    if (_characterMoveModule) _characterMoveModule->SetZDepth(depth);
}

void MPOpponentKibboNode::EnableAnimations() {
    // OnEnable leads here too, perhaps before there is a record; SetUp calls this again once there
    // is one.
    if (!data) return;
    const KibboVariant variant = data->variant();
    if (_shinyParticles) _shinyParticles->SetActive(variant == KibboVariant::Shiny);
    if (_kibboMaterialHandler) _kibboMaterialHandler->SetVariant(variant);
}
