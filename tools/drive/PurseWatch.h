#pragma once

// Each button that spends the campaign's coins or coupons has to say so (see OnPurpose), or whoever only taps on buys
// there. An error in the log tells of one that doesn't, as soon as anybody buys with it.
void WatchPurse();
