#include "ui/Taps.h"

#include "app/App.h"
#include "app/StateController.h"
#include "engine/input/Input.h"

bool PlayerTaps() {
    const StateBase* screen = App::states->currentState();
    return screen && screen->isInputActive && !Input::touches().empty() &&
           Input::touches().front().phase == Touch::Began;
}
