/*
 * Words time spans for the player and carries out the one-time consent reset. The reset takes two
 * steps that share the static flags of this run: TryClearCCPAConsent wipes the saved consent and
 * marks the run, and FixupCCPASaveDataPostReset later writes the result, doing nothing without
 * that mark.
 */
#include "app/FernwickUtils.h"

#include <cmath>

#include "app/App.h"
#include "app/GameDefs.h"
#include "content/Surroundings.h"
#include "content/text/TextDefs.h"
#include "engine/core/Engine.h"
#include "engine/core/Format.h"
#include "profile/SaveDataController.h"

double FernwickUtils::GetTimeSpanRemainingUntilTimestamp(double timestamp, bool absolute) {
    const double remaining = timestamp - Surroundings::Get().ServerTime();
    return absolute ? std::abs(remaining) : remaining;
}

std::string FernwickUtils::GetPrettyStringTimeLeftUntilTimeSpan(double span) {
    // Drops the fraction, so 59.9 seconds show as 59.
    const auto seconds = static_cast<std::int64_t>(span);
    // For 93784 seconds this gives 1 day, 2 hours and 3 minutes, of which the two largest units
    // are shown.
    const std::int64_t days = seconds / 86400, hours = seconds / 3600 % 24, minutes = seconds / 60 % 60;
    // Whole days or hours go without a zero behind them: 7200 seconds show hours alone. Whole
    // minutes keep their seconds.
    if (days >= 1 && hours == 0) return TextDefs::AbbreviateTimeSpanDays(static_cast<int>(days));
    if (days == 0 && hours >= 1 && minutes == 0) return TextDefs::AbbreviateTimeSpanHours(static_cast<int>(hours));
    if (days >= 1) return Format(TextDefs::TIMER_D_H(), days, hours);
    if (hours >= 1) return Format(TextDefs::TIMER_H_M(), hours, minutes);
    if (minutes >= 1) return Format(TextDefs::TIMER_M_S(), minutes, seconds % 60);
    return Format(TextDefs::TIMER_S(), seconds % 60);
}

std::string FernwickUtils::GetPrettyStringTimeLeftUntilDateTime(double timestamp) {
    return GetPrettyStringTimeLeftUntilTimeSpan(std::max(GetTimeSpanRemainingUntilTimestamp(timestamp), 0.));
}

static constexpr double kCCPAResetDate = 1577836800;  // the first of January 2020

void FernwickUtils::TryClearCCPAConsent() {
    if (Engine::Get().clock.UtcSeconds() <= kCCPAResetDate) return;
    SettingsSaveData& settings = App::saveData->settings;
    // Adds the entry only if it is absent, so a reset already done stays done.
    bool& isResetDone = settings.consentAnswers.try_emplace(GameDefs::kCCPAReset, false).first->second;
    if (!ShouldUseCCPALanguage()) {
        // Counts as done for players outside that law, so a later switch to its language wipes
        // nothing.
        isResetDone = true;
        return;
    }
    if (isResetDone) return;
    settings.consentAnswers.erase(GameDefs::kConsentLaunchId);
    settings.consentChecks.erase(eConsentCheckType::CCPA);
    settings.consentChecks.erase(eConsentCheckType::GDPR);
    settings.isTermsOfServiceAccepted = false;
    isTermsAccepted = false;
    // The saved flag stays false here. It is set once the terms are accepted, so a reset the
    // player didn't finish is made again in another run.
    consentWasResetThisCycle = true;
    App::saveData->Save(eSaveDataType::SETTINGS);
}

bool FernwickUtils::ShouldUseCCPALanguage() { return App::saveData->settings.useCCPALanguage || useCCPALanguage; }

bool FernwickUtils::ShouldShowTerms() {
    // The second condition holds even if the settings record says accepted after the reset.
    return !App::saveData->settings.isTermsOfServiceAccepted || consentWasResetThisCycle;
}

bool FernwickUtils::FixupCCPASaveDataPostReset() {
    if (!consentWasResetThisCycle) return false;
    SettingsSaveData& settings = App::saveData->settings;
    settings.useCCPALanguage = useCCPALanguage;
    settings.consentChecks.erase(eConsentCheckType::CCPA);
    settings.consentChecks.erase(eConsentCheckType::GDPR);
    // Keeps an answer that is already there; only accepted terms turn it to true below.
    settings.consentAnswers.try_emplace(GameDefs::kCCPAReset, false);
    if (isTermsAccepted) {
        settings.consentAnswers[GameDefs::kCCPAReset] = true;
        settings.isTermsOfServiceAccepted = true;
    }
    App::saveData->Save(eSaveDataType::SETTINGS);
    return isTermsAccepted;
}
