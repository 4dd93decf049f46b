/*
 * Turns the moments of a battle into sound effects and voice lines. Effects mostly go through
 * Play, the voices of creatures through KibboSays, and those of the trainer through PlayerSays,
 * which needs the avatar's category, so that its callers are not static. No method waits: delays
 * are handed on with the sound, to let it meet what is seen. Sounds that belong to a side are
 * panned by PanOf, the others stay in the middle.
 */
#include "battle/stage/BattleSounds.h"

#include "app/App.h"
#include "app/AudioController.h"
#include "app/VoiceOverDefs.h"
#include "content/AudioDefs.h"
#include "content/ItemDefs.h"
#include "engine/core/Random.h"

namespace {

constexpr float kLeft = -.5f, kRight = .5f;
// Until what is seen strikes.
constexpr float kHitDelay = .14f, kBoltDelay = .22f, kGlimmetDelay = .8f;

float PanOf(eBattleOpponentSide side) { return side == eBattleOpponentSide::LEFT ? kLeft : kRight; }
// Draws anew at each call, so .3 holds in about three of ten calls.
bool Chance(float part) { return Random::Float(0, 1) <= part; }

// Without a pan the sound sits at 0, halfway between kLeft and kRight. The volume comes before the
// delay, so a delay alone still needs the 1 written out.
void Play(const char* sound, float volume = 1, float delay = 0, float pan = 0) {
    App::sound->PlaySFX(sound, volume, false, 1, 0, delay, true, {}, pan);
}
void KibboSays(const char* line, float pan, float delay = 0) { VoiceOverDefs::PlayRandom(line, .5f, pan, delay); }

}  // namespace

// Comes from the left, where the player stands, and at .75 is louder than the creatures' .5.
void BattleSounds::PlayerSays(const char* line, float delay) const {
    VoiceOverDefs::PlayAvatarRandom(line, _avatarCategory, .75f, kLeft, delay);
}

void BattleSounds::Engage(eTrainerType opponent) const {
    // A gym leader for whom the draw fails falls through to the next branch: about 30% hear the
    // first line and 70% the second. For a council member nothing is drawn, and the second line is
    // certain.
    if (opponent == eTrainerType::GYM_LEADER && Chance(.3f)) {
        PlayerSays(AudioDefs::VO_TRAINER_ENGAGE_AGAINST_ZORV_RD);
    } else if (opponent == eTrainerType::GYM_LEADER || opponent == eTrainerType::COUNCIL_MEMBER) {
        PlayerSays(AudioDefs::VO_TRAINER_ENGAGE_AGAINST_ZORV);
    } else {
        PlayerSays(AudioDefs::VO_TRAINER_ENGAGE);
    }
}

void BattleSounds::SendOut(bool isPlayer) const {
    Play(AudioDefs::SFX_SEND_KIBBO_OUT);
    // The voice follows one second after the effect. An opponent's creature comes out without a
    // voice.
    if (isPlayer) PlayerSays(AudioDefs::VO_TRAINER_SEND_OUT_KIBBO, 1);
}
void BattleSounds::BringIn() { Play(AudioDefs::SFX_BRING_KIBBO_IN); }

void BattleSounds::Effect(eAttackEffectType type, float value, eBattleOpponentSide side) {
    const float pan = PanOf(side);
    // Hit and Paralyse are held back until the strike is seen, by .14 and .22 seconds. The other
    // sounds start at once.
    switch (type) {
        case eAttackEffectType::Hit:
            return Play(AudioDefs::SFX_ATTACK_POWER, AudioDefs::SFX_ATTACK_POWER_V, kHitDelay, pan);
        case eAttackEffectType::Poison: return Play(AudioDefs::SFX_ATTACK_POISON, 1, 0, pan);
        case eAttackEffectType::Paralyse: return Play(AudioDefs::SFX_ATTACK_PARALYSE, 1, kBoltDelay, pan);
        case eAttackEffectType::Absorb:
            return Play(AudioDefs::SFX_ATTACK_ABSORB, AudioDefs::SFX_ATTACK_ABSORB_V, 0, pan);
        case eAttackEffectType::Stat:
            // A stat that did not change is silent. Otherwise the sign decides: -1 gives the
            // debuff sound and the matching voice, both from the same side.
            if (value == 0) return;
            Play(value > 0 ? AudioDefs::SFX_ATTACK_BUFF : AudioDefs::SFX_ATTACK_DEBUFF, 1, 0, pan);
            return KibboSays(value > 0 ? AudioDefs::VO_KIBBO_BUFF : AudioDefs::VO_KIBBO_DEBUFF, pan);
        case eAttackEffectType::None: return;
    }
}

// A deeper blow below the ordinary one, which goes on.
void BattleSounds::StrongHit(eBattleOpponentSide side) {
    // Goes past Play, which fixes the fourth argument at 1 and the seventh at true; here they are
    // .6 and false. The delay is that of an ordinary Hit, so both land together when started in
    // the same moment.
    App::sound->PlaySFX(AudioDefs::SFX_ATTACK_POWER, AudioDefs::SFX_ATTACK_POWER_V, false, .6f, 0, kHitDelay, false, {},
                        PanOf(side));
}

