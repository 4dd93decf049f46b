#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/core/Component.h"
#include "engine/core/Tween.h"
#include "ui/dialogue/DialogueData.h"

class ComponentType;
class CurrencyHUDElement;
class MenuBase;

// One speech box at the lower edge of the screen: portrait, name, a text that is typed out, and what one can answer.
// DialogueUI tells it what to show. Children, each of which may be missing: "Box/Label", "ContinueBtn", "Character",
// "NameBar/Background", "NameBar/Label", "DecisionMenu", "PurchaseEvent", "CurrencyHUDElement".
class DialogueBox : public Component {
public:
    static void Describe(ComponentType& type);

    Event<> ContinuePressedEvent;
    Event<int> DecisionMenuBtnPressedEvent, PurchaseMenuBtnPressedEvent, SkipMenuBtnPressedEvent;

    void SetUp(eDirection side, CurrencyHUDElement* currencyHUDElement);

    void SetText(const std::string& text);
    // Types the text; wait until it is there, or until a tap has completed it.
    Steps TweenText(std::string text);
    void SetCharacterImage(const std::string& assetID, eMood mood = eMood::NONE);
    void SetCharacterImage(std::shared_ptr<const Sprite> sprite);
    // Any name is shown as it is written: other players choose theirs freely.
    void SetCharacterName(const std::string& name);

    void ShowBtn(bool isShown);
    void ShowDecisionMenu(bool isShown, eConsent consent = eConsent::PAYS);
    void ShowPurchaseMenu(bool isShown, const std::optional<PurchaseData>& purchaseData = {});
    void ShowSkipMenun(bool isShown);
    void SetDecisionLabel(const std::vector<std::string>& text);
    void SetDecisionLabel(int id, const std::string& text);
    void SetPurchaseLabel(const std::string& text);

    void SetPositionIn();
    void SetPositionOut();
    Steps TweenIn();
    Steps TweenOut();

    // Reads this frame's taps and keys: the first shows the whole page, the next goes on.
    void ManualUpdate();
    void ContinuePressedHandler() { ContinuePressedEvent(); }

    void OnCreate() override;

private:
    static constexpr float _kInPositionY = 0;
    static constexpr float _kOutPositionY = -800;
    static constexpr float _kInOutDuration = .25f;
    static constexpr float _kTextScrollSpeed = .01f;  // seconds a character
    static constexpr float _kCharacterNameBoxSize = 170;

    void DecisionMenuBtnPressedHandler(int index) { DecisionMenuBtnPressedEvent(index); }
    void PurchaseMenuBtnPressedHandler(int index) { PurchaseMenuBtnPressedEvent(index); }
    void SkipMenuBtnPressedHandler(int index) { SkipMenuBtnPressedEvent(index); }
    void ShowCharacter(std::shared_ptr<const Sprite> sprite, bool isMirrored);
    Tween SlideTo(float y);
    bool IsOnSkipMenu(glm::vec2 pixel) const;

    eDirection _side = eDirection::NONE;
    Ref<CurrencyHUDElement> _currencyHUDElement;
    Ref<MenuBase> _skipButtonMenu;  // set in the template; boxes may share one
    Tween _textTween;
};
