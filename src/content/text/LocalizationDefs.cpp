/*
 * Keeps the texts of the current language in one table and answers lookups by page, id and column
 * from it. SetUp stores the host's callbacks, settles the language and starts the first load; a
 * change of language later goes through the same loading steps. A load lays English down first and
 * the chosen language over it, and swaps the table in only when at least one of them could be
 * read. The host, the table and the sources it was read from are globals that the static methods
 * share.
 */
#include "content/text/LocalizationDefs.h"

#include <array>
#include <nlohmann/json.hpp>
#include <span>

#include "content/text/TextDefs.h"
#include "engine/core/EnumName.h"
#include "engine/core/Format.h"
#include "engine/core/Log.h"

namespace {

// With is_transparent here and std::equal_to<> in Page, find takes a string_view as it is, so a
// lookup builds no std::string.
struct Hash : std::hash<std::string_view> {
    using is_transparent = void;
};
using Columns = std::vector<std::pair<std::string, std::string>>;
using Page = std::unordered_map<std::string, Columns, Hash, std::equal_to<>>;

// Counted from the last enumerator. A page added behind DimensionFTUEQuests is neither read nor
// found until this line names it.
constexpr std::size_t kPageCount = static_cast<std::size_t>(eGooglePage::DimensionFTUEQuests) + 1;
using Table = std::array<Page, kPageCount>;

// These rules turn a number into the index of a plural form, 0 being the first. For 0, OneAlone
// gives 1 as for many things, but NoneLikeOne gives 0 as for a single one.
std::size_t SameForAll(long long) { return 0; }
std::size_t OneAlone(long long number) { return number != 1; }
std::size_t NoneLikeOne(long long number) { return number != 0 && number != 1; }
// One, a few, many: 1, 21 and 31 are like one, 2 to 4 and 22 to 24 a few, but 11 to 14 are many.
std::size_t ByLastDigit(long long number) {
    // 21 has last 1 and gives 0, 23 gives 1, and 25 gives 2. 112 ends in 2, but its lastTwo is 12,
    // so the test for 11 to 14 has to come first.
    const long long last = number % 10, lastTwo = number % 100;
    if (lastTwo >= 11 && lastTwo <= 14) return 2;
    return last == 1 ? 0 : last >= 2 && last <= 4 ? 1 : 2;
}

struct LanguageInfo {
    std::string_view code;
    std::string_view googleCode;
    LocalizedText name;
    PluralRule pluralRule;
};
// A row's index is the value of its eLanguage: Find and GetLanguages rely on that, so the rows
// must keep the order of the enum.
constexpr LanguageInfo kLanguages[] = {
    {"EN", "en", TextDefs::LANGUAGE_ENGLISH, OneAlone},
    {"FR", "fr", TextDefs::LANGUAGE_FRENCH, NoneLikeOne},
    {"IT", "it", TextDefs::LANGUAGE_ITALIAN, OneAlone},
    {"DE", "de", TextDefs::LANGUAGE_GERMAN, OneAlone},
    {"ES", "es", TextDefs::LANGUAGE_SPANISH, OneAlone},
    {"PT_BR", "ptbr", TextDefs::LANGUAGE_BRAZILIAN_PORTUGUESE, NoneLikeOne},
    {"ZH_TW", "zhtw", TextDefs::LANGUAGE_CHINESE_TRADITIONAL, SameForAll},
    {"ZH_CN", "zhcn", TextDefs::LANGUAGE_CHINESE_SIMPLIFIED, SameForAll},
    {"JP", "jp", TextDefs::LANGUAGE_JAPANESE, SameForAll},
    {"KO", "ko", TextDefs::LANGUAGE_KOREAN, SameForAll},
    {"RU", "ru", TextDefs::LANGUAGE_RUSSIAN, ByLastDigit},
};
// Compares the codes with the enumerator names in order, and wants no name behind the last row. A
// language added to the enum alone, or a row in the wrong place, then stops the build.
constexpr bool IsEachLanguageInItsPlace() {
    const auto names = std::span(kMemberNames<eLanguage>).subspan(1);  // that of -1 comes first
    return std::ranges::equal(kLanguages, names.first(std::size(kLanguages)), {}, &LanguageInfo::code) &&
           names[std::size(kLanguages)].empty();
}
static_assert(IsEachLanguageInItsPlace());

// The first beginning that fits the device's locale decides.
constexpr std::pair<std::string_view, eLanguage> kLocales[] = {
    {"en", eLanguage::EN},         {"fr", eLanguage::FR},       {"it", eLanguage::IT},
    {"de", eLanguage::DE},         {"es", eLanguage::ES},       {"pt", eLanguage::PT_BR},
    {"zh_Hant", eLanguage::ZH_TW}, {"zh_TW", eLanguage::ZH_TW}, {"zh_HK", eLanguage::ZH_TW},
    {"zh_MO", eLanguage::ZH_TW},   {"zh", eLanguage::ZH_CN},    {"ja", eLanguage::JP},
    {"ko", eLanguage::KO},         {"ru", eLanguage::RU},
};

LocalizationHost _host;
LanguageSetting _settingWithoutGame;
std::optional<Table> _table;
// Kept to notice when a load brings the same texts again, which then needn't be parsed.
std::vector<std::pair<std::string, std::optional<std::string>>> _sources;  // of the table, by language

LanguageSetting& Setting() { return _host.setting ? _host.setting() : _settingWithoutGame; }

template <class Entry, size_t Size, class Enum>
const Entry* Find(const Entry (&entries)[Size], Enum value) {
    // A negative value becomes a huge index here, so the one comparison turns away values on both
    // sides of the range.
    const auto index = static_cast<size_t>(value);
    return index < Size ? &entries[index] : nullptr;
}

// Puts the texts over those that are there.
void Read(const std::string& text, Table& table) {
    // Broken JSON throws here, before the table is touched; the caller catches it.
    const auto json = nlohmann::json::parse(text);
    for (size_t page = 0; page < table.size(); ++page) {
        const auto entries = json.find(NameOf(static_cast<eGooglePage>(page)));
        if (entries == json.end()) continue;
        for (const auto& [id, columns] : entries->items()) {
            Columns& texts = table[page][id];
            for (const auto& [column, words] : columns.items()) {
                // Replaces column by column: if a language has only "label" for an id, the English
                // "label2" stays beside it.
                const auto known = std::ranges::find(texts, column, &Columns::value_type::first);
                if (known == texts.end()) texts.emplace_back(column, words.get<std::string>());
                else known->second = words.get<std::string>();
            }
        }
    }
}

}  // namespace

