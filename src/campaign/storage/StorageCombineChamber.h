#pragma once

#include <array>

#include "content/KibboData.h"
#include "engine/core/Component.h"
#include "ui/kibbo/KibboImage.h"

class KibboCell;

// Where the Kibbos that are picked wait to be combined, and where the new one appears. They come in from the right.
// Children: "Kibbo1" and "Kibbo2" with an "Overlay" each, "KibboCombined".
class StorageCombineChamber : public Component {
public:
    void SelectKibbo(KibboCell& cell);
    void UnselectKibbo(KibboCell& cell);
    void SetCombined(const KibboData& kibboData);
    // What hides the two while they become one.
    void ShowOverlays();

    void OnCreate() override;

private:
    struct Place {
        Ref<KibboImage> kibbo;
        Ref<KibboCell> cell;  // none: nobody stands here
    };

    void SetKibbo(KibboImage& image, const KibboData& kibboData);

    static constexpr float _kKibboPositionLeftX = 285, _kKibboPositionCenterX = 390, _kKibboPositionRightX = 488;
    static constexpr float _kKibboRelativePositionOffX = 400;

    std::array<Place, 2> _selectedKibboies;
    Ref<KibboImage> _kibboCombined;
    float _kibboPositionOffX = 0;
};
