#pragma once

#include "ui/dialogue/DialogueData.h"

// How a player gets to know the sale and its host: what has been explained is in the multiplayer record.
class LTEFTUE {
public:
    enum class eZoraSaleQuennaVariant { DEFAULT, BATTLE, POST_BATTLE };

    static bool isZoraSaleBuildupFTUEFinished();
    static bool isZoraSaleActiveFTUESansButtonFinished();
    static bool isZoraSaleActiveFTUEFinished();

    static DialogueDataEntry CreateZoraSaleFTUEDialogueEntry(
        const std::optional<std::string>& text, eZoraSaleQuennaVariant variant = eZoraSaleQuennaVariant::DEFAULT);

    // The player has found the sale; the world takes its compass away.
    static inline Event<> SaleFoundEvent;
};
