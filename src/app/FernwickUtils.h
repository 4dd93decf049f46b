#pragma once

#include <cstdint>
#include <string>

// Time left, worded for the player, and the one-time reset of the player's consent.
class FernwickUtils {
public:
    // Seconds until a time on the server's clock, in seconds since 1970; below 0 if it is past.
    static double GetTimeSpanRemainingUntilTimestamp(double timestamp, bool absolute = false);
    // "2d 3h", "3h 4m", "4m 5s" or "5s".
    static std::string GetPrettyStringTimeLeftUntilTimeSpan(double seconds);
    // The same until a time on the server's clock; "0s" once it is past.
    static std::string GetPrettyStringTimeLeftUntilDateTime(double timestamp);

    // What this run has learnt; never saved.
    static inline bool consentWasResetThisCycle = false;
    static inline bool connectionErrorOnCCPACheck = false;
    static inline bool useCCPALanguage = false;
    static inline bool isTermsAccepted = false;

    // Players for whom the newer privacy law holds are asked for their consent once more.
    static void TryClearCCPAConsent();
    static bool ShouldUseCCPALanguage();
    static bool ShouldShowTerms();
    // After a reset in this run: writes its outcome to the settings record, which another device may have replaced.
    // Answers whether the consent service must be asked again.
    static bool FixupCCPASaveDataPostReset();
};
