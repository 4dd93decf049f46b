/*
 * Plays a short scene: the party walks in, the council's head says one of two texts, and all walk
 * out again. AnimateIn hands AnimateOut to the dialogue as its next step, so the way out begins
 * only when the talk is over.
 */
#include "campaign/story/CouncilChambersCompleteStory.h"

#include "app/NotificationDefs.h"
#include "campaign/world/nodes/PlayerNode.h"
#include "content/text/TextDefs.h"
#include "engine/templates/ComponentType.h"
#include "profile/PlayerDefs.h"

REGISTER_COMPONENT(CouncilChambersCompleteStory);

void CouncilChambersCompleteStory::OnStart() {
    StoryController::OnStart();
    PlaceCamera({20.5f, 20.5f, -3.5f});
    SetUpGuards();
    SeatCouncil();
    SetUpPlayerWithParty();
    StartCeremonyMusic();
    Start(AnimateIn());
}

Steps CouncilChambersCompleteStory::AnimateIn() {
    // Not awaited, so the hero walks while the camera moves. The dialogue waits for the camera
    // alone.
    Walk(*_playerNode, eDirection::UP, 12);
    co_await _storyCamera->MoveToZ(8.5f, 3);
    const auto text = PlayerDefs::IsAlbumFull() ? TextDefs::STORY_COUNCIL_CHAMBERS_POST_CRED_PHASE_2_TEXT_1()
                                                : TextDefs::STORY_COUNCIL_CHAMBERS_POST_CRED_PHASE_1_TEXT_1();
    const Speaker head = CouncilMember(6, _kCouncilMember6NoSashAssetID);
    StartDialogue(DialogueData(text, head.name, head.assetID, head.side),
                  Then(&CouncilChambersCompleteStory::AnimateOut));
}

Steps CouncilChambersCompleteStory::AnimateOut() {
    co_await WalkOut();
    // Asks the same question that chose the text, so the notification goes with the speech about a
    // full album.
    if (PlayerDefs::IsAlbumFull())
        PlayerDefs::DisplayNotification(eNotificationType::ALERT, NotificationDefs::kAlertAllDoneID);
    ReturnToZenhold();
}
