#pragma once

#include <functional>

#include "engine/core/Component.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"

class ComponentType;

// A short film over everything else, with a countdown. It can be closed when it is over.
class AdvertClip : public Component {
public:
    static void Describe(ComponentType& type);

    std::function<void()> watched, closed;

    void OnCreate() override;

private:
    Steps Play();
    void BackKeyHandler();
    void Close();

    static constexpr int kSeconds = 8;

    Ref<Label> _text, _countdown;
    Ref<Image> _actor;
    Ref<SceneObject> _closeBtn, _clock;
};
