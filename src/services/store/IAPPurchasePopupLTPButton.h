#pragma once

#include "services/store/IAPPurchasePopupPackButton.h"

// The pack of the promotion that runs, with the time that is left at "Container/Time/Label".
class IAPPurchasePopupLTPButton : public IAPPurchasePopupPackButton {
public:
    void OnUpdate() override;

protected:
    void SetLoaded() override;
    void PictureLoaded(std::shared_ptr<const Sprite> picture, eLoadImageError error) override;

private:
    double _expiryTime = 0;
};
