/*
 * Shows or hides the guide as DimensionsFtue decides, and answers a request with three pages of
 * dialogue. The callback given with the dialogue saves that the guide has been spoken to and
 * raises OnFTUEUpdate, which leads back to Refresh.
 */
#include "multiplayer/world/nodes/MPDimensionsZorvNode.h"

#include "content/multiplayer/MPDimensionsDefs.h"
#include "content/multiplayer/MPPlayerAvatarDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "multiplayer/hints/DimensionsFtue.h"
#include "multiplayer/world/MPWorldUI.h"
#include "profile/SaveDataController.h"

REGISTER_COMPONENT(MPDimensionsZorvNode);

void MPDimensionsZorvNode::SetUp() {
    MPGuideNode::SetUp();
    DimensionsFtue::OnFTUEUpdate.Add(this, &MPDimensionsZorvNode::Refresh);
    // The event tells only of later changes, so the first state is set here.
    Refresh();
}

void MPDimensionsZorvNode::Refresh() {
    object().SetActive(DimensionsFtue::ShouldShowDimensionsZorvInDudadavid());
}

void MPDimensionsZorvNode::HandleInteractionRequest(MPWorldState&, MPWorldUI& worldUI) {
    std::vector<DialogueDataEntry> pages;
    for (int part = 1; part <= 3; ++part) {
        pages.emplace_back(
            MPDimensionsDefs::GetDimensionLocalisation(Format("MP_DIMENSION_FTUE_ZORV_DIALOGUE_PART{0}", part)),
            MPPlayerAvatarDefs::Name("AvatarZorvDefault"), GetAssetId(), eDirection::LEFT);
    }
    worldUI.DisplayDialogueSpeech(DialogueData(std::move(pages)), {}, {this, [&worldUI] {
        // Set before OnFTUEUpdate, so that Refresh and other listeners already find it true.
        SaveDataController::Get().multiplayer.hasPlayerSpokenToDimensionsZorv_DimensionsFTUE3 = true;
        SaveDataController::Get().Save(eSaveDataType::MULTIPLAYER);
        DimensionsFtue::OnFTUEUpdate();
        worldUI.TryShowDimensionsFTUEQuestCompass();
    }});
}
