#include "app/Sounds.h"

#include "app/App.h"
#include "app/AudioController.h"

static void PlayBuiltIn(const char* id) { App::sound->PlaySFX(id, 1, false, 1, 0, 0, true, {}, 0, true); }

void PlayButtonSound() { PlayBuiltIn("Audio/GenericButton"); }
void PlayCellSound() { PlayBuiltIn("Audio/CellSelect"); }
