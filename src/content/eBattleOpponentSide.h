#pragma once

// Where a side of a battle stands. The player is always on the left.
enum class eBattleOpponentSide { LEFT = 0, RIGHT = 1 };
