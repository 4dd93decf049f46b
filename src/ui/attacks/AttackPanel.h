#pragma once

#include <string>

#include "content/AttackDisplayInfo.h"
#include "engine/core/Component.h"

// What the two descriptions of an attack have in common. Children, each of which may be missing: "Stat1/Title",
// "Stat1/Value", "Stat2/Title", "Stat2/Value". There is a template for each category of attacks.
class AttackPanel : public Component {
public:
    // Of AttackLearnNewBox or AttackStatPopup for this category.
    static std::string TemplateFor(const std::string& panel, eAttackCatagory catagory);

protected:
    void SetStats(const AttackDisplayInfo& displayInfo);
};
