/*
 * Gathers the names by which code asks for sounds and music, with volumes and clip counts beside
 * them. Nothing but the naming ties these together: a volume has the sound's name plus _V, a count
 * has the family's name plus _COUNT, and the caller passes the right pair itself, as PortalNode
 * does with SFX_PORTAL_CLOSE and SFX_PORTAL_CLOSE_V. Some sounds have no volume here. The names
 * are plain strings, so a misspelt file isn't noticed by the compiler.
 */
#pragma once

#include <string>
#include <vector>

// The asset ids of all sounds, and how loud each is meant to play.
struct AudioDefs {
    // Effects. The RESOURCE ones are built in; the others come from the content packs.
    static constexpr const char* SFX_GENERIC_BUTTON = "GenericButton.wav";
    static constexpr const char* SFX_CELL_SELECT = "CellSelect.wav";
    static constexpr const char* SFX_NOTIFICATION = "Notification.wav";
    static constexpr const char* SFX_COINS = "Coins.wav";
    static constexpr const char* SFX_USE_ITEM = "UseItem.wav";
    static constexpr const char* SFX_USE_ITEM_SPRAY = "UseItemSpray.wav";
    // The words stand in another order in the file than in the constant, so search for both when
    // replacing the sound.
    static constexpr const char* SFX_USE_KIBBO_CHIP = "UseChipItem.wav";
    static constexpr const char* SFX_TRAINER_ALERT = "TrainerAlert.wav";
    static constexpr const char* SFX_PICKUP_ITEM = "PickupItem.wav";
    static constexpr const char* SFX_OBJECTIVE_COMPLETE = "ObjectiveComplete.wav";
    static constexpr const char* SFX_GACHA_CRANK = "GachaCrank.wav";
    static constexpr const char* SFX_GACHA_BALL_SHAKE = "GachaBallShake.wav";
    static constexpr const char* SFX_GACHA_BALL_DROP = "GachaBallDrop.wav";
    static constexpr const char* SFX_REWARD = "Reward.wav";
    static constexpr const char* SFX_SPECIAL_REWARD = "SpecialReward.wav";
    // Has no volume of its own; PortalNode::Open plays it without passing one, unlike the other
    // two portal sounds.
    static constexpr const char* SFX_PORTAL_OPEN = "PortalOpen.wav";
    static constexpr const char* SFX_PORTAL_USE = "PortalUse.wav";
    static constexpr const char* SFX_PORTAL_CLOSE = "PortalClose.wav";
    static constexpr const char* SFX_QUILL_WICK_CALL = "QuillWickCall.wav";
    static constexpr const char* SFX_POSTWICK_FLIGHT = "PostwickFlight.wav";
    static constexpr const char* SFX_HEALING_PRE_FLASH = "HealingPreFlash.wav";
    // The volume follows the constant's name, with FLASH in it, and not the file's.
    static constexpr const char* SFX_HEALING_COMPLETE_FLASH = "HealingComplete.wav";
    static constexpr const char* SFX_COMBINE_KIBBOIES = "CombineKibboies.wav";
    static constexpr const char* SFX_SEND_KIBBO_OUT = "SendKibboOut.wav";
    static constexpr const char* SFX_BRING_KIBBO_IN = "BringKibboIn.wav";
    static constexpr const char* SFX_ATTACK_POWER = "PowerAttack.wav";
    static constexpr const char* SFX_ATTACK_BUFF = "BuffAttack.wav";
    static constexpr const char* SFX_ATTACK_DEBUFF = "DebuffAttack.wav";
    static constexpr const char* SFX_ATTACK_GLIMMET = "GlimmetAttack.wav";
    static constexpr const char* SFX_ATTACK_POISON = "Poison.wav";
    static constexpr const char* SFX_ATTACK_PARALYSE = "Paralyse.wav";
    static constexpr const char* SFX_ATTACK_ABSORB = "Absorb.wav";
    static constexpr const char* SFX_KIBBO_DAZED = "Dazed.wav";
    static constexpr const char* SFX_GAIN_XP = "GainXP.wav";
    static constexpr const char* SFX_LEVEL_UP = "LevelUp.wav";
    static constexpr const char* SFX_CHIP_BEEP = "ChipBeep.wav";
    static constexpr const char* SFX_CHIP_FAIL = "ChipFail.wav";
    static constexpr const char* SFX_CHIP_SUCCESS = "ChipSuccess.wav";
    static constexpr const char* SFX_CRAFT_USE_ITEM = "CraftUseItem.wav";
    static constexpr const char* SFX_MP_COMBINE_BLENDER = "CombineBlend.wav";
    static constexpr const char* SFX_MP_COMBINE_SPRAY = "CombineSpray.wav";
    // The same file as SFX_GAIN_XP, so replacing the clip changes both. The volume of .5 is named
    // for the other one only.
    static constexpr const char* SFX_MP_COMBINE_EVOLVE_POINT = "GainXP.wav";
    static constexpr const char* SFX_MP_COMBINE_EVOLVED = "LevelUP.wav";
    // Shares its file with SFX_PICKUP_ITEM, but only this use has a volume constant.
    static constexpr const char* SFX_GAIN_XP_MULTIPLIER = "PickupItem.wav";
    // Shares its file with SFX_USE_ITEM. Each has its own volume constant, so the two uses can be
    // tuned apart.
    static constexpr const char* SFX_RESET_XP_MULTIPLIER = "UseItem.wav";
    static constexpr const char* SFX_GLIMMET_POP = "GlimmetPop.wav";
    static constexpr const char* SFX_RAID_BOSS_ATTACK_POWER = "RaidBossPowerAttack.wav";
    static constexpr const char* SFX_RAID_BOSS_INTRO = "RaidBossIntro.wav";
    static constexpr const char* SFX_ARENA_FANFARE = "ArenaFanfare.wav";
    // The built-in sounds are named by a path without an extension, while the others are file
    // names ending in .wav. The button and cell sounds exist in both forms, and the two forms
    // can't be swapped.
    static constexpr const char* SFX_RESOURCE_GENERIC_BUTTON = "Audio/GenericButton";
    static constexpr const char* SFX_RESOURCE_CELL_SELECT = "Audio/CellSelect";

