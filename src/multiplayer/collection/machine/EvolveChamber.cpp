/*
 * Holds the Kibbo that is to grow and plays the spray over it. Changes of the Kibbo are passed on
 * to its sprite; the spray fades the tubing in, sets off the puffs one after another and fades the
 * tubing out again.
 */
#include "multiplayer/collection/machine/EvolveChamber.h"

#include "engine/core/Random.h"
#include "engine/core/Tween.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/CanvasGroup.h"
#include "multiplayer/collection/machine/MPCombineKibboSprite.h"
#include "ui/Child.h"

REGISTER_COMPONENT(EvolveChamber);

void EvolveChamber::OnCreate() {
    ShowChild(*this, "Tubing", false);
    // The puffs stay hidden until PlaySprayAnimCo switches them on.
    for (const auto& puff : FindChild(*this, "Gas")->children()) puff->SetActive(false);
}

MPCombineKibboSprite& EvolveChamber::Kibbo() const { return *FindChild<MPCombineKibboSprite>(*this, "Kibbo"); }

void EvolveChamber::SetKibbo(const std::string& kibboId, KibboVariant mod) { Kibbo().SetKibbo(kibboId, mod); }

Steps EvolveChamber::SetKibboCo(std::string kibboId, KibboVariant mod) {
    co_await Kibbo().SetKibboCo(std::move(kibboId), mod);
}

Steps EvolveChamber::PlaySprayAnimCo() {
    // The tubing takes half a second to appear, and no gas comes before that.
    co_await SetTubingImagesCo(true);
    std::vector<Ref<CanvasGroup>> puffs;
    for (const auto& puff : FindChild(*this, "Gas")->children()) puffs.emplace_back(puff->Get<CanvasGroup>());
    for (const auto& puff : puffs) {
        SceneObject& cloud = puff->object();
        cloud.SetActive(true);
        puff->alpha = 0;
        // A puff is visible for .6 seconds: .2 to appear and .4 to fade. The next starts after .03
        // to .1 seconds, so several overlap. Alpha and scale are reset first, which lets the spray
        // play again.
        FadeTo(*puff, 1, .2f);
        FadeTo(*puff, 0, .4f).SetDelay(.2f);
        cloud.transform().SetLocalScale(glm::vec3(0));
        ScaleTo(cloud, 1, .4f).SetEase(Ease::OutBack);
        co_await Seconds(Random::Float(.03f, .1f));
    }
    co_await SetTubingImagesCo(false);
}

Steps EvolveChamber::SetTubingImagesCo(bool isOn) {
    const Ref<CanvasGroup> tubing = FindChild<CanvasGroup>(*this, "Tubing");
    tubing->object().SetActive(true);
    // On the way out, the fade starts from the present alpha instead.
    if (isOn) tubing->alpha = 0;
    co_await FadeTo(*tubing, isOn ? 1 : 0, .5f).Done();
    // Switching off has to wait for the fade, or the tubing would vanish at once.
    tubing->object().SetActive(isOn);
}
