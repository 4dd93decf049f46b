/*
 * A constant table of screen names, each with the scene it needs. It holds no logic, but the order
 * of its rows counts, as the screens are made in that order: a row put in the middle comes before
 * all that follow it. The names are plain strings, so the compiler notices neither a misspelt nor
 * a repeated one.
 */
#pragma once

// Every screen of the game, in the order in which the screen stack makes them, with the scene that it needs.
struct ScreenEntry {
    // Has to be spelt exactly like the screen's class, since screens are named after their
    // classes.
    const char* name;
    // A row with a name alone, such as BagState, gets the empty string here and not a null
    // pointer, so it can be read as text without a check.
    const char* scene = "";
};

// The length follows from the rows, so a new screen needs no count changed. Several rows may name
// the same scene: WorldState, MPWorldState and TournamentArenaState share WorldScene. A screen and
// its MP form, such as BagState and MPBagState, are two screens here, and each needs its own row.
inline constexpr ScreenEntry kScreens[] = {
    {"WorldState", "WorldScene"}, {"MPWorldState", "WorldScene"}, {"BadgeCollectionState"}, {"BagState"},
    {"BattleState"}, {"BlackedOutState"}, {"PostwickState"}, {"CraftRecipeState"}, {"GachaState"},
    {"GachaProductPopupState"}, {"GachaPromotionPopupState"}, {"IAPPurchasePopupState"}, {"InvestmentState"},
    {"KibbodexState"}, {"KibbodexEntryState"}, {"KibboLabState"}, {"KibboLabPartyState"}, {"KibboLabAttacksState"},
    {"KibboStatsState"}, {"PartyState"}, {"PauseState"}, {"QuestBookState"}, {"RewardState"}, {"SalesmanZorvState"},
    {"SalesmanZorvItemsState"}, {"SalesmanZorvCustomizationState"}, {"StorageState"}, {"StorageCombineState"},
    {"StorageEditDeckState"}, {"StorageDecksState"}, {"StorageBootcampState"}, {"StorageBootcampResultsState"},
    {"StorageEditBootcampState"}, {"StoryState", "StoryScene"}, {"TournamentAnnouncerTableState"},
    {"TournamentArenaState", "WorldScene"}, {"TournamentBlackedOutState"}, {"TournamentDirtyZorvState"},
    {"TournamentEventSelectState"}, {"TournamentPartySelectState"}, {"TrophyCollectionState"}, {"VideoRewardState"},
    {"VideoRewardGlimmetState"}, {"KibboCompareState"}, {"MPArenaModeInfoState"}, {"MPBagState"}, {"MPBattleState"},
    {"MPBlackedOutState"}, {"MPChallengeState"}, {"MPCraftRecipeState"}, {"MPFriendState"}, {"MPFriendAddState"},
    {"MPGachaState"}, {"MPGachaProductPopupState"}, {"MPGachaPromotionPopupState"}, {"MPIAPPurchasePopupState"},
    {"MPLearnAttacksState"}, {"MPKibbodexState"}, {"MPKibbodexEntryState"}, {"MPKibboLabState"},
    {"MPKibboLabPartyState"}, {"MPKibboLabAttacksState"}, {"MPKibboStatsState"}, {"MPPartyState"}, {"MPPauseState"},
    {"MPPlayerLevelState"}, {"MPRewardState"}, {"MPRegisterUsernameState"}, {"MPStorageState"},
    {"MPStorageDecksState"}, {"MPStorageEditDeckState"}, {"MPSalesmanZorvState"}, {"MPSalesmanZorvItemsState"},
    {"MPSalesmanZorvCustomizationState"}, {"MPServerMessageState"}, {"MPStorageCombineState"},
    {"MPTutorialPopupState"}, {"MPUserSignInState"}, {"MPVideoRewardGlimmetState"}, {"MPVideoRewardState"},
    {"MPWorldMapState"}, {"MPWorldSelectState"}, {"MPRaidBossInfoState"}, {"MPTradingState"}, {"MPTradeBrowseState"},
    {"MPTradeManageState"}, {"MPTradeRequestCreateState"}, {"MPTradeOfferCreateState"}, {"MPTradeOfferManageState"},
    {"MPTradeOfferBrowseState"}, {"MPTradeKibboSelectState"}, {"MPZoraSaleBuildupState"}, {"MPZoraSaleRootState"},
    {"MPZoraSaleActiveState"}, {"MPZoraSalePopupState"}, {"MPZoraSalePostBattleState"}, {"MPMovingKibbosPopupState"},
    {"MPMovingKibbosDropRatePopupState"}, {"MPKibboCompareState"}, {"AssetBundleState"}, {"ConsentState"},
    {"CreditsState"}, {"GenericPopupState"}, {"IAPFlowState"}, {"LanguageState"}, {"MainMenuState", "MainMenuScene"},
    {"PrivacyState"}, {"StarterPackPopupState"}, {"LimitedTimePromoPopupState"}, {"RestorePurchasesState"},
    {"SaveConflictState"}, {"SettingsState"}, {"StorageShopState"}, {"SplashState", "SplashScene"},
    {"TermsOfServiceState"}, {"WebViewState"},
};
