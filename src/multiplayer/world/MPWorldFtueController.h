#pragma once

#include "content/Direction.h"
#include "world/FtueControllerBase.h"

class MPWorldState;
class MPWorldUI;

// Tells newcomers to the online worlds what matters for the first time: to run, to see the storage, that there are more
// dimensions, and what a shiny Kibbo is. Each visit to a world has one.
class MPWorldFtueController : public FtueControllerBase {
public:
    void SetUp(MPWorldState& worldState);
    // What is most urgent, if anything. Answers whether this took the turn from other prompts.
    bool AttemptToShowOnWorldEnteredFTUEs();
    // What the first potion does, as soon as it works.
    bool TryShowShinyPotionFTUE();
    // After the first battle that brought one.
    static void TryShowShinyFtue();

private:
    bool TryShowStorageUpgradeFTUE();
    bool TryShowDimensionsFTUE();
    void Say(std::vector<std::string> pages, const std::optional<std::string>& speaker, const std::string& character,
             eDirection facing, Callback<> callback = {});

    WorldScreenUI& worldUI() const override;
    StepCounter& playerSteps() const override;
    std::string playerAssetID() const override;

    Ref<MPWorldState> _worldState;
};
