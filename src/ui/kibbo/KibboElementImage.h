#pragma once

#include <string>

#include "engine/core/Component.h"

enum class eElementImageSize { SMALL = 0, LARGE = 1 };

// The sign of an element on the image of its own widget.
class KibboElementImage : public Component {
public:
    // Hidden, it either keeps its place in a row or leaves it to the others.
    void SetUp(const std::string& elementType, eElementImageSize size, bool retainGapOnDeactivate);
    // Hidden for no element.
    void SetElement(const std::string& elementType);
    void SetActive(bool isActive);

private:
    eElementImageSize _size = eElementImageSize::SMALL;
    bool _retainGapOnDeactivate = false;
};
