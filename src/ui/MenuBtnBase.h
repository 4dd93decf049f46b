#pragma once

#include <memory>
#include <string>

#include "engine/core/Event.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"

// A button of a menu, beside the Button on its widget. It fires on release, tells long presses from short ones, and can
// lock itself for a while after each press.
class MenuBtnBase : public Component, public PointerTarget {
public:
    static void Describe(ComponentType& type);

    Event<MenuBtnBase&> PressedEvent, LongPressStartEvent, LongPressEndEvent;
    float longPressThreshold = 0;  // seconds; 0: no long presses
    std::shared_ptr<const Sprite> unavailableSprite;

    void SetTitle(const std::string& title);
    // Whether the player may press it. (The component itself is on either way.)
    virtual void SetEnabled(bool isEnabled);
    virtual void Press() { PressedEvent(*this); }
    virtual void LongPressStarted() { LongPressStartEvent(*this); }
    virtual void LongPressEnded() { LongPressEndEvent(*this); }

    void OnCreate() override { Init(); }
    void OnUpdate() override;
    void OnPointerDown(const PointerEvent& event) override;
    void OnPointerUp(const PointerEvent& event) override;
    void OnPointerExit(const PointerEvent& event) override { isPointerDown = false; }

protected:
    // Finds its parts. Screens use their buttons before these were created.
    virtual void Init();
    void ShowSprite(const std::shared_ptr<const Sprite>& sprite);
    // Only the look of it.
    void ShowAvailable(bool isAvailable);

    Ref<Button> _btn;
    Ref<Label> _titleLabel;
    std::shared_ptr<const Sprite> _availableSprite;
    Color _availableTitle;
    bool _isEnabled = true;

private:
    bool isPointerDown = false, longPressTriggered = false;
    double timePressStarted = 0;
    bool _lockForDelayAfterPress = false;
    float _lockDelaySeconds = 0;
    double _lockedUntil = -1;
};
