/*
 * Announces the first of the active sales in a popup laid over the screen below. Activate notes
 * until when it has been seen, CreateUI fills the widgets from the sale, and ManualUpdate closes
 * the popup when that sale is gone or its next phase is due. The exit button takes the same way
 * out: the UI plays the sound and raises OnExitPressed, and the state closes the popup.
 */
#include "multiplayer/events/sale/MPZoraSalePopupState.h"

#include "app/App.h"
#include "app/ServerTimeController.h"
#include "app/Sounds.h"
#include "app/StateController.h"
#include "content/multiplayer/MPDimensionsDefs.h"
#include "content/text/MPTextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "multiplayer/events/sale/MPZoraSalePopupItemCell.h"
#include "net/NetworkController.h"
#include "net/NetworkZoraSaleAPI.h"
#include "profile/SaveDataController.h"
#include "ui/Child.h"
#include "ui/SecretPicture.h"
#include "ui/kibbo/KibboImage.h"

REGISTER_COMPONENT(MPZoraSalePopupState);
REGISTER_COMPONENT(MPZoraSalePopupUI);

void MPZoraSalePopupState::OnCreate() {
    PlainState::OnCreate();
    hideStateBellow = false;
    _useBackgroundFade = true;
    _uiResourcePath = "UI/Multiplayer/MPZoraSale/MPZoraSalePopup";
}

void MPZoraSalePopupState::Activate(SceneObject& container, Transition transInInfo) {
    // The field holds the end of the cooldown, not the time of viewing: a popup opened at 100000
    // stores 114400, four hours later. It is saved on opening, so it counts however the popup is
    // closed.
    App::saveData->multiplayer.zoraSaleLastSeenPopup = App::serverTime->now() + POPUP_VIEW_COOLDOWN;
    App::saveData->Save(eSaveDataType::MULTIPLAYER);
    PlainState::Activate(container, std::move(transInInfo));
}

void MPZoraSalePopupState::CreateUI(SceneObject& container) {
    PlainState::CreateUI(container);
    auto& popup = static_cast<MPZoraSalePopupUI&>(*ui());
    Listen(popup.OnExitPressed, &MPZoraSalePopupState::ExitPressedHandler);
    // Without a sale the widgets stay unfilled, and ManualUpdate closes the popup once it has come
    // in.
    if (const auto& sales = App::net->zoraSale->activeZoraSales; !sales.empty()) popup.Setup(*sales.front());
}

void MPZoraSalePopupState::ExitPressedHandler() { App::states->ClosePopup(); }

void MPZoraSalePopupState::ManualUpdate(float deltaTime) {
    PlainState::ManualUpdate(deltaTime);
    // A popup that still comes or already goes is left alone, so ClosePopup isn't called again on
    // the way out.
    if (!IsActiveAndNotTransitioning()) return;
    const auto& sales = App::net->zoraSale->activeZoraSales;
    // The list is read anew on each update, because the sale may leave it while the popup is open.
    // The empty check must come first, as front() needs an element.
    if (sales.empty() || App::serverTime->now() > sales.front()->nextStateTimestamp.seconds) ExitPressedHandler();
}

// ---- Its widgets

void MPZoraSalePopupUI::Describe(ComponentType& type) { type.Handler("ExitPressed", &MPZoraSalePopupUI::ExitPressed); }

void MPZoraSalePopupUI::ExitPressed() {
    PlayButtonSound();
    OnExitPressed();
}

void MPZoraSalePopupUI::SetLabels() {
    SetChildText(*this, "Box/Title/Label", MPTextDefs::ZORA_SALE_TITLE());
    SetChildText(*this, "Box/Reward/Label", MPTextDefs::ZORA_SALE_POPUP_REWARD_KIBBO_TITLE());
}

// There may be more on sale than places to show it.
template <class Things, class Show>
static void Fill(SceneObject& row, const Things& things, Show show) {
    // Cells without a thing are switched off, and things without a cell are left out: of three
    // cells, two things leave the last one off, and five things show only the first three.
    const auto cells = row.GetAllInChildren<MPZoraSalePopupItemCell>(true);
    for (std::size_t i = 0; i < cells.size(); ++i) {
        cells[i]->object().SetActive(i < things.size());
        if (i < things.size()) show(*cells[i], things[i]);
    }
}

void MPZoraSalePopupUI::Setup(const MPZoraSaleData& sale) {
    auto& reward = Part<KibboImage>("Box/Reward/Kibbo");
    // The reward is this fixed Kibbo whatever the sale holds, and the picture is kept secret.
    reward.SetKibbo(kDefaultKibbo);
    KeepSecret(reward);
    Fill(Part("Box/Pack"), sale.pack_content, [](auto& cell, const auto& content) { cell.SetupIAPItem(content); });
    Fill(Part("Box/Items"), sale.items, [](auto& cell, const auto& item) { cell.SetupItem(item.item_id); });
    // This rests on the order of eLTEPhase: phases before ACTIVE are announced as coming, ACTIVE
    // and those after it get the text of the open sale.
    const LocalizedText text = sale.phase < eLTEPhase::ACTIVE ? MPTextDefs::ZORA_SALE_POPUP_BUILDUP_TEXT
                                                              : MPTextDefs::ZORA_SALE_POPUP_ACTIVE_TEXT;
    SetChildText(*this, "Box/Text",
                 Format(text(), MPDimensionsDefs::GetTitleForWorld(std::to_string(sale.dimension_id))));
}
