#pragma once

class SceneObject;

// The local height at which a widget lies just above the screen, whatever the screen's shape.
float HeightOutOfSight(const SceneObject& widget);
