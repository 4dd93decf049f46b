#pragma once

#include "content/MPOpponentKibboData.h"
#include "engine/core/Component.h"

// A place for a Kibbo in the row of an online deck.
class MPDeckCellKibbo : public Component {
public:
    void SetUp(std::shared_ptr<MPOpponentKibboData> kibboData);

    void OnCreate() override;

private:
    void ShowWhetherOut();

    std::shared_ptr<MPOpponentKibboData> _kibboData;
};
