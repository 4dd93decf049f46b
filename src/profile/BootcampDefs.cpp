/*
 * Runs the camps on two lists in the saved player record: the guids of each camp's creatures, and
 * one timestamp per camp. A camp's state isn't stored but worked out from its timestamp and its
 * tier's duration whenever someone asks. CanBootcampBegin answers whether a start is allowed;
 * BeginBootcamp doesn't ask it, so the caller must. Starting, ending and idling go through
 * SetState, which writes the timestamp and tells the listeners; changes of membership raise no
 * event.
 */
#include "profile/BootcampDefs.h"

#include "content/Surroundings.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/core/Random.h"
#include "profile/PlayerDefs.h"
#include "profile/SaveDataController.h"
#include "profile/TimedSlot.h"

namespace {

struct Tier {
    std::int64_t duration;
    int level;
    int xp;
    int xpSpread;
};
// By camp number: camp 0 takes 86'400 s, one day, from level 10 and gives 350 experience,
// randomized by up to 15 either way.
constexpr Tier kTiers[BootcampDefs::kMaxBootcamps] = {
    {86'400, 10, 350, 15},
    {172'800, 25, 2'000, 100},
    {259'200, 50, 7'000, 300},
};

const Tier* TierOf(int index) { return index >= 0 && index < BootcampDefs::kMaxBootcamps ? &kTiers[index] : nullptr; }

using Camp = std::vector<std::string>;  // the guids of its creatures

// Checked against the saved list, whose length need not be kMaxBootcamps. The pointer leads into
// the record itself, so a change through it changes the save data, and it is void once the list of
// camps is resized.
Camp* CampAt(int index) {
    auto& camps = SaveDataController::Get().player.bootcampKibboies;
    return index >= 0 && index < static_cast<int>(camps.size()) ? &camps[static_cast<std::size_t>(index)] : nullptr;
}

std::vector<double>& Timestamps() { return SaveDataController::Get().player.bootcampTimestamps; }

void SetState(int index, double timestamp, eBootcampState state) {
    if (!HasSlot(Timestamps(), index)) return;
    Timestamps()[static_cast<std::size_t>(index)] = timestamp;
    // Comes after the write, so a listener that asks for the state finds the new one.
    BootcampDefs::BootcampStateChangedEvent(index, state);
}

}  // namespace

std::int64_t BootcampDefs::GetBootcampDuration(int index) { return TierOf(index) ? TierOf(index)->duration : -1; }
int BootcampDefs::GetBootcampLevel(int index) { return TierOf(index) ? TierOf(index)->level : -1; }

int BootcampDefs::GetXPRewardForBootcamp(int index, bool randomize) {
    const Tier* tier = TierOf(index);
    if (!tier) return -1;
    return tier->xp + (randomize ? Random::Int(-tier->xpSpread, tier->xpSpread) : 0);
}

int BootcampDefs::BootcampCount() { return static_cast<int>(SaveDataController::Get().player.bootcampKibboies.size()); }

void BootcampDefs::AddKibboToBootcamp(KibboData& kibboData, int index) {
    Camp* camp = CampAt(index);
    if (camp && static_cast<int>(camp->size()) < kMaxKibboiesInBootcamp) camp->push_back(kibboData.GetGuid());
}

void BootcampDefs::RemoveKibboFromBootcamp(KibboData& kibboData, int index) {
    Camp* camp = CampAt(index);
    if (!camp) return;
    if (const auto place = std::find(camp->begin(), camp->end(), kibboData.GetGuid()); place != camp->end()) {
        camp->erase(place);
    }
}

void BootcampDefs::RemoveKibboFromAllBootcamps(KibboData& kibboData) {
    for (int index = 0; index < kMaxBootcamps; ++index) RemoveKibboFromBootcamp(kibboData, index);
}

KibboList BootcampDefs::GetKibboiesForBootcamp(int index) {
    KibboList kibboies;
    const Camp* camp = CampAt(index);
    if (!camp || camp->empty()) return kibboies;
    const KibboList all = PlayerDefs::GetAllPlayerKibboies();
    for (const std::string& guid : *camp) {
        // A guid that no owned creature has is passed over, so the result can be shorter than the
        // camp.
        const auto found = std::find_if(all.begin(), all.end(), [&](const auto& k) { return k->GetGuid() == guid; });
        if (found != all.end()) kibboies.push_back(*found);
    }
    return kibboies;
}

KibboList BootcampDefs::GetOwnedKibboiesNotInBootcamp(int index) {
    const Camp* camp = CampAt(index);
    if (!camp) return {};
    KibboList kibboies = PlayerDefs::GetAllPlayerKibboies();
    std::erase_if(kibboies, [&](const auto& kibboData) {
        return std::find(camp->begin(), camp->end(), kibboData->GetGuid()) != camp->end();
    });
    return kibboies;
}

std::optional<std::string> BootcampDefs::CanBootcampBegin(int index) {
    const KibboList kibboies = GetKibboiesForBootcamp(index);
    // value_or keeps the answer filled even if the text is missing: an empty optional would mean
    // that the camp may begin.
    if (kibboies.empty()) return TextDefs::KIBBO_STORAGE_BOOTCAMP_BEGIN_FAIL_NO_KIBBOIES().value_or("");
    // This camp is among those looked at, so one that runs or has results waiting refuses to begin
    // again.
    if (AreAnyKibboiesOnBootamp(kibboies)) {
        return TextDefs::KIBBO_STORAGE_BOOTCAMP_BEGIN_FAIL_ON_BOOTCAMP().value_or("");
    }
    if (PlayerDefs::AreAnyKibboiesInParty(kibboies)) {
        return TextDefs::KIBBO_STORAGE_BOOTCAMP_BEGIN_FAIL_OUT().value_or("");
    }
    return {};
}

bool BootcampDefs::AreAnyKibboiesOnBootamp(const KibboList& kibboies) {
    for (int index = 0; index < kMaxBootcamps; ++index) {
        const eBootcampState state = GetBootcampState(index);
        const Camp* camp = CampAt(index);
        // Creatures placed in an idle camp count as free.
        if (!camp || (state != eBootcampState::PROGRESS && state != eBootcampState::RESULT_AVAILABLE)) continue;
        for (const auto& kibboData : kibboies) {
            if (std::find(camp->begin(), camp->end(), kibboData->GetGuid()) != camp->end()) return true;
        }
    }
    return false;
}

bool BootcampDefs::IsKibboOnBootcamp(const std::shared_ptr<KibboData>& kibboData) {
    return AreAnyKibboiesOnBootamp({kibboData});
}

// The :: reaches the shared function; without it the name would mean this member.
void BootcampDefs::CorrectStarts(double now) { ::CorrectStarts(Timestamps(), now); }

double BootcampDefs::GetBootcampTimeLeft(int index) {
    return TimeLeft(Timestamps(), index, GetBootcampDuration(index));
}

eBootcampState BootcampDefs::GetBootcampState(int index) {
    const double left = GetBootcampTimeLeft(index);
    if (left > 0) return eBootcampState::PROGRESS;
    // Only an exact 0 means finished, so TimeLeft has to answer 0, not a small negative number,
    // once the time is up.
    return left == 0 ? eBootcampState::RESULT_AVAILABLE : eBootcampState::IDLE;
}

int BootcampDefs::GetBootcampResultsCount() {
    int count = 0;
    for (int index = 0; index < kMaxBootcamps; ++index) {
        count += GetBootcampState(index) == eBootcampState::RESULT_AVAILABLE;
    }
    return count;
}

void BootcampDefs::BeginBootcamp(int index, double timestamp) {
    // Checked here too, or a camp without a slot would still be logged as begun.
    if (!HasSlot(Timestamps(), index)) return;
    SetState(index, timestamp, eBootcampState::PROGRESS);
    // Logs count from 1: camp 0 is campaign_bootcamp_1_active.
    Surroundings::Get().LogUserAttribute(Format("campaign_bootcamp_{0}_active", index + 1), true);
    Surroundings::Get().LogTierEvent("bootcamp_set", "bootcamp_tier", index + 1);
}

void BootcampDefs::SetBootcampIdle(int index) { SetState(index, kIdle, eBootcampState::IDLE); }
void BootcampDefs::SetBootcampComplete(int index) { SetState(index, kEnded, eBootcampState::RESULT_AVAILABLE); }
