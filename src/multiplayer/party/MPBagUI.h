#pragma once

#include "app/MPSharedStateInfo.h"
#include "content/multiplayer/MPItemDefs.h"
#include "ui/screens/BagUIBase.h"

// The bag of an online player on the screen. For each item touched it says what it is good for right now, or why not.
class MPBagUI : public BagUIBase {
public:
    void SetUp(const MPBagInfo& info);
    // Nothing more can be used until it is called again.
    void SetWaiting(bool isWaiting) { ActivateInput(!isWaiting); }

    void SetLabels() override;

private:
    Verdict Judge(const std::string& id) const override;
    std::string EffectType(const std::string& id) const override;
    bool IsForSomebody(const std::string& id) const override;
    Verdict JudgeInBattle(const std::string& id) const;
    Verdict JudgeUse(const std::string& id) const;
    bool IsGreyed(const std::string& id) const;
    std::vector<Row> Items(eMPItemType type) const;
    std::string OpeningLine() const;

    const MPBagInfo* _info = nullptr;
    std::size_t _itemTypeCellCount = 0, _partTypeCellCount = 0;
};
