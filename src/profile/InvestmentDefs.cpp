/*
 * Lends coins against a timer: BeginInvestment takes the deposit and stores the start, the state
 * follows from start and duration when asked, and CollectInvestment pays and frees the slot.
 * Starts live in the saved player record, terms in a fixed table. An investment whose time is up
 * stays RESULT_AVAILABLE until its slot is rewritten.
 */
#include "profile/InvestmentDefs.h"

#include "content/Surroundings.h"
#include "engine/core/Format.h"
#include "profile/PlayerDefs.h"
#include "profile/SaveDataController.h"
#include "profile/TimedSlot.h"

namespace {

struct Investment {
    std::int64_t duration;
    int deposit;
    int payout;
};
// The first takes 100 coins and gives 150 after 10'800 s, three hours: a gain of 50, as the payout
// includes the deposit.
constexpr Investment kInvestments[InvestmentDefs::kMaxInvestments] = {
    {10'800, 100, 150},
    {21'600, 100, 225},
    {86'400, 100, 700},
};

const Investment* InvestmentOf(int index) {
    return index >= 0 && index < InvestmentDefs::kMaxInvestments ? &kInvestments[index] : nullptr;
}

std::vector<double>& InvestmentStarts() { return SaveDataController::Get().player.investmentTimestamps; }

}  // namespace

std::int64_t InvestmentDefs::GetInvestmentDuration(int index) {
    return InvestmentOf(index) ? InvestmentOf(index)->duration : -1;
}
int InvestmentDefs::GetInvestmentDeposit(int index) { return InvestmentOf(index) ? InvestmentOf(index)->deposit : -1; }
int InvestmentDefs::GetInvestmentReturn(int index) { return InvestmentOf(index) ? InvestmentOf(index)->payout : -1; }

void InvestmentDefs::BeginInvestment(int index, double timestamp) {
    // The saved list may be longer than the table; without the second test the deposit would be
    // -1.
    if (!HasSlot(InvestmentStarts(), index) || !InvestmentOf(index)) return;
    PlayerDefs::RemoveCoin(GetInvestmentDeposit(index));
    InvestmentStarts()[static_cast<std::size_t>(index)] = timestamp;
    Surroundings::Get().LogUserAttribute(Format("campaign_investment_{0}_active", index + 1), true);
    Surroundings::Get().LogTierEvent("investment_set", "investment_tier", index + 1);
    // Raised last, so listeners find the deposit gone and the start stored.
    InvestmentStateChangedEvent(index, eInvestmentState::PROGRESS);
}

void InvestmentDefs::SetInvestmentIdle(int index) {
    if (!HasSlot(InvestmentStarts(), index)) return;
    InvestmentStarts()[static_cast<std::size_t>(index)] = kIdle;
    InvestmentStateChangedEvent(index, eInvestmentState::IDLE);
}

void InvestmentDefs::CorrectStarts(double now) { ::CorrectStarts(InvestmentStarts(), now); }

double InvestmentDefs::GetInvestmentTimeLeft(int index) {
    return TimeLeft(InvestmentStarts(), index, GetInvestmentDuration(index));
}

eInvestmentState InvestmentDefs::GetInvestmentState(int index) {
    const double left = GetInvestmentTimeLeft(index);
    if (left > 0) return eInvestmentState::PROGRESS;
    return left == 0 ? eInvestmentState::RESULT_AVAILABLE : eInvestmentState::IDLE;
}

int InvestmentDefs::CollectInvestment(int index) {
    // Guards against paying twice: the first call idles the slot, so a second one gets 0.
    if (GetInvestmentState(index) != eInvestmentState::RESULT_AVAILABLE) return 0;
    PlayerDefs::AddCoin(GetInvestmentReturn(index));
    SetInvestmentIdle(index);
    return GetInvestmentReturn(index);
}
