#pragma once

#include "app/UIBase.h"
#include "ui/screens/KibboFacts.h"

// Everything about one Kibbo: who it is, how it feels and what it can do. Children: "SpeciesBar", "Kibbo", and in "Box":
// "HPBar", "LevelBar", "StatusBar", "Stats", "AttackMenu", and what only one game mode has: "DimensionBar", "EvolveBar",
// "Locks".
class KibboSheet : public BaseLocalizationUI {
public:
    void SetUp(KibboFacts facts);
    void SetLabels() override;

private:
    void SetBars();
    void SetStatus();
    void SetAttacks();

    KibboFacts _facts;
};
