/*
 * Cuts the text of a speech into pages and works out the speaker's mood for each, once, while an
 * entry is built. Pages does the cutting, then TakeMood strips a leading mark from each page, so
 * that text and moods have the same length and share one index.
 */
#include "ui/dialogue/DialogueData.h"

#include "content/text/TextDefs.h"
#include "engine/core/Split.h"
#include "profile/PlayerDefs.h"

static std::vector<std::string> Pages(const std::string& text) {
    const auto pages = Split(text, TextDefs::DIALOGUE_SEPARATOR);
    return {pages.begin(), pages.end()};
}

// Takes the mood off a page's beginning.
static eMood TakeMood(std::string& page) {
    static constexpr std::pair<std::string_view, eMood> kMarks[] = {{"<glad>", eMood::GLAD},
                                                                    {"<worried>", eMood::WORRIED},
                                                                    {"<angry>", eMood::ANGRY},
                                                                    {"<surprised>", eMood::SURPRISED}};
    // Only a mark at the very start counts, and one at most: "<glad><angry>Hi" gives GLAD and
    // leaves "<angry>Hi" as the text.
    for (const auto& [mark, mood] : kMarks) {
        if (!page.starts_with(mark)) continue;
        page.erase(0, mark.size());
        return mood;
    }
    return eMood::NONE;
}

DialogueDataEntry::DialogueDataEntry(const std::optional<std::string>& text, const std::optional<std::string>& name,
                                     std::string assetID, eDirection direction, bool forceDialogueSideChange,
                                     bool useDirectlyReferenceSprite, std::shared_ptr<const Sprite> sprite)
    : text(Pages(text.value_or(""))),
      name(name.value_or("")),
      assetID(assetID == "{PLAYER}" ? PlayerDefs::AssetID() : std::move(assetID)),
      direction(direction),
      forceDialogueSideChange(forceDialogueSideChange),
      useDirectlyReferenceSprite(useDirectlyReferenceSprite),
      sprite(std::move(sprite)) {
    // Needs `this->`, since the parameter of the same name hides the member and still holds the
    // uncut text.
    for (std::string& page : this->text) moods.push_back(TakeMood(page));
}
