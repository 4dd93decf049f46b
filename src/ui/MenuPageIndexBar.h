#pragma once

#include <memory>
#include <vector>

#include "engine/core/Component.h"
#include "engine/render/Sprite.h"
#include "engine/ui/Image.h"

class ComponentType;

// Dots that tell which page shows. The first and the last stand for those pages, however many lie between. Its child
// "Instance" is the first dot and the model of the others.
class MenuPageIndexBar : public Component {
public:
    static void Describe(ComponentType& type);

    // Pages count from 1.
    void SetUp(int iconMax, int pageTotal, int pageNumber);
    void SetPage(int newPageNumber);
    int currentIconIndex() const { return _currentIconIndex; }

private:
    void SetPageIconHighlighted(int iconIndex);

    std::shared_ptr<const Sprite> normalSpr, highlightedSpr;
    std::vector<Ref<Image>> _icons;
    int _pageTotal = 0, _currentPageNumber = -1, _currentIconIndex = 0;
};
