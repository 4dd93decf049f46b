#pragma once

#include "engine/core/Component.h"

// The picture of the character who minds the storage, on the image beside it.
class StorageKeeper : public Component {
public:
    void OnCreate() override;
};
