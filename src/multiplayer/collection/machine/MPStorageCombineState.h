/*
 * Declares the state that stands between the combine UI, the confirming popup and the server.
 */
#pragma once

#include "app/PlainState.h"
#include "content/MPOpponentKibboData.h"

class MPStorageCombineUI;

// Lets an online Kibbo grow by others of its kind.
class MPStorageCombineState : public PlainState {
public:
    void OnCreate() override;
    void CreateUI(SceneObject& container) override;
    void Uncache(Transition transInInfo) override;
    void AddEvents() override;

private:
    using Kibbo = std::shared_ptr<MPOpponentKibboData>;
    // The cast is unchecked: call this only once CreateUI has run, with a UI resource whose root
    // component is an MPStorageCombineUI.
    MPStorageCombineUI* combineUI() const;
    void UIAbsorbHandler(const Kibbo& evolveKibbo, const std::vector<std::string>& absorbKibboNetIds);
    Steps Absorb(Kibbo evolveKibbo, std::vector<std::string> absorbKibboNetIds);
    void UIStatsHandler(const Kibbo& kibbo);
    void UIBackHandler();
};
