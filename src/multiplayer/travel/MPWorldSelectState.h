/*
 * Declares an entrance state that adds the choice of a world and leaves the joining to its base.
 */
#pragma once

#include "multiplayer/account/MPEntranceState.h"

class MPWorldSelectUI;

// Behind the portal: the player is in no world and chooses the next one.
class MPWorldSelectState : public MPEntranceState {
public:
    void OnCreate() override;
    void Activate(SceneObject& container, Transition transInInfo) override;
    void Uncache(Transition transInInfo) override;
    void Deactivate(Transition transOutInfo) override;
    void CreateUI(SceneObject& container) override;
    void Destroy() override;
    void AddEvents() override;

protected:
    void ShowConnecting(const std::string& why) override;
    void ShowFailure(eNetSessionConnectError error, const std::string& text) override;

private:
    // The id may also be that of the world the player came from: going back is a join like the
    // others.
    void UIWorldSelectedHandler(std::string worldId) { Join(worldId); }
    void OpenClubZorvShop();

    // Null until CreateUI and again after Destroy.
    Ref<MPWorldSelectUI> _worldSelectUI;
};