void LocalizationDefs::SetUp(LocalizationHost host) {
    _host = std::move(host);
    // Without a table, lookups give "" until the load is done. The sources must go with it, or a
    // load of equal texts would return early and leave the table empty.
    _table.reset();
    _sources.clear();
    eLanguage language;
    if (!Setting().languageSetByUser && GetLocalizeLanguageForSystemLanguage(language)) {
        // Forced, because the device's language may equal the one already set, and SetLanguage
        // would then return without loading anything.
        SetLanguage(language, true);
    } else {
        RefreshLanguageAssets();
    }
}

std::optional<std::string> LocalizationDefs::GetLocalizedString(eGooglePage page, std::string_view id,
                                                                std::string_view column) {
    if (!_table) return "";
    const auto index = static_cast<size_t>(page);
    if (index >= _table->size()) return {};
    const auto entry = (*_table)[index].find(id);
    if (entry == (*_table)[index].end()) return {};
    for (const auto& [name, text] : entry->second) {
        if (name == column) return text;
    }
    return {};
}

void LocalizationDefs::SetLanguage(eLanguage language, bool forceSet) {
    if (language == GetCurrentLanguage() && !forceSet) return;
    // The setting comes first, since the refresh reads the language from it. The event comes last,
    // so that its listeners already find the new texts.
    Setting().language = language;
    RefreshLanguageAssets();
    if (_host.saveSetting) _host.saveSetting();
    LanguageChangedEvent();
}

void LocalizationDefs::RefreshLanguageAssets() {
    // The texts are loaded before the host refreshes, so what it rebuilds from them is in the new
    // language.
    LoadInNewLocalizationJSON(GetCurrentLanguage());
    if (_host.refreshAssets) _host.refreshAssets();
}

