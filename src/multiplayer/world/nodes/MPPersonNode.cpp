/*
 * Fills the name and level labels of a person from the record, and answers an interaction by
 * opening that user's box. OnCreate looks the labels up, SetUp fills them, and a label that isn't
 * found is skipped.
 */
#include "multiplayer/world/nodes/MPPersonNode.h"

#include "content/text/TextDefs.h"
#include "engine/ui/Label.h"
#include "multiplayer/world/MPWorldState.h"

void MPPersonNode::OnCreate() {
    MPOpponentNode::OnCreate();
    const auto label = [this](const char* path) {
        const SceneObject* found = object().Find(path);
        return found ? found->Get<Label>() : nullptr;
    };
    _username = label("NameLabel/Text");
    _level = label("Level/Value");
}

void MPPersonNode::SetUp() {
    MPOpponentNode::SetUp();
    RefreshUsername();
    RefreshLevel();
}

void MPPersonNode::RefreshUsername() {
    if (_username) _username->SetText(data()->username);
}

void MPPersonNode::RefreshLevel() {
    // Null if the record isn't an MPUserData, such as the plain one that the base SetUp makes when
    // none was given; the level then stays as it was.
    const auto user = userData();
    if (_level && user) _level->SetText(TextDefs::KIBBO_LEVEL_ABBREV().value_or("") + " " + std::to_string(user->level));
}

void MPPersonNode::ShowLabels(bool show) {
    for (const char* part : {"NameLabel", "Level"})
        if (SceneObject* label = object().Find(part)) label->SetActive(show);
}

void MPPersonNode::HandleInteractionRequest(MPWorldState&, MPWorldUI& worldUI) {
    if (const auto user = userData()) worldUI.DisplayUserBoxToChallenge(user);
}
