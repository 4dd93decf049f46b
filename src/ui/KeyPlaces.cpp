/*
 * Finds the choice an arrow leads to by comparing rectangles on the screen, and scrolls lists so
 * that a row can be seen. Nearest rates the candidates with DistanceAhead and takes the lowest
 * result. Reveal measures how far a row sticks out of its list's window and hands that distance to
 * Scroll, after asking HasMore whether anything lies above the row. Nothing is kept between calls,
 * so results follow the transforms as they are at that moment.
 */
#include "ui/KeyPlaces.h"

#include <algorithm>

#include "engine/core/SceneObject.h"
#include "engine/ui/Button.h"
#include "ui/lists/ScrollMenu.h"

static constexpr float kNotAhead = std::numeric_limits<float>::max();
static constexpr float kSame = .01f;  // no way to speak of

Rect KeyPlaces::PlaceOf(const SceneObject& widget) {
    const Transform& place = widget.transform();
    // Sorted again below, because a mirrored transform swaps the two corners.
    const glm::vec2 a(place.ToWorld({place.rect().min(), 0})), b(place.ToWorld({place.rect().max(), 0}));
    return Rect::FromCorners(glm::min(a, b), glm::max(a, b));
}

Rect KeyPlaces::SeenPlaceOf(const SceneObject& choice) {
    const Rect place = PlaceOf(choice);
    const auto* list = choice.GetInParents<ScrollView>();
    if (!list) return place;
    const Rect window = PlaceOf(list->object());
    return Rect::FromCorners(glm::max(place.min(), window.min()), glm::min(place.max(), window.max()));
}

// How far apart the middles of two rectangles are, and how wide the gap between them is: negative if they overlap.
static std::pair<float, float> Apart(const Rect& from, const Rect& to, glm::vec2 way) {
    const float middles = glm::dot(to.center() - from.center(), way);
    return {middles, std::abs(middles) - glm::dot(from.size() + to.size(), glm::abs(way)) / 2};
}

float KeyPlaces::DistanceAhead(const Rect& from, const Rect& to, glm::vec2 way) {
    constexpr float kRoundTheCorner = 100;  // farther than any choice that lies straight ahead
    const auto [ahead, gapAhead] = Apart(from, to, way);
    // Swapping x and y turns the way by a quarter. The sign may come out wrong, but only the
    // absolute value of `aside` is used.
    const auto [aside, gapAside] = Apart(from, to, {way.y, way.x});
    const bool isStraight = gapAside < 0;
    // If both overlap along the way, the other must lie more ahead than aside. Straight ahead any
    // step forward will do, and otherwise it takes a fifth of the sideways distance.
    const float steepness = gapAhead < 0 ? 1 : isStraight ? 0 : .2f;
    if (ahead <= steepness * std::abs(aside) + kSame) return kNotAhead;
    // Going down from a 100 x 40 button, one of the same size 60 below has a gap of 20 and costs
    // 20. If it also lies 150 to the side, it costs 20 + 15 + 100 + 3 * 50 = 285.
    return gapAhead + std::abs(aside) / 10 + (isStraight ? 0 : kRoundTheCorner + 3 * gapAside);
}

SceneObject* KeyPlaces::Nearest(const std::vector<SceneObject*>& choices, const Rect& from, glm::vec2 way,
                                const ScrollView* within) {
    const auto distance = [&](const SceneObject* choice) {
        const bool isBeside = within && choice->GetInParents<ScrollView>() == within;
        const Rect place = isBeside ? PlaceOf(*choice) : SeenPlaceOf(*choice);
        return place.empty() ? kNotAhead : DistanceAhead(from, place, way);
    };
    // A later choice has to be nearer by more than kSame, so rounding errors don't decide between
    // two in one line.
    const auto isNearer = [](float one, float other) { return one < other - kSame; };
    const auto nearest = std::ranges::min_element(choices, isNearer, distance);
    // If nothing lies that way, min_element still returns the first choice, at kNotAhead.
    return nearest != choices.end() && distance(*nearest) < kNotAhead ? *nearest : nullptr;
}

// The rows of a ScrollMenu are all there, and some may be vacant.
bool KeyPlaces::HasMore(const ScrollView& list, const Rect& last, glm::vec2 way) {
    if (!list.object().Get<ScrollMenu>()) return true;
    // Going down, the edge is the negated lower side: for a row from 100 to 140 it is -100, and a
    // button centred at 80 counts, as -80 is greater.
    const float edge = glm::dot(way.y > 0 ? last.max() : last.min(), way);
    return std::ranges::any_of(list.object().GetAllInChildren<Button>(true), [&](const Button* other) {
        return other->interactable && glm::dot(PlaceOf(other->object()).center(), way) > edge;
    });
}

void KeyPlaces::Reveal(ScrollView& list, const SceneObject& row) {
    const Transform &window = list.object().transform(), &shown = row.transform();
    // Everything is measured in the window's own units, which Scroll needs.
    const auto height = [&](const Transform& of, glm::vec2 at) { return window.ToLocal(of.ToWorld({at, 0})).y; };
    const float top = height(shown, shown.rect().max()) - window.rect().max().y;
    const float bottom = height(shown, shown.rect().min()) - window.rect().min().y;
    const Transform& all = list.content->transform();
    const bool isFirst = !HasMore(list, PlaceOf(row), {0, 1});
    const float heading = isFirst ? height(all, all.rect().max()) - window.rect().max().y : top;
    // Goes up to the heading, but not so far that the row leaves at the bottom. With top -30,
    // bottom 220 and heading 60 it scrolls up by 60. A row taller than the window shows its upper
    // edge.
    const float above = std::max(top, std::min(heading, bottom));
    if (above > 0) Scroll(list, above);
    else if (bottom < 0) Scroll(list, bottom);
}

bool KeyPlaces::Scroll(ScrollView& list, float distance) {
    const float hidden = list.content->transform().size().y - list.object().transform().size().y;
    const float place = list.normalizedPosition().y;
    // The position runs from 0 at the bottom to 1 at the top. With 500 units hidden, a distance of
    // 60 adds .12. Content that fits has nothing to divide by and stays.
    const float wanted = hidden > 0 ? std::clamp(place + distance / hidden, 0.0f, 1.0f) : place;
    list.SetVerticalPosition(wanted);
    return std::abs(wanted - place) > .001f;
}
