#pragma once

#include "content/KibboData.h"
#include "ui/kibbo/StatusIcons.h"

// What ails a Kibbo, and whether it is away in a training camp.
class KibboStatusBar : public StatusIcons {
public:
    KibboStatusBar() : StatusIcons({"Fainted", "Poisoned", "Paralysed", "BootcampIcon"}) {}

    // Without a Kibbo nothing shows.
    void SetUp(const std::shared_ptr<KibboData>& kibbo, bool withAnim);
};
