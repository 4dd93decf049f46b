/*
 * Gathers in one value what a view needs about an attack, combining its definition with the uses
 * left. The texts are copies, so after a change of language it has to be built again.
 */
#pragma once

#include "content/AttackDefs.h"

// What lists and popups show of a creature's attack.
struct AttackDisplayInfo {
    std::optional<std::string> name;
    std::optional<std::string> description;
    eAttackCatagory catagory = eAttackCatagory::Normal;
    std::string element;
    int remainingPP = 0;
    int maxPP = 0;
    // Both popup values are empty for a golden attack or one without effects.
    std::optional<std::string> popUpValue1;
    std::optional<std::string> popUpValue2;

    AttackDisplayInfo() = default;
    // In the initializers remainingPP in the parentheses is the parameter, not the member of the
    // same name.
    AttackDisplayInfo(const AttackData& data, int remainingPP)
        : name(data.name),
          description(data.description),
          catagory(AttackDefs::GetAttackCatagory(data)),
          element(data.element),
          remainingPP(remainingPP),
          maxPP(data.pp),
          popUpValue1(AttackDefs::GetPopUpValue1(data)),
          popUpValue2(AttackDefs::GetPopUpValue2(data)) {}
};
