/*
 * Lets the first canvas outlive scene loads and has a later one destroy itself on creation.
 * Whole-screen flashes are granted at least half a real second apart.
 */
#include "app/MainCanvas.h"

#include "engine/core/Engine.h"
#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(MainCanvas);

void MainCanvas::OnCreate() {
    if (Engine::Get().FindAll<MainCanvas>().size() > 1) return object().Destroy();
    object().SurviveSceneLoads();
}

glm::vec2 MainCanvas::size() const { return object().transform().size(); }

bool MainCanvas::TakeFlash() {
    const double now = Engine::Get().clock.realTime;
    if (now < _lastFlash + kBetweenFlashes) return false;
    _lastFlash = now;
    return true;
}
