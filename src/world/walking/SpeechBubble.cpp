/*
 * Shifts the bubble aside by as much as another walker lines up with its parent, worked out anew
 * each frame.
 */
#include "world/walking/SpeechBubble.h"

#include <algorithm>
#include <cmath>

#include "engine/core/SceneObject.h"
#include "engine/templates/ComponentType.h"
#include "world/walking/NodeMoveModule.h"

REGISTER_COMPONENT(SpeechBubble);

void SpeechBubble::OnStart() { _place = object().transform().localPosition(); }

void SpeechBubble::OnUpdate() {
    static constexpr glm::vec3 kAside{.55f, -.3f, 0};
    // Added to the place kept at the start, not to the current one, or the shift would grow every
    // frame.
    object().transform().SetLocalPosition(isSaying() ? _place + NearPart() * kAside : _place);
}

float SpeechBubble::NearPart() const {
    const auto* speaker = object().GetInParents<NodeMoveModule>();
    float part = 0;
    for (const NodeMoveModule* walker : NodeMoveModule::Walkers()) {
        if (walker == speaker) continue;
        const glm::vec3 way = object().parent()->transform().position() - walker->object().transform().position();
        // A walker .25 aside and 1.5 away counts .75 * .5 = .375; the largest such part wins.
        part = std::max(part, std::max(0.f, 1 - std::abs(way.x)) * std::clamp(2 - std::abs(way.z), 0.f, 1.f));
    }
    return part;
}
