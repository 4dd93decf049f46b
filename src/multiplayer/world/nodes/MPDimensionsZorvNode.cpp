#include "multiplayer/world/nodes/MPDimensionsZorvNode.h"

#include "content/multiplayer/MPDimensionsDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "multiplayer/hints/DimensionsHints.h"
#include "multiplayer/world/MPWorldUI.h"

REGISTER_COMPONENT(MPDimensionsZorvNode);

void MPDimensionsZorvNode::SetUp() {
    MPGuideNode::SetUp();
    DimensionsHints::OnFTUEUpdate.Add(this, &MPDimensionsZorvNode::Refresh);
    Refresh();
}

void MPDimensionsZorvNode::Refresh() {
    object().SetActive(DimensionsHints::ShouldShowDimensionsZorvInDudadavid());
}

void MPDimensionsZorvNode::HandleInteractionRequest(MPWorldState&, MPWorldUI& worldUI) {
    std::vector<DialogueDataEntry> pages;
    for (int part = 1; part <= 3; ++part) {
        pages.emplace_back(MPDimensionsDefs::GetDimensionLocalisation(Format("MP_DIMENSION_FTUE_ZORV_DIALOGUE_PART{0}", part)),
                           TextDefs::PLAYER_NAME(), GetAssetId(), eDirection::LEFT);
    }
    worldUI.DisplayDialogueSpeech(DialogueData(std::move(pages)), {}, {this, [] {
        DimensionsHints::Complete(&MultiplayerSaveData::hasPlayerSpokenToDimensionsZorv_DimensionsFTUE3);
    }});
}
