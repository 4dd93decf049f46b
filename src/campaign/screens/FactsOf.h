#pragma once

#include "content/KibboData.h"
#include "ui/screens/KibboFacts.h"

// What the pages tell of one of the campaign's Kibbos.
KibboFacts FactsOf(const std::shared_ptr<KibboData>& kibbo);
