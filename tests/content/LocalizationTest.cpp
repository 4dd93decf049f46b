/*
 * Tests text lookup, the choice of language and the writing of numbers, dates and names.
 * LocalizationDefs reaches its surroundings through the callbacks of a LocalizationHost, which the
 * fixture answers from its own fields: a test sets the fields, calls SetUp with the host and reads
 * texts back. Free tests that need a language install a host with empty tables instead. Language,
 * host and the turns of varied texts are shared by the whole program, so tests reset what they
 * rely on and take the host away at the end.
 */
#include <gtest/gtest.h>

#include "content/text/InAppAccountDeletionDefs.h"
#include "content/text/LocalNumbers.h"
#include "content/text/MPTextDefs.h"
#include "content/text/PlainLetters.h"
#include "content/text/StorageReworkDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"

// A device and a settings record to speak with. English and German have texts; French has none.
class Localization : public testing::Test {
protected:
    // The callbacks hold this and read the fields at the moment of the call, so a test can change
    // badges after SetUp and still be heard. The setting is returned by reference, because
    // LocalizationDefs writes the adopted language into it.
    LocalizationHost Host() {
        return {
            .loadTable = [this](std::string_view code) { return Find(tables, std::string(code)); },
            .systemLanguage = [this] { return locale; },
            .setting = [this]() -> LanguageSetting& { return setting; },
            .saveSetting = [this] { ++saves; },
            .badgeCount = [this] { return badges; },
        };
    }
    // nullopt stands for a language without texts, which is different from a table that is there
    // but empty.
    static std::optional<std::string> Find(const std::map<std::string, std::string>& tables, const std::string& code) {
        const auto table = tables.find(code);
        return table == tables.end() ? std::nullopt : std::optional(table->second);
    }
    // The callbacks point into this fixture, so they have to go before its fields do.
    void TearDown() override { LocalizationDefs::SetUp({}); }

    std::map<std::string, std::string> tables{
        {"EN", R"({"TextDefs": {"SKIP_TEXT": {"label": "Skip"}, "DAYS_ABR": {"label": "{0}d"},
                   "HOURS_ABR": {"label": "{0}h"}, "MINUTES_ABR": {"label": "{0}m"},
                   "KIBBO_STAT_SPEED": {"label": "Speed"}, "KIBBO_DIVISON_1": {"label": "Common"},
                   "KIBBO_DIVISON_4": {"label": "Precious"}, "REWARD_TYPE_ITEM_MULTIPLE_2": {"label": "{1}x {0}"}},
                   "Kibbo": {"KibboBaby": {"name": "Pebbop"}}})"},
        {"DE", R"({"TextDefs": {"SKIP_TEXT": {"label": "Weiter"}}})"},
    };
    std::string locale = "en_GB";
    LanguageSetting setting;
    int saves = 0;
    int badges = 0;
};

TEST_F(Localization, FindsTextsByPageIdAndColumn) {
    // Without a host a text is empty, whereas a text missing from a loaded table is nullopt, as
    // BAG_DIAL_SET_UP shows below.
    LocalizationDefs::SetUp({});
    EXPECT_EQ(TextDefs::SKIP_TEXT(), "") << "before any texts are loaded";
    EXPECT_EQ(TextDefs::SKIP_TEXT.Varied(), "");

    LocalizationDefs::SetUp(Host());
    EXPECT_EQ(TextDefs::SKIP_TEXT(), "Skip");
    EXPECT_EQ(TextDefs::REWARD_TYPE_ITEM(), "{1}x {0}") << "reads the key of another name";
    EXPECT_EQ(TextDefs::BAG_DIAL_SET_UP(), std::nullopt);
    EXPECT_EQ(LocalizationDefs::GetLocalizedString(eGooglePage::Kibbo, "KibboBaby", "name"), "Pebbop");
    EXPECT_EQ(LocalizationDefs::GetLocalizedString(eGooglePage::Kibbo, "KibboBaby", "label"), std::nullopt);
    EXPECT_EQ(LocalizationDefs::GetLocalizedString(static_cast<eGooglePage>(26), "SKIP_TEXT", "label"), std::nullopt);
    EXPECT_EQ(StorageReworkDefs::SORT_BYNAME(), "SORT_BYNAME") << "shows its key rather than nothing";
}

