/*
 * Chooses the art for people who talk or offer quests, shows a quest icon while the quest waits,
 * and removes a statue whose story isn't complete yet. A quest giver finds its icon first, runs
 * the shared set-up with the new record, and then brings the icon in line with the quest's
 * progress. Call RefreshIcon again when that progress changes, because nothing here watches it.
 */
#include "campaign/world/nodes/CharacterNodes.h"

#include "content/NPCDefs.h"
#include "content/QuestDefs.h"
#include "engine/core/Tween.h"
#include "engine/templates/ComponentType.h"
#include "profile/PlayerDefs.h"

REGISTER_COMPONENT(NPCNode);
REGISTER_COMPONENT(QuestGiverNode);
REGISTER_COMPONENT(WinnerStatueNode);

void NPCNode::RefreshAssetID() {
    if (data() && !data()->id.empty()) assetID = NPCDefs::AssetID(data()->id);
}

void QuestGiverNode::RefreshAssetID() {
    if (data() && !data()->id.empty()) assetID = QuestDefs::GiverAssetID(data()->id);
}

void QuestGiverNode::SetUp(std::shared_ptr<NodeData> newData, eNodeInitialDirection startDirection, bool turnsObject) {
    _questIcon = object().Find("Icons/Quest");
    if (_questIcon) _iconHeight = _questIcon->transform().localPosition().y;
    AdvancedNode::SetUp(std::move(newData), startDirection, turnsObject);
    RefreshIcon();
}

bool QuestGiverNode::isWaiting() const { return questData() && questData()->progress == eQuestProgress::WAITING; }

// Waiting alone isn't enough: a quest that counts as active for the player is no news, though its
// icon still shows.
bool QuestGiverNode::HasNews() const { return isWaiting() && !PlayerDefs::IsQuestActive(data()->id); }

void QuestGiverNode::RefreshIcon() {
    if (!_questIcon) return;
    _questIcon->SetActive(isWaiting());
    KillTweens(_questIcon.get());
    // Back to the template's height before a new bob starts, or repeated refreshes would begin
    // wherever the last one stopped.
    _questIcon->transform().SetLocalPosition({0, _iconHeight, 0});
    if (isWaiting()) Bob(*_questIcon);
}

void WinnerStatueNode::SetUp(std::shared_ptr<NodeData> newData, eNodeInitialDirection startDirection,
                             bool turnsObject) {
    if (!PlayerDefs::IsCouncilStoryComplete()) return object().Destroy();
    AdvancedNode::SetUp(std::move(newData), startDirection, turnsObject);
}
