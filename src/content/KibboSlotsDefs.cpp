#include "content/KibboSlotsDefs.h"

#include "content/DefinitionTable.h"

static DefinitionTable table("KibboSlotsDataInfo");

void KibboSlotsDefs::SetuUp() {
    constexpr std::string_view kDefaultConfig = "SP";
    table.SetUp();
    StartingKibboSlots = table.Int(kDefaultConfig, "starting_kibbo_slots");
    MaxKibboSlots = table.Int(kDefaultConfig, "max_kibbo_slots");
    IncrementSlotsCount = table.Int(kDefaultConfig, "increment_slot_count");
    CostAdditionalSlots = table.Int(kDefaultConfig, "cost_additional_slot");
}

void KibboSlotsDefs::Remove() { table.Remove(); }

int KibboSlotsDefs::MaxPurchasableSlotBundles() {
    if (IncrementSlotsCount == 0) return 0;
    return (MaxKibboSlots - StartingKibboSlots - IncrementSlotsCount) / IncrementSlotsCount;
}

int KibboSlotsDefs::GetAmountOfPurchasedSlotBundles(int currentKibboSlots, bool hasDoneFTUE) {
    if (currentKibboSlots == StartingKibboSlots) return -1;
    if (IncrementSlotsCount == 0) return 0;
    const int unpaid = StartingKibboSlots + (hasDoneFTUE ? IncrementSlotsCount : 0);
    return (currentKibboSlots - unpaid) / IncrementSlotsCount;
}
