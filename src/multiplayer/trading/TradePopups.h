#pragma once

#include "engine/core/Component.h"

// Tells the player what became of their offers, also of those that were answered while they were away: one after
// another, each once.
class TradePopups : public Component {
public:
    // Shows the next outcome, if there is one and the screen lets itself be disturbed.
    void TryPushTradeUpdateState();

    // An outcome may be known while another screen shows: then it waits.
    void OnUpdate() override { TryPushTradeUpdateState(); }

private:
    void AnswerHandler(int);

    std::string _shownOfferId;
};
