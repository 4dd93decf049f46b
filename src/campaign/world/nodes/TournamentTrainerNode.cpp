/*
 * Derives a tournament opponent's asset id from its data and sets its team around it.
 */
#include "campaign/world/nodes/TournamentTrainerNode.h"

#include "campaign/world/nodes/KibboNode.h"
#include "engine/templates/ComponentType.h"
#include "profile/TournamentDefs.h"

REGISTER_COMPONENT(TournamentTrainerNode);

void TournamentTrainerNode::RefreshAssetID() {
    if (data() && !data()->id.empty()) assetID = TournamentDefs::TrainerAssetID(data()->id);
}

void TournamentTrainerNode::AddKibboies(const std::string& resource) {
    const auto trainer = std::dynamic_pointer_cast<TournamentTrainerData>(data());
    if (!trainer) return;
    // Fixed places that don't depend on where the trainer faces, unlike TrainerNode's. A sixth
    // creature or a later one gets (0, 0, 0).
    static constexpr glm::vec3 kPlaces[] = {{0, 0, 2}, {-1, 0, 1}, {1, 0, 1}, {-2, 0, 0}, {2, 0, 0}};
    for (std::size_t i = 0; i < trainer->kibboies.size(); ++i) {
        AddKibbo(resource, trainer->kibboies[i], i < std::size(kPlaces) ? kPlaces[i] : glm::vec3(0));
    }
}
