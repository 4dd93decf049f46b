#pragma once

#include <vector>

#include "engine/core/Event.h"
#include "engine/templates/Field.h"
#include "engine/ui/ScrollView.h"

// Shows any number of rows of equal height with no more objects than its window has room for. It stands beside a
// ScrollView; whoever feeds it fills an object anew each time it comes to show another row.
class RecyclingList : public Component {
public:
    static void Describe(ComponentType& type);

    TemplatePath row;
    float gap = 14, paddingTop = 0, paddingBottom = 0;

    void SetUp(int count, Callback<SceneObject&, int> fill);
    // Fills all visible rows anew, which may be more or fewer now. The list stays where it is.
    void Refresh(int count);
    // Puts a row at the top, or as near to it as the list's end allows, with so much of it scrolled away.
    void JumpTo(int index, float offset = 0);
    int count() const { return _count; }
    int topRow() const;
    float topRowOffset() const;

    void OnCreate() override { view().MovedEvent.Add(this, &RecyclingList::Show); }
    void OnLateUpdate() override { Show(); }

private:
    struct Slot {
        Ref<SceneObject> object;
        int index = -1;  // of the row that it shows
    };
    ScrollView& view() const { return *object().Get<ScrollView>(); }
    void AddSlots();
    void Show();
    float Scrolled() const;  // beyond the first row's top

    Callback<SceneObject&, int> _fill;
    std::vector<Slot> _slots;  // row i stands in slot i modulo their number
    int _count = 0;
    float _height = 0;  // of one row
};
