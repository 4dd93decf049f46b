/*
 * Switches a capsule machine's button between waiting and ready. SetLoading empties the stored
 * product, while SetUp stores product and division and fills the labels and the capsule from them.
 * A press hands on whatever was stored last, so listeners depend on SetUp having run.
 */
#include "ui/gacha/GachaPullBtn.h"

#include "content/GachaDefs.h"
#include "content/text/LocalNumbers.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "ui/Child.h"
#include "ui/rewards/GachaBallHolder.h"

REGISTER_COMPONENT(GachaPullBtn);

static constexpr float kBallSize = 140;

void GachaPullBtn::Describe(ComponentType& type) {
    type.Handler("ButtonPressedHandler", &GachaPullBtn::ButtonPressedHandler);
}

void GachaPullBtn::SetLoading() {
    // Without an id HasProduct turns false, so the former product no longer counts while the
    // button waits.
    _data = {};
    ShowChild(*this, "Loading", true);
    ShowChild(*this, "Btn", false);
}

void GachaPullBtn::SetUp(const GachaProductData& product, int division) {
    _data = product;
    _division = division;
    ShowChild(*this, "Loading", false);
    ShowChild(*this, "Btn", true);
    // The number also goes to GetKibboWord, so that the word can agree with it.
    const int kibbos = product.GetGuaranteedKibboCount();
    SetChildText(*this, "KibboCount", Joined(std::to_string(kibbos), ToText(TextDefs::GetKibboWord(kibbos))));
    SetChildText(*this, "DivisionTitle", TextDefs::GetKibboDivisionText(division));
    SetChildText(*this, "GuaranteedTitle", TextDefs::GACHA_GUARANTEED_TITLE());
    SetChildText(*this, "Cost", std::to_string(product.cost));
    FindChild<GachaBallHolder>(*this, "BallHolder")
        ->SetUp(GachaDefs::GetAssetId(product.id.value_or("")), false, kBallSize,
                eGachaBallAnimationType::ROTATE_OSCILLATE);
}
