#pragma once

#include <vector>

#include "engine/ui/ScrollView.h"

// Where widgets lie for those who go by arrows from one to the next.
class KeyPlaces {
public:
    static Rect PlaceOf(const SceneObject& widget);      // on the screen
    static Rect SeenPlaceOf(const SceneObject& widget);  // as much of it as its list shows
    // From one place to another, from edge to edge. What lies straight ahead is nearer than what lies beside the way.
    static float DistanceAhead(const Rect& from, const Rect& to, glm::vec2 way);
    // Of two that are as near the first; null if nothing lies that way. Rows beyond the edge of their list are only for
    // who comes from `within`.
    static SceneObject* Nearest(const std::vector<SceneObject*>& choices, const Rect& from, glm::vec2 way,
                                const ScrollView* within);

    // Whether scrolling on from there may bring more to choose into view.
    static bool HasMore(const ScrollView& list, const Rect& last, glm::vec2 way);
    // By so many canvas units, as far as there is more to see; false if there isn't.
    static bool Scroll(ScrollView& list, float distance);
    // Scrolls until the whole row can be seen, and above the first one the heading.
    static void Reveal(ScrollView& list, const SceneObject& row);
};
