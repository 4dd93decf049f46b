/*
 * Sets up somebody who fights, places Kibbos nearby, and plays the icon of the challenge. The
 * Kibbos are siblings in the same parent and not children, so this node keeps a list of them and
 * has to remove them itself. They go either with their owner in OnDestroy or earlier, shrinking
 * away, in SendKibboiesHome.
 */
#include "campaign/world/nodes/OpponentNode.h"

#include "app/App.h"
#include "app/AudioController.h"
#include "campaign/world/nodes/KibboNode.h"
#include "content/AudioDefs.h"
#include "engine/core/Tween.h"
#include "world/walking/WorldPlaces.h"

void OpponentNode::SetUp(std::shared_ptr<NodeData> newData, eNodeInitialDirection startDirection, bool turnsObject) {
    _battleIcon = object().Find("BattleIcon");
    AdvancedNode::SetUp(std::move(newData), startDirection, turnsObject);
    _followingKibboies.clear();
    if (_battleIcon) _battleIcon->SetActive(false);
    setUpPosition = object().transform().localPosition();
}

void OpponentNode::OnDestroy() {
    for (const auto& kibbo : _followingKibboies) {
        if (kibbo) kibbo->object().Destroy();
    }
}

KibboNode* OpponentNode::AddKibbo(const std::string& resource, std::shared_ptr<KibboData> kibbo, glm::vec3 offset) {
    // Needs a parent, which is used without a check.
    auto* node = WorldPlaces::Instantiate<KibboNode>(resource, *object().parent());
    if (!node) return nullptr;
    node->object().transform().SetPosition(object().transform().position() + offset);
    node->SetUp(std::move(kibbo), eNodeInitialDirection::FIXED_DOWN, false);
    // KibboNode's own version switches off both the run point and the usual one. The qualified
    // call below then brings back only the usual one, so this Kibbo doesn't count as wild and
    // isn't removed at its start when fainted.
    node->ActivateInteractionPoint(false);
    node->AdvancedNode::ActivateInteractionPoint(true);  // it stays, and leaves the talking to its owner
    node->spokesman = this;
    node->ShowDivisionIcon(false);
    _followingKibboies.push_back(node);
    return node;
}

void OpponentNode::RefreshKibboies() {
    for (const auto& kibbo : _followingKibboies) {
        if (kibbo) kibbo->RefreshStatus();
    }
}

void OpponentNode::SendKibboiesHome() {
    // The list is emptied before the tweens start, so a later refresh or OnDestroy no longer
    // reaches the Kibbos that are shrinking.
    for (const auto& kibbo : std::exchange(_followingKibboies, {})) {
        if (!kibbo) continue;
        ScaleTo(kibbo->object(), 0, .3f).SetEase(Ease::InBack).OnComplete({kibbo.get(), [kibbo] {
            kibbo->object().Destroy();
        }});
    }
}

void OpponentNode::SetNewAssetID(std::string ID) {
    assetID = std::move(ID);
    if (!moveAnimatorModule) return;
    moveAnimatorModule->SetUpSprites(assetID);
    // The new sprites are told the direction again, so the figure goes on looking where it did.
    moveAnimatorModule->SetDirection(GetDirection());
}

Steps OpponentNode::TweenAttackIcon() {
    // The alert sounds even without an icon to show.
    App::sound->PlaySFX(AudioDefs::SFX_TRAINER_ALERT);
    if (!_battleIcon) co_return;
    _battleIcon->SetActive(true);
    // Starts from nothing. Growing, punching, waiting and shrinking then take 1.8 seconds
    // together, and whoever awaits this waits that long.
    _battleIcon->transform().SetLocalScale(glm::vec3(0));
    co_await ScaleTo(*_battleIcon, 1, .2f).SetEase(Ease::Linear).Done();
    co_await PunchScale(*_battleIcon, glm::vec3(.4f), .2f).Done();
    co_await Seconds(1);
    co_await ScaleTo(*_battleIcon, 0, .4f).Done();
}
