#pragma once

#include "app/PlainState.h"
#include "net/NetworkPlayerAPI.h"

class KibboLabAttacksUI;

// Gives an online Kibbo of the party other attacks, out of all that it can have learned by now.
class MPKibboLabAttacksState : public PlainState {
public:
    void OnCreate() override;
    void CreateUI(SceneObject& container) override;

private:
    KibboLabAttacksUI* attacks() const;
    // The server gets the new set, and then the player leaves.
    void UIBackHandler();
    void TaughtHandler(eEditAttacksError error);
};
