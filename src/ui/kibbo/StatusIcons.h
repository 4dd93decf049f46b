#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Component.h"

// A row of status icons, each a child by its name. One may have a number in a child "Value".
class StatusIcons : public Component {
public:
    void SetIcon(std::string_view icon, bool isActive, float value = 0);
    // The same, but it pops up or shrinks away.
    Steps SetIconWithAnimation(std::string icon, bool isActive, float value = 0);
    void SetIconValue(std::string_view icon, float value);
    void SetAllIcons(bool isActive);
    void SetTitle(const std::string& title);
    // In the order of the icons; those that aren't mentioned don't show.
    void SetIcons(std::vector<bool> isActive, bool withAnim);

protected:
    explicit StatusIcons(std::vector<std::string> icons) : _icons(std::move(icons)) {}

private:
    std::vector<std::string> _icons;
};
