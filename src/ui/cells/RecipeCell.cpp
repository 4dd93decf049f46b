#include "ui/cells/RecipeCell.h"

#include "content/ItemDefs.h"
#include "content/RecipeDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "ui/AssetIcon.h"
#include "ui/Child.h"

REGISTER_COMPONENT(RecipeCell);

static constexpr float kTwoDigits = 12;  // by which a longer number moves the name

void RecipeCell::SetUp(const std::string& id, int craftableQuantity) {
    CellBase::SetUp(id);
    if (RecipeDefs::Number(id) >= 10) {
        Transform& name = FindChild(*this, "Name")->transform();
        name.SetAnchoredPosition(name.anchoredPosition() + glm::vec2(kTwoDigits, 0));
    }
    ShowChild(*this, "CountBar", craftableQuantity != 0);
    SetChildText(*this, "CountBar/Label", std::to_string(craftableQuantity));
    const std::string result = RecipeDefs::ResultID(id);
    SetChildText(*this, "Name", Format("#{0}: {1}", RecipeDefs::Number(id), ItemDefs::Name(result)));
    SetChildText(*this, "Description", ItemDefs::Description(result));
    SetChildIcon(*this, "Icon", ItemDefs::AssetID(result));
    SetUpSlot("Slot1", RecipeDefs::Slot1(id));
    SetUpSlot("Slot2", RecipeDefs::Slot2(id));
    SetUpSlot("Slot3", RecipeDefs::Slot3(id));
}

void RecipeCell::SetUpSlot(const std::string& slot, const std::string& ingredient) {
    static const auto grey = std::make_shared<Material>(Material::Kind::Greyscale);
    ShowChild(*this, slot, !ingredient.empty());
    if (ingredient.empty()) return;
    SetChildIcon(*this, slot + "/Icon", ItemDefs::AssetID(ingredient));
    const bool isHeld = ItemDefs::ItemsIndividualCount(ingredient, eCampaignLocationType::NONE) > 0;
    for (const char* part : {"/Icon", "/Background"}) {
        FindChild<Image>(*this, slot + part)->material = isHeld ? nullptr : grey;
    }
}