    // Of the effects' volumes only four lie below 1: the plain reward, the absorbing attack, the
    // gain of XP and the level up.
    static constexpr float SFX_CELL_SELECT_V = 1;
    static constexpr float SFX_COINS_V = 1;
    static constexpr float SFX_USE_ITEM_V = 1;
    static constexpr float SFX_OBJECTIVE_COMPLETE_V = 1;
    static constexpr float SFX_GACHA_CRANK_V = 1;
    static constexpr float SFX_GACHA_BALL_SHAKE_V = 1;
    static constexpr float SFX_GACHA_BALL_DROP_V = 1;
    // Quieter than the special reward, which plays at 1.
    static constexpr float SFX_REWARD_V = .75f;
    static constexpr float SFX_SPECIAL_REWARD_V = 1;
    static constexpr float SFX_PORTAL_USE_V = 1;
    static constexpr float SFX_PORTAL_CLOSE_V = 1;
    static constexpr float SFX_QUILL_WICK_CALL_V = 1;
    static constexpr float SFX_HEALING_PRE_FLASH_V = 1;
    static constexpr float SFX_HEALING_COMPLETE_FLASH_V = 1;
    static constexpr float SFX_COMBINE_KIBBOIES_V = 1;
    static constexpr float SFX_ATTACK_POWER_V = 1;
    // This and SFX_ATTACK_POWER_V are the only volumes for attack sounds; the buff, debuff, poison
    // and paralyse ones have none.
    static constexpr float SFX_ATTACK_ABSORB_V = .65f;
    static constexpr float SFX_GAIN_XP_V = .5f;
    static constexpr float SFX_LEVEL_UP_V = .5f;
    static constexpr float SFX_CRAFT_USE_ITEM_V = 1;
    static constexpr float SFX_GAIN_XP_MULTIPLIER_V = 1;
    static constexpr float SFX_RESET_XP_MULTIPLIER_V = 1;
    static constexpr float SFX_GLIMMET_POP_V = 1;

