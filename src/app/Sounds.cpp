#include "app/Sounds.h"

#include "app/App.h"
#include "app/AudioController.h"
#include "content/AudioDefs.h"

static void PlayBuiltIn(const char* id) { App::sound->PlaySFX(id, 1, false, 1, 0, 0, true, {}, 0, true); }

void PlayButtonSound() { PlayBuiltIn(AudioDefs::SFX_RESOURCE_GENERIC_BUTTON); }
void PlayCellSound() { PlayBuiltIn(AudioDefs::SFX_RESOURCE_CELL_SELECT); }
