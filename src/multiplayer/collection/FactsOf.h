#pragma once

#include "content/MPOpponentKibboData.h"
#include "ui/screens/KibboFacts.h"

// What the pages tell of an online Kibbo.
KibboFacts FactsOf(const MPOpponentKibboData& kibbo);
