#pragma once

#include "app/PlainState.h"
#include "content/multiplayer/MPZoraSaleData.h"

class SaleStageUI;

// A screen of the sale that runs. It belongs to one phase, and makes way for the next one as soon as it can.
class SaleScreen : public PlainState {
public:
    explicit SaleScreen(eLTEPhase phase) : _phase(phase) {}

    void Activate(SceneObject& container, Transition transInInfo) override;
    void CreateUI(SceneObject& container) override;
    void AddEvents() override;
    void TransitionInComplete() override;

protected:
    using Sale = std::shared_ptr<MPZoraSaleData>;

    // The one that the screen has been opened for; null if there was none.
    const Sale& sale() const { return _sale; }
    SaleStageUI& stage() const;
    // The phase is over, or the sale. Leads back, unless a screen has something else in mind.
    virtual void LeaveFor(eLTEPhase next);
    void GoBack();

private:
    void LTEChangedHandler(const std::shared_ptr<MPLTEEventData>& event);
    bool TryLeave();

    const eLTEPhase _phase;
    Sale _sale;
    bool _isLeaving = false;
};
