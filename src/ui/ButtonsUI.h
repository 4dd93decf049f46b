#pragma once

#include "app/UIBase.h"
#include "engine/core/Event.h"

class MenuBtnBase;

// The widgets of a screen whose buttons stand anywhere and raise an event each.
class ButtonsUI : public UIBase {
public:
    void SetLabels() override;

protected:
    using Title = std::function<std::optional<std::string>()>;

    // In LateAwake. A button without a title is a picture, or says by itself what it does.
    void AddButton(std::string_view path, Event<>& event, Title title = nullptr);

    struct Entry {
        Ref<MenuBtnBase> button;
        Event<>* event;
        Title title;
    };
    std::vector<Entry> _buttons;
};
