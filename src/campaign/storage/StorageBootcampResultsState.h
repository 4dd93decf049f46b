#pragma once

#include "app/PlainState.h"

class StorageBootcampResultsUI;

// Pays out a training camp that is over, and then shows what each creature has gained. Attacks about which the player
// hadn't decided when the game ended are asked for here, too, before the campaign goes on.
class StorageBootcampResultsState : public PlainState {
public:
    void OnCreate() override;
    void CreateUI(SceneObject& container) override;
    void TransitionInComplete() override;

private:
    StorageBootcampResultsUI* resultUI() const;
    Steps PayOut(int bootcampIndex);
    Steps AskAgain();

    bool _hasBegun = false;
};
