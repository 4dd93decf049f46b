#pragma once

#include "content/multiplayer/MPZoraSaleData.h"
#include "ui/lists/CellBase.h"

class MPZoraSaleIAPCell;

// The pack of the sale, with all that is in it. A press is a wish to buy it. Children: "Container/Cost", and "Kibboies" and
// "Items" with a part each for as many things as can be shown.
class MPZoraSaleIAPButton : public CellBase {
public:
    void SetUp(const MPZoraSaleData& sale);

protected:
    const char* backgroundSprLocation() const override { return "Container/Background"; }

private:
    using Contents = std::vector<MPZoraSaleData::ZoraSalePackContent>;
    void Fill(const char* row, const Contents& contents);

    static constexpr float _kWidestCell = 300;
};
