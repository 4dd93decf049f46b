/*
 * Shows one product as a button and passes a press on to whoever listens to BuyEvent. SetUp hides
 * the content and writes the texts, then the virtual SetLoaded asks for the picture. When that
 * arrives, ShowPicture swaps the wheel for the content; until then the player has nothing to press
 * in "Container".
 */
#include "services/store/IAPPurchasePopupPackButton.h"

#include "app/App.h"
#include "app/Sounds.h"
#include "app/Spinner.h"
#include "content/text/TextDefs.h"
#include "engine/core/Engine.h"
#include "engine/templates/ComponentType.h"
#include "net/NetworkController.h"
#include "services/store/ProductContentCell.h"

REGISTER_COMPONENT(IAPPurchasePopupPackButton);

void IAPPurchasePopupPackButton::Describe(ComponentType& type) {
    type.Handler("BuyButtonPressedHandler", &IAPPurchasePopupPackButton::BuyButtonPressedHandler);
}

void IAPPurchasePopupPackButton::BuyButtonPressedHandler() {
    PlayButtonSound();
    BuyEvent(*_productData);
}

// SetLoaded comes last because it reads _productData and starts the load: a picture that came
// before "Container" was hidden would be hidden with it.
void IAPPurchasePopupPackButton::SetUp(IAPProduct product) {
    _productData = std::move(product);
    object().Find("Container")->SetActive(false);
    SetText("Container/Cost/Label", _productData->priceWithSymbol);
    if (SceneObject* contents = object().Find("Container/Contents"))
        ProductContentCell::Fill(*contents, _productData->contents);
    SetLoaded();
}

void IAPPurchasePopupPackButton::SetLoaded() {
    SetText("Container/Title/Label", TextDefs::GetLocalizedIAPString(_productData->id));
    App::net->general->LoadIAPImage(*_productData, {this, &IAPPurchasePopupPackButton::PictureLoaded});
}

// On failure the content stays hidden and the wheel goes on turning; the listener of
// PictureFailedEvent decides what happens next.
void IAPPurchasePopupPackButton::PictureLoaded(std::shared_ptr<const Sprite> picture, eLoadImageError error) {
    if (error == eLoadImageError::NONE) ShowPicture(std::move(picture));
    else PictureFailedEvent();
}

void IAPPurchasePopupPackButton::ShowPicture(std::shared_ptr<const Sprite> picture) {
    object().Find("Container/Picture")->Get<Image>()->SetSprite(std::move(picture));
    object().Find("Container")->SetActive(true);
    object().Find("LoadingWheel")->SetActive(false);
}

void IAPPurchasePopupPackButton::SetText(std::string_view path, const std::optional<std::string>& text) {
    object().Find(path)->Get<Label>()->SetText(text);
}

void IAPPurchasePopupPackButton::OnUpdate() {
    // ShowPicture switches the wheel off, which also ends the turning.
    if (SceneObject* wheel = object().Find("LoadingWheel"); wheel->isActive()) Spin(*wheel, Engine::Get().clock.delta);
}
