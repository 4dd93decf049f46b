/*
 * Fills one place of the badge board by working on its child object "Badge": an empty place hides
 * it, and a filled one gives it a sprite and, if asked, a slightly careless pose.
 */
#include "campaign/screens/BadgeUI.h"

#include "engine/core/Random.h"
#include "engine/resources/Resources.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Image.h"

REGISTER_COMPONENT(BadgeUI);

SceneObject& BadgeUI::badge() const { return *object().Find("Badge"); }

void BadgeUI::SetEmpty() { badge().SetActive(false); }

void BadgeUI::SetUp(const std::string& kind, int number, Lies lies) {
    badge().Get<Image>()->SetSprite(
        Resources::GetSprite("UI/Campaign/BadgeCollection/Sprites/" + kind + "/" + std::to_string(number)));
    // A straight badge keeps the pose it has; any other gets a random turn between -15 and 15 and
    // a slip of 4 to 8 units to the left.
    if (lies == Lies::STRAIGHT) return;
    const float turn = Random::Float(-15, 15), slip = Random::Float(-8, -4);
    badge().transform().SetLocalEuler({0, 0, turn});
    badge().transform().SetAnchoredPosition({slip, 0});
}
