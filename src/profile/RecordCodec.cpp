/*
 * Holds the bodies of the codec templates and instantiates them for the records, so users of
 * RecordCodec.h don't need the layouts.
 */
#include "profile/RecordCodec.h"

#include "profile/RecordLayouts.h"
#include "profile/format/Decoder.h"
#include "profile/format/Encoder.h"

template <class Record>
std::string EncodeRecord(const Record& record) {
    return Encoder::Encode(record);
}

template <class Record>
std::optional<Record> DecodeRecord(std::string_view bytes) {
    return Decoder::Decode<Record>(bytes);
}

// A record without a CODEC line compiles where it is used but fails to link.
#define CODEC(Record)                                 \
    template std::string EncodeRecord(const Record&); \
    template std::optional<Record> DecodeRecord(std::string_view)
CODEC(AssetBundleSaveData);
CODEC(SettingsSaveData);
CODEC(PlayerSaveData);
CODEC(SegmentedWorldSaveData);
CODEC(TournamentSaveData);
CODEC(MultiplayerSaveData);
CODEC(PromotionsSaveData);
CODEC(CloudContainer);
