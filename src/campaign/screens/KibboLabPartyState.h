/*
 * Declares the state that shows the party, hands the chosen Kibbo on to the attacks screen and
 * clears the lab's shared data when the player goes back.
 */
#pragma once

#include "app/PlainState.h"
#include "content/KibboData.h"

class KibboLabPartyUI;

// Whose attacks shall the lab change?
class KibboLabPartyState : public PlainState {
public:
    void OnCreate() override;
    void Activate(SceneObject& container, Transition transInInfo) override;
    void CreateUI(SceneObject& container) override;
    void AddEvents() override;

private:
    KibboLabPartyUI* party() const;
    void UIKibboSelectedHandler(const std::shared_ptr<KibboData>& kibboData);
    void UIBackHandler();
};
