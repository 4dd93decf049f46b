#pragma once

#include <string>
#include <string_view>
#include <utility>

#include "content/text/LocalizedText.h"
#include "engine/core/Format.h"

// A line of the battle's message box.
struct BattleMessage {
    template <class... Values>
    explicit BattleMessage(const LocalizedText& pattern, const Values&... values)
        : id(pattern.id), text(::Format(pattern.Varied(), values...)) {}
    explicit BattleMessage(std::string text) : text(std::move(text)) {}

    // How long it stays before the battle goes on.
    BattleMessage&& For(float seconds) && {
        readDelay = seconds;
        return std::move(*this);
    }
    BattleMessage&& NotSkippable() && {
        isSkippable = false;
        return std::move(*this);
    }

    std::string_view id;
    std::string text;
    float readDelay = 2;
    bool isSkippable = true;
};
