/*
 * Builds a scroll view full of rows on a display opened blind, then times engine frames while the
 * list is kept moving. The layout callback is registered before the rows exist, and an untimed
 * frame follows them. The loop steers the view only through its position and velocity.
 */
#include <benchmark/benchmark.h>

#include "engine/core/Engine.h"
#include "engine/display/Display.h"
#include "engine/resources/Resources.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Label.h"
#include "engine/ui/LayoutGroup.h"
#include "ui/lists/ScrollMenu.h"

// A list of 750 rows, each as rich as a Kibbo's, that glides past. A frame without its drawing.
static void ScrollA750RowList(benchmark::State& state) {
    Display::OpenBlind({1920, 1080});
    Engine engine;
    SceneObject& canvas = SceneObject::New("Canvas");
    canvas.Add<Canvas>();
    engine.layout.Add([&] { LayoutGroup::ArrangeAll(canvas); });
    const auto add = [](const char* name, SceneObject& parent, Anchoring place) -> SceneObject& {
        SceneObject& made = SceneObject::New(name, &parent);
        made.transform().SetAnchoring(place);
        return made;
    };
    SceneObject& window = add("List", canvas, {.sizeDelta = {1060, 1000}});
    SceneObject& content = add("Content", window, {{0, 1}, {1, 1}, {.5f, 1}, {0, 0}, {0, 100}});
    auto& view = window.Add<ScrollView>();
    view.content = &content;
    auto& list = window.Add<ScrollMenu>();
    for (int row = 0; row < 750; ++row) {
        // A row is 28 objects: the cell, its background, 20 parts, the group and 5 labels. For 750
        // rows that makes 21,000.
        SceneObject& cell = add("Cell", content, {{0, 1}, {1, 1}, {0, 1}, {0, 0}, {-41, 136}});
        add("Background", cell, {{0, 0}, {1, 1}, {.5f, .5f}, {0, 0}, {0, 0}}).Add<Image>();
        for (int part = 0; part < 20; ++part) add("Part", cell, {.sizeDelta = {50, 50}}).Add<Image>();
        auto& group = add("Group", cell, {.sizeDelta = {300, 50}});
        group.Add<LayoutGroup>().direction = LayoutGroup::Direction::Horizontal;
        for (int label = 0; label < 5; ++label)
            add("Label", group, {.sizeDelta = {90, 40}}).Add<Label>().SetText("Lv 12");
        cell.Add<Button>();
        list.AddCell(cell.Add<CellBase>());
    }
    // This first frame takes the work that new objects cause out of the timing.
    engine.Frame(.016f);
    for (auto _ : state) {
        // Near 0 the view jumps back to 1, so the scrolling never runs out of rows.
        if (view.normalizedPosition().y <= .01f) view.SetVerticalPosition(1);
        // Set anew in every iteration, so that no slowing down carries over from one frame to the
        // next.
        view.velocity = {0, 6000};
        engine.Frame(.016f);
    }
}
BENCHMARK(ScrollA750RowList)->Unit(benchmark::kMicrosecond);
