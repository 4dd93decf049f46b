#pragma once

// From where the player came to the store.
enum class eAmplitudeIAPStoreOpenSource {
    NONE,
    GACHA,
    KIBBO_LABS,
    SALESMAN_ZORVS_ITEMS,
    SALEMAN_ZORVS_CUSTOMIZE,
    BOOTCAMP,
    TOURNAMENT,
    RAID_ENTRY,
    DEEP_LINK,
    ARENA,
    HUD_STORE,
    HUD_PROMO,
    DECK_SELECTION,
    STORAGE_SHOP,
    ZORA_SALE,
    MOVING_KIBBOS,
    WORLD_SELECT,
};
