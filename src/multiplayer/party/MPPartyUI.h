#pragma once

#include "app/MPSharedStateInfo.h"
#include "content/text/LocalizedText.h"
#include "net/wire/Shops.h"
#include "ui/screens/PartyUIBase.h"

class MPKibboCell;

// The active deck of an online player on the screen. The server does what the player wants; meanwhile nothing can be
// pressed.
class MPPartyUI : public PartyUIBase {
public:
    Event<const MPKibbo&> KibboSelectedEvent;
    Event<const MPKibbo&, const MPKibbo&> SwitchEvent;  // they change places; in a battle, the second comes for the first
    Event<> UseItemEvent, UseItemFinishedEvent;

    void SetUp(const MPPartyInfo& info);
    // Whoever the player most likely wants, unless somebody is chosen: one who could step in, or needs the item.
    void SelectFirst();
    // The server has the new order, or refused it.
    void EndSwitching(bool isKept);
    // Both end with UseItemFinishedEvent.
    void UseItem(const PlayerUseItemResponse& used) { Start(UseItemCo(used)); }
    void UseItemFail(const LocalizedText& why) { Start(UseItemFailCo(why)); }
    void UseItemFinished();

    void SetLabels() override;

private:
    void RefreshCells();
    MPKibboCell* GetCellForData(const MPKibbo& kibbo) const;
    MPKibboCell& selected() const;
    std::string OpeningLine() const;
    // Until an answer comes.
    void Lock();

    void RowSelected() override;
    bool IsOfUse(KibboCellBase& cell) const override;
    bool CanSwitchTo(const MPKibboCell& cell) const;
    void ItemPressed() override;
    void SwitchInPressed() override;
    Steps Sort(Ref<KibboCellBase> first, Ref<KibboCellBase> second) override;
    Steps UseItemCo(PlayerUseItemResponse used);
    Steps UseItemFailCo(LocalizedText why);

    static constexpr float _kKibboMenuCellGap = 14;
    static constexpr float kReadDelay = 2;

    MPKibbo _battleOutKibboData;
    bool _isFromBag = false;
    std::optional<bool> _isOrderKept;  // the server's answer
};
