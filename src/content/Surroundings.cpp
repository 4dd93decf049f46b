#include "content/Surroundings.h"

static Surroundings nothingGoesOn;

Surroundings* Surroundings::current_ = &nothingGoesOn;

void Surroundings::Set(Surroundings* surroundings) { current_ = surroundings ? surroundings : &nothingGoesOn; }
