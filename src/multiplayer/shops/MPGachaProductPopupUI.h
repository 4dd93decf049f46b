#pragma once

#include "ui/screens/GachaProductPopupUI.h"

// Tells besides from which worlds the Kibbos come.
class MPGachaProductPopupUI : public GachaProductPopupUI {
public:
    void SetWorlds(const std::vector<bool>& isUnlocked);
};
