/*
 * Gives the scenes their common tools: finding actors in the template, moving them, and turning
 * speakers into dialogue pages. OnStart has to come first, as it finds the camera, and SetUpPlayer
 * before Player or a walk of the hero, as it fills the node that they use. Battles, dialogues and
 * changes of scene leave as events instead.
 */
#include "campaign/story/StoryController.h"

#include "app/App.h"
#include "app/AudioController.h"
#include "campaign/world/nodes/PlayerNode.h"
#include "content/AudioDefs.h"
#include "content/KibboDefs.h"
#include "content/TrainerDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/world/Camera.h"
#include "profile/PlayerDefs.h"

void StoryController::OnStart() {
    // Without a main camera the reference stays empty, and PlaceCamera can't be used.
    if (Camera* camera = Camera::main()) _storyCamera = camera->object().Get<StoryCamera>();
}

StoryController::Speaker StoryController::Player() const {
    return {TextDefs::PLAYER_NAME(), _playerNode->assetID, eDirection::LEFT, {}};
}

StoryController::Speaker StoryController::Trainer(const std::string& trainerID, eDirection side,
                                                  const std::string& assetID) {
    // A given asset replaces the trainer's usual picture, while the name stays his.
    return {TrainerDefs::Name(trainerID), assetID.empty() ? TrainerDefs::AssetID(trainerID) : assetID, side, {}};
}

StoryController::Speaker StoryController::Kibbo(const std::string& kibboID, eDirection side) {
    return {KibboDefs::Name(kibboID), KibboDefs::AssetID(kibboID), side, {}};
}

std::vector<DialogueDataEntry> StoryController::Pages(const std::string& pattern, int phase,
                                                      const std::vector<Speaker>& speakers, int firstText) {
    std::vector<DialogueDataEntry> pages;
    for (const Speaker& speaker : speakers) {
        // The number goes up for a left-out page too: if text 2 is empty, the pages show texts 1
        // and 3. In the garage, phase 2 and the third speaker give
        // STORY_GARAGE_INTRO_PHASE_2_TEXT_3.
        const std::string key = Format(pattern, phase, firstText++);
        const std::string text = Format(LocalizedText{key}(), speaker.argument);
        if (!text.empty()) pages.emplace_back(text, speaker.name, speaker.assetID, speaker.side);
    }
    return pages;
}

SceneObject& StoryController::Prop(std::string_view path) const {
    SceneObject* found = object().Find(path);
    // A template that doesn't fit its script fails here with the missing path.
    if (!found) throw std::logic_error("the story lacks its " + std::string(path));
    return *found;
}

void StoryController::SetUpPlayer(eDirection direction) {
    _playerNode = &Find<PlayerNode>("Player");
    _playerNode->SetUp(std::make_shared<NodeData>(PlayerDefs::AssetID()), eNodeInitialDirection::DOWN, false);
    _playerNode->SetDirection(direction);
}

void StoryController::Show(AdvancedNode& node, bool isShown) { node.object().SetActive(isShown); }

void StoryController::PlaceCamera(glm::vec3 position) { _storyCamera->object().transform().SetPosition(position); }

void StoryController::Walk(AdvancedNode& node, eDirection direction, int distance) {
    // The moves run on their own, so two calls in a row for different nodes make them walk at the
    // same time.
    Start(node.ForceMoveInDirectionFor(direction, distance));
}

void StoryController::PlayPortalSound() { App::sound->PlaySFX(AudioDefs::SFX_PORTAL_USE, AudioDefs::SFX_PORTAL_USE_V); }
