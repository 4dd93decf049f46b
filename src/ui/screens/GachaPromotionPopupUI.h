#pragma once

#include "app/UIBase.h"
#include "content/Direction.h"
#include "ui/screens/GachaPromotionPopupKibboInfoBox.h"

class ComponentType;

// A creature that rises from below, and a box about it that the next one's pushes aside.
class GachaPromotionPopupUI : public UIBase {
public:
    static void Describe(ComponentType& type);

    Event<> BackEvent;

    // One page for each; there must be one.
    void SetUp(std::vector<FeaturedKibbo> kibbos);
    void ShowKibbo() { MoveKibbo(AnimateKibboIn(_kibbos[_page].assetID)); }
    void HideKibbo() { MoveKibbo(AnimateKibboOut()); }

    void LateAwake() override;

private:
    void MoveKibbo(Steps movement);
    Steps AnimateKibboIn(std::string assetID);
    Steps AnimateKibboOut();
    void TurnPage(eDirection direction);
    Steps AnimateInfoBoxOutAndInCo(eDirection direction);
    void RefreshArrowButtons();
    float KibboOutY() const;
    void BackButtonPressedHandler();
    void ArrowLeftButtonPressedHandler();
    void ArrowRightButtonPressedHandler();

    static constexpr float _kKibboInfoBoxPositionInX = 140, _kKibboPositionInY = -20, _kPositionInDuration = .2f;

    Ref<SceneObject> _kibboInfoBox, _kibbo;
    std::vector<FeaturedKibbo> _kibbos;
    std::size_t _page = 0;
    Running _paging, _kibboMovement;
};
