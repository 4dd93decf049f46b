#pragma once

// Each button that costs the player coins, coupons or Kibbos of the campaign has to say so (see OnPurpose), or whoever
// only taps on loses them there. An error in the log tells of one that doesn't, as soon as it has cost somebody something.
void WatchPurse();
