/*
 * Plays the Postwick flight and then takes the player to the hub. CreateUI needs
 * SharedStatInfo::worldInfo while it still names the world being left. When the UI is finished,
 * the same record gets the new world and entrance, and this has to happen before WorldState is
 * opened.
 */
#include "campaign/screens/PostwickState.h"

#include "app/App.h"
#include "app/SharedStatInfo.h"
#include "app/StateController.h"
#include "campaign/screens/PostwickUI.h"
#include "content/WorldDefs.h"
#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(PostwickState);

void PostwickState::OnCreate() {
    PlainState::OnCreate();
    _uiResourcePath = "UI/Campaign/Postwick/Postwick";
}

PostwickUI* PostwickState::postwick() const { return static_cast<PostwickUI*>(ui()); }

void PostwickState::CreateUI(SceneObject& container) {
    PlainState::CreateUI(container);
    const WorldInfo& leaving = *SharedStatInfo::worldInfo;
    postwick()->SetUp(leaving.worldID, leaving.nodeSetID.value_or(""));
}

void PostwickState::AddEvents() { Listen(postwick()->FinishedEvent, &PostwickState::UIFinishedHandler); }

void PostwickState::UIFinishedHandler() {
    SharedStatInfo::worldInfo->worldID = WorldDefs::kZenholdID;
    SharedStatInfo::worldInfo->entranceID = WorldDefs::kPostwickEntrance;
    App::states->ChangeTo("WorldState");
}
