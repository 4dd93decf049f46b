#pragma once

#include "content/KibboData.h"

// What creatures gain by beating another one.
class Experience {
public:
    struct Share {
        std::shared_ptr<KibboData> kibboData;
        int xp;
    };
    // All who fought share it. Who is on the field comes first and gets the most.
    static std::vector<Share> SharesOf(int xp, KibboList fighters, const std::shared_ptr<KibboData>& onField);
};
