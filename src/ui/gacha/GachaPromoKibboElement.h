#pragma once

#include "engine/core/Component.h"

struct GachaPromotionContentData;

// One of the creatures that a promotion features, on its banner. Child: "KibboIcon".
class GachaPromoKibboElement : public Component {
public:
    void SetUp(const GachaPromotionContentData& content);
};
