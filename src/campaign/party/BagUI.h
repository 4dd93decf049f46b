#pragma once

#include "app/SharedStatInfo.h"
#include "content/ProductContentData.h"
#include "ui/screens/BagUIBase.h"

// The campaign's bag on the screen. For each item touched it says what it is good for right now, or why not.
class BagUI : public BagUIBase {
public:
    Event<> GiveEvent;

    // `selectedKibbo` is for whom the player looks for an item, if that is settled.
    void SetUp(const BagInfo& info, std::shared_ptr<KibboData> selectedKibbo);
    void FocusOnItemCell(const std::string& itemID);
    void HighlightItemCell(const std::string& itemID);

    void LateAwake() override;
    void AddEvents() override;
    void SetLabels() override;

private:
    Verdict Judge(const std::string& id) const override;
    std::string EffectType(const std::string& id) const override;
    bool IsForSomebody(const std::string& id) const override;
    std::string OpeningLine() const;

    std::vector<Row> Items(eItemType type) const;
    std::vector<Row> Money() const;

    void GiveMenuBtnPressedHandler(int index);

    Ref<MenuBase> _giveMenu;
    std::size_t _itemTypeCellCount = 0, _partTypeCellCount = 0;
    std::shared_ptr<KibboData> _selectedKibbo;
    const BagInfo* _info = nullptr;
};
