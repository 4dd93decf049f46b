#pragma once

#include <memory>
#include <vector>

#include "app/UIBase.h"
#include "content/RewardData.h"
#include "content/Species.h"

class ComponentType;
class Sprite;

// What all pages about a Kibbo begin with: its species' number, icon, name, gender, division and element. Children:
// "Number", "Icon", "Name", "Gender", "DivisionBar", "Element".
class SpeciesBar : public BaseLocalizationUI {
public:
    static void Describe(ComponentType& type);

    void SetUp(const Species& species, KibboVariant variant = KibboVariant::Normal);
    void SetLabels() override;

private:
    std::vector<std::shared_ptr<const Sprite>> genderSprites;  // male, female
    Species _species;
};
