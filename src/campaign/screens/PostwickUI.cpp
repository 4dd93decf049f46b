/*
 * Shows the world being left behind a bobbing figure while a line of text plays. SetUp starts
 * PlayText, which waits for the text and stops the flight sound. FinishedEvent comes last, because
 * its listener changes the state.
 */
#include "campaign/screens/PostwickUI.h"

#include "app/App.h"
#include "app/AssetBundleController.h"
#include "app/AudioController.h"
#include "app/GameDefs.h"
#include "battle/stage/BattleBackground.h"
#include "content/AudioDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/core/Tween.h"
#include "engine/templates/ComponentType.h"
#include "ui/MenuDialogue.h"

REGISTER_COMPONENT(PostwickUI);

void PostwickUI::SetUp(const std::string& worldID, const std::string& nodeSetID) {
    auto& background = Part<BattleBackground>("Background");
    background.SetBackground(worldID, nodeSetID);
    background.SetSpeed(kDriftSpeed);

    SceneObject& figure = Part("Postwick");
    figure.Get<Image>()->SetSprite(App::assetBundle->LoadSprite("NPCPostwick", eSpriteAssetType::FRONT));
    // The target is reckoned from where the figure stands: from a y of 100 it moves to 100 - 70 =
    // 30 in one second.
    MoveLocalTo(figure, Axis::Y, figure.transform().localPosition().y + kBob, kBobSeconds)
        .SetEase(Ease::InOutQuad)
        .SetLoops(-1, true);
    Start(PlayText());
}

Steps PostwickUI::PlayText() {
    const auto flight = App::sound->PlaySFX(AudioDefs::SFX_POSTWICK_FLIGHT);
    co_await Part<MenuDialogue>("MenuBar/Dialogue")
        .SetTextCo(ToText(TextDefs::POSTWICK_DAIL_1()), GameDefs::kCFTextReadDelay, true);
    App::sound->StopSFX(flight, .5f);
    FinishedEvent();
}
