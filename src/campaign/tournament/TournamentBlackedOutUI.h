/*
 * Supplies the two lines of text that a tournament shows on the blacked-out screen; the rest comes
 * from BlackedOutUI.
 */
#pragma once

#include "ui/screens/BlackedOutUI.h"

class TournamentBlackedOutUI : public BlackedOutUI {
protected:
    LocalizedText FirstLine() const override { return TextDefs::TOURNAMENT_BLACKED_OUT_DAIL_1; }
    LocalizedText SecondLine() const override { return TextDefs::TOURNAMENT_BLACKED_OUT_DAIL_2; }
};