TEST_F(Localization, AdoptsTheLanguageOfTheDevice) {
    // Both forms of Portuguese lead to PT_BR, and script or region decides between the two kinds
    // of Chinese. An unsupported locale falls back to English but is not saved, so the player is
    // still asked.
    const struct { const char* locale; eLanguage language; bool supported; } cases[] = {
        {"pt_PT", eLanguage::PT_BR, true},    {"pt-BR", eLanguage::PT_BR, true},  {"zh", eLanguage::ZH_CN, true},
        {"zh-Hant-TW", eLanguage::ZH_TW, true}, {"zh_HK", eLanguage::ZH_TW, true}, {"ja_JP", eLanguage::JP, true},
        {"nl_NL", eLanguage::EN, false},      {"", eLanguage::EN, false},
    };
    for (const auto& c : cases) {
        locale = c.locale;
        // Without this reset the language adopted in the previous case would still be in the
        // setting.
        setting = {};
        saves = 0;
        LocalizationDefs::SetUp(Host());
        EXPECT_EQ(setting.language, c.language) << c.locale;
        // The bool compares as a number: one save for a supported locale, none for another.
        EXPECT_EQ(saves, c.supported) << c.locale;
        EXPECT_EQ(LocalizationDefs::IsManualLanguageSelectRequired(), !c.supported) << c.locale;
    }
}

TEST_F(Localization, AsksAgainWhenARestoredGameSpeaksAnotherLanguage) {
    locale = "de_DE";
    LocalizationDefs::SetUp(Host());
    // Changes the record behind the back of LocalizationDefs, as restoring a game would. The
    // mismatch with the German device matters only from the first badge on, and not once the
    // player has chosen the language.
    setting.language = eLanguage::FR;
    EXPECT_FALSE(LocalizationDefs::IsManualLanguageSelectRequired());
    badges = 1;
    EXPECT_TRUE(LocalizationDefs::IsManualLanguageSelectRequired());
    setting.languageSetByUser = true;
    EXPECT_FALSE(LocalizationDefs::IsManualLanguageSelectRequired());
}

TEST_F(Localization, TellsWhenTheLanguageChanges) {
    struct Label : Object {
        std::string text;
        // Appends instead of assigning, so a second notification would show as "WeiterWeiter".
        void Update() { text += *TextDefs::SKIP_TEXT(); }
    } label;
    LocalizationDefs::SetUp(Host());
    LocalizationDefs::LanguageChangedEvent.Add(&label, &Label::Update);
    LocalizationDefs::SetLanguage(eLanguage::DE, false);
    // Setting the language that is already in use must neither notify nor save.
    LocalizationDefs::SetLanguage(eLanguage::DE, false);
    EXPECT_EQ(label.text, "Weiter");
    EXPECT_EQ(saves, 2) << "once at start-up";
    // The label lives on the stack, so it has to leave the shared event before the test returns.
    LocalizationDefs::LanguageChangedEvent.Remove(&label, &Label::Update);
}

TEST_F(Localization, SpeaksEnglishWhereALanguageHasNoTexts) {
    locale = "fr_FR";
    LocalizationDefs::SetUp(Host());
    EXPECT_EQ(TextDefs::SKIP_TEXT(), "Skip");
    // Only the texts fall back to English; the path to the sprites still follows the chosen
    // French. The list of languages, in contrast, leaves French out because it has no table.
    EXPECT_EQ(LocalizationDefs::GetAssetSpriteResource("Logo"), "LocalizedAssets/FR/Sprites/Logo");
    EXPECT_EQ(LocalizationDefs::GetLanguages(), (std::vector{eLanguage::EN, eLanguage::DE}));
}

