/*
 * Fills a tournament trainer from its id, taking type and creatures from separate definitions.
 */
#include "profile/TournamentTrainerData.h"

#include "content/TrainerDefs.h"
#include "profile/TournamentDefs.h"

TournamentTrainerData::TournamentTrainerData(std::string trainerID) {
    id = std::move(trainerID);
    // Reads id, because trainerID has been moved from.
    type = TrainerDefs::Type(id);
    kibboies = TournamentDefs::TrainerKibboies(id);
}
