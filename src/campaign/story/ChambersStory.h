#pragma once

#include "campaign/story/StoryController.h"
#include "content/NodeType.h"

class NPCNode;
class TrainerNode;

// What the scenes in the council's chambers have in common: two guards, the council, and a hero with the party behind.
class ChambersStory : public StoryController {
public:
    void StartMusic() override;

protected:
    static constexpr const char* kKibboResource = "World/Campaign/Nodes/Default/Kibbo";
    static constexpr const char* _kCouncilMember1BoundAssetID = "ZorvCouncil1Bound";
    static constexpr const char* _kMysteriousZorvCaughtAssetID = "ZorvMysteriousCaught";
    static constexpr const char* _kCouncilMember6NoSashAssetID = "CharacterZorvCouncil6NoSash";

    void SetUpGuards();
    // Puts the council on its seats. The first of those who are bound is hard to recognise.
    void SeatCouncil(const char* seats = "CouncilMembers", const char* firstMember = "");
    void SetUpPlayerWithParty();
    void SetUpTrainer(const std::string& id, eNodeInitialDirection direction);

    static std::string CouncilMemberID(int number);
    static Speaker CouncilMember(int number, const std::string& assetID = "") {
        return Trainer(CouncilMemberID(number), eDirection::RIGHT, assetID);
    }
    static Speaker DefaultKibbo(eDirection side) { return Kibbo("KibboDefault", side); }

    void StartCeremonyMusic();
    void StopMusic();
    // Aside, so that the party can turn, and out.
    Steps WalkOut();
    void ReturnToZenhold();

    Ref<NPCNode> _guardNode1, _guardNode2;
    Ref<TrainerNode> _trainerNode;
};