void BattleSounds::Hurt(eBattleOpponentSide side) {
    // Moaning is kept for the player's own creature, in about three of ten cases. On the right the
    // draw is not even made.
    const bool moans = side == eBattleOpponentSide::LEFT && Chance(.3f);
    KibboSays(moans ? AudioDefs::VO_KIBBO_MOAN : AudioDefs::VO_KIBBO_HURT, PanOf(side));
}
void BattleSounds::Worry() { KibboSays(AudioDefs::VO_KIBBO_WORRY, kLeft); }
void BattleSounds::MeetNext() {
    if (Chance(.5f)) Worry();
}

// The raid boss stands on the opponent's side, so its sounds take no side and come from the right.
void BattleSounds::RaidBossIntro() { Play(AudioDefs::SFX_RAID_BOSS_INTRO, 1, 1, kRight); }
void BattleSounds::RaidBossAttack() { Play(AudioDefs::SFX_RAID_BOSS_ATTACK_POWER, 1, kHitDelay, kRight); }
void BattleSounds::RaidBossHurt() { KibboSays(AudioDefs::VO_RAID_BOSS_HURT, kRight); }

void BattleSounds::Faint(eBattleOpponentSide side, bool isLast, bool isRaidBoss) const {
    // The sounds are staggered: the effect after .5 seconds, then the creature's voice at .8. The
    // effect has no pan, the voice comes from the side of who fell.
    Play(AudioDefs::SFX_KIBBO_DAZED, 1, .5f);
    KibboSays(isRaidBoss ? AudioDefs::VO_RAID_BOSS_DAZED : AudioDefs::VO_KIBBO_DAZED, PanOf(side), .8f);
    // After the last creature the trainer keeps silent here. The words for the end of a battle are
    // in TrainerBeaten, WildKibboBeaten and Lost.
    if (isLast) return;
    const bool isOwn = side == eBattleOpponentSide::LEFT;
    // It is the player who speaks in both cases, downcast for an own creature and pleased for the
    // opponent's, at the same moment as the creature.
    PlayerSays(isOwn ? AudioDefs::VO_TRAINER_PUT_DOWN : AudioDefs::VO_TRAINER_COMPLEMENT, .8f);
}

void BattleSounds::UseItem(std::string_view itemID, std::string_view effectType) {
    // The order matters: this item is known by its id before the effect type is looked at, so it
    // keeps its own sound whatever its type. The delays differ, from .3 to .8 seconds, as each use
    // takes its own time to be seen.
    if (itemID == ItemDefs::kMrGlimmetID) {
        Play(AudioDefs::SFX_ATTACK_GLIMMET, 1, kGlimmetDelay);
    } else if (effectType == ItemDefs::kEffectTypeCapture) {
        Play(AudioDefs::SFX_USE_KIBBO_CHIP, 1, .3f);
    } else if (itemID == ItemDefs::kParalysisCureID || itemID == ItemDefs::kPoisonCureID) {
        Play(AudioDefs::SFX_USE_ITEM_SPRAY, 1, .4f);
    } else {
        Play(AudioDefs::SFX_USE_ITEM, 1, .5f);
    }
}
void BattleSounds::UseItemOnBench() { Play(AudioDefs::SFX_USE_ITEM); }
void BattleSounds::Capture(bool isSuccess) const {
    PlayerSays(isSuccess ? AudioDefs::VO_TRAINER_HAPPY : AudioDefs::VO_TRAINER_MOAN);
}

void BattleSounds::GainXP() { Play(AudioDefs::SFX_GAIN_XP, AudioDefs::SFX_GAIN_XP_V); }
void BattleSounds::LevelUp() { Play(AudioDefs::SFX_LEVEL_UP, AudioDefs::SFX_LEVEL_UP_V); }

void BattleSounds::TrainerBeaten(eTrainerType opponent) const {
    const bool isLeader = opponent == eTrainerType::GYM_LEADER || opponent == eTrainerType::COUNCIL_MEMBER;
    // Against a leader the special line comes in about three of ten wins. For everybody else
    // isLeader is false and the ordinary line is certain.
    PlayerSays(isLeader && Chance(.3f) ? AudioDefs::VO_TRAINER_WIN_AGAINST_ZORV : AudioDefs::VO_TRAINER_WIN);
}
void BattleSounds::WildKibboBeaten() const { PlayerSays(AudioDefs::VO_TRAINER_HAPPY, .8f); }
void BattleSounds::Lost(bool isAgainstWild) const {
    // Losing to a wild creature has the same line as an own creature's fall in Faint.
    PlayerSays(isAgainstWild ? AudioDefs::VO_TRAINER_PUT_DOWN : AudioDefs::VO_TRAINER_LOSE_TRAINER, .8f);
}