    // Voices: families of clips, numbered from 0 in place of {0}.
    static constexpr const char* VO_KIBBO_HURT = "KibboHurt{0}.wav";
    // The number of clips, not the highest index: 19 means KibboHurt0.wav to KibboHurt18.wav.
    // Change it together with the files, or a clip is left out or a missing one is asked for.
    static constexpr int VO_KIBBO_HURT_COUNT = 19;
    static constexpr const char* VO_KIBBO_MOAN = "KibboMoan{0}.wav";
    static constexpr int VO_KIBBO_MOAN_COUNT = 12;
    static constexpr const char* VO_KIBBO_BUFF = "KibboBuff{0}.wav";
    static constexpr int VO_KIBBO_BUFF_COUNT = 2;
    static constexpr const char* VO_KIBBO_DEBUFF = "KibboDebuff{0}.wav";
    static constexpr int VO_KIBBO_DEBUFF_COUNT = 5;
    static constexpr const char* VO_KIBBO_WORRY = "KibboWorry{0}.wav";
    static constexpr int VO_KIBBO_WORRY_COUNT = 8;
    static constexpr const char* VO_TRAINER_SEND_OUT_KIBBO = "TrainerSendKibboOut{0}.wav";
    static constexpr int VO_TRAINER_SEND_OUT_KIBBO_COUNT = 21;
    static constexpr const char* VO_KIBBO_DAZED = "KibboDazed{0}.wav";
    static constexpr int VO_KIBBO_DAZED_COUNT = 9;
    static constexpr const char* VO_TRAINER_COMPLEMENT = "TrainerComplement{0}.wav";
    static constexpr int VO_TRAINER_COMPLEMENT_COUNT = 20;
    static constexpr const char* VO_TRAINER_PUT_DOWN = "TrainerKibboPutDown{0}.wav";
    static constexpr int VO_TRAINER_PUT_DOWN_COUNT = 19;
    static constexpr const char* VO_TRAINER_LOSE_TRAINER = "TrainerLoseZorv{0}.wav";
    static constexpr int VO_TRAINER_LOSE_TRAINER_COUNT = 14;
    static constexpr const char* VO_TRAINER_WIN = "TrainerWin{0}.wav";
    static constexpr int VO_TRAINER_WIN_COUNT = 17;
    // Always pick with this family's own count. Index 10 is fine for VO_TRAINER_WIN with its 17
    // clips, but here only 0 to 2 exist.
    static constexpr const char* VO_TRAINER_WIN_AGAINST_ZORV = "TrainerWinAgainstZorv{0}.wav";
    static constexpr int VO_TRAINER_WIN_AGAINST_ZORV_COUNT = 3;
    static constexpr const char* VO_TRAINER_HAPPY = "TrainerHappyZorv{0}.wav";
    static constexpr int VO_TRAINER_HAPPY_COUNT = 20;
    static constexpr const char* VO_TRAINER_MOAN = "TrainerMoan{0}.wav";
    static constexpr int VO_TRAINER_MOAN_COUNT = 10;
    static constexpr const char* VO_TRAINER_ENGAGE = "TrainerEngageZorv{0}.wav";
    static constexpr int VO_TRAINER_ENGAGE_COUNT = 12;
    static constexpr const char* VO_TRAINER_ENGAGE_AGAINST_ZORV = "TrainerEngageAgainstZorv{0}.wav";
    static constexpr int VO_TRAINER_ENGAGE_AGAINST_ZORV_COUNT = 11;
    // A family of its own with 5 clips, not a part of the 11 above, so the two are numbered
    // independently.
    static constexpr const char* VO_TRAINER_ENGAGE_AGAINST_ZORV_RD = "TrainerEngageAgainstZorvDimension{0}.wav";
    static constexpr int VO_TRAINER_ENGAGE_AGAINST_ZORV_RD_COUNT = 5;
    static constexpr const char* VO_TRAINER_RANDOM = "TrainerRandom{0}.wav";
    static constexpr int VO_TRAINER_RANDOM_COUNT = 10;
    // The file names begin like those of VO_TRAINER_RANDOM, so a search for that beginning finds
    // both families.
    static constexpr const char* VO_TRAINER_RANDOM_IN_SEGMENTED = "TrainerRandomInSegmented{0}.wav";
    static constexpr int VO_TRAINER_RANDOM_IN_SEGMENTED_COUNT = 2;
    static constexpr const char* VO_TRAINER_BLACKOUT = "TrainerBlackoutZorv{0}.wav";
    static constexpr int VO_TRAINER_BLACKOUT_COUNT = 4;
    static constexpr const char* VO_QUILLWICK_SAVE = "QuillwickSave{0}.wav";
    static constexpr int VO_QUILLWICK_SAVE_COUNT = 3;
    // Has a place for a number but no count beside it, so the caller must know which numbers are
    // valid.
    static constexpr const char* VO_RAID_BOSS_HURT = "RaidBossHurt{0}.wav";
    // A single clip without {0}, to be used as it stands.
    static constexpr const char* VO_RAID_BOSS_DAZED = "RaidBossDazed.wav";

    // Voices have no volume for each family; these two are meant for whole groups.
    static constexpr float VO_BATTLE_ZORV_V = .75f;
    static constexpr float VO_QUILLWICK_V = .6f;