TEST_F(Localization, GoesOnWithTheNextVariantAfterAStart) {
    tables["EN"] = R"({"TextDefs": {"REWARD_TYPE_BADGE": {"label": "one", "label2": "two", "label3": "three"}}})";
    LocalizationDefs::SetUp(Host());
    // The turns outlast a single test, so each test that counts them begins from an empty record.
    LocalizedText::SetTurns("");
    EXPECT_EQ(TextDefs::REWARD_TYPE_BADGE.Varied(), "one");
    const std::string kept = LocalizedText::Turns();
    // This read moves past the kept state. Restoring it must bring "two" back; if SetTurns did
    // nothing, the next text would be "three".
    TextDefs::REWARD_TYPE_BADGE.Varied();
    LocalizedText::SetTurns(kept);
    for (const char* text : {"two", "three", "one"}) EXPECT_EQ(TextDefs::REWARD_TYPE_BADGE.Varied(), text);
    // Text that isn't JSON, a list, a count written as text and a count too large for an int all
    // have to start again at the first variant.
    for (const char* broken : {"{", "[1]", R"({"REWARD_TYPE_BADGE": "2"})", R"({"REWARD_TYPE_BADGE": 4294967295})"}) {
        LocalizedText::SetTurns(broken);
        EXPECT_EQ(TextDefs::REWARD_TYPE_BADGE.Varied(), "one") << broken;
    }
}

TEST_F(Localization, EveryFourthTurnIsAJoke) {
    tables["EN"] = R"({"TextDefs": {"REWARD_TYPE_BADGE": {"label": "a", "label2": "b", "joke": "X", "joke2": "Y"}}})";
    LocalizationDefs::SetUp(Host());
    LocalizedText::SetTurns("");
    std::string read;
    for (int i = 0; i < 12; ++i) read += TextDefs::REWARD_TYPE_BADGE.Varied().value_or("?");
    // Labels and jokes advance separately: after "aba" and the joke X the labels go on with b, not
    // with a, and the joke at the eighth turn is Y. At the twelfth the jokes start over.
    EXPECT_EQ(read, "abaXbabYabaX");
}

TEST_F(Localization, NoSignComesAgainBeforeTheOthers) {
    LocalizedText::SetTurns("");
    const std::vector<std::string> signs{"A", "B", "C", "D"};
    EXPECT_EQ(LocalizedText::NextOf(signs), "A");
    EXPECT_EQ(LocalizedText::NextOf(signs), "B");
    LocalizedText::SetTurns(LocalizedText::Turns());
    // D and C haven't been shown, so they come first, in the order of the new list. Then the sign
    // shown longest ago follows: A came before B, though B stands first in the list.
    for (const char* next : {"D", "C", "A", "B"}) {  // in the next world they lie in another order
        EXPECT_EQ(LocalizedText::NextOf({"B", "A", "D", "C"}), next);
    }
    EXPECT_EQ(LocalizedText::NextOf({}), "");
}

TEST_F(Localization, KnowsTheCodes) {
    // The lookup takes the lower-case name without the underscore; the finished code itself isn't
    // accepted. Unknown input gives an empty string.
    EXPECT_EQ(LocalizationDefs::GetLanguageCode("ptbr"), "PT_BR");
    EXPECT_EQ(LocalizationDefs::GetLanguageCode("PT_BR"), "");
    EXPECT_EQ(LocalizationDefs::GetLanguageCode(static_cast<eLanguage>(11)), "");
    EXPECT_EQ(LocalizationDefs::GetPageResourceName(eGooglePage::DimensionFTUEQuests), "DimensionFTUEQuests");
}

TEST_F(Localization, WritesTheTimeLeftInItsTwoLargestUnits) {
    LocalizationDefs::SetUp(Host());
    // Seconds are rounded up to whole minutes before they are split, so 3541 becomes 60 minutes
    // and reads "1h 0m". 200000 seconds are 3334 minutes, that is 2 days, 7 hours and 34 minutes,
    // of which the minutes are dropped.
    const struct { double seconds; const char* text; } cases[] = {
        {0, "0m"}, {.2, "1m"}, {1, "1m"}, {60, "1m"}, {61, "2m"}, {3540, "59m"},
        {3541, "1h 0m"}, {86340, "23h 59m"}, {86341, "1d 0h"}, {200000, "2d 7h"},
    };
    for (const auto& c : cases) EXPECT_EQ(TextDefs::AbbreviateTimeSeconds(c.seconds), c.text) << c.seconds;
}

TEST_F(Localization, NamesStatsAndDivisions) {
    LocalizationDefs::SetUp(Host());
    EXPECT_EQ(TextDefs::GetKibboStatTextForType("Speed"), "Speed");
    EXPECT_EQ(TextDefs::GetKibboStatTextForType("speed"), std::nullopt);
    EXPECT_EQ(TextDefs::GetKibboDivisionText(4), "Precious");
    // A division without a text of its own takes the name of the first one.
    EXPECT_EQ(TextDefs::GetKibboDivisionText(5), "Common");
}

