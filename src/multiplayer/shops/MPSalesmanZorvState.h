/*
 * Passes the names of the online pause, items and customization states to the base.
 */
#pragma once

#include "services/shops/SalesmanZorvStateBase.h"

class MPSalesmanZorvState : public SalesmanZorvStateBase {
public:
    MPSalesmanZorvState()
        : SalesmanZorvStateBase({"MPPauseState", "MPSalesmanZorvItemsState", "MPSalesmanZorvCustomizationState"}) {}
    void OnCreate() override;
};
