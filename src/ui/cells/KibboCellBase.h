#pragma once

#include "ui/cells/HeaderCell.h"
#include "ui/lists/CellBase.h"

enum class eKibboCellTagType : std::int32_t { NONE, OUT, NEW };
enum class eDivisionUISize : std::int32_t { NONE, SMALL, LARGE };

// What the rows of Kibbos have in common, in the campaign and online.
class KibboCellBase : public CellBase {
public:
    static void Describe(ComponentType& type);

    Steps TweenToHP(float value);
    void PulseLevelBar();

protected:
    const char* backgroundSprLocation() const override { return "InfoBar/Background"; }

    void ShowKibboParts(bool isShown, eKibboCellTagType tag, eDivisionUISize divisionSize, bool showHP);
    // Species first: the values change its face.
    void ShowSpecies(const std::string& assetID, const std::optional<std::string>& name, int division);
    void ShowValues(int level, int hp, int hpStat);
    void WriteTag(eKibboCellTagType tag);

    Ref<HeaderCell> _headerCell;

private:
    std::string _assetID;
};
