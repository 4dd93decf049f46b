#pragma once

#include <cstdlib>
#include <string_view>

#include "profile/RecordLayouts.h"
#include "profile/format/Decoder.h"
#include "profile/format/Encoder.h"

// Reads bytes that may be anything. What can be read must come out the same after it is written and read again.
template <class Record>
void TryRecord(std::string_view bytes) {
    const auto record = Decoder::Decode<Record>(bytes);
    if (!record) return;
    const std::string written = Encoder::Encode(*record);
    const auto again = Decoder::Decode<Record>(written);
    if (!again || Encoder::Encode(*again) != written) std::abort();
}

// The first byte chooses the record.
inline void TryInput(std::string_view input) {
    if (input.empty()) return;
    const std::string_view bytes = input.substr(1);
    switch (input[0] & 7) {
        case 0: return TryRecord<AssetBundleSaveData>(bytes);
        case 1: return TryRecord<SettingsSaveData>(bytes);
        case 2: return TryRecord<PlayerSaveData>(bytes);
        case 3: return TryRecord<SegmentedWorldSaveData>(bytes);
        case 4: return TryRecord<TournamentSaveData>(bytes);
        case 5: return TryRecord<MultiplayerSaveData>(bytes);
        case 6: return TryRecord<PromotionsSaveData>(bytes);
        case 7: return TryRecord<CloudContainer>(bytes);
    }
}
