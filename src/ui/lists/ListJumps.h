#pragma once

#include "engine/core/Component.h"

class BaseScrollMenu;
class ComponentType;

// A menu of two buttons that lead to the top and the bottom of a list.
class ListJumps : public Component {
public:
    static void Describe(ComponentType& type);

    void OnCreate() override;

private:
    void PressHandler(int index);

    Ref<BaseScrollMenu> _list;
};
