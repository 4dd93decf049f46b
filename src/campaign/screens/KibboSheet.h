#pragma once

#include "app/UIBase.h"
#include "content/KibboData.h"

// Everything about one of the player's Kibbos: who it is, how it feels and what it can do. Children: "SpeciesBar",
// "Kibbo", and in "Box": "DimensionBar", "HPBar", "LevelBar", "StatusBar", "Stats", "AttackMenu".
class KibboSheet : public BaseLocalizationUI {
public:
    void SetUp(std::shared_ptr<KibboData> kibboData);
    void SetLabels() override;

private:
    void SetBars();
    void SetAttacks();

    std::shared_ptr<KibboData> _kibboData;
};
