#pragma once

#include <memory>
#include <string>
#include <vector>

#include "app/UIBase.h"

class ComponentType;
class Sprite;

// What all pages about a Kibbo begin with: its species' number, icon, name, gender, division and element. Children:
// "Number", "Icon", "Name", "Gender", "DivisionBar", "Element".
class SpeciesBar : public BaseLocalizationUI {
public:
    static void Describe(ComponentType& type);

    void SetUp(const std::string& id);
    void SetLabels() override;

private:
    std::vector<std::shared_ptr<const Sprite>> genderSprites;  // male, female
    std::string _id;
};
