/*
 * Plays the frequent sounds through one helper that steps through five slightly different pitches.
 */
#include "app/Sounds.h"

#include "app/App.h"
#include "app/AudioController.h"
#include "content/AudioDefs.h"

static void PlayVaried(const char* id, float volume, bool isBuiltIn) {
    static constexpr float kPitches[] = {1, 1.03f, .98f, 1.015f, .965f};
    // Shared by all these sounds: a button and then a coin, as the first two, play at 1 and 1.03,
    // and the sixth sound is back at 1.
    static std::size_t next = 0;
    const float pitch = kPitches[next++ % std::size(kPitches)];
    App::sound->PlaySFX(id, volume, false, pitch, 0, 0, true, {}, 0, isBuiltIn);
}

void PlayButtonSound() { PlayVaried(AudioDefs::SFX_RESOURCE_GENERIC_BUTTON, 1, true); }
void PlayCellSound() { PlayVaried(AudioDefs::SFX_RESOURCE_CELL_SELECT, 1, true); }
void PlayPageSound() { PlayVaried(AudioDefs::SFX_CELL_SELECT, AudioDefs::SFX_CELL_SELECT_V, false); }
void PlayCoinSound() { PlayVaried(AudioDefs::SFX_COINS, AudioDefs::SFX_COINS_V, false); }
