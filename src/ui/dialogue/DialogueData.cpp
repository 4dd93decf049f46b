#include "ui/dialogue/DialogueData.h"

#include "content/text/TextDefs.h"
#include "engine/core/Split.h"
#include "profile/PlayerDefs.h"

static std::vector<std::string> Pages(const std::string& text) {
    const auto pages = Split(text, TextDefs::DIALOGUE_SEPARATOR);
    return {pages.begin(), pages.end()};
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
      sprite(std::move(sprite)) {}
