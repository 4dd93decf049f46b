/*
 * Keeps the current view non-null by falling back to an empty newcomer.
 */
#include "content/PlayerView.h"

static PlayerView newcomer;

PlayerView* PlayerView::_current = &newcomer;

void PlayerView::Set(PlayerView* view) { _current = view ? view : &newcomer; }
