/*
 * Plays voice clips through App::sound, with or without a choice among variants. PlayAvatarRandom
 * passes on to PlayRandom, which puts a variant number into the clip's name and hands the finished
 * name to Play. The numbers come from a table of counts.
 */
#include "app/VoiceOverDefs.h"

#include "app/App.h"
#include "app/AudioController.h"
#include "content/AudioDefs.h"
#include "engine/core/Format.h"
#include "engine/core/Random.h"

static const std::unordered_map<std::string, int>& VariantCounts() {
    // Built once, at the first call. The keys are the names before a number is put in, because the
    // lookup comes before Format. A clip with variants that isn't listed here gets number 0 each
    // time.
    static const std::unordered_map<std::string, int> counts{
        {AudioDefs::VO_KIBBO_HURT, AudioDefs::VO_KIBBO_HURT_COUNT},
        {AudioDefs::VO_KIBBO_MOAN, AudioDefs::VO_KIBBO_MOAN_COUNT},
        {AudioDefs::VO_KIBBO_BUFF, AudioDefs::VO_KIBBO_BUFF_COUNT},
        {AudioDefs::VO_KIBBO_DEBUFF, AudioDefs::VO_KIBBO_DEBUFF_COUNT},
        {AudioDefs::VO_KIBBO_WORRY, AudioDefs::VO_KIBBO_WORRY_COUNT},
        {AudioDefs::VO_TRAINER_SEND_OUT_KIBBO, AudioDefs::VO_TRAINER_SEND_OUT_KIBBO_COUNT},
        {AudioDefs::VO_KIBBO_DAZED, AudioDefs::VO_KIBBO_DAZED_COUNT},
        {AudioDefs::VO_TRAINER_COMPLEMENT, AudioDefs::VO_TRAINER_COMPLEMENT_COUNT},
        {AudioDefs::VO_TRAINER_PUT_DOWN, AudioDefs::VO_TRAINER_PUT_DOWN_COUNT},
        {AudioDefs::VO_TRAINER_LOSE_TRAINER, AudioDefs::VO_TRAINER_LOSE_TRAINER_COUNT},
        {AudioDefs::VO_TRAINER_WIN, AudioDefs::VO_TRAINER_WIN_COUNT},
        {AudioDefs::VO_TRAINER_WIN_AGAINST_ZORV, AudioDefs::VO_TRAINER_WIN_AGAINST_ZORV_COUNT},
        {AudioDefs::VO_TRAINER_HAPPY, AudioDefs::VO_TRAINER_HAPPY_COUNT},
        {AudioDefs::VO_TRAINER_MOAN, AudioDefs::VO_TRAINER_MOAN_COUNT},
        {AudioDefs::VO_TRAINER_ENGAGE, AudioDefs::VO_TRAINER_ENGAGE_COUNT},
        {AudioDefs::VO_TRAINER_ENGAGE_AGAINST_ZORV, AudioDefs::VO_TRAINER_ENGAGE_AGAINST_ZORV_COUNT},
        {AudioDefs::VO_TRAINER_ENGAGE_AGAINST_ZORV_RD, AudioDefs::VO_TRAINER_ENGAGE_AGAINST_ZORV_RD_COUNT},
        {AudioDefs::VO_TRAINER_RANDOM, AudioDefs::VO_TRAINER_RANDOM_COUNT},
        {AudioDefs::VO_TRAINER_RANDOM_IN_SEGMENTED, AudioDefs::VO_TRAINER_RANDOM_IN_SEGMENTED_COUNT},
        {AudioDefs::VO_TRAINER_BLACKOUT, AudioDefs::VO_TRAINER_BLACKOUT_COUNT},
        {AudioDefs::VO_QUILLWICK_SAVE, AudioDefs::VO_QUILLWICK_SAVE_COUNT},
    };
    return counts;
}

Ref<AudioSource> VoiceOverDefs::Play(const std::string& resource, float volume, float pan, float delay) {
    // PlaySFX takes the delay before the pan, the other way round than the methods here.
    return App::sound->PlaySFX(resource, volume, false, 1, 0, delay, true, {}, pan);
}

Ref<AudioSource> VoiceOverDefs::PlayRandom(const std::string& resource, float volume, float pan, float delay) {
    return Play(Format(resource, GetRandomVOForResource(resource)), volume, pan, delay);
}

Ref<AudioSource> VoiceOverDefs::PlayAvatarRandom(const std::string& resource,
                                                 const std::optional<std::string>& avatarCategory, float volume,
                                                 float pan, float delay) {
    // The category only decides whether anything is heard; it has no part in choosing the clip.
    if (!avatarCategory || avatarCategory->empty()) return nullptr;
    return PlayRandom(resource, volume, pan, delay);
}

int VoiceOverDefs::GetRandomVOForResource(const std::string& resource) {
    const auto count = VariantCounts().find(resource);
    // An unlisted name gives 0, which does no harm to a name without a placeholder and turns `{0}`
    // into 0 in others.
    return count == VariantCounts().end() ? 0 : Random::Int(0, count->second);
}
