#pragma once

#include "content/MPOpponentKibboData.h"
#include "ui/cells/KibboCellBase.h"
#include "ui/multiplayer/MPKibboCellSimple.h"

// What an MPKibboCell shows besides the creature itself.
struct MPKibboCellDisplayParams {
    eKibboCellTagType tag = eKibboCellTagType::NONE;
    bool showHP = true;
    bool showEvolveBar = true;
    eDivisionUISize divisionSize = eDivisionUISize::LARGE;
    bool retainElementGapOnDeactivate = true;
    bool isInArena = false;  // at this moment, in a battle
};

// One of the player's online Kibbos; or, in lists that reuse their cells, a title or a mere species.
class MPKibboCell : public KibboCellBase {
public:
    static void Describe(ComponentType& type);

    // The cell's id is `overrideID` if there is one, else the Kibbo's net id. None shows an empty cell.
    void SetUp(const std::shared_ptr<MPOpponentKibboData>& data, const MPKibboCellDisplayParams& displayParams = {},
               const std::optional<std::string>& overrideID = {});
    void SetupHeaderCell(const std::string& text);
    void SetupSimpleKibboCell(const std::string& id, KibboVariant variant, const std::string& index);
    void SetUsed(bool value) override;
    void SetSelect(bool value) override;
    virtual void Refresh(const std::shared_ptr<MPOpponentKibboData>& data, bool withStatusAnim);

    const std::shared_ptr<MPOpponentKibboData>& data() const { return _data; }
    const MPKibboCellDisplayParams& displayParams() const { return _displayParams; }

    void SetEvolutionPoints(int value);
    Steps TweenToEvolutionPoints(int value);

private:
    enum class Look { Full, Header, Simple };
    void Show(Look look);
    void ShowParts(bool isShown);

    std::shared_ptr<MPOpponentKibboData> _data;
    MPKibboCellDisplayParams _displayParams;
    Ref<MPKibboCellSimple> _kibboCellSimple;
};
