#pragma once

#include "app/UIBase.h"
#include "content/Direction.h"
#include "content/text/LocalizedText.h"
#include "engine/core/Event.h"

class DialogueUI;
class MenuBase;
class TutorialTipArrowUI;

// A room of the swap shop: somebody minds it and explains things, and a menu leads on.
class SwapShopUI : public UIBase {
public:
    static constexpr const char* kNPCNameID = "NPCZorvSwapShop";
    static constexpr const char* kCharacterAssetID = "CharacterZorvSwapShop";

    // Bits of a speech; `then` follows it.
    void Speak(const std::vector<LocalizedText>& pages, Callback<> then);
    bool IsSpeaking() const;

    void LateAwake() override;
    void AddEvents() override;
    void SetLabels() override;

protected:
    virtual void MenuBtnPressedHandler(int index) = 0;
    // An arrow on that side of a button, the only one that can be pressed until PointNowhere.
    void PointAt(const std::string& button, eDirection from = eDirection::UP);
    void PointNowhere();
    void ShowLine(const LocalizedText& text);
    void ShowLine(const std::string& text);
    MenuBase& menu() const { return *_menu; }

private:
    Steps Point(std::string button, eDirection from);
    // The keeper comes closer to talk, on the left; what he talks about moves to his usual place.
    void ShowKeeper(bool isShown);
    void SpeechStartedHandler() { ShowKeeper(false); }
    void SpeechFinishedHandler() { ShowKeeper(!IsSpeaking()); }

    static constexpr float kGoodsAside = 740;

    Ref<MenuBase> _menu;
    Ref<DialogueUI> _dialogue;
    Ref<TutorialTipArrowUI> _ftueArrow;
    Running _pointing;
};
