#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Event.h"

enum class eLanguage : int32_t { EN, FR, IT, DE, ES, PT_BR, ZH_TW, ZH_CN, JP, KO, RU };

// The pages of a language's text table. A page bears the name of its enumerator there.
enum class eGooglePage : int32_t {
    TextDefs,
    World,
    Interactions,
    SignPost,
    PlayerAvatar,
    Kibbo,
    Attack,
    NPC,
    Trainer,
    Item,
    Recipe,
    Quest,
    Tournament,
    TournamentEvent,
    TournamentTrainer,
    TournamentDialogue,
    Challenge,
    IAP,
    RaidBoss,
    Arena,
    LimitedTimePromo,
    StorageRework,
    Dimensions,
    ShinyPotion,
    InAppAccountDeletion,
    DimensionFTUEQuests,
};

// The player's choice of language, as the settings record keeps it.
struct LanguageSetting {
    eLanguage language = eLanguage::EN;
    bool languageSetByUser = false;
};

// What the texts need from the rest of the game. Whatever isn't given is done without.
struct LocalizationHost {
    // The text table of a language code ("PT_BR") as JSON, if there is one.
    std::function<std::optional<std::string>(std::string_view code)> loadTable;
    // The device's language as a locale ("pt_BR", "zh-Hant").
    std::function<std::string()> systemLanguage;
    std::function<LanguageSetting&()> setting;
    std::function<void()> saveSetting;
    std::function<int()> badgeCount;
    // Reloads what follows the language besides the texts: textures and the names kept by the attacks.
    std::function<void()> refreshAssets;
};

// Every displayed text comes from here, in the language of the player's device or choice.
class LocalizationDefs {
public:
    // Raised after the language has changed, so that everything on screen labels itself anew.
    static inline Event<> LanguageChangedEvent;

    // Adopts the device's language until the player has chosen one, and loads the texts.
    static void SetUp(LocalizationHost host);

    // The text in the current language: nothing when it is missing, "" before any texts are loaded.
    static std::optional<std::string> GetLocalizedString(eGooglePage page, std::string_view id,
                                                         std::string_view column);

    static void SetLanguage(eLanguage language, bool forceSet);
    static void RefreshLanguageAssets();
    // Replaces the texts by those of a language, or by the English ones as long as it has none.
    static void LoadInNewLocalizationJSON(eLanguage language);

    static eLanguage GetCurrentLanguage();
    static std::string GetLanguageCode(eLanguage language);
    static std::string GetCurrentLanguageCode();
    static std::string GetLanguageCodeGoogle(eLanguage language);
    // From the lower-case code back to the code: "ptbr" to "PT_BR".
    static std::string GetLanguageCode(std::string_view googleCode);
    static std::optional<std::string> GetLanguageName(eLanguage language);
    static std::string GetPageResourceName(eGooglePage page);
    static std::optional<eGooglePage> GetPage(std::string_view resourceName);

    // Those in which anything is written.
    static std::vector<eLanguage> GetLanguages();
    // Whether the device speaks a language of the game; English otherwise.
    static bool GetLocalizeLanguageForSystemLanguage(eLanguage& language);
    // Whether the player has to be asked at start-up.
    static bool IsManualLanguageSelectRequired();

    static std::string GetAssetSpriteResource(std::string_view id);
    static std::string GetAssetTextureResource(std::string_view id);
};
