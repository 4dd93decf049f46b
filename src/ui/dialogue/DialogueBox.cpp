/*
 * Runs a box for conversations: text that types itself out, a speaker with portrait and name,
 * menus for decisions, purchases and skipping, and the slide in and out. SetUp gives the side, by
 * which SetCharacterImage chooses and mirrors the portrait, so it comes first. ManualUpdate reads
 * the input, ends the typing and presses the continue button. Children are looked up by name at
 * each use, and most methods do nothing when theirs is absent.
 */
#include "ui/dialogue/DialogueBox.h"

#include "app/App.h"
#include "app/AssetBundleController.h"
#include "content/text/TextDefs.h"
#include "engine/input/Input.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "ui/Child.h"
#include "ui/KeyChoices.h"
#include "ui/MenuBase.h"
#include "ui/Taps.h"
#include "ui/dialogue/CurrencyHUDElement.h"

REGISTER_COMPONENT(DialogueBox);

void DialogueBox::Describe(ComponentType& type) {
    type.Field("skipMenu", &DialogueBox::_skipButtonMenu);
    type.Handler("ContinuePressed", &DialogueBox::ContinuePressedHandler);
}

void DialogueBox::OnCreate() {
    // A HUD that SetUp has already handed over is kept; otherwise the box looks for one among its
    // own children.
    if (!_currencyHUDElement) _currencyHUDElement = FindChild<CurrencyHUDElement>(*this, "CurrencyHUDElement");
    if (auto* menu = FindChild<MenuBase>(*this, "DecisionMenu")) {
        menu->BtnPressedEvent.Add(this, &DialogueBox::DecisionMenuBtnPressedHandler);
    }
    if (auto* menu = FindChild<MenuBase>(*this, "PurchaseEvent")) {
        menu->BtnPressedEvent.Add(this, &DialogueBox::PurchaseMenuBtnPressedHandler);
    }
    if (_skipButtonMenu) _skipButtonMenu->BtnPressedEvent.Add(this, &DialogueBox::SkipMenuBtnPressedHandler);
}

void DialogueBox::SetUp(eDirection side, CurrencyHUDElement* currencyHUDElement) {
    _side = side;
    _currencyHUDElement = currencyHUDElement;
    if (_skipButtonMenu) _skipButtonMenu->SetPositionOut();
}

// ---- What it shows

void DialogueBox::SetText(const std::string& text) {
    auto* label = FindChild<Label>(*this, "Box/Label");
    if (!label) return;
    // A tween still running would go on changing how much of the new text is visible.
    _textTween.Kill();
    label->SetText(text);
    // Lifts the limit that a killed tween may have left in the middle of a text.
    label->SetVisibleCharacters(-1);
}

// Counted as texts are everywhere in the game: in UTF-16 units, tags included.
static int Length(const std::string& utf8) {
    int length = 0;
    for (const char c : utf8) {
        const auto byte = static_cast<unsigned char>(c);
        // Lead bytes of four-byte characters count 2, for their surrogate pair, other lead bytes
        // and ASCII 1, and continuation bytes 0. So "é", which is 0xC3 0xA9, gives 1 + 0.
        length += byte >= 0xF0 ? 2 : byte < 0x80 || byte >= 0xC0 ? 1 : 0;
    }
    return length;
}

// Sets the whole text, hides it again and lets it appear bit by bit; the steps end when the typing
// does. The text comes by value so that the coroutine has a copy of its own, however long the
// caller's lives.
Steps DialogueBox::TweenText(std::string text) {
    SetText(text);
    auto* label = FindChild<Label>(*this, "Box/Label");
    if (!label || text.empty()) co_return;
    label->SetVisibleCharacters(0);
    // The time is in proportion to the length, so short and long texts are typed at the same pace.
    _textTween = TypeOut(*label, static_cast<float>(Length(text)) * _kTextScrollSpeed);
    co_await _textTween.Done();
}

// Portraits look to the left. On the left side one that looks right takes its place, or else its mirror image.
void DialogueBox::SetCharacterImage(const std::string& assetID, eMood mood) {
    const auto plain = App::assetBundle->LoadSprite(assetID, eSpriteAssetType::FRONT, mood);
    const auto flipped = App::assetBundle->LoadSprite(assetID, eSpriteAssetType::FRONT_FLIPPED, mood);
    const bool isLeft = _side == eDirection::LEFT;
    // When both loads return the same sprite, there is no separate picture for the left side, and
    // the plain one is mirrored.
    ShowCharacter(isLeft ? flipped : plain, isLeft && flipped == plain);
}
void DialogueBox::SetCharacterImage(std::shared_ptr<const Sprite> sprite) {
    ShowCharacter(std::move(sprite), _side == eDirection::LEFT);
}

void DialogueBox::ShowCharacter(std::shared_ptr<const Sprite> sprite, bool isMirrored) {
    auto* character = FindChild<Image>(*this, "Character");
    if (!character) return;
    character->SetSprite(std::move(sprite));
    character->SetNativeSize();
    // Set at each call, so that the mirroring of an earlier portrait doesn't stay on the next.
    character->object().transform().SetLocalScale({isMirrored ? -1 : 1, 1, 1});
    // A null sprite hides the portrait.
    character->object().SetActive(character->sprite != nullptr);
}

