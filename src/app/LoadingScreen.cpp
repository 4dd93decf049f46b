/*
 * Fades the picture in once the need has lasted kMoment, and out as soon as it ends, all in real
 * time. SetNeeded starts the wait anew only when its value changes, so repeating the same value
 * does no harm.
 */
#include "app/LoadingScreen.h"

#include <algorithm>

#include "app/Spinner.h"
#include "engine/core/Engine.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/CanvasGroup.h"

REGISTER_COMPONENT(LoadingScreen);

void LoadingScreen::SetNeeded(bool isNeeded) {
    if (std::exchange(_isNeeded, isNeeded) != isNeeded) _since = Engine::Get().clock.realTime;
}

void LoadingScreen::OnUpdate() {
    const Clock& clock = Engine::Get().clock;
    SceneObject& picture = *object().Find("Picture");
    const bool isDue = _isNeeded && clock.realTime >= _since + kMoment;
    if (!isDue && !picture.isActive()) return;
    float& alpha = picture.Get<CanvasGroup>()->alpha;
    // A whole fade takes kFade, so a frame of .03 seconds moves alpha by .1.
    alpha = std::clamp(alpha + (isDue ? 1 : -1) * clock.realDelta / kFade, 0.0f, 1.0f);
    picture.SetActive(alpha > 0);
    Spin(*picture.Find("Spinner"), clock.realDelta);
}
