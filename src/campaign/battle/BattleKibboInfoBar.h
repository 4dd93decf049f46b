#pragma once

#include "battle/stage/BattleInfoBar.h"
#include "content/KibboData.h"
#include "ui/kibbo/KibboHPBar.h"
#include "ui/kibbo/KibboStatusBar.h"

// The bar of a campaign creature.
class BattleKibboInfoBar : public BattleInfoBar {
public:
    BattleKibboInfoBar() : BattleInfoBar(-620) {}

    void SetAll(const KibboList& kibboDatas, const KibboData& currentKibboData);
    void SetParty(const KibboList& kibboDatas);
    void SetHPMax(int hpMax, int hp) { _hpBar->SetHPMax(static_cast<float>(hpMax), hp); }
    Steps SetHPWithTween(int newHP) { return _hpBar->SetHPWithTween(static_cast<float>(newHP)); }
    void SetStatusBar(const std::shared_ptr<KibboData>& kibboData, bool withAnim) {
        _statusBar->SetUp(kibboData, withAnim);
    }

    void OnCreate() override;

private:
    Ref<KibboStatusBar> _statusBar;
    Ref<KibboHPBar> _hpBar;
};