void LocalizationDefs::LoadInNewLocalizationJSON(eLanguage language) {
    if (!_host.loadTable) return;
    // A value outside kLanguages leaves the plural rule as it was.
    if (const auto* info = Find(kLanguages, language)) SetPluralRule(info->pluralRule);
    // The English texts lie below, for what a language lacks.
    std::vector<eLanguage> layers{eLanguage::EN};
    if (language != eLanguage::EN) layers.push_back(language);
    // For German this holds "EN" and then "DE", each with its text or nothing. The order matters,
    // as later texts overwrite earlier ones.
    decltype(_sources) sources;
    for (const eLanguage layer : layers)
        sources.emplace_back(GetLanguageCode(layer), _host.loadTable(GetLanguageCode(layer)));
    // Codes and whole texts are compared, so a table whose content has changed is read again even
    // in the same language.
    if (sources == _sources) return;

    Table table;
    bool isRead = false;
    for (const auto& [code, text] : sources) {
        if (!text) continue;
        try {
            Read(*text, table);
            isRead = true;
        } catch (const nlohmann::json::exception& error) {
            Log::Error("The texts of " + code + " can't be read: " + error.what());
        }
    }
    // If nothing could be read, the former table stays in use. The sources are remembered even so,
    // which keeps the same broken text from being parsed and logged at each refresh.
    if (isRead) _table = std::move(table);
    _sources = std::move(sources);
}

eLanguage LocalizationDefs::GetCurrentLanguage() { return Setting().language; }

std::string LocalizationDefs::GetLanguageCode(eLanguage language) {
    const auto* info = Find(kLanguages, language);
    return info ? std::string(info->code) : "";
}

std::string LocalizationDefs::GetCurrentLanguageCode() { return GetLanguageCode(GetCurrentLanguage()); }

std::string LocalizationDefs::GetLanguageCodeGoogle(eLanguage language) {
    const auto* info = Find(kLanguages, language);
    return info ? std::string(info->googleCode) : "";
}

std::string LocalizationDefs::GetLanguageCode(std::string_view googleCode) {
    for (const auto& info : kLanguages) {
        if (info.googleCode == googleCode) return std::string(info.code);
    }
    return "";
}

std::optional<std::string> LocalizationDefs::GetLanguageName(eLanguage language) {
    const auto* info = Find(kLanguages, language);
    // The name comes from the loaded table, so it is written in the current language, not in the
    // one it names.
    return info ? info->name() : "";
}

std::string LocalizationDefs::GetPageResourceName(eGooglePage page) {
    return std::string(NameOf(page));
}

std::optional<eGooglePage> LocalizationDefs::GetPage(std::string_view resourceName) {
    return FromName<eGooglePage>(resourceName);
}

std::vector<eLanguage> LocalizationDefs::GetLanguages() {
    std::vector<eLanguage> languages;
    for (const auto& info : kLanguages) {
        const auto language = static_cast<eLanguage>(&info - kLanguages);
        // English is listed without asking. For the others the host is asked for the whole table
        // just to see whether there is one, so callers do better to keep the result.
        if (language == eLanguage::EN || (_host.loadTable && _host.loadTable(info.code))) languages.push_back(language);
    }
    return languages;
}

bool LocalizationDefs::GetLocalizeLanguageForSystemLanguage(eLanguage& language) {
    std::string locale = _host.systemLanguage ? _host.systemLanguage() : "";
    std::ranges::replace(locale, '-', '_');
    // "zh-Hant-TW" becomes "zh_Hant_TW" and meets "zh_Hant" before the shorter "zh"; "zh_CN" fits
    // only "zh". Longer beginnings must therefore stand before shorter ones.
    const auto* match =
        std::ranges::find_if(kLocales, [&](const auto& entry) { return locale.starts_with(entry.first); });
    const bool found = match != std::end(kLocales);
    // Set in both cases, so callers may pass an uninitialized variable.
    language = found ? match->second : eLanguage::EN;
    return found;
}

bool LocalizationDefs::IsManualLanguageSelectRequired() {
    if (Setting().languageSetByUser) return false;
    eLanguage language;
    if (!GetLocalizeLanguageForSystemLanguage(language)) return true;
    // A known device language that differs from the current one is a reason to ask only once the
    // player has a badge. Without badgeCount the answer is no.
    return language != GetCurrentLanguage() && _host.badgeCount && _host.badgeCount() > 0;
}

std::string LocalizationDefs::GetAssetSpriteResource(std::string_view id) {
    return Format("LocalizedAssets/{0}/Sprites/{1}", GetCurrentLanguageCode(), id);
}

std::string LocalizationDefs::GetAssetTextureResource(std::string_view id) {
    return Format("LocalizedAssets/{0}/Textures/{1}", GetCurrentLanguageCode(), id);
}
