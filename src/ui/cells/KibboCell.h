#pragma once

#include "content/KibboData.h"
#include "ui/cells/KibboCellBase.h"

// What a KibboCell shows besides the creature itself.
struct KibboCellDisplayParams {
    eKibboCellTagType tag = eKibboCellTagType::NONE;
    bool showHP = true;
    eDivisionUISize divisionSize = eDivisionUISize::LARGE;
    int tournamentCost = -1;  // shown when above 0
    bool ShowStatsBtn = false;
};

// One of the player's Kibbos, or a title between them in lists that reuse their cells.
class KibboCell : public KibboCellBase {
public:
    static void Describe(ComponentType& type);

    Event<const std::shared_ptr<KibboData>&> StatsBtnEvent;

    // The cell's id is `overrideID` if there is one, else the creature's GUID or its species. None shows an empty cell.
    void SetUp(const std::shared_ptr<KibboData>& data, const KibboCellDisplayParams& displayParams = {},
               bool useGUID = false, const std::string& overrideID = "");
    void SetupHeaderCell(const std::string& text);
    void SetUsed(bool value) override;
    virtual void Refresh(const std::shared_ptr<KibboData>& data, bool withStatusAnim);
    virtual void SetElementImage(const std::string& type);

    const std::shared_ptr<KibboData>& data() const { return _data; }
    const KibboCellDisplayParams& displayParams() const { return _displayParams; }

    void StatsBtnPressed() { StatsBtnEvent(_data); }

    void OnCreate() override;

private:
    void ShowParts(bool isShown);
    void FitHPBar(float roomAtRight);

    std::shared_ptr<KibboData> _data;
    KibboCellDisplayParams _displayParams;
    std::optional<Anchoring> _hpBarPlace;  // as the template has it
};
