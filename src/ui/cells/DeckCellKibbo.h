#pragma once

#include "content/KibboData.h"
#include "engine/core/Component.h"
#include "profile/BootcampDefs.h"

// A place for a Kibbo in the row of a deck or a training camp. It follows what becomes of the Kibbo.
class DeckCellKibbo : public Component {
public:
    void SetUp(std::shared_ptr<KibboData> kibboData);

    void OnCreate() override;

private:
    void PartyChangedHandler(const KibboList& party);
    void BootcampChangedHandler(int index, eBootcampState state);

    std::shared_ptr<KibboData> _kibboData;
};