TEST_F(Localization, ReadsTheNamesThatTheServerGives) {
    LocalizationDefs::SetUp(Host());
    // The id has to consist of exactly three parts, page, column and key, split by a bar with a
    // space on each side. The page name is case-sensitive.
    const struct { std::optional<std::string_view> id; std::optional<std::string> name; } cases[] = {
        {"Kibbo | name | KibboBaby", "Pebbop"}, {"kibbo | name | KibboBaby", {}}, {"Kibbo|name|KibboBaby", {}},
        {"Kibbo | name", {}},                   {"Kibbo | name | KibboBaby | ", {}}, {{}, {}},
    };
    for (const auto& c : cases) {
        EXPECT_EQ(MPTextDefs::GetCustomKibboNameFromLocalisationId(c.id), c.name) << c.id.value_or("none");
    }
}

TEST_F(Localization, ExplainsHowLongDeletedAccountsAreKept) {
    tables["EN"] = R"({"InAppAccountDeletion": {"INAPPDELETE_EXPLAINER_PART1": {"label": "{0}"},
        "INAPPDELETE_EXPLAINER_PART2": {"label": "B"}, "INAPPDELETE_EXPLAINER_PART3": {"label": "{0} months"}}})";
    LocalizationDefs::SetUp(Host());
    // A static value that keeps its contents between tests, so each half of this test sets it
    // first.
    InAppAccountDeletionDefs::timeDataCanBeStoredFor_AnyUnits = 6;
    EXPECT_EQ(InAppAccountDeletionDefs::INAPPDELETE_EXPLAINER(),
              "{0}<size=30>\n\n</size>B<size=30>\n\n</size>6 months");
    InAppAccountDeletionDefs::timeDataCanBeStoredFor_AnyUnits = 0;  // no server has told
    // With 0 the third part is left out together with the break before it. The {0} in the first
    // part stays as it is, since only the third part is filled in.
    EXPECT_EQ(InAppAccountDeletionDefs::INAPPDELETE_EXPLAINER(), "{0}<size=30>\n\n</size>B");
}

TEST(Format, FillsPlaceholders) {
    EXPECT_EQ(Format("{1} of {0}, {1}", 12, "x"), "x of 12, x");
    // A value that is filled in isn't searched again, so its own {0} survives. A placeholder
    // without an argument and an unclosed brace are kept as written.
    EXPECT_EQ(Format("{0}{1}{2}{", 0.25f, std::string("{0}")), "0.25{0}{2}{");
    EXPECT_EQ(Format("{0}%", 1000000.0), "1000000%");
    EXPECT_EQ(Format(std::optional<std::string>(), 1), "");
}

TEST(Format, ChoosesTheFormThatGoesWithTheNumber) {
    // French uses the singular for 0 too. Russian takes a for 1, 21 and 101, b for 2, 4 and 22,
    // and c for the rest, including 11 to 14 and 111. Korean needs just one form.
    struct {
        eLanguage language;
        std::string pattern;
        std::vector<int> numbers;
        std::string expected;
    } const cases[] = {
        {eLanguage::EN, "{0} {0|coin|coins}. ", {0, 1, 2}, "0 coins. 1 coin. 2 coins. "},
        {eLanguage::FR, "{0} {0|jour|jours}. ", {0, 1, 2}, "0 jour. 1 jour. 2 jours. "},
        {eLanguage::RU, "{0|a|b|c}", {0, 1, 2, 4, 5, 11, 12, 14, 21, 22, 25, 111, 101}, "cabbccccabcca"},
        {eLanguage::KO, "{0|x}", {0, 1, 2}, "xxx"},
    };
    LocalizationHost host;
    host.loadTable = [](std::string_view) { return "{}"; };
    LocalizationDefs::SetUp(host);
    for (const auto& [language, pattern, numbers, expected] : cases) {
        LocalizationDefs::SetLanguage(language, true);
        std::string text;
        for (const int number : numbers) text += Format(pattern, number);
        EXPECT_EQ(text, expected);
    }
    LocalizationDefs::SetLanguage(eLanguage::EN, true);
    // An argument that isn't a number takes the last form. A choice without an argument or without
    // its closing brace stays in the text unchanged.
    EXPECT_EQ(Format("{0|coin|coins} {1|coin|coins} {0|", "many"), "coins {1|coin|coins} {0|");
    LocalizationDefs::SetUp({});
}

