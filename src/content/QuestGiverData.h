#pragma once

#include "content/NodeData.h"

enum class eQuestProgress { WAITING = 0, FINISHED = 1 };

// A character who gives a quest; `id` is the quest.
struct QuestGiverData : NodeData {
    using NodeData::NodeData;
    eQuestProgress progress = eQuestProgress::WAITING;
};
