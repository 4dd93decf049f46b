#pragma once

#include "profile/BootcampDefs.h"
#include "ui/lists/CellBase.h"

// A training camp with its five places, and how far the training is.
class BootcampCell : public CellBase {
public:
    Event<BootcampCell&> CellStateChangedEvent;

    void SetUp(int bootcampIndex);
    int bootcampIndex() const { return _bootcampIndex; }
    eBootcampState bootcampState() const { return _bootcampState; }

    void OnUpdate() override;

private:
    void UpdateBootcampState();

    int _bootcampIndex = -1;
    eBootcampState _bootcampState = eBootcampState::NONE;
};
