#include "profile/SaveDataController.h"

SaveDataController* SaveDataController::current_ = nullptr;

SaveDataController::SaveDataController() { current_ = this; }

SaveDataController::~SaveDataController() {
    if (current_ == this) current_ = nullptr;
}

SaveDataController& SaveDataController::Get() { return *current_; }
