#pragma once

#include "app/PlainState.h"
#include "content/MPOpponentKibboData.h"

// Whose attacks shall the online lab change?
class MPKibboLabPartyState : public PlainState {
public:
    void OnCreate() override;
    void CreateUI(SceneObject& container) override;

private:
    void UIKibboSelectedHandler(const std::shared_ptr<MPOpponentKibboData>& kibboData);
    void UIBackHandler();
};
