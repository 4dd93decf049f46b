/*
 * Fills an event from a dictionary through the keys in Fields.
 */
#include "content/multiplayer/MPLTEEventData.h"

void MPLTEEventData::SetFromDict(const Wire::Value& dict) { Wire::Read(dict, *this); }
