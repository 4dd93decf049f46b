#pragma once

#include "app/PlainState.h"
#include "content/text/LocalizationDefs.h"

class CellBase;
class ScrollMenu;

// The player chooses a language: at the first start if the device's is unclear, and from the settings.
class LanguageState : public PlainState {
public:
    bool isFromSettings = false;  // for one visit

    void OnCreate() override;
    void Deactivate(Transition transOutInfo) override;
    void AddEvents() override;

private:
    void LanguageSelectedHandler(eLanguage language) { LocalizationDefs::SetLanguage(language, false); }
    void BackHandler();
};

class LanguageUI : public UIBase {
public:
    Event<eLanguage> LanguageSelectedEvent;
    Event<> BackEvent;

    void LateAwake() override;
    void SetLabels() override;

private:
    void CellSelectedHandler(CellBase& cell, int index);
    void MenuHandler(int index) { BackEvent(); }

    static constexpr float _kScrollMenuPaddingTop = 16, _kScrollMenuPaddingBottom = 0, _kScrollMenuCellGap = 14;

    Ref<ScrollMenu> _scrollMenu;
};
