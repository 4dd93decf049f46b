#pragma once

#include <memory>
#include <optional>
#include <string>

#include "content/KibboData.h"
#include "engine/core/Event.h"

enum class eBootcampState { NONE = 0, IDLE = 1, PROGRESS = 2, RESULT_AVAILABLE = 3 };

// Three training camps where stored creatures gain experience for days, also while nobody plays. Camps are numbered
// from 0. Whoever changes one saves the player's record.
class BootcampDefs {
public:
    static constexpr int kMaxBootcamps = 3;
    static constexpr int kMaxKibboiesInBootcamp = 5;

    static inline Event<int, eBootcampState> BootcampStateChangedEvent;

    // Seconds, the lowest level that gets in, and the experience that each creature gains; -1 for no camp.
    static std::int64_t GetBootcampDuration(int index);
    static int GetBootcampLevel(int index);
    static int GetXPRewardForBootcamp(int index, bool randomize);
    static int BootcampCount();

    static void AddKibboToBootcamp(KibboData& kibboData, int index);
    static void RemoveKibboFromBootcamp(KibboData& kibboData, int index);
    static void RemoveKibboFromAllBootcamps(KibboData& kibboData);
    static KibboList GetKibboiesForBootcamp(int index);
    static KibboList GetOwnedKibboiesNotInBootcamp(int index);

    // Why the camp can't begin, if so.
    static std::optional<std::string> CanBootcampBegin(int index);
    // Whether one of them is in a camp that runs or has results to show.
    static bool AreAnyKibboiesOnBootamp(const KibboList& kibboies);
    static bool IsKibboOnBootcamp(const std::shared_ptr<KibboData>& kibboData);

    // For one that began when the device's clock was ahead, now that the time is known.
    static void CorrectStarts(double now);
    // Seconds; 0 when the result waits, negative while idle.
    static double GetBootcampTimeLeft(int index);
    static eBootcampState GetBootcampState(int index);
    static int GetBootcampResultsCount();
    static void BeginBootcamp(int index, double timestamp);
    static void SetBootcampIdle(int index);
    static void SetBootcampComplete(int index);
};
