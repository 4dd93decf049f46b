/*
 * Declares a list cell that follows one investment and tells its listeners when the state changes.
 */
#pragma once

#include "engine/core/Steps.h"
#include "profile/InvestmentDefs.h"
#include "ui/lists/CellBase.h"

// One way to lend coins, and how long it still takes.
class InvestmentCell : public CellBase {
public:
    Event<InvestmentCell&> CellStateChangedEvent;

    void SetUp(int investmentIndex);
    int investmentIndex() const { return _investmentIndex; }
    eInvestmentState investmentState() const { return _investmentState; }

    void OnUpdate() override;
    void OnEnable() override;

private:
    void UpdateState();
    void UpdateTimeText();
    Steps MoveProgressArrow();

    // Stays -1 until SetUp, which keeps OnUpdate idle.
    int _investmentIndex = -1;
    eInvestmentState _investmentState = eInvestmentState::NONE;
    // Where the arrow stood before its first move; empty until then.
    std::optional<glm::vec2> _progressArrowStartPos;
    // Held so that OnEnable can stop the arrow before starting it again.
    Running _arrow;
};
