/*
 * Names the texts of the StorageRework page as constants that are called to get their words. A
 * constant holds only its key, page and column, so nothing is looked up before the call, and the
 * same constant gives other words after a change of language. Words already fetched don't change
 * with it; whoever shows them has to call again. When the page lacks a text or has it empty, the
 * call gives the key, so these never come back as nothing.
 */
#pragma once

#include "content/text/LocalizedText.h"
#include "engine/core/Format.h"

// The texts of the Kibbo storage of both modes: sorting, filters, comparison and the storage shop.
class StorageReworkDefs {
public:
    // Fills the total's text with the current amount as {0} and the possible one as {1}: a text of
    // "{0}/{1}" with 12 and 50 gives "12/50". If the text is missing, its key serves as the
    // pattern, and having no marks it leaves no place for the numbers.
    static std::string KIBBO_STORAGE_CURRENT_KIBBO_COUNT(int currentAmount, int totalPossible) {
        return Format(FILTER_DISPLAY_TOTAL_KIBBOS(), currentAmount, totalPossible);
    }

    // The string is what the table is searched for, while the constant's name matters only to the
    // code. Keep the two alike, since the string is also what appears on screen when the text is
    // missing.
    static constexpr LocalizedTextOrId SORT_BYNAME{"SORT_BYNAME", eGooglePage::StorageRework};
    static constexpr LocalizedTextOrId SORT_BYLEVEL{"SORT_BYLEVEL", eGooglePage::StorageRework};
    static constexpr LocalizedTextOrId SEARCH_PLACEHOLDER{"SEARCH_PLACEHOLDER", eGooglePage::StorageRework};
    static constexpr LocalizedTextOrId CLEAR_ALL_SORTS_FILTERS_SEARCH{
        "CLEAR_ALL_SORTS_FILTERS_SEARCH", eGooglePage::StorageRework};
    static constexpr LocalizedTextOrId FILTER_TITLE_LOCKEDSTATUS{
        "FILTER_TITLE_LOCKEDSTATUS", eGooglePage::StorageRework};
    static constexpr LocalizedTextOrId FILTER_TITLE_ELEMENTTYPE{"FILTER_TITLE_ELEMENTTYPE", eGooglePage::StorageRework};
    static constexpr LocalizedTextOrId FILTER_TITLE_LEVELRANGE{"FILTER_TITLE_LEVELRANGE", eGooglePage::StorageRework};
    static constexpr LocalizedTextOrId FILTER_TITLE_RARITY{"FILTER_TITLE_RARITY", eGooglePage::StorageRework};
    static constexpr LocalizedTextOrId FILTER_TITLE_VARIANT{"FILTER_TITLE_VARIANT", eGooglePage::StorageRework};
    static constexpr LocalizedTextOrId FILTER_TITLE_EVOLUTIONSTATUS{
        "FILTER_TITLE_EVOLUTIONSTATUS", eGooglePage::StorageRework};
    static constexpr LocalizedTextOrId FILTER_OPTION_ELEMENT_NOELEMENT{
        "FILTER_OPTION_ELEMENT_NOELEMENT", eGooglePage::StorageRework};
    // KIBBO_STORAGE_CURRENT_KIBBO_COUNT uses this as its pattern. Called directly, it gives the
    // words with their marks still in them.
    static constexpr LocalizedTextOrId FILTER_DISPLAY_TOTAL_KIBBOS{
        "FILTER_DISPLAY_TOTAL_KIBBOS", eGooglePage::StorageRework};
    static constexpr LocalizedTextOrId FILTER_OPTION_EVOLUTION_CANBEEVOLVED{
        "FILTER_OPTION_EVOLUTION_CANBEEVOLVED", eGooglePage::StorageRework};
    static constexpr LocalizedTextOrId FILTER_OPTION_EVOLUTION_FULLYEVOLVED{
        "FILTER_OPTION_EVOLUTION_FULLYEVOLVED", eGooglePage::StorageRework};
    static constexpr LocalizedTextOrId FILTER_OPTION_LOCKED{"FILTER_OPTION_LOCKED", eGooglePage::StorageRework};
    static constexpr LocalizedTextOrId FILTER_OPTION_UNLOCKED{"FILTER_OPTION_UNLOCKED", eGooglePage::StorageRework};
    // The call takes no numbers. If the words of a range have marks like {0}, the caller has to
    // fill them in with Format.
    static constexpr LocalizedTextOrId FILTER_OPTION_LEVELRANGE_LESSTHAN{
        "FILTER_OPTION_LEVELRANGE_LESSTHAN", eGooglePage::StorageRework};
    static constexpr LocalizedTextOrId FILTER_OPTION_LEVELRANGE_BETWEEN{
        "FILTER_OPTION_LEVELRANGE_BETWEEN", eGooglePage::StorageRework};
    static constexpr LocalizedTextOrId FILTER_OPTION_LEVELRANGE_GREATERTHAN{
        "FILTER_OPTION_LEVELRANGE_GREATERTHAN", eGooglePage::StorageRework};
    // No count goes into the call, so it can't choose between singular and plural words.
    static constexpr LocalizedTextOrId KIBBO_SEVERAL_SELECTED{"KIBBO_SEVERAL_SELECTED", eGooglePage::StorageRework};
    static constexpr LocalizedTextOrId KIBBO_COMPARE_BUTTON_TITLE{
        "KIBBO_COMPARE_BUTTON_TITLE", eGooglePage::StorageRework};
    static constexpr LocalizedTextOrId KIBBO_COMPARE_SCREEN_CAPTION{
        "KIBBO_COMPARE_SCREEN_CAPTION", eGooglePage::StorageRework};
    static constexpr LocalizedTextOrId STORAGE_RELEASE_MULTIPLE_KIBBOS{
        "STORAGE_RELEASE_MULTIPLE_KIBBOS", eGooglePage::StorageRework};
    static constexpr LocalizedTextOrId STORAGE_RELEASE_FINAL_ANSWER{
        "STORAGE_RELEASE_FINAL_ANSWER", eGooglePage::StorageRework};
    static constexpr LocalizedTextOrId FTUE_QUEST_COME_TO_STORAGE{
        "FTUE_QUEST_COME_TO_STORAGE", eGooglePage::StorageRework};
    // A, B and C are three separate ids, not variants of one text: LocalizedTextOrId has no
    // Varied, so the caller decides which to show.
    static constexpr LocalizedTextOrId FTUE_QUEST_COMPLETION_A{"FTUE_QUEST_COMPLETION_A", eGooglePage::StorageRework};
    static constexpr LocalizedTextOrId FTUE_QUEST_COMPLETION_B{"FTUE_QUEST_COMPLETION_B", eGooglePage::StorageRework};
    static constexpr LocalizedTextOrId FTUE_QUEST_COMPLETION_C{"FTUE_QUEST_COMPLETION_C", eGooglePage::StorageRework};
    static constexpr LocalizedTextOrId FTUE_QUEST_REJECTION{"FTUE_QUEST_REJECTION", eGooglePage::StorageRework};
    static constexpr LocalizedTextOrId STORAGE_SHOP_TITLE{"STORAGE_SHOP_TITLE", eGooglePage::StorageRework};
    static constexpr LocalizedTextOrId STORAGE_SHOP_STORAGE_UPGRADE{
        "STORAGE_SHOP_STORAGE_UPGRADE", eGooglePage::StorageRework};
    static constexpr LocalizedTextOrId STORAGE_SHOP_TOTAL_CAPACITY_CAPTION{
        "STORAGE_SHOP_TOTAL_CAPACITY_CAPTION", eGooglePage::StorageRework};
    static constexpr LocalizedTextOrId STORAGE_SHOP_SCREEN_CAPTION{
        "STORAGE_SHOP_SCREEN_CAPTION", eGooglePage::StorageRework};
    static constexpr LocalizedTextOrId STORAGE_SHOP_PURCHASE_SURE{
        "STORAGE_SHOP_PURCHASE_SURE", eGooglePage::StorageRework};
    // Like the others, this reads the "label" column, the default of LocalizedTextOrId; words
    // under another column of the same id are not found.
    static constexpr LocalizedTextOrId STORAGE_SHOP_PURCHASE_COST{
        "STORAGE_SHOP_PURCHASE_COST", eGooglePage::StorageRework};
};
