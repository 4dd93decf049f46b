#pragma once

#include <string>

#include "ui/kibbo/KibboDivisionBarSmall.h"

// The same with its name on a band in the division's colour. Children: "Icon", "Background", "Background/Title".
class KibboDivisionBar : public KibboDivisionBarSmall {
public:
    void SetUp(int division) override;
    void SetBackground(int division);
    void SetTitle(int division);
    void SetTitle(const std::string& divisionText);

private:
    std::optional<float> _textOffsetMinLeftDefault;
};
