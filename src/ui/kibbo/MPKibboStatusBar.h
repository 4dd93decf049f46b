#pragma once

#include "content/MPOpponentKibboData.h"
#include "ui/kibbo/StatusIcons.h"

// What ails an online Kibbo.
class MPKibboStatusBar : public StatusIcons {
public:
    MPKibboStatusBar() : StatusIcons({"Fainted", "Poisoned", "Paralysed"}) {}

    // Without a Kibbo nothing shows.
    void SetUp(const MPOpponentKibboData* kibbo, bool withAnim);
};
