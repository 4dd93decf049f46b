#pragma once

#include <string>

#include "battle/stage/BattleKibbo.h"

// Plays the move animations. Each is a template below UI/Campaign/Battle/MoveAnimations, named like its id.
class BattleMoveAnimationController : public Component {
public:
    void SetUp(BattleKibbo& leftKibbo, SceneObject& leftKibboBarTrans, BattleKibbo& rightKibbo,
               SceneObject& rightKibboBarTrans);
    static bool Has(const std::string& id);
    // From now on chips look like this item.
    void SetChip(std::string_view itemID);
    // Ends when the animation has, and everything is back in its place. No id: a short pause. A force above 1 makes it
    // larger. The picture of a thing takes the place of what else strikes ("Front/Thing").
    Steps PlayAnimation(std::string id, eBattleOpponentSide side, bool skippable, float force = 1,
                        std::string thing = {});

private:
    Ref<BattleKibbo> _leftKibbo, _rightKibbo;
    Ref<SceneObject> _leftKibboBarTrans, _rightKibboBarTrans;
    Color _chipColor;
};