    // Music.
    static constexpr const char* ST_CHAMBERS = "Chambers.wav";
    // Has its own volume of .6, while ST_CHAMBERS plays at 1.
    static constexpr const char* ST_CHAMBERS_COMPLETE = "ChambersComplete.wav";
    static constexpr const char* ST_DIRTY_ZORV = "DirtyZorv.wav";
    static constexpr const char* ST_GACHA_MACHINE = "GachaMachineTheme.wav";
    static constexpr const char* ST_GARAGE = "Garage.wav";
    static constexpr const char* ST_ARENA = "Arena.wav";
    static constexpr const char* ST_KIBBO_LAB = "KibboLab.wav";
    static constexpr const char* ST_STORE = "Store.wav";
    static constexpr const char* ST_STORAGE = "Storage.wav";
    // The one music file in lower case with underscores; it doesn't follow the pattern of the
    // rest.
    static constexpr const char* ST_THEME_TUNE = "main_theme_final.wav";
    static constexpr const char* ST_TOURNAMENT_CROWD = "Crowd.wav";
    // Both tournament selections name the same file and have equal volumes. Changing only one of
    // them makes the music differ between the two.
    static constexpr const char* ST_TOURNAMENT_EVENT_SELECT = "Tournament.wav";
    static constexpr const char* ST_TOURNAMENT_PARTY_SELECT = "Tournament.wav";
    static constexpr const char* ST_MP_WORLD_SELECT = "WorldSelect.wav";
    static constexpr const char* ST_TRADE_SHOP = "TradeShop.wav";
    static constexpr const char* ST_SALE = "Sale.wav";
    static constexpr const char* ST_ROAMING_KIBBO = "RoamingKibbo.wav";
    // None of the raid boss tracks has a volume constant below.
    static constexpr const char* ST_RAID_BOSS_MENU = "RaidBossMenu.wav";
    static constexpr const char* ST_RAID_BOSS_ESCAPED = "RaidBossEscaped.wav";
    static constexpr const char* ST_RAID_BOSS_WAITING = "RaidBossWaiting.wav";
    static constexpr const char* ST_RAID_BOSS_VICTORY = "RaidBossVictory.wav";
    static constexpr const char* ST_RAID_BOSS_BATTLE = "RaidBossBattle.wav";
    static constexpr const char* ST_ARENA_BATTLE = "ArenaBattle.wav";
    static constexpr const char* ST_LEADER_BATTLE = "LeaderBattle.wav";
    // The lists are built when the program starts, not by the compiler as the other names are, so
    // don't rely on them while other static objects are being initialized. Being inline, each
    // exists once however many files include the header. Take the limit for an index from size(),
    // as there is no count constant.
    static inline const std::vector<std::string> ST_BATTLE_ARR{
        "Battle0.wav", "Battle1.wav", "Battle2.wav", "Battle3.wav", "Battle4.wav"};
    // Sixteen tracks whose position equals the number in the file name; keep that order when
    // adding one, so that an index and a file stay easy to match.
    static inline const std::vector<std::string> ST_WORLD_ARR{
        "World0.wav", "World1.wav", "World2.wav", "World3.wav", "World4.wav", "World5.wav", "World6.wav",
        "World7.wav", "World8.wav", "World9.wav", "World10.wav", "World11.wav", "World12.wav",
        "World13.wav", "World14.wav", "World15.wav"};
    // A list although it has one entry, so it can stand wherever ST_WORLD_ARR is accepted. Only
    // index 0 is valid.
    static inline const std::vector<std::string> ST_TUTORIAL_WORLD_ARR{"Tutorial.wav"};
    // Filled in like the voices: an id of 3 gives Dimension3.wav. It has neither a count nor a
    // volume here.
    static constexpr const char* ST_DIMENSION = "Dimension{0}.wav";  // by the world's id

    // The entries of ST_BATTLE_ARR have no volumes of their own, only this pair of a normal and a
    // louder one.
    static constexpr float ST_BATTLE_V = .55f;
    static constexpr float ST_BATTLE_V_LOUD = .75f;
    static constexpr float ST_CHAMBERS_V = 1;
    static constexpr float ST_CHAMBERS_COMPLETE_V = .6f;
    static constexpr float ST_DIRTY_ZORV_V = .6f;
    static constexpr float ST_GACHA_MACHINE_V = 1;
    static constexpr float ST_GARAGE_V = .7f;
    static constexpr float ST_KIBBO_LAB_V = .6f;
    // Belongs to ST_ARENA; ST_ARENA_BATTLE has no volume of its own.
    static constexpr float ST_ARENA_V = .8f;
    static constexpr float ST_STORE_V = .8f;
    static constexpr float ST_STORAGE_V = 1;
    static constexpr float ST_THEME_TUNE_V = .6f;
    static constexpr float ST_TOURNAMENT_CROWD_V = 1;
    static constexpr float ST_TOURNAMENT_EVENT_SELECT_V = .6f;
    static constexpr float ST_TOURNAMENT_PARTY_SELECT_V = .6f;
    static constexpr float ST_MP_WORLD_SELECT_V = 1;
    static constexpr float ST_TRADE_SHOP_V = .6f;
    static constexpr float ST_SALE_V = .6f;
    // One value for the whole list of world tracks, and the lowest volume in the struct. A battle
    // at ST_BATTLE_V is set almost three times as high, .55 against .2.
    static constexpr float ST_WORLD_V = .2f;
};
