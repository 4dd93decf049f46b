#pragma once

#include "content/RewardData.h"
#include "engine/core/Component.h"

// The moment to show around: the player and the team on the podium, before people who throw paper. It covers the
// screen. Children: those of its template.
class ArenaPodium : public Component {
public:
    struct Scene {
        std::string heading, info;
        int place = 0, placeBefore = 0;
        int bracket = 0;  // the best is 0
        std::string avatarId;
        std::vector<std::pair<std::string, KibboVariant>> team;
    };

    // Ends once the player has seen enough.
    Steps Play(Scene scene);

    void OnDisable() override;

private:
    void SetUp(const Scene& scene);
    void PressedHandler(int index);

    std::string _shareText;
    bool _isPlaying = false;
};
