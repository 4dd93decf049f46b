/*
 * Shows an objective's tick, either at once or animated, with the icon punching first and the tick
 * then landing on it.
 */
#include "campaign/world/hud/WorldHudObjectiveUI.h"

#include "app/App.h"
#include "app/AudioController.h"
#include "content/AudioDefs.h"
#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(WorldHudObjectiveUI);

Image& WorldHudObjectiveUI::Part(const char* name) const { return *object().Find(name)->Get<Image>(); }

void WorldHudObjectiveUI::SetUp(bool isComplete) { Part("Tick").object().SetActive(isComplete); }

Steps WorldHudObjectiveUI::TweenTickedCo() {
    App::sound->PlaySFX(AudioDefs::SFX_OBJECTIVE_COMPLETE, AudioDefs::SFX_OBJECTIVE_COMPLETE_V);
    co_await PunchScale(Part("Icon").object(), glm::vec3(.7f), 1, 1, 0).Reached(.5f);
    Image& tick = Part("Tick");
    tick.object().SetActive(true);
    // Starts six times too large and fully transparent, so the tick appears to drop into place
    // instead of popping up.
    tick.object().transform().SetLocalScale(glm::vec3(6));
    tick.color = {1, 1, 1, 0};
    ScaleTo(tick.object(), 1, .7f);
    FadeTo(tick, 1, .5f);
}
