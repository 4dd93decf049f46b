#pragma once

#include "content/text/LocalizationDefs.h"
#include "ui/lists/CellBase.h"

// A language to choose.
class LanguageCell : public CellBase {
public:
    void SetUp(eLanguage language);
};
