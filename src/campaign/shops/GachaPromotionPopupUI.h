#pragma once

#include "app/UIBase.h"
#include "content/Direction.h"

class ComponentType;

// A creature that rises from below, and a box about it that the next one's pushes aside.
class GachaPromotionPopupUI : public UIBase {
public:
    static void Describe(ComponentType& type);

    Event<> BackEvent;
    Event<eDirection> ArrowPressedEvent;

    // Pages count from 1.
    void SetUp(const std::string& kibboID, int pageTotal);
    // Goes to the page that lies in this direction.
    void AnimateNewContent(eDirection direction, const std::string& kibboID, int page);
    bool IsKibboInfoBoxAnimating() const { return static_cast<bool>(_paging); }
    void ShowKibbo(const std::string& kibboID) { MoveKibbo(AnimateKibboIn(kibboID)); }
    void HideKibbo() { MoveKibbo(AnimateKibboOut()); }

    void LateAwake() override;

private:
    void MoveKibbo(Steps movement);
    Steps AnimateKibboIn(std::string kibboID);
    Steps AnimateKibboOut();
    Steps AnimateInfoBoxOutAndInCo(eDirection direction, std::string kibboID);
    void RefreshArrowButtons(int page);
    float KibboOutY() const;
    void BackButtonPressedHandler();
    void ArrowLeftButtonPressedHandler();
    void ArrowRightButtonPressedHandler();

    static constexpr float _kKibboInfoBoxPositionInX = 140, _kKibboPositionInY = -20, _kPositionInDuration = .2f;

    Ref<SceneObject> _kibboInfoBox, _kibbo;
    int _pageTotal = 0;
    Running _paging, _kibboMovement;
};
