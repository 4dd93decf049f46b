/*
 * Holds the current surroundings, with a default object standing in for none.
 */
#include "content/Surroundings.h"

static Surroundings nothingGoesOn;

Surroundings* Surroundings::_current = &nothingGoesOn;

void Surroundings::Set(Surroundings* surroundings) { _current = surroundings ? surroundings : &nothingGoesOn; }
