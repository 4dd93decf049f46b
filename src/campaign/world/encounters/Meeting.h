#pragma once

#include <memory>

// Whoever deals with the player in a campaign world holds this. The player begins nothing else there until all have let
// go of it.
using Meeting = std::shared_ptr<const void>;
