/*
 * Shows the loading progress and, when loading takes long enough, a guessing quiz. LateAwake looks
 * up the parts and starts ShowLoading, which waits kQuizDelay and then enters Quiz, unless the
 * quiz is switched off or everything is loaded. Quiz loops without an end of its own, while
 * ManualUpdate moves the bar, the wheel and the timer. The two share _timerIsRunning, set by
 * ShowNextKibbo and cleared by Quiz when the guessing time is up.
 */
#include "services/screens/AssetBundleUI.h"

#include "app/App.h"
#include "app/AssetBundleController.h"
#include "app/Spinner.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/core/Random.h"
#include "engine/core/Split.h"
#include "engine/resources/Resources.h"
#include "engine/templates/ComponentType.h"
#include "ui/SecretPicture.h"

REGISTER_COMPONENT(AssetBundleUI);

void AssetBundleUI::Describe(ComponentType& type) {
    type.Field("guessableKibboies", &AssetBundleUI::_guessableKibboies);
}

void AssetBundleUI::LateAwake() {
    _front = &Part<Image>("KibboContainer/KibboFront");
    _icon = &Part<Image>("LoadingBar/ArrowContainer/ArrowBox/KibboIcon");
    _progress = &Part<Image>("LoadingBar/BarBackground/Holder/Fill");
    _timer = &Part<Image>("Timer/Fill");
    _hand = &Part("Timer/Hand");
    _wheel = &Part("LoadingScreen/Wheel");
    _arrowBox = &Part("LoadingBar/ArrowContainer/ArrowBox");
    _name = &Part<Label>("KibboName");
    _description = &Part<Label>("LoadingBar/ArrowContainer/ArrowBox/KibboDescription");
    _progress->fillAmount = 0;
    Start(ShowLoading());
}

void AssetBundleUI::ManualUpdate(float deltaTime) {
    // Keeps the bar from running backwards: if the total falls from 0.6 to 0.2, it stays at 0.6.
    _progress->fillAmount = std::max(_progress->fillAmount, App::assetBundle->totalDownloadPercentage());
    if (_wheel->isActive()) Spin(*_wheel, deltaTime);
    if (!_timerIsRunning) return;
    // Reaches 1 after kGuessingTime seconds, the same span that Quiz waits before it reveals the
    // answer.
    _timer->fillAmount += deltaTime / kGuessingTime;
    Spin(*_hand, deltaTime, -350);
}

Steps AssetBundleUI::ShowLoading() {
    Part<Label>("LoadingScreen/Label").SetText(TextDefs::INTERSTITIAL_LOADING());
    Part<Label>("LoadingBar/LoadingText").SetText(TextDefs::INTERSTITIAL_LOADING());
    _name->SetText(TextDefs::ASSET_BUNDLE_GUESS_THAT_KIBBO());
    co_await Seconds(kQuizDelay);
    if (!App::assetBundle->showingKibboQuiz || App::assetBundle->fullyLoaded) co_return;
    Part("LoadingScreen").SetActive(false);
    co_await Quiz();
}

std::string AssetBundleUI::NextId() {
    const auto ids = Split(_guessableKibboies, " ");
    // Once every id has been used, a new round begins. With three ids each appears once before one
    // repeats, though a new round may open with the id that closed the last.
    if (_used.size() >= ids.size()) _used.clear();
    std::string id;
    // Draws again until the id is unused, so the list must hold distinct ids.
    do id = ids[static_cast<std::size_t>(Random::Int(0, static_cast<int>(ids.size())))];
    while (std::ranges::find(_used, id) != _used.end());
    return _used.emplace_back(std::move(id));
}

void AssetBundleUI::ShowNextKibbo() {
    _current = NextId();
    _description->SetText(LocalizationDefs::GetLocalizedString(eGooglePage::Kibbo, _current, "description"));
    _front->SetSprite(Resources::GetSprite(Format("Sprites/Shared/AssetBundle/KibboFront/{0}{1}", _current, "Front")));
    _icon->SetSprite(Resources::GetSprite(Format("Sprites/Shared/AssetBundle/KibboIcon/{0}{1}", _current, "Icon")));
    _front->SetNativeSize();
    // Hides what the pictures show until Quiz calls Reveal on both.
    KeepSecret(*_front);
    KeepSecret(*_icon);
    _timer->fillAmount = 0;
    _timerIsRunning = true;
}

Steps AssetBundleUI::Quiz() {
    // A round lasts kGuessingTime plus 6.5 seconds: 1 to swap the name, 4 to look at the answer
    // and 1.5 to clear up.
    for (;;) {
        ShowNextKibbo();
        // The moves aren't awaited and run on during the waits below. The picture slides by its
        // own width: 3 world units become 300.
        MoveLocalTo(_front->object(), Axis::X, _front->sprite->worldSize().x * 100, 1);
        MoveLocalTo(*_arrowBox, Axis::Y, 250, 1);
        co_await Seconds(kGuessingTime);
        _timerIsRunning = false;

        FadeTo(*_name, 0, .5f);
        co_await Seconds(.5);
        // Changed only after the half-second fade has made the old text invisible.
        _name->SetText(LocalizationDefs::GetLocalizedString(eGooglePage::Kibbo, _current, "name"));
        co_await Seconds(.5);
        FadeTo(*_name, 1, .5f);
        Reveal(*_front, 1);
        Reveal(*_icon, 1);
        co_await Seconds(4);

        MoveLocalTo(_front->object(), Axis::X, 0, 1);
        MoveLocalTo(*_arrowBox, Axis::Y, 0, 1);
        FadeTo(*_name, 0, .5f);
        // Gives both slides their full second to get back before the next round swaps the
        // pictures.
        co_await Seconds(1);
        _name->SetText(TextDefs::ASSET_BUNDLE_GUESS_THAT_KIBBO());
        co_await Seconds(.5);
        FadeTo(*_name, 1, .5f);
    }
}
