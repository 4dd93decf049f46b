#include "content/PlayerView.h"

static PlayerView newcomer;

PlayerView* PlayerView::current_ = &newcomer;

void PlayerView::Set(PlayerView* view) { current_ = view ? view : &newcomer; }
