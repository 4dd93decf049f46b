#pragma once

#include <memory>
#include <string>

#include "engine/core/Event.h"
#include "engine/core/SceneObject.h"
#include "engine/ui/Button.h"

enum class eScrollMenuCellState : std::int32_t { NONE, UNUSED, DISABLED, UNSELECTED, SELECTED };

// One row of a list, beside the Button on its widget: it knows which thing it shows and in what state.
class CellBase : public Component {
public:
    static void Describe(ComponentType& type);

    Event<CellBase&> SelectedEvent;  // it was pressed
    std::shared_ptr<const Sprite> unusedSpr, disabledSpr, selectedSpr;

    eScrollMenuCellState state() const { return _state; }
    const std::string& id() const { return _id; }  // "" shows nothing
    bool isButtonInteractable() const { return _btn && _btn->interactable; }

    // Whether a press selects the cell or only reports it.
    bool retainSelection = true;

    void SetUp(const std::string& id) { _id = id; }
    virtual void SetUsed(bool value);
    // Disabled cells can't be selected. (The component itself is on either way.)
    virtual void SetEnabled(bool value);
    virtual void SetSelect(bool value);
    void SetBackground(std::shared_ptr<const Sprite> sprite);
    void SelectedHandler() { SelectedEvent(*this); }
    void ClearSelectHandler() { SelectedEvent.Clear(); }

    void OnCreate() override { Init(); }

protected:
    // Where the image is that shows the state.
    virtual const char* backgroundSprLocation() const { return "Background"; }
    // Finds the parts; runs before the cell is first used, whichever comes first.
    void Init();

    Ref<Image> _backgroundImage;
    std::shared_ptr<const Sprite> _defaultSpr;
    bool _shouldGreyOutFromRestrictions = false;

private:
    void Show(eScrollMenuCellState state, const std::shared_ptr<const Sprite>& sprite);

    void ShowVacancy(bool isVacant);

    Ref<Button> _btn;
    Ref<Image> _vacancy;      // what an empty row shows; neighbours show different things
    float _selectedShift = 0;  // how far a selected cell steps out of its row
    std::string _id;
    eScrollMenuCellState _state = eScrollMenuCellState::NONE;
    bool _isInit = false;
};
