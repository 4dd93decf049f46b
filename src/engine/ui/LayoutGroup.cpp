/*
 * Lays out child widgets in a column, a row or a grid. ArrangeAll goes through the tree and calls
 * Arrange on running groups; Arrange collects the children that take part and passes them to
 * ArrangeRow or ArrangeGrid. Both may first resize the widget to fit, then compute lower left
 * corners, which Place turns into local positions. Order matters: Place reads the widget's
 * rectangle, so the resizing must be done by then.
 */
#include "engine/ui/LayoutGroup.h"

#include "engine/core/SceneObject.h"
#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(LayoutGroup);
REGISTER_COMPONENT(IgnoreLayout);

void LayoutGroup::Describe(ComponentType& type) {
    type.Field("direction", &LayoutGroup::direction);
    type.Field("align", &LayoutGroup::align);
    type.Field("crossAlign", &LayoutGroup::crossAlign);
    type.Field("padding", &LayoutGroup::padding);
    type.Field("spacing", &LayoutGroup::spacing);
    type.Field("stretch", &LayoutGroup::stretch);
    type.Field("fit", &LayoutGroup::fit);
    type.Field("columns", &LayoutGroup::columns);
}

void LayoutGroup::ArrangeAll(const SceneObject& object) {
    if (!object.isActive()) return;
    // Children go first, since a fitting inner group changes its size and the outer one measures
    // it.
    for (const auto& child : object.children()) ArrangeAll(*child);
    for (const auto& component : object.components()) {
        if (component->role() != Layout || !component->isRunning()) continue;
        // Other components share the Layout role, so the role alone doesn't tell a group.
        if (auto* group = dynamic_cast<LayoutGroup*>(component.get())) group->Arrange();
    }
}

std::vector<SceneObject*> LayoutGroup::Children() const {
    std::vector<SceneObject*> children;
    for (const auto& child : object().children()) {
        if (child->isActiveSelf() && child->transform().isWidget() && !child->Get<IgnoreLayout>()) {
            children.push_back(child.get());
        }
    }
    return children;
}

void LayoutGroup::Arrange() {
    const auto children = Children();
    if (direction == Direction::Grid) ArrangeGrid(children);
    else ArrangeRow(children);
}

// `lowerLeft` counts from this widget's lower left corner.
void LayoutGroup::Place(SceneObject& child, glm::vec2 lowerLeft) const {
    Transform& transform = child.transform();
    const glm::vec2 scale = transform.localScale();
    // Subtracts the way from the child's origin to its corner. For a child 100 wide with its
    // origin in the middle, at scale 2, rect().min().x * scale is -100, so the origin lands 100
    // right of the wanted corner.
    const glm::vec2 place = object().transform().rect().min() + lowerLeft - transform.rect().min() * scale;
    transform.SetLocalPosition({place, transform.localPosition().z});
}

static float Shift(LayoutGroup::Align align, float free) {
    // Of 30 free units this gives 0, 15 or 30. With too little room `free` is negative, and
    // centred children stick out equally at both ends.
    return align == LayoutGroup::Align::Start ? 0 : align == LayoutGroup::Align::Center ? free / 2 : free;
}

void LayoutGroup::ArrangeRow(const std::vector<SceneObject*>& children) {
    const bool down = direction == Direction::Vertical;
    const int along = down ? 1 : 0, across = 1 - along;
    const glm::vec2 low{padding.x, padding.y}, high{padding.z, padding.w};
    glm::vec2 inner = object().transform().size() - low - high;

    float length = 0;
    for (SceneObject* child : children) {
        Transform& transform = child->transform();
        if (stretch) {
            glm::vec2 size = transform.size();
            // Divided by the scale, so that the scaled size fills the widget: 300 units at scale
            // .5 need a size of 600.
            size[across] = inner[across] / transform.localScale()[across];
            transform.SetSize(size);
        }
        length += transform.size()[along] * transform.localScale()[along];
    }
    // Gaps lie only between children; without the check an empty group would get minus one gap.
    if (!children.empty()) length += spacing[along] * static_cast<float>(children.size() - 1);
    if (fit) {
        glm::vec2 size = object().transform().size();
        size[along] = length + low[along] + high[along];
        object().transform().SetSize(size);
        // Leaves no free room, so `align` has no effect on a fitted row.
        inner[along] = length;
    }

    float place = Shift(align, inner[along] - length);
    for (SceneObject* child : children) {
        const glm::vec2 size = child->transform().size() * glm::vec2(child->transform().localScale());
        glm::vec2 corner = low;
        // y points up but a column runs down. With 300 inside, children 50 high and a spacing of
        // 10, the first starts at 250 and the second at 300 - 60 - 50 = 190, above the padding.
        corner[along] += down ? inner.y - place - size.y : place;
        // In a horizontal row Start means the top, hence the subtraction from the upper edge.
        corner[across] +=
            down ? Shift(crossAlign, inner.x - size.x) : inner.y - size.y - Shift(crossAlign, inner.y - size.y);
        Place(*child, corner);
        place += size[along] + spacing[along];
    }
}

void LayoutGroup::ArrangeGrid(const std::vector<SceneObject*>& children) {
    // The cell size comes from the first child. An empty grid keeps its size, even with `fit`.
    if (children.empty()) return;
    const glm::vec2 cell = children.front()->transform().size();
    const int count = static_cast<int>(children.size());
    // Rounds up: 7 children in 3 columns make (7 + 2) / 3 = 3 rows. `columns` must be at least 1.
    const int rows = (count + columns - 1) / columns;
    const float height = static_cast<float>(rows) * (cell.y + spacing.y) - spacing.y;
    glm::vec2 size = object().transform().size();
    if (fit) {
        size.y = height + padding.y + padding.w;
        object().transform().SetSize(size);
    }
    // Fewer children than columns count only their own width, so a short single row is aligned as
    // it looks.
    const float width = static_cast<float>(std::min(columns, count)) * (cell.x + spacing.x) - spacing.x;
    const float left = padding.x + Shift(crossAlign, size.x - padding.x - padding.z - width);
    for (int i = 0; i < count; ++i) {
        // Fills row by row: with 3 columns, child 4 gets column 1, row 1.
        const glm::vec2 at{i % columns, i / columns};
        Place(*children[static_cast<std::size_t>(i)],
              {left + at.x * (cell.x + spacing.x), size.y - padding.w - (at.y + 1) * cell.y - at.y * spacing.y});
    }
}
