#pragma once

#include "content/MPOpponentKibboData.h"

// Whom the machine offers. Nobody who is offered in a trade takes part.
class MachineLists {
public:
    // Those who can grow and have somebody to grow with, kinds together and the largest first. The chosen one is there in
    // any case.
    static MPKibboList WhoCanGrow(const MPKibboList& owned, const std::shared_ptr<MPOpponentKibboData>& chosen);
    static MPKibboList WhoCanJoin(const MPKibboList& owned, const MPOpponentKibboData& grower);
};
