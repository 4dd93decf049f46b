/*
 * Registers the shop's state and gives it the path of its UI resource.
 */
#include "campaign/shops/SalesmanZorvState.h"

#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(SalesmanZorvState);

void SalesmanZorvState::OnCreate() {
    SalesmanZorvStateBase::OnCreate();
    _uiResourcePath = "UI/Campaign/SalesmanZorv/SalesmanZorv";
}
