#pragma once

#include "content/IAPDefs.h"
#include "engine/core/Component.h"
#include "engine/core/Event.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "net/NetworkGeneralAPI.h"

class ComponentType;

// A product in the store, and the button that buys it. Its wheel turns until the picture has come. Children:
// "LoadingWheel" and "Container" with "Picture", "Title/Label", "Cost/Label" and, where it has room, "Contents".
class IAPPurchasePopupPackButton : public Component {
public:
    static void Describe(ComponentType& type);

    Event<const IAPProductData&> BuyEvent;
    Event<> PictureFailedEvent;

    void SetUp(IAPProduct product);

    void OnUpdate() override;

protected:
    virtual void SetLoaded();
    virtual void PictureLoaded(std::shared_ptr<const Sprite> picture, eLoadImageError error);
    void ShowPicture(std::shared_ptr<const Sprite> picture);
    void SetText(std::string_view path, const std::optional<std::string>& text);

    IAPProduct _productData;

private:
    void BuyButtonPressedHandler();
};
