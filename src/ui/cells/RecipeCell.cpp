/*
 * Shows a recipe: the number and name of its result, with description and icon, how many can be
 * made, and up to three ingredients. SetUp gathers all this from RecipeDefs and ItemDefs and
 * passes it to ShowResult and ShowSlot, which draw what they are given.
 */
#include "ui/cells/RecipeCell.h"

#include "content/ItemDefs.h"
#include "content/RecipeDefs.h"
#include "content/text/LocalNumbers.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "ui/AssetIcon.h"
#include "ui/Child.h"

REGISTER_COMPONENT(RecipeCell);

static constexpr float kTwoDigits = 12;  // by which a longer number moves the name

void RecipeCell::SetUp(const std::string& id, int craftableQuantity) {
    CellBase::SetUp(id);
    const std::string result = RecipeDefs::ResultID(id);
    ShowResult(RecipeDefs::Number(id), ItemDefs::Name(result), ItemDefs::Description(result), ItemDefs::AssetID(result),
               craftableQuantity);
    const auto show = [this](const char* slot, const std::string& ingredient) {
        // A missing ingredient becomes an empty asset id, by which ShowSlot knows to hide the
        // slot.
        ShowSlot(slot, ingredient.empty() ? "" : ItemDefs::AssetID(ingredient),
                 ItemDefs::ItemsIndividualCount(ingredient, eCampaignLocationType::NONE) > 0);
    };
    show("Slot1", RecipeDefs::Slot1(id));
    show("Slot2", RecipeDefs::Slot2(id));
    show("Slot3", RecipeDefs::Slot3(id));
}

void RecipeCell::ShowResult(int number, const std::optional<std::string>& name,
                            const std::optional<std::string>& description, const std::string& assetId,
                            int craftableQuantity) {
    if (number >= 10) {
        Transform& label = FindChild(*this, "Name")->transform();
        label.SetAnchoredPosition(label.anchoredPosition() + glm::vec2(kTwoDigits, 0));
    }
    // Only a count of 0 hides the bar; its label is written all the same.
    ShowChild(*this, "CountBar", craftableQuantity != 0);
    SetChildText(*this, "CountBar/Label", std::to_string(craftableQuantity));
    SetChildText(*this, "Name", Joined(Heading(Format("#{0}", number)), ToText(name)));
    SetChildText(*this, "Description", description);
    SetChildIcon(*this, "Icon", assetId);
}

void RecipeCell::ShowSlot(const std::string& slot, const std::string& assetId, bool isHeld) {
    // One material serves the slots of all cells. It is made at the first call and kept until the
    // program ends.
    static const auto grey = std::make_shared<Material>(Material::Kind::Greyscale);
    ShowChild(*this, slot, !assetId.empty());
    if (assetId.empty()) return;
    SetChildIcon(*this, slot + "/Icon", assetId);
    for (const char* part : {"/Icon", "/Background"}) {
        // For a held item nullptr takes away the grey that an earlier use of the cell may have
        // left.
        FindChild<Image>(*this, slot + part)->material = isHeld ? nullptr : grey;
    }
}
