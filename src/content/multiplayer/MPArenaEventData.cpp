/*
 * Reads and writes arena seasons, turning the countdowns that travel into fixed moments and back.
 */
#include "content/multiplayer/MPArenaEventData.h"

#include <chrono>

void MPArenaEventData::SetFromDict(const Wire::Value& dict) {
    Wire::Read(dict, *this);
    Countdowns left;
    const auto now = std::chrono::system_clock::now().time_since_epoch();
    // Our own clock serves when the dictionary has no data_time.
    left.data_time.seconds = std::chrono::duration<double>(now).count();
    Wire::Read(dict, left);
    // Counted from the sender's time, so 5000 ms left at second 1000 gives 1005.
    nextStateTimestamp.seconds = left.data_time.seconds + static_cast<double>(left.phase_time_remaining) / 1000;
    rewardsTimestamp.seconds = left.data_time.seconds + static_cast<double>(left.reward_time_remaining) / 1000;
}

Wire::Value MPArenaEventData::Give(double now) const {
    const auto until = [now](const Wire::Moment& moment) {
        // A moment that has passed is told as 0, never as a negative countdown.
        return std::max<std::int64_t>(0, std::llround((moment.seconds - now) * 1000));
    };
    Wire::Value told = Wire::Write(*this);
    told.update(Wire::Write(Countdowns{Wire::Moment(now), until(nextStateTimestamp), until(rewardsTimestamp)}));
    return told;
}

void MPArenaPendingRewards::SetFromDict(const Wire::Value& dict) {
    for (const auto& [key, value] : dict.items()) {
        if (key == "event_id") Wire::Take(value, id);
        if (key == "rank") Wire::Take(value, rank);
        if (key == "rewards") rewardTiers = ArenaRewardTier::Parse(value);
        // A new season is made before it is filled, so holders of the former one see no change.
        if (key == "event_data") (eventData = std::make_shared<MPArenaEventData>())->SetFromDict(value);
    }
}
