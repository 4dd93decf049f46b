#pragma once

#include <cstdint>

#include "engine/core/Event.h"

enum class eInvestmentState { NONE = 0, IDLE = 1, PROGRESS = 2, RESULT_AVAILABLE = 3 };

// Three ways to lend coins and get more back after some hours, also while nobody plays. Investments are numbered from
// 0. Whoever changes one saves the player's record.
class InvestmentDefs {
public:
    static constexpr int kMaxInvestments = 3;

    static inline Event<int, eInvestmentState> InvestmentStateChangedEvent;

    // Seconds and coins; -1 for no investment.
    static std::int64_t GetInvestmentDuration(int index);
    static int GetInvestmentDeposit(int index);
    static int GetInvestmentReturn(int index);

    // Takes the deposit.
    static void BeginInvestment(int index, double timestamp);
    static void SetInvestmentIdle(int index);
    // For one that began when the device's clock was ahead, now that the time is known.
    static void CorrectStarts(double now);
    // Seconds; 0 when the coins wait, negative while idle.
    static double GetInvestmentTimeLeft(int index);
    static eInvestmentState GetInvestmentState(int index);
    // Pays out what is due and answers how much it was.
    static int CollectInvestment(int index);
};
