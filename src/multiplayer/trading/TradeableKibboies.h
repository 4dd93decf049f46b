#pragma once

#include "content/MPOpponentKibboData.h"

// The player's Kibbos that can be traded: neither locked, nor promised, nor in the party.
MPKibboList GetTradeableKibbos();
