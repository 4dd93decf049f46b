/*
 * Gives the salesman shared through the base class his online menu resource.
 */
#include "multiplayer/shops/MPSalesmanZorvState.h"

#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(MPSalesmanZorvState);

void MPSalesmanZorvState::OnCreate() {
    SalesmanZorvStateBase::OnCreate();
    _uiResourcePath = "UI/Multiplayer/MPSalesmanZorv/MPSalesmanZorv";
}