TEST(Writing, GoesByTheLanguage) {
    LocalizationHost host;
    host.loadTable = [](std::string_view) { return "{}"; };
    LocalizationDefs::SetUp(host);
    // French and German put a no-break space before the percent sign, so a line can't break there;
    // Chinese joins the parts without a space.
    const struct { eLanguage language; const char *first, *second, *share, *date, *span, *count; } cases[] = {
        {eLanguage::EN, "1st", "22nd", "12.5%", "Mar 9, 2026, 08:05", "2h 5m", "3x Rare"},
        {eLanguage::FR, "1er", "22e", "12,5\u00A0%", "09/03/2026, 08:05", "2h 5m", "3x Rare"},
        {eLanguage::DE, "1.", "22.", "12,5\u00A0%", "09.03.2026, 08:05", "2h 5m", "3x Rare"},
        {eLanguage::KO, "1", "22", "12.5%", "2026. 3. 9. 08:05", "2h 5m", "Rare x3"},
        {eLanguage::ZH_CN, "第1", "第22", "12.5%", "2026/03/09 08:05", "2h5m", "Rarex3"},
    };
    // tm counts months from 0 and years from 1900, so 2 and 126 mean March 2026, and -1 lets
    // mktime work out daylight saving. mktime reads local time, so DateAndTime has to write local
    // time for the hour to match.
    std::tm time{.tm_min = 5, .tm_hour = 8, .tm_mday = 9, .tm_mon = 2, .tm_year = 126, .tm_isdst = -1};
    const std::time_t moment = std::mktime(&time);
    for (const auto& [language, first, second, share, date, span, count] : cases) {
        LocalizationDefs::SetLanguage(language, true);
        EXPECT_EQ(Ordinal(1), first);
        EXPECT_EQ(Ordinal(22), second);
        EXPECT_EQ(Percentage(12.5), share);
        EXPECT_EQ(DateAndTime(moment), date);
        EXPECT_EQ(Joined("2h", "5m"), span);
        EXPECT_EQ(Times(3, "Rare"), count);
    }
    LocalizationDefs::SetLanguage(eLanguage::EN, true);
    LocalizationDefs::SetUp({});
}

TEST(PlainLetters, FindNamesInAllScripts) {
    const struct { const char *name, *typed; } cases[] = {
        {"Élan", "elan"}, {"Мраморё", "МРАМОРЕ"}, {"ペーパン", "ぺーぱん"}, {"돌이", "돌이"}, {"石头", "石头"},
    };
    // Both sides go through PlainLetters, so the test asks only that they meet, not what the
    // reduced form looks like. Case, accents and the two kana scripts must make no difference.
    for (const auto& c : cases) EXPECT_EQ(PlainLetters(c.name), PlainLetters(c.typed)) << c.name;
}

TEST(Names, AreListedAsInTheDictionary) {
    LocalizationHost host;
    host.loadTable = [](std::string_view) { return "{}"; };
    LocalizationDefs::SetUp(host);
    const struct { eLanguage language; const char *first, *second; } cases[] = {
        {eLanguage::FR, "Élan", "Faon"}, {eLanguage::RU, "Ёж", "Жук"}, {eLanguage::JP, "きのこ", "クマ"},
        {eLanguage::ZH_CN, "擦擦兔", "几何鸟"},  // by sound: ca, ji
        {eLanguage::ZH_TW, "尺尺蛇", "別忘蟲"},  // by strokes: 4, 7
    };
    for (const auto& [language, first, second] : cases) {
        LocalizationDefs::SetLanguage(language, true);
        // The key depends on the current language, so both are made after SetLanguage, and keys
        // from different languages mustn't be compared. Going by character codes alone would put
        // "Élan" after "Faon".
        EXPECT_LT(PlaceInList(first), PlaceInList(second)) << first;
    }
    LocalizationDefs::SetLanguage(eLanguage::EN, true);
    LocalizationDefs::SetUp({});
}
