#pragma once

#include "content/MPOpponentKibboData.h"
#include "ui/cells/AttackCell.h"

// An attack that an online Kibbo has forgotten.
class MPAttackCell : public AttackCell {
public:
    void SetUp(const MPAttackData& attackData);
    const MPAttackData& data() const { return _data; }

private:
    MPAttackData _data;
};
