#pragma once

// A campaign in full swing: a party, a full bag, and arguments for the screens that need some. For trying out screens.
void PlaySample();
