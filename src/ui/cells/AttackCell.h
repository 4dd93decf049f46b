#pragma once

#include "content/AttackDisplayInfo.h"
#include "engine/core/Steps.h"
#include "ui/lists/CellBase.h"

// An attack that a Kibbo has forgotten, in the lab's list. Its colour tells the attack's category.
class AttackCell : public CellBase {
public:
    void SetUp(const AttackData& attackData);
    const AttackData* data() const { return _data; }

    // Grows the cell from nothing, or shrinks it away.
    void TweenIn();
    void TweenOut(bool destroyOnComplete);

protected:
    void Show(const AttackDisplayInfo& info);

private:
    const AttackData* _data = nullptr;
};
