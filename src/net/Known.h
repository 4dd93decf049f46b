#pragma once

#include "content/Wire.h"

// A server that is newer than the game may list things that this game can't read yet. They are left out, not the others.
template <class Take>
void ForEachKnown(const std::vector<Wire::Value>& told, Take take) {
    for (const Wire::Value& each : told) {
        try {
            take(each);
        } catch (const Wire::Mismatch&) {
        } catch (const Json::Value::exception&) {
        }
    }
}
