#pragma once

#include <string>
#include <vector>

#include "engine/core/SceneObject.h"
#include "ui/MenuBtnBase.h"

// A bar of buttons, told apart by their place in it. It plays their sound and can slide out of the screen and back.
// Buttons that are switched off in the template are not part of it.
class MenuBase : public Component {
public:
    static void Describe(ComponentType& type);

    Event<int> BtnPressedEvent, BtnLongPressStartEvent;
    float outPositionY = -190;
    float inOutSpeed = 800;  // canvas units a second

    bool isIn() const { return _isIn; }
    int count() { return static_cast<int>(btns().size()); }

    virtual void SetBtnVisible(int index, bool isVisible) { Btn(index).object().SetActive(isVisible); }
    virtual void SetBtnEnabled(int index, bool isEnabled) { Btn(index).SetEnabled(isEnabled); }
    // All buttons at once, without changing their looks.
    virtual void SetInteractable(bool isInteractable);
    virtual void SetAllBtnsEnabled(bool isEnabled);
    // The others sleep.
    void EnableOnly(const std::string& btnName);
    void SetBtnTitle(int index, const std::string& title) { Btn(index).SetTitle(title); }
    Transform& GetBtnTranform(int index) { return Btn(index).object().transform(); }
    bool TrySetBtnSprite(int index, std::shared_ptr<const Sprite> sprite);
    void SetBtnPosition(int index, glm::vec3 position, bool isRelative);

    void SetPositionIn();
    void SetPositionOut();
    // Slide the whole menu; below 0 the time follows from its speed. Each ends whatever the menu was doing.
    Steps TweenIn(float durationOverride = -1);
    Steps TweenOut(float durationOverride = -1);
    // This one out, then the other one in.
    Steps TweenOutFor(Ref<MenuBase> inMenu);

    void OnCreate() override { Init(); }

protected:
    MenuBtnBase& Btn(int index) { return *btns().at(static_cast<std::size_t>(index)); }

private:
    void Init();
    const std::vector<Ref<MenuBtnBase>>& btns();
    int IndexOf(const MenuBtnBase& btn) const;
    Steps Slide(float y, float duration);
    Steps SlideIn(float duration);
    Steps SlideOut(float duration);
    void PressHandler(MenuBtnBase& btn);
    void LongPressHandler(MenuBtnBase& btn) { BtnLongPressStartEvent(IndexOf(btn)); }

    std::vector<Ref<MenuBtnBase>> _btns;
    bool _isInit = false;
    bool _isIn = true;
    float _startingPositionY = 0;
};
