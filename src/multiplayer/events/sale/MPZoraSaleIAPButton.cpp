/*
 * Fills the button that sells the pack: its price or a sold text, and two rows of cells for what
 * is in it. SetUp sorts the contents into Kibbos, avatars and others, and Fill deals each row out
 * to the cells that the scene already has. Contents beyond the number of cells aren't shown.
 */
#include "multiplayer/events/sale/MPZoraSaleIAPButton.h"

#include "content/text/MPTextDefs.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/LayoutGroup.h"
#include "ui/Child.h"
#include "ui/multiplayer/MPZoraSaleIAPCell.h"

REGISTER_COMPONENT(MPZoraSaleIAPButton);

void MPZoraSaleIAPButton::SetUp(const MPZoraSaleData& sale) {
    CellBase::SetUp(sale.pack_id);
    const bool isSold = sale.pack_cost < 1;
    SetUsed(true);
    SetEnabled(!isSold);
    retainSelection = false;
    ShowChild(*this, "Container/Cost/Icon", !isSold);
    SetChildText(*this, "Container/Cost/Label",
                 isSold ? MPTextDefs::ZORA_SALE_PACK_SOLD() : std::to_string(sale.pack_cost));

    // Whoever wears the costume stands between the Kibbos.
    Contents kibboies, avatars, others;
    for (const auto& content : sale.pack_content)
        (!content.avatarId.empty() ? avatars : !content.kibboId.empty() ? kibboies : others).push_back(content);
    // The first avatar goes in at index 1: Kibbos A and B with avatar X become A, X, B. Without
    // Kibbos it stands alone at index 0.
    if (!avatars.empty()) kibboies.insert(kibboies.begin() + (kibboies.empty() ? 0 : 1), avatars.front());
    Fill("Container/Kibboies", kibboies);
    Fill("Container/Items", others);
}

// Few contents have wide cells, which leave room for long names.
void MPZoraSaleIAPButton::Fill(const char* path, const Contents& contents) {
    const SceneObject& row = *FindChild(*this, path);
    const float gap = row.Get<LayoutGroup>()->spacing.x;
    // Between n cells lie n - 1 gaps, so one gap is added before the division: a row of 620 with
    // gaps of 20 gives two cells 300 each, four cells 140. The 1 keeps an empty row from dividing
    // by zero.
    const float share = (row.transform().size().x + gap) / std::max<float>(1, contents.size()) - gap;
    const auto cells = row.GetAllInChildren<MPZoraSaleIAPCell>(true);
    for (std::size_t i = 0; i < cells.size(); ++i) {
        SceneObject& cell = cells[i]->object();
        cell.SetActive(i < contents.size());
        if (!cell.isActiveSelf()) continue;
        cell.transform().SetSize({std::min(share, _kWidestCell), cell.transform().size().y});
        cells[i]->SetUp(contents[i]);
    }
}
