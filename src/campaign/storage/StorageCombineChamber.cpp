/*
 * Shows the one or two creatures chosen for combining, and the creature that comes of it. Each
 * place remembers the cell its picture came from, and a place without a cell is free. SelectKibbo
 * and UnselectKibbo fill and free the places and slide the pictures to fit, while SetCombined puts
 * the result in the middle.
 */
#include "campaign/storage/StorageCombineChamber.h"

#include "app/App.h"
#include "app/StateController.h"
#include "content/KibboDefs.h"
#include "engine/core/SceneObject.h"
#include "engine/core/Tween.h"
#include "engine/templates/ComponentType.h"
#include "ui/cells/KibboCell.h"

REGISTER_COMPONENT(StorageCombineChamber);

static void SlideTo(Image& image, float x) {
    // An older movement would otherwise go on pulling the same picture elsewhere.
    KillTweens(&image.object());
    MoveAnchoredTo(image.object(), Axis::X, x, .4f);
}

static void PlaceAt(Image& image, float x) {
    KillTweens(&image.object());
    image.object().transform().SetAnchoredPosition({x, image.object().transform().anchoredPosition().y});
}

void StorageCombineChamber::OnCreate() {
    _selectedKibboies[0].kibbo = object().Find("Kibbo1")->Get<KibboImage>();
    _selectedKibboies[1].kibbo = object().Find("Kibbo2")->Get<KibboImage>();
    _kibboCombined = object().Find("KibboCombined")->Get<KibboImage>();
    // Half the canvas plus a margin, measured from the middle; on a canvas 800 wide that is 400
    // plus the constant.
    _kibboPositionOffX = App::states->mainCanvasWidth() / 2 + _kKibboRelativePositionOffX;
    for (const auto& image : {_selectedKibboies[0].kibbo, _selectedKibboies[1].kibbo, _kibboCombined}) {
        PlaceAt(*image, _kibboPositionOffX);
    }
}

void StorageCombineChamber::SetKibbo(KibboImage& image, const KibboData& kibboData) {
    image.SetKibbo(KibboDefs::AssetID(kibboData.id));
    image.SetNativeSize();
    if (SceneObject* overlay = image.object().Find("Overlay")) overlay->SetActive(false);
}

void StorageCombineChamber::SelectKibbo(KibboCell& cell) {
    auto& [first, second] = _selectedKibboies;
    // The first free place is taken. A alone stands in the middle; B then goes to the right and A
    // to the left. If A is taken away, C gets the first place but still comes in on the right, and
    // B moves left.
    Place& place = first.cell ? second : first;
    const Place& other = first.cell ? first : second;
    place.cell = &cell;
    SetKibbo(*place.kibbo, *cell.data());
    SlideTo(*place.kibbo, other.cell ? _kKibboPositionRightX : _kKibboPositionCenterX);
    if (other.cell) SlideTo(*other.kibbo, _kKibboPositionLeftX);
    SlideTo(*_kibboCombined, _kibboPositionOffX);
}

void StorageCombineChamber::UnselectKibbo(KibboCell& cell) {
    for (Place& place : _selectedKibboies) {
        if (place.cell != &cell) continue;
        place.cell = nullptr;
        SlideTo(*place.kibbo, _kibboPositionOffX);
    }
    // A second loop, because only after the first is it certain who is left; that one returns to
    // the middle.
    for (const Place& place : _selectedKibboies) {
        if (place.cell) SlideTo(*place.kibbo, _kKibboPositionCenterX);
    }
}

void StorageCombineChamber::SetCombined(const KibboData& kibboData) {
    SetKibbo(*_kibboCombined, kibboData);
    // Appears at once instead of sliding in. The next SelectKibbo sends it out again.
    PlaceAt(*_kibboCombined, _kKibboPositionCenterX);
}

void StorageCombineChamber::ShowOverlays() {
    // Both pictures need an "Overlay" child here. SetKibbo hides it again when a place gets a new
    // creature.
    for (const Place& place : _selectedKibboies) place.kibbo->object().Find("Overlay")->SetActive(true);
}
