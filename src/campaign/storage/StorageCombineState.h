/*
 * Declares the state that stands between the combining UI and the player's data: UI events come in
 * through the handlers, and Combine runs as a coroutine over several frames.
 */
#pragma once

#include "app/PlainState.h"
#include "content/KibboData.h"

class StorageCombineUI;

// Makes one Kibbo of the next kind out of two.
class StorageCombineState : public PlainState {
public:
    void OnCreate() override;
    void CreateUI(SceneObject& container) override;
    void AddEvents() override;

private:
    StorageCombineUI* combineUI() const;
    void UICombineHandler(std::shared_ptr<KibboData> kibboData1, std::shared_ptr<KibboData> kibboData2);
    Steps Combine(std::shared_ptr<KibboData> kibboData1, std::shared_ptr<KibboData> kibboData2);
    void UIBackHandler();
};
