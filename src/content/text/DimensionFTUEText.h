#pragma once

#include "content/text/LocalizedText.h"

// Declares a text of the dimensions' stories in the class where it stands, under the name of its key.
#define DIMENSION_FTUE_TEXT(key) \
    static constexpr LocalizedTextOrId key{#key, eGooglePage::DimensionFTUEQuests};
