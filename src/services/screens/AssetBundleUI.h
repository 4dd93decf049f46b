#pragma once

#include <string>
#include <vector>

#include "app/UIBase.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"

class ComponentType;

// The progress of the loading, and a guessing game for those who wait longer.
class AssetBundleUI : public UIBase {
public:
    static void Describe(ComponentType& type);

    void LateAwake() override;
    void ManualUpdate(float deltaTime) override;

private:
    Steps ShowLoading();
    Steps Quiz();
    void ShowNextKibbo();
    std::string NextId();

    static constexpr float kQuizDelay = 5, kGuessingTime = 10;

    std::string _guessableKibboies;  // ids, separated by blanks
    std::vector<std::string> _used;
    std::string _current;
    bool _timerIsRunning = false;

    Ref<Image> _front, _icon, _progress, _timer;
    Ref<SceneObject> _hand, _arrowBox, _wheel;
    Ref<Label> _name, _description;
};
