/*
 * Supplies the texts for deleting an account, all from one page of the localized texts. Plain ones
 * are constants that hold a key and are looked up when called, while functions put together those
 * that consist of several parts or contain a number. The storage time is shared state: it has to
 * be set before the explainer is built, or the part about it is missing.
 */
#pragma once

#include "content/text/LocalizedText.h"
#include "engine/core/Format.h"

// What the settings say while a player deletes the multiplayer account.
class InAppAccountDeletionDefs {
public:
    // How long some data must be kept: the server's answer, or the fallback when it gives none.
    static inline int timeDataCanBeStoredFor_AnyUnits = 0;
    // Counted in months. The texts below read only `timeDataCanBeStoredFor_AnyUnits`, so this
    // number shows once it has been put there.
    static inline int fallbackTimeDataCanBeStoredFor_Months = 0;

    // For texts whose key or column is chosen by the caller. The lookup ends within the call, so
    // the views needn't live any longer.
    static std::string GetInAppDeletionLocalisation(std::string_view id, std::string_view column) {
        return LocalizedTextOrId{id, eGooglePage::InAppAccountDeletion, column}();
    }
    // A function rather than a constant, because the time is filled in anew at each call and may
    // change when the server answers.
    static std::string INAPPDELETE_EXPLAINER_PART3() {
        return Format(GetInAppDeletionLocalisation("INAPPDELETE_EXPLAINER_PART3", "label"),
                      timeDataCanBeStoredFor_AnyUnits);
    }
    static std::string INAPPDELETE_EXPLAINER() {
        const std::string gap = "<size=30>\n\n</size>";
        // The third argument goes between the first two. With a time of 30 the result is part 1,
        // gap, part 2, gap, part 3; with 0 it ends after part 2.
        const std::string text = Format("{0}{2}{1}", INAPPDELETE_EXPLAINER_PART1(), INAPPDELETE_EXPLAINER_PART2(), gap);
        // Nothing is said of a time that nobody knows.
        return timeDataCanBeStoredFor_AnyUnits > 0 ? text + gap + INAPPDELETE_EXPLAINER_PART3() : text;
    }
    static std::string INAPPDELETE_ARE_YOU_SURE() {
        return Format("{0}\n\n{1}", INAPPDELETE_ARE_YOU_SURE_PART1(), INAPPDELETE_ARE_YOU_SURE_PART2());
    }

    // From here on the keys must match those in the localized texts exactly. Being constexpr,
    // these hold no text themselves, so a change of language needs no update here. The functions
    // above may use them before their declaration, since bodies in a class see all its members.
    static constexpr LocalizedTextOrId INAPPDELETE_DELETE_MP_DATA{
        "INAPPDELETE_DELETE_MP_DATA", eGooglePage::InAppAccountDeletion};
    static constexpr LocalizedTextOrId INAPPDELETE_EXPLAINER_PART1{
        "INAPPDELETE_EXPLAINER_PART1", eGooglePage::InAppAccountDeletion};
    static constexpr LocalizedTextOrId INAPPDELETE_EXPLAINER_PART2{
        "INAPPDELETE_EXPLAINER_PART2", eGooglePage::InAppAccountDeletion};
    static constexpr LocalizedTextOrId INAPPDELETE_I_UNDERSTAND{
        "INAPPDELETE_I_UNDERSTAND", eGooglePage::InAppAccountDeletion};
    static constexpr LocalizedTextOrId INAPPDELETE_ARE_YOU_SURE_PART1{
        "INAPPDELETE_ARE_YOU_SURE_PART1", eGooglePage::InAppAccountDeletion};
    static constexpr LocalizedTextOrId INAPPDELETE_ARE_YOU_SURE_PART2{
        "INAPPDELETE_ARE_YOU_SURE_PART2", eGooglePage::InAppAccountDeletion};
    static constexpr LocalizedTextOrId INAPPDELETE_FINAL_ANSWER{
        "INAPPDELETE_FINAL_ANSWER", eGooglePage::InAppAccountDeletion};
    static constexpr LocalizedTextOrId INAPPDELETE_ALL_PLAYER_DATA_DELETED{
        "INAPPDELETE_ALL_PLAYER_DATA_DELETED", eGooglePage::InAppAccountDeletion};
    static constexpr LocalizedTextOrId INAPPDELETE_DELETION_REQUEST_ERROR{
        "INAPPDELETE_DELETION_REQUEST_ERROR", eGooglePage::InAppAccountDeletion};
};