void DialogueBox::SetCharacterName(const std::string& name) {
    auto* label = FindChild<Label>(*this, "NameBar/Label");
    if (!label) return;
    ShowChild(*this, "NameBar", !name.empty());
    label->SetText(name);
    if (SceneObject* plate = FindChild(*this, "NameBar/Background")) {
        // The plate is as wide as the name needs plus a fixed margin, so the text has to be set
        // before it is measured. Its height stays.
        plate->transform().SetSize({label->preferredWidth() + _kCharacterNameBoxSize, plate->transform().size().y});
    }
}

void DialogueBox::ShowBtn(bool isShown) { ShowChild(*this, "ContinueBtn", isShown); }

void DialogueBox::ShowDecisionMenu(bool isShown, eConsent consent) {
    // Any consent but PAYS also switches off the mark that an earlier question may have left on.
    if (auto* mark = FindChild<OnPurpose>(*this, "DecisionMenu/ContinueChoice"))
        mark->SetEnabled(consent == eConsent::PAYS);
    ShowChild(*this, "DecisionMenu", isShown);
}

void DialogueBox::ShowPurchaseMenu(bool isShown, const std::optional<PurchaseData>& purchaseData) {
    auto* menu = FindChild<MenuBase>(*this, "PurchaseEvent");
    // Both are needed: without a HUD to show the balance, the menu stays as it is too.
    if (!menu || !_currencyHUDElement) return;
    menu->object().SetActive(isShown);
    // Without data the menu and the HUD keep the figures of the last offer, which is enough for
    // hiding them.
    if (purchaseData) {
        const bool isPermit = purchaseData->currencyTypeID == eCurrencyType::PERMIT;
        SetChildText(*menu, "CurrencyCost", std::to_string(purchaseData->currencyCost));
        ShowChild(*menu, "RaidCurrencyIcon", isPermit);
        ShowChild(*menu, "MiscCurrency", !isPermit);
        if (auto* icon = FindChild<Image>(*menu, "MiscCurrency")) {
            icon->SetSprite(CurrencyHUDElement::IconFor(purchaseData->currencyTypeID));
        }
        _currencyHUDElement->SetupForCurrencyType(purchaseData->currencyTypeID);
    }
    isShown ? _currencyHUDElement->TweenIn() : _currencyHUDElement->TweenOut();
}

void DialogueBox::ShowSkipMenun(bool isShown) {
    if (!_skipButtonMenu) return;
    _skipButtonMenu->SetBtnTitle(0, TextDefs::SKIP_TEXT().value_or(""));
    // Switched on before its tween starts. On the way out it isn't switched off here, as the tween
    // has only just begun.
    if (isShown) _skipButtonMenu->object().SetActive(true);
    _skipButtonMenu->Start(isShown ? _skipButtonMenu->TweenIn() : _skipButtonMenu->TweenOut());
}

void DialogueBox::SetDecisionLabel(const std::vector<std::string>& text) {
    // Entry i goes to button i; buttons past the end of the list keep their titles.
    for (std::size_t i = 0; i < text.size(); ++i) SetDecisionLabel(static_cast<int>(i), text[i]);
}
void DialogueBox::SetDecisionLabel(int id, const std::string& text) {
    if (auto* menu = FindChild<MenuBase>(*this, "DecisionMenu")) menu->SetBtnTitle(id, text);
}
void DialogueBox::SetPurchaseLabel(const std::string& text) { SetChildText(*this, "UseLabel", text); }

// ---- Coming and going

Tween DialogueBox::SlideTo(float y) {
    // A new slide replaces the one under way, so that TweenIn and TweenOut don't pull against each
    // other.
    KillTweens(&object());
    return MoveAnchoredTo(object(), Axis::Y, y, _kInOutDuration);
}

void DialogueBox::SetPositionIn() {
    object().transform().SetAnchoredPosition({object().transform().anchoredPosition().x, _kInPositionY});
    object().SetActive(true);
}

void DialogueBox::SetPositionOut() {
    object().transform().SetAnchoredPosition({object().transform().anchoredPosition().x, _kOutPositionY});
    object().SetActive(false);
}

Steps DialogueBox::TweenIn() {
    object().SetActive(true);
    co_await SlideTo(_kInPositionY).Done();
}

Steps DialogueBox::TweenOut() {
    // The box is switched off after the slide, or it would vanish instead of leaving.
    co_await SlideTo(_kOutPositionY).Done();
    object().SetActive(false);
}

// ---- What the player does

bool DialogueBox::IsOnSkipMenu(glm::vec2 pixel) const {
    const auto* canvas = object().GetInParents<Canvas>();
    if (!canvas || !_skipButtonMenu) return false;
    const Transform& menu = _skipButtonMenu->object().transform();
    // The pixel goes through the canvas to the world and from there into the menu's own space, in
    // which its rect is given.
    return menu.rect().Contains(glm::vec2(menu.ToLocal(canvas->ToWorld(pixel))));
}

void DialogueBox::ManualUpdate() {
    const auto& touches = Input::touches();
    const bool isTapped = !touches.empty() && touches[0].phase == Touch::Began;
    // A tap counts unless it lands on the skip menu, which has an event of its own; without a tap,
    // Enter or F does the same. Only the first touch is looked at, and only as it begins, so a
    // finger held down doesn't go on through the talk.
    if (isTapped ? IsOnSkipMenu(touches[0].position) : !PlayerPressesEnter() && !Input::WentDown("F")) return;

    _textTween.Kill(true);
    auto* next = FindChild<Button>(*this, "ContinueBtn");
    // While the button isn't running, the tap does no more than end the typing.
    if (next && next->isRunning()) next->Press();
}
