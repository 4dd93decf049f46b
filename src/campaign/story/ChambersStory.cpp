/*
 * Holds the steps that the scenes in the chambers share. A story calls the set-up methods in
 * OnStart, and at its end waits for WalkOut and then calls ReturnToZenhold. SetUpGuards and
 * SetUpTrainer fill the node members, so a later step may use these only after the matching call.
 */
#include "campaign/story/ChambersStory.h"

#include "app/App.h"
#include "app/AssetBundleController.h"
#include "app/AudioController.h"
#include "campaign/world/nodes/CharacterNodes.h"
#include "campaign/world/nodes/PlayerNode.h"
#include "campaign/world/nodes/TrainerNode.h"
#include "content/AudioDefs.h"
#include "content/NPCDefs.h"
#include "content/TrainerDefs.h"
#include "content/WorldDefs.h"
#include "engine/core/Format.h"
#include "engine/world/SpriteRenderer.h"
#include "profile/PlayerDefs.h"

void ChambersStory::SetUpGuards() {
    _guardNode1 = &Find<NPCNode>("Guard1");
    _guardNode2 = &Find<NPCNode>("Guard2");
    for (const Ref<NPCNode>& guard : {_guardNode1, _guardNode2}) {
        // Both guards have the same ID, but each gets a NodeData of its own.
        guard->SetUp(std::make_shared<NodeData>(std::string(NPCDefs::kChambersGuard)), eNodeInitialDirection::DOWN,
                     false);
    }
}

void ChambersStory::SeatCouncil(const char* seats, const char* firstMember) {
    // The seats are looked up by name, from "1" upwards, so the scene needs one for each council
    // member.
    for (int number = 1; number <= PlayerDefs::kMaxCouncilMembers; ++number) {
        const SceneObject& seat = Prop(std::string(seats) + "/" + std::to_string(number));
        // Reads the first character: an empty string leaves seat 1 to the usual member, and null
        // isn't allowed. The other seats are never affected.
        const bool isSomebodyElse = number == 1 && *firstMember;
        seat.Find("Sprite")->Get<SpriteRenderer>()->sprite = App::assetBundle->LoadSprite(
            isSomebodyElse ? firstMember : TrainerDefs::AssetID(CouncilMemberID(number)), eSpriteAssetType::DOWN, 1);
    }
}

void ChambersStory::SetUpPlayerWithParty() {
    SetUpPlayer(eDirection::UP);
    // The party is attached to the hero's node, so the hero has to be placed first.
    _playerNode->SetUpKibboies(kKibboResource);
}

void ChambersStory::SetUpTrainer(const std::string& id, eNodeInitialDirection direction) {
    _trainerNode = &Find<TrainerNode>("Trainer");
    _trainerNode->SetUp(TrainerDefs::GetNewTrainerData(id), direction, false);
    // Switched off so that the trainer doesn't react to the hero by sight; the story decides when
    // something happens.
    _trainerNode->ActivateSightInteractionPoint(false);
}

std::string ChambersStory::CouncilMemberID(int number) { return Format(TrainerDefs::kCouncilMemberID, number); }

void ChambersStory::StartMusic() {
    App::sound->PlaySoundtrack(AudioDefs::ST_CHAMBERS, AudioDefs::ST_CHAMBERS_V, 0, true);
}

void ChambersStory::StartCeremonyMusic() { App::sound->PlaySoundtrack(AudioDefs::ST_CHAMBERS_COMPLETE, 1, 1, true); }

void ChambersStory::StopMusic() { App::sound->StopSoundtrack(1); }

Steps ChambersStory::WalkOut() {
    // Each move is awaited, so the step aside is finished before the eight steps down begin.
    co_await _playerNode->ForceMoveInDirectionFor(eDirection::RIGHT, 1);
    co_await _playerNode->ForceMoveInDirectionFor(eDirection::DOWN, 8);
}

void ChambersStory::ReturnToZenhold() {
    StartWorld(std::string(WorldDefs::kZenholdID), std::string(WorldDefs::kZenholdChambersEntranceID));
}
