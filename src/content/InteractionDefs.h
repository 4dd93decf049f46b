#pragma once

#include <optional>
#include <string>
#include <string_view>

// The doors, counters and people of the campaign's worlds that the player can deal with.
class InteractionDefs {
public:
    static void SetUp();
    static void Remove();

    static bool IsIDActive(std::string_view id);
    static std::string AssetID(std::string_view id);
    // What it does: "WorldTransition", "HPCheck", "DialogueSpeech" ...
    static std::string InteractionType(std::string_view id);
    // Where the player stands who comes out of it, "UP:2" for two steps up.
    static std::string TransitionDirection(std::string_view id);
    // The entrance of the place behind it.
    static std::string TransitionEntrance(std::string_view id);
    static std::optional<std::string> Name(std::string_view id);
    static std::optional<std::string> Dialogue(std::string_view id);
};
