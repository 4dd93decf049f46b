/*
 * A shop state that hands its base class the names of three other states.
 */
#pragma once

#include "services/shops/SalesmanZorvStateBase.h"

class SalesmanZorvState : public SalesmanZorvStateBase {
public:
    SalesmanZorvState()
        : SalesmanZorvStateBase({"PauseState", "SalesmanZorvItemsState", "SalesmanZorvCustomizationState"}) {}
    void OnCreate() override;
};
