#pragma once

#include "app/PlainState.h"
#include "app/StateController.h"

struct MPTradeKibboData;

// A room of the swap shop that ends with an answer of the server. Until it comes the input is off, and with it popups.
class SwapShopState : public PlainState {
protected:
    // Whoever closes the text goes where Leave leads.
    void TellAndLeave(const std::string& text);
    // The same with the name of what the server refused.
    void TellRefusal(std::string_view code);
    // What leads on leaves nothing behind.
    virtual void Leave() = 0;
    // A look at a Kibbo, and back.
    static void ShowStats(const MPTradeKibboData& kibbo, eStateAction action);

private:
    void PopupClosedHandler(int) { Leave(); }
};
