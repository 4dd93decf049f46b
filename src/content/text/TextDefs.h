/*
 * Gives the program one named constant for each fixed text it shows, so that calling code mentions
 * a member and not a raw key string. The constants hold a lookup key and no wording: reading one
 * through its call operator asks for the text at that moment. Beside them stand static methods for
 * texts that depend on an argument, which return an optional that can come back empty, and methods
 * that turn a duration into a short string. The class has no instance data and no mutable state,
 * so the members shown need no set-up call or order between them.
 */
#pragma once

#include <chrono>

#include "content/text/LocalizedText.h"

// The fixed texts of the game. Each is called to be read: TextDefs::SKIP_TEXT().
class TextDefs {
public:
    // A plain string_view and not a LocalizedText, so it is the same in every language and is read
    // without call brackets. If a text is split on this mark, an asterisk meant as ordinary
    // punctuation in that text would be cut at too.
    static constexpr std::string_view DIALOGUE_SEPARATOR = "*";
    // Pattern with two numbered places, to be filled in the order 0 then 1: with 35 and 80 it
    // reads 35/80. It is a plain view, so the layout does not vary by language, and it must go
    // through a formatter before display or the braces would show. The translated label that goes
    // by the similar name KIBBO_STAT_HP is a separate LocalizedText further down.
    static constexpr std::string_view KIBBO_STAT_HP_VALUE = "{0}/{1}";

    // Looks a text up by an id known only at run time, where the constants below fix theirs at
    // compile time. An empty optional is a different answer from an empty string, so test it
    // before dereferencing. The id is a view: its characters must stay alive for the length of the
    // call. The optional, string and string_view types used here arrive through LocalizedText.h,
    // as the direct include above it brings in chrono.
    static std::optional<std::string> GetLocalizedString(std::string_view id);
    // Has the same signature as GetLocalizedString, so the compiler cannot tell when the wrong one
    // of the two is called with an id. Here too the result may be empty and has to be tested.
    static std::optional<std::string> GetLocalizedIAPString(std::string_view id);
    // The name of a battle stat as the attack effects write it ("Attack"); nothing for any other word.
    static std::optional<std::string> GetKibboStatTextForType(std::string_view type);
    // Takes the division as a bare int, and the optional lets a number without a text be told
    // apart from one whose text is blank. Test the result before joining it to other text.
    static std::optional<std::string> GetKibboDivisionText(int division);
    // The caller passes the count and need not pick the form itself. The result is optional, so
    // have a plan for no word at all before building a phrase such as a number followed by this
    // word.
    static std::optional<std::string> GetKibboWord(int count);  // singular or plural
    // Written in capitals like the constants, but it is a method: it needs the key number as an
    // argument and returns an optional string, so it cannot be passed where a LocalizedText is
    // expected.
    static std::optional<std::string> EXIT_DIMENSION_DIALOGUE(int keyNumber);
    // The title is found from two values together, a company and an index. Since the result may be
    // empty, a caller that steps through indexes has to check each answer before using it.
    static std::optional<std::string> GetCreditTitle(std::string_view company, int index);

    // How much time is left, in its two largest units; a part of a minute counts as a whole one.
    static std::string AbbreviateTimeSeconds(double seconds);
    // A whole number of seconds, minutes or hours from chrono converts to this parameter by
    // itself: std::chrono::minutes(90) arrives as 5400000 milliseconds. A bare number does not
    // compile, because the duration constructor is explicit, and a floating-point or finer
    // duration needs a duration_cast first, which cuts off the fraction.
    static std::string AbbreviateTimeSpan(std::chrono::milliseconds span);
    // This and the two methods after it take plain ints, so the unit is carried by the method name
    // alone. Passing hours here compiles without complaint; the typed AbbreviateTimeSpan above
    // guards against that mix-up.
    static std::string AbbreviateTimeSpanDays(int days);
    // The argument counts whole hours. A time of 90 minutes cannot be given exactly in this unit,
    // so a caller with finer values should use AbbreviateTimeSpan or AbbreviateTimeSeconds.
    static std::string AbbreviateTimeSpanHours(int hours);
    // The argument counts whole minutes; any seconds have to be rounded by the caller before the
    // call, since an int cannot carry them.
    static std::string AbbreviateTimeSpanMins(int minutes);

    // From here on the pattern is member name, then key in quotes. Being constexpr, these are
    // built at compile time from string literals, which live for the whole run, and they are ready
    // before any start-up code of other globals. The compiler does not compare a name with its
    // key, so a mistyped key still builds. This one-argument form leaves the page to
    // LocalizedText's default; the last group in the class names its page.
    static constexpr LocalizedText ADVERT_CLIP_1{"ADVERT_CLIP_1"};
    static constexpr LocalizedText ADVERT_CLIP_2{"ADVERT_CLIP_2"};
    static constexpr LocalizedText AD_CHOICES_BTN_TITLE{"AD_CHOICES_BTN_TITLE"};
    static constexpr LocalizedText APP_UPDATE_BTN_CONTINUE{"APP_UPDATE_BTN_CONTINUE"};
    // The descriptions run in step with the APP_UPDATE_TITLE members below: the same nine version
    // suffixes appear in both groups. Adding a version means adding a member to each, or one of
    // the two texts has no constant to be read through. The suffixes are not consecutive, so a
    // version number cannot be assumed to have a text.
    static constexpr LocalizedText APP_UPDATE_DESCRIPTION_1_3{"APP_UPDATE_DESCRIPTION_1_3"};
    static constexpr LocalizedText APP_UPDATE_DESCRIPTION_1_4{"APP_UPDATE_DESCRIPTION_1_4"};
    static constexpr LocalizedText APP_UPDATE_DESCRIPTION_1_6{"APP_UPDATE_DESCRIPTION_1_6"};
    static constexpr LocalizedText APP_UPDATE_DESCRIPTION_1_7{"APP_UPDATE_DESCRIPTION_1_7"};
    static constexpr LocalizedText APP_UPDATE_DESCRIPTION_1_8{"APP_UPDATE_DESCRIPTION_1_8"};
    static constexpr LocalizedText APP_UPDATE_DESCRIPTION_1_9{"APP_UPDATE_DESCRIPTION_1_9"};
    // The suffix is two whole numbers and not a decimal, so 1_10 comes after 1_9. Sorting these
    // keys as text would put 1_10 ahead of 1_3, because the character 1 sorts before 3.
    static constexpr LocalizedText APP_UPDATE_DESCRIPTION_1_10{"APP_UPDATE_DESCRIPTION_1_10"};
    static constexpr LocalizedText APP_UPDATE_DESCRIPTION_2_0{"APP_UPDATE_DESCRIPTION_2_0"};
    static constexpr LocalizedText APP_UPDATE_DESCRIPTION_2_3{"APP_UPDATE_DESCRIPTION_2_3"};
    static constexpr LocalizedText APP_UPDATE_DIALOGUE{"APP_UPDATE_DIALOGUE"};
    // Partner of APP_UPDATE_DESCRIPTION_1_3. The title and description are separate lookups, so
    // the code that shows them must take both from the same version.
    static constexpr LocalizedText APP_UPDATE_TITLE_1_3{"APP_UPDATE_TITLE_1_3"};
    static constexpr LocalizedText APP_UPDATE_TITLE_1_4{"APP_UPDATE_TITLE_1_4"};
    static constexpr LocalizedText APP_UPDATE_TITLE_1_6{"APP_UPDATE_TITLE_1_6"};
    static constexpr LocalizedText APP_UPDATE_TITLE_1_7{"APP_UPDATE_TITLE_1_7"};
    static constexpr LocalizedText APP_UPDATE_TITLE_1_8{"APP_UPDATE_TITLE_1_8"};
    static constexpr LocalizedText APP_UPDATE_TITLE_1_9{"APP_UPDATE_TITLE_1_9"};
    static constexpr LocalizedText APP_UPDATE_TITLE_1_10{"APP_UPDATE_TITLE_1_10"};
    static constexpr LocalizedText APP_UPDATE_TITLE_2_0{"APP_UPDATE_TITLE_2_0"};
    static constexpr LocalizedText APP_UPDATE_TITLE_2_3{"APP_UPDATE_TITLE_2_3"};
    static constexpr LocalizedText ASSET_BUNDLE_GUESS_THAT_KIBBO{"ASSET_BUNDLE_GUESS_THAT_KIBBO"};
    static constexpr LocalizedText ASSET_BUNDLE_LOCAL_LOAD_ERROR{"ASSET_BUNDLE_LOCAL_LOAD_ERROR"};
    // OLD_ASSETS here and OUTDATED_ASSETS on the next member are two keys with two entries,
    // however alike they sound. Check which one a call site means before replacing one by the
    // other.
    static constexpr LocalizedText ASSET_BUNDLE_OLD_ASSETS_ERROR{"ASSET_BUNDLE_OLD_ASSETS_ERROR"};
    static constexpr LocalizedText ASSET_BUNDLE_OUTDATED_ASSETS_ERROR{"ASSET_BUNDLE_OUTDATED_ASSETS_ERROR"};
    static constexpr LocalizedText ASSET_BUNDLE_SERVER_LOAD_ERROR{"ASSET_BUNDLE_SERVER_LOAD_ERROR"};
    static constexpr LocalizedText ASSET_BUNDLE_SERVER_LOAD_ERROR_RETRY_BTN{"ASSET_BUNDLE_SERVER_LOAD_ERROR_RETRY_BTN"};
    // The three grades stand in alphabetical order, medium, strong, weak, which is not their order
    // of strength. They are separate constants and not an array, so code that maps a number to a
    // grade has to spell out the choice.
    static constexpr LocalizedText ATTACK_STAT_EFFECTIVENESS_MEDIUM{"ATTACK_STAT_EFFECTIVENESS_MEDIUM"};
    static constexpr LocalizedText ATTACK_STAT_EFFECTIVENESS_STRONG{"ATTACK_STAT_EFFECTIVENESS_STRONG"};
    static constexpr LocalizedText ATTACK_STAT_EFFECTIVENESS_WEAK{"ATTACK_STAT_EFFECTIVENESS_WEAK"};
    // Six keys follow, from three cases (BUFF, DEBUFF, NORMAL) times two numbered titles. A caller
    // picks the case once and then takes both numbers from it; mixing cases would pair titles that
    // were not written for each other.
    static constexpr LocalizedText ATTACK_STAT_POPUP_BUFF_TITLE_1{"ATTACK_STAT_POPUP_BUFF_TITLE_1"};
    static constexpr LocalizedText ATTACK_STAT_POPUP_BUFF_TITLE_2{"ATTACK_STAT_POPUP_BUFF_TITLE_2"};
    static constexpr LocalizedText ATTACK_STAT_POPUP_DEBUFF_TITLE_1{"ATTACK_STAT_POPUP_DEBUFF_TITLE_1"};
    static constexpr LocalizedText ATTACK_STAT_POPUP_DEBUFF_TITLE_2{"ATTACK_STAT_POPUP_DEBUFF_TITLE_2"};
    static constexpr LocalizedText ATTACK_STAT_POPUP_NORMAL_TITLE_1{"ATTACK_STAT_POPUP_NORMAL_TITLE_1"};
    static constexpr LocalizedText ATTACK_STAT_POPUP_NORMAL_TITLE_2{"ATTACK_STAT_POPUP_NORMAL_TITLE_2"};
    static constexpr LocalizedText BADGE_COLLECTION_BTN_TROPHY{"BADGE_COLLECTION_BTN_TROPHY"};
    static constexpr LocalizedText BADGE_COLLECTION_COUNT_TITLE{"BADGE_COLLECTION_COUNT_TITLE"};
    static constexpr LocalizedText BADGE_COLLECTION_DIAL_TITLE{"BADGE_COLLECTION_DIAL_TITLE"};
    static constexpr LocalizedText BADGE_COLLECTION_DIVIDER_TITLE{"BADGE_COLLECTION_DIVIDER_TITLE"};
    static constexpr LocalizedText BAG_DIAL_ITEM_COUPON{"BAG_DIAL_ITEM_COUPON"};
    static constexpr LocalizedText BAG_DIAL_ITEM_IN_QUEST{"BAG_DIAL_ITEM_IN_QUEST"};
    // The keys for refused items share long beginnings: NOT_IN_WORLD is also the start of
    // NOT_IN_WORLD_IN_BATTLE and NOT_IN_WORLD_IN_CRAFT, and NOT_IN_BATTLE the start of
    // NOT_IN_BATTLE_TRAINER. A search by prefix finds more than one of them, so search for the
    // full name when you change a use.
    static constexpr LocalizedText BAG_DIAL_ITEM_NOT_IN_BATTLE{"BAG_DIAL_ITEM_NOT_IN_BATTLE"};
    static constexpr LocalizedText BAG_DIAL_ITEM_NOT_IN_BATTLE_TRAINER{"BAG_DIAL_ITEM_NOT_IN_BATTLE_TRAINER"};
    static constexpr LocalizedText BAG_DIAL_ITEM_NOT_IN_CRAFT{"BAG_DIAL_ITEM_NOT_IN_CRAFT"};
    static constexpr LocalizedText BAG_DIAL_ITEM_NOT_IN_WORLD{"BAG_DIAL_ITEM_NOT_IN_WORLD"};
    static constexpr LocalizedText BAG_DIAL_ITEM_NOT_IN_WORLD_IN_BATTLE{"BAG_DIAL_ITEM_NOT_IN_WORLD_IN_BATTLE"};
    static constexpr LocalizedText BAG_DIAL_ITEM_NOT_IN_WORLD_IN_CRAFT{"BAG_DIAL_ITEM_NOT_IN_WORLD_IN_CRAFT"};
    static constexpr LocalizedText BAG_DIAL_ITEM_POSTWICK_ZENHOLD{"BAG_DIAL_ITEM_POSTWICK_ZENHOLD"};
    static constexpr LocalizedText BAG_DIAL_ITEM_USE{"BAG_DIAL_ITEM_USE"};
    static constexpr LocalizedText BAG_DIAL_ITEM_USE_ON_KIBBO{"BAG_DIAL_ITEM_USE_ON_KIBBO"};
    // The set-up text has a general form and separate ones for EMPTY, NO_ITEMS, PARTY and QUEST.
    // The constant makes no choice of its own; the caller must know which situation it is in
    // before reading.
    static constexpr LocalizedText BAG_DIAL_SET_UP{"BAG_DIAL_SET_UP"};
    static constexpr LocalizedText BAG_DIAL_SET_UP_EMPTY{"BAG_DIAL_SET_UP_EMPTY"};
    static constexpr LocalizedText BAG_DIAL_SET_UP_NO_ITEMS{"BAG_DIAL_SET_UP_NO_ITEMS"};
    static constexpr LocalizedText BAG_DIAL_SET_UP_PARTY{"BAG_DIAL_SET_UP_PARTY"};
    static constexpr LocalizedText BAG_DIAL_SET_UP_QUEST{"BAG_DIAL_SET_UP_QUEST"};
    static constexpr LocalizedText BAG_GIVE_MENU_SELECTED_BTN{"BAG_GIVE_MENU_SELECTED_BTN"};
    static constexpr LocalizedText BAG_MAIN_MENU_SELECTED_BTN{"BAG_MAIN_MENU_SELECTED_BTN"};
    static constexpr LocalizedText BAG_SCROLL_MENU_ITEM_HEADER{"BAG_SCROLL_MENU_ITEM_HEADER"};
    static constexpr LocalizedText BAG_SCROLL_MENU_PART_HEADER{"BAG_SCROLL_MENU_PART_HEADER"};
    static constexpr LocalizedText BATTLE_ATTACK_ABSORB{"BATTLE_ATTACK_ABSORB"};
    static constexpr LocalizedText BATTLE_ATTACK_BUFF{"BATTLE_ATTACK_BUFF"};
    static constexpr LocalizedText BATTLE_ATTACK_CRITICAL{"BATTLE_ATTACK_CRITICAL"};
    // How well an attack works is combined with the kind of hit in one key. A critical hit that is
    // also super effective has its own entry, BATTLE_ATTACK_CRIT_SUPER_EFFECTIVE, so it need not
    // be glued together from BATTLE_ATTACK_CRITICAL and BATTLE_ATTACK_SUPER_EFFECTIVE, and a
    // translator can word the pair as one sentence.
    static constexpr LocalizedText BATTLE_ATTACK_CRIT_NOT_VERY_EFFECTIVE{"BATTLE_ATTACK_CRIT_NOT_VERY_EFFECTIVE"};
    static constexpr LocalizedText BATTLE_ATTACK_CRIT_SUPER_EFFECTIVE{"BATTLE_ATTACK_CRIT_SUPER_EFFECTIVE"};
    static constexpr LocalizedText BATTLE_ATTACK_DEBUFF{"BATTLE_ATTACK_DEBUFF"};
    static constexpr LocalizedText BATTLE_ATTACK_MENU{"BATTLE_ATTACK_MENU"};
    static constexpr LocalizedText BATTLE_ATTACK_MISSED{"BATTLE_ATTACK_MISSED"};
    static constexpr LocalizedText BATTLE_ATTACK_MULTI{"BATTLE_ATTACK_MULTI"};
    // MULTI follows the same scheme as CRIT: the bare key, then a not-very-effective and a
    // super-effective one. There is no key that joins CRIT and MULTI, so a hit that is both needs
    // a choice or two messages.
    static constexpr LocalizedText BATTLE_ATTACK_MULTI_NOT_VERY_EFFECTIVE{"BATTLE_ATTACK_MULTI_NOT_VERY_EFFECTIVE"};
    static constexpr LocalizedText BATTLE_ATTACK_MULTI_SUPER_EFFECTIVE{"BATTLE_ATTACK_MULTI_SUPER_EFFECTIVE"};
    static constexpr LocalizedText BATTLE_ATTACK_NOT_VERY_EFFECTIVE{"BATTLE_ATTACK_NOT_VERY_EFFECTIVE"};
    static constexpr LocalizedText BATTLE_ATTACK_OUT_OF_PP{"BATTLE_ATTACK_OUT_OF_PP"};
    // Paralysis and poison have matching sets of four: the verb form, then the same word ending in
    // D alone, with NO and with SELF. Code that handles one condition can be mirrored for the
    // other by swapping the middle word, and a new form should be added to both sets.
    static constexpr LocalizedText BATTLE_ATTACK_PARALYSE{"BATTLE_ATTACK_PARALYSE"};
    static constexpr LocalizedText BATTLE_ATTACK_PARALYSED{"BATTLE_ATTACK_PARALYSED"};
    static constexpr LocalizedText BATTLE_ATTACK_PARALYSED_NO{"BATTLE_ATTACK_PARALYSED_NO"};
    static constexpr LocalizedText BATTLE_ATTACK_PARALYSED_SELF{"BATTLE_ATTACK_PARALYSED_SELF"};
    static constexpr LocalizedText BATTLE_ATTACK_POISON{"BATTLE_ATTACK_POISON"};
    static constexpr LocalizedText BATTLE_ATTACK_POISONED{"BATTLE_ATTACK_POISONED"};
    static constexpr LocalizedText BATTLE_ATTACK_POISONED_NO{"BATTLE_ATTACK_POISONED_NO"};
    static constexpr LocalizedText BATTLE_ATTACK_POISONED_SELF{"BATTLE_ATTACK_POISONED_SELF"};
    static constexpr LocalizedText BATTLE_ATTACK_SELF_HARM{"BATTLE_ATTACK_SELF_HARM"};
    static constexpr LocalizedText BATTLE_ATTACK_SUPER_EFFECTIVE{"BATTLE_ATTACK_SUPER_EFFECTIVE"};
    static constexpr LocalizedText BATTLE_ATTACK_USED{"BATTLE_ATTACK_USED"};
    // There are five refusals, one for each kind of opponent named in the key. A further kind of
    // battle that cannot be left needs its own key here, since no general refusal stands among
    // them.
    static constexpr LocalizedText BATTLE_CANT_RUN_FROM_COUNCIL{"BATTLE_CANT_RUN_FROM_COUNCIL"};
    static constexpr LocalizedText BATTLE_CANT_RUN_FROM_DIMENSION_BOSS{"BATTLE_CANT_RUN_FROM_DIMENSION_BOSS"};
    static constexpr LocalizedText BATTLE_CANT_RUN_FROM_KIBBO_GAMES{"BATTLE_CANT_RUN_FROM_KIBBO_GAMES"};
    static constexpr LocalizedText BATTLE_CANT_RUN_FROM_RAID_BOSS{"BATTLE_CANT_RUN_FROM_RAID_BOSS"};
    static constexpr LocalizedText BATTLE_CANT_RUN_FROM_TRAINER{"BATTLE_CANT_RUN_FROM_TRAINER"};
    // CURRENT_MOVE_CRIT speaks of the move in hand, while the NEXT_ATTACK pair further down speaks
    // of the one to come. Both come as BUFF and DEBUFF, so take care to change the right pair.
    static constexpr LocalizedText BATTLE_CURRENT_MOVE_CRIT_BUFF{"BATTLE_CURRENT_MOVE_CRIT_BUFF"};
    static constexpr LocalizedText BATTLE_CURRENT_MOVE_CRIT_DEBUFF{"BATTLE_CURRENT_MOVE_CRIT_DEBUFF"};
    static constexpr LocalizedText BATTLE_DID_NOT_LEARN{"BATTLE_DID_NOT_LEARN"};
    static constexpr LocalizedText BATTLE_FAINTED{"BATTLE_FAINTED"};
    static constexpr LocalizedText BATTLE_FINISHED_LOST{"BATTLE_FINISHED_LOST"};
    // The end of a battle has one text for a loss and two for the other outcomes, split by trainer
    // and wild. The RUN_FROM pair below is split the same way.
    static constexpr LocalizedText BATTLE_FINISHED_TRAINER{"BATTLE_FINISHED_TRAINER"};
    static constexpr LocalizedText BATTLE_FINISHED_WILD_KIBBO{"BATTLE_FINISHED_WILD_KIBBO"};
    static constexpr LocalizedText BATTLE_FORGOT_ATTACK{"BATTLE_FORGOT_ATTACK"};
    static constexpr LocalizedText BATTLE_ITEM_CAPTURED{"BATTLE_ITEM_CAPTURED"};
    static constexpr LocalizedText BATTLE_ITEM_CAPTURE_FAILED{"BATTLE_ITEM_CAPTURE_FAILED"};
    static constexpr LocalizedText BATTLE_ITEM_RESTORE_HP{"BATTLE_ITEM_RESTORE_HP"};
    static constexpr LocalizedText BATTLE_ITEM_USED{"BATTLE_ITEM_USED"};
    static constexpr LocalizedText BATTLE_ITEM_USED_ON{"BATTLE_ITEM_USED_ON"};
    static constexpr LocalizedText BATTLE_LEARNED{"BATTLE_LEARNED"};
    static constexpr LocalizedText BATTLE_LEARN_NEW{"BATTLE_LEARN_NEW"};
    static constexpr LocalizedText BATTLE_MAIN_MENU{"BATTLE_MAIN_MENU"};
    // The labels ATTACK, ITEM, RUN and SWITCH match the four BATTLE_MOVE_LOCKED dialogues below by
    // their last word. CONTINUE is a label too, but has no locked dialogue of its own.
    static constexpr LocalizedText BATTLE_MAIN_MENU_BTN_ATTACK{"BATTLE_MAIN_MENU_BTN_ATTACK"};
    static constexpr LocalizedText BATTLE_MAIN_MENU_BTN_CONTINUE{"BATTLE_MAIN_MENU_BTN_CONTINUE"};
    static constexpr LocalizedText BATTLE_MAIN_MENU_BTN_ITEM{"BATTLE_MAIN_MENU_BTN_ITEM"};
    static constexpr LocalizedText BATTLE_MAIN_MENU_BTN_RUN{"BATTLE_MAIN_MENU_BTN_RUN"};
    static constexpr LocalizedText BATTLE_MAIN_MENU_BTN_SWITCH{"BATTLE_MAIN_MENU_BTN_SWITCH"};
    // One dialogue for each action that can be locked, all under the single heading
    // BATTLE_MOVE_LOCKED_TITLE. If another lockable action is added to the battle menu, it needs a
    // dialogue here but can share the title.
    static constexpr LocalizedText BATTLE_MOVE_LOCKED_ATTACK_DIALOGUE{"BATTLE_MOVE_LOCKED_ATTACK_DIALOGUE"};
    static constexpr LocalizedText BATTLE_MOVE_LOCKED_ITEM_DIALOGUE{"BATTLE_MOVE_LOCKED_ITEM_DIALOGUE"};
    static constexpr LocalizedText BATTLE_MOVE_LOCKED_RUN_DIALOGUE{"BATTLE_MOVE_LOCKED_RUN_DIALOGUE"};
    static constexpr LocalizedText BATTLE_MOVE_LOCKED_SWITCH_DIALOGUE{"BATTLE_MOVE_LOCKED_SWITCH_DIALOGUE"};
    static constexpr LocalizedText BATTLE_MOVE_LOCKED_TITLE{"BATTLE_MOVE_LOCKED_TITLE"};
    static constexpr LocalizedText BATTLE_NEXT_ATTACK_BUFF{"BATTLE_NEXT_ATTACK_BUFF"};
    static constexpr LocalizedText BATTLE_NEXT_ATTACK_DEBUFF{"BATTLE_NEXT_ATTACK_DEBUFF"};
    static constexpr LocalizedText BATTLE_PLAYER_OUT_OF_PP{"BATTLE_PLAYER_OUT_OF_PP"};
    static constexpr LocalizedText BATTLE_POPUP_RUN_BTN_YES{"BATTLE_POPUP_RUN_BTN_YES"};
    static constexpr LocalizedText BATTLE_POPUP_RUN_DESCRIPTION{"BATTLE_POPUP_RUN_DESCRIPTION"};
    static constexpr LocalizedText BATTLE_POPUP_RUN_TRAINER_DESCRIPTION{"BATTLE_POPUP_RUN_TRAINER_DESCRIPTION"};
    static constexpr LocalizedText BATTLE_REWARD_LEVEL{"BATTLE_REWARD_LEVEL"};
    static constexpr LocalizedText BATTLE_REWARD_XP_CURRENT{"BATTLE_REWARD_XP_CURRENT"};
    static constexpr LocalizedText BATTLE_REWARD_XP_OTHER{"BATTLE_REWARD_XP_OTHER"};
    static constexpr LocalizedText BATTLE_RUN_FROM_TRAINER{"BATTLE_RUN_FROM_TRAINER"};
    static constexpr LocalizedText BATTLE_RUN_FROM_WILD_KIBBO{"BATTLE_RUN_FROM_WILD_KIBBO"};
    static constexpr LocalizedText BATTLE_START_TRAINER{"BATTLE_START_TRAINER"};
    // Switching texts are split by whose side acts. The enemy has three (IN, OUT and WANTS_OUT),
    // the player has IN, OUT and a WANT_TO that carries no KIBBO in its name, and the wild side
    // has OUT alone, so the three sets cannot be reached by swapping one word.
    static constexpr LocalizedText BATTLE_SWITCH_ENEMY_KIBBO_IN{"BATTLE_SWITCH_ENEMY_KIBBO_IN"};
    static constexpr LocalizedText BATTLE_SWITCH_ENEMY_KIBBO_OUT{"BATTLE_SWITCH_ENEMY_KIBBO_OUT"};
    static constexpr LocalizedText BATTLE_SWITCH_ENEMY_KIBBO_WANTS_OUT{"BATTLE_SWITCH_ENEMY_KIBBO_WANTS_OUT"};
    static constexpr LocalizedText BATTLE_SWITCH_PLAYER_KIBBO_IN{"BATTLE_SWITCH_PLAYER_KIBBO_IN"};
    static constexpr LocalizedText BATTLE_SWITCH_PLAYER_KIBBO_OUT{"BATTLE_SWITCH_PLAYER_KIBBO_OUT"};
    static constexpr LocalizedText BATTLE_SWITCH_PLAYER_WANT_TO{"BATTLE_SWITCH_PLAYER_WANT_TO"};
    static constexpr LocalizedText BATTLE_SWITCH_WILD_KIBBO_OUT{"BATTLE_SWITCH_WILD_KIBBO_OUT"};
    static constexpr LocalizedText BATTLE_TUTORIAL_1_1{"BATTLE_TUTORIAL_1_1"};
    static constexpr LocalizedText BATTLE_TUTORIAL_1_2{"BATTLE_TUTORIAL_1_2"};
    static constexpr LocalizedText BATTLE_TUTORIAL_2_1{"BATTLE_TUTORIAL_2_1"};
    static constexpr LocalizedText BATTLE_TUTORIAL_2_2{"BATTLE_TUTORIAL_2_2"};
    // The numbering of these tutorial texts is a label and not a count: group 3 goes from 3_1 to
    // 3_3. Do not build the keys in a loop that adds one each time.
    static constexpr LocalizedText BATTLE_TUTORIAL_3_1{"BATTLE_TUTORIAL_3_1"};
    // A second form of 3_1 under its own key. The constant holds no values to insert, so whatever
    // the text needs must be supplied where it is used, and the plain form cannot stand in for
    // this one without checking both wordings. 3_3 has the same two forms; 4_1 has one.
    static constexpr LocalizedText BATTLE_TUTORIAL_3_1_PARAMERTIZED{"BATTLE_TUTORIAL_3_1_PARAMERTIZED"};
    static constexpr LocalizedText BATTLE_TUTORIAL_3_3{"BATTLE_TUTORIAL_3_3"};
    static constexpr LocalizedText BATTLE_TUTORIAL_3_3_PARAMERTIZED{"BATTLE_TUTORIAL_3_3_PARAMERTIZED"};
    static constexpr LocalizedText BATTLE_TUTORIAL_4_1{"BATTLE_TUTORIAL_4_1"};
    // Three parts told apart by number. They are independent lookups, so showing them in the order
    // 1, 2, 3 is up to the caller.
    static constexpr LocalizedText BATTLE_WANTS_TO_LEARN_1{"BATTLE_WANTS_TO_LEARN_1"};
    static constexpr LocalizedText BATTLE_WANTS_TO_LEARN_2{"BATTLE_WANTS_TO_LEARN_2"};
    static constexpr LocalizedText BATTLE_WANTS_TO_LEARN_3{"BATTLE_WANTS_TO_LEARN_3"};
    // DAIL is spelt this way in the member and in the key. Changing the letters inside the quotes
    // changes which entry is asked for, so the key can be altered only together with the text
    // data. Tournaments have a pair of their own, TOURNAMENT_BLACKED_OUT_DAIL_1 and 2.
    static constexpr LocalizedText BLACKED_OUT_DAIL_1{"BLACKED_OUT_DAIL_1"};
    static constexpr LocalizedText BLACKED_OUT_DAIL_2{"BLACKED_OUT_DAIL_2"};
    static constexpr LocalizedText CM_REWARD_KIBBO_GENERIC{"CM_REWARD_KIBBO_GENERIC"};
    static constexpr LocalizedText CM_REWARD_KIBBO_GENERIC_INVENTORY_FULL{"CM_REWARD_KIBBO_GENERIC_INVENTORY_FULL"};
    static constexpr LocalizedText COINS_TITLE{"COINS_TITLE"};
    static constexpr LocalizedText CONSENT_CONTINUE_BTN_TITLE{"CONSENT_CONTINUE_BTN_TITLE"};
    static constexpr LocalizedText CONSENT_ERROR_DESCRIPTION{"CONSENT_ERROR_DESCRIPTION"};
    static constexpr LocalizedText CONSENT_LAUNCH_DESCRIPTION{"CONSENT_LAUNCH_DESCRIPTION"};
    static constexpr LocalizedText CONSENT_PREFERENCES_TITLE{"CONSENT_PREFERENCES_TITLE"};
    static constexpr LocalizedText COUPON_DESCRIPTION{"COUPON_DESCRIPTION"};
    // The singular COUPON and the plural COUPONS start two different sets of keys here.
    // COUPON_TITLE_FULL and COUPONS_TITLE are separate entries, not forms of one text.
    static constexpr LocalizedText COUPON_TITLE_FULL{"COUPON_TITLE_FULL"};
    static constexpr LocalizedText COUPONS_BTN_GET_MORE{"COUPONS_BTN_GET_MORE"};
    static constexpr LocalizedText COUPONS_TITLE{"COUPONS_TITLE"};
    static constexpr LocalizedText CRAFT_BTN_ADD{"CRAFT_BTN_ADD"};
    static constexpr LocalizedText CRAFT_BTN_CRAFT{"CRAFT_BTN_CRAFT"};
    static constexpr LocalizedText CRAFT_BTN_RECIPES{"CRAFT_BTN_RECIPES"};
    // The key is not the member's name: it ends in _ANDROID. Searching the text data for
    // CRAFT_BTN_TWEET alone as a whole word will not find the entry this constant reads.
    static constexpr LocalizedText CRAFT_BTN_TWEET{"CRAFT_BTN_TWEET_ANDROID"};
    static constexpr LocalizedText CRAFT_DIAL_CRAFT{"CRAFT_DIAL_CRAFT"};
    static constexpr LocalizedText CRAFT_DIAL_CRAFTING{"CRAFT_DIAL_CRAFTING"};
    static constexpr LocalizedText CRAFT_DIAL_NEW_RECIPE{"CRAFT_DIAL_NEW_RECIPE"};
    static constexpr LocalizedText CRAFT_DIAL_NO_ITEMS{"CRAFT_DIAL_NO_ITEMS"};
    static constexpr LocalizedText CRAFT_DIAL_NO_MATCH{"CRAFT_DIAL_NO_MATCH"};
    // NO_ITEMS, ONE_ITEM and NO_MATCH are separate answers. With one item chosen, the text to read
    // is CRAFT_DIAL_ONE_ITEM, so code that tests for an empty selection must keep the count of one
    // as its own case.
    static constexpr LocalizedText CRAFT_DIAL_ONE_ITEM{"CRAFT_DIAL_ONE_ITEM"};
    static constexpr LocalizedText CRAFT_RECIPE_BTN{"CRAFT_RECIPE_BTN"};
    static constexpr LocalizedText CRAFT_RECIPE_DIAL{"CRAFT_RECIPE_DIAL"};
    // The recipe dialogue has a general text and four special ones: LOCKED, MISSING_ITEMS,
    // NOT_ENOUGH_SPACE and QUICK_CRAFT. Since more than one condition may hold at a time, the
    // order in which the caller tests them decides which message the player sees.
    static constexpr LocalizedText CRAFT_RECIPE_DIAL_LOCKED{"CRAFT_RECIPE_DIAL_LOCKED"};
    static constexpr LocalizedText CRAFT_RECIPE_DIAL_MISSING_ITEMS{"CRAFT_RECIPE_DIAL_MISSING_ITEMS"};
    static constexpr LocalizedText CRAFT_RECIPE_DIAL_NOT_ENOUGH_SPACE{"CRAFT_RECIPE_DIAL_NOT_ENOUGH_SPACE"};
    static constexpr LocalizedText CRAFT_RECIPE_DIAL_QUICK_CRAFT{"CRAFT_RECIPE_DIAL_QUICK_CRAFT"};
    static constexpr LocalizedText CRAFT_RECIPE_NAME_LOCKED{"CRAFT_RECIPE_NAME_LOCKED"};
    static constexpr LocalizedText CREDITS_DIALOGUE{"CREDITS_DIALOGUE"};
    static constexpr LocalizedText CUSTOMER_SERVICE_ERROR_CANT_CLAIM_GENERAL{
        "CUSTOMER_SERVICE_ERROR_CANT_CLAIM_GENERAL"};
    // One of three unit abbreviations, with HOURS_ABR and MINUTES_ABR further down in alphabetical
    // order. There is no such abbreviation for seconds, which fits the rule stated above
    // AbbreviateTimeSeconds that a part of a minute counts as a whole one.
    static constexpr LocalizedText DAYS_ABR{"DAYS_ABR"};
    static constexpr LocalizedText DECK_SLOT_EDIT_BTN_MODE{"DECK_SLOT_EDIT_BTN_MODE"};
    static constexpr LocalizedText DECK_SLOT_FTUE_POPUP{"DECK_SLOT_FTUE_POPUP"};
    static constexpr LocalizedText DECK_SLOT_PURCHASE_BTN{"DECK_SLOT_PURCHASE_BTN"};
    // The key differs from the member in two places: it has ZORV in the middle and MODE at the
    // end. The names of its neighbours cannot be used to work it out, so look for the quoted text
    // when you edit the wording.
    static constexpr LocalizedText DECK_SLOT_PURCHASE_DIALOGUE{"DECK_SLOT_PURCHASE_ZORV_DIALOGUE_MODE"};
    static constexpr LocalizedText DECK_SLOT_WITHDRAW_BTN_MODE{"DECK_SLOT_WITHDRAW_BTN_MODE"};
    static constexpr LocalizedText DELETE_SAVE_DATA_CONFIRM{"DELETE_SAVE_DATA_CONFIRM"};
    static constexpr LocalizedText DELETE_SAVE_DATA_CONFIRM_BTN{"DELETE_SAVE_DATA_CONFIRM_BTN"};
    static constexpr LocalizedText FAST_SHOES_BRAZE{"FAST_SHOES_BRAZE"};
    // The member has FTUE in its name and the key has not: this one reads FAST_SHOES_1. The same
    // holds for the next member with FAST_SHOES_2, while FAST_SHOES_BRAZE above keeps its name
    // unchanged.
    static constexpr LocalizedText FAST_SHOES_FTUE_1{"FAST_SHOES_1"};
    static constexpr LocalizedText FAST_SHOES_FTUE_2{"FAST_SHOES_2"};
    static constexpr LocalizedText FTUE_GET_KIBBO_HEALED{"FTUE_GET_KIBBO_HEALED"};
    static constexpr LocalizedText FTUE_GO_TO_PORTAL{"FTUE_GO_TO_PORTAL"};
    static constexpr LocalizedText GACHA_DROP_RATE_BTN_TITLE{"GACHA_DROP_RATE_BTN_TITLE"};
    static constexpr LocalizedText GACHA_GUARANTEED_TITLE{"GACHA_GUARANTEED_TITLE"};
    static constexpr LocalizedText GACHA_KIBBO_LEVELS_TITLE{"GACHA_KIBBO_LEVELS_TITLE"};
    static constexpr LocalizedText GACHA_KIBBO_TITLE{"GACHA_KIBBO_TITLE"};
    // The form for ONE is a separate entry from GACHA_KIBBO_TITLE. Nothing here looks at a number,
    // so the caller has to compare its count with one and choose.
    static constexpr LocalizedText GACHA_KIBBO_TITLE_ONE{"GACHA_KIBBO_TITLE_ONE"};
    static constexpr LocalizedText GACHA_LOAD_DATA_FAILED{"GACHA_LOAD_DATA_FAILED"};
    static constexpr LocalizedText GACHA_LOAD_DATA_FAILED_BUTTON{"GACHA_LOAD_DATA_FAILED_BUTTON"};
    static constexpr LocalizedText GACHA_PRODUCT_ITEMS_TITLE{"GACHA_PRODUCT_ITEMS_TITLE"};
    // Partner of GACHA_PRODUCT_ITEMS_TITLE. Here the plural carries the suffix and the bare name
    // is the other form, the reverse of GACHA_KIBBO_TITLE and GACHA_KIBBO_TITLE_ONE above, so do
    // not copy the test from one pair to the other unchanged.
    static constexpr LocalizedText GACHA_PRODUCT_ITEMS_TITLE_PLURAL{"GACHA_PRODUCT_ITEMS_TITLE_PLURAL"};
    static constexpr LocalizedText GACHA_PRODUCT_KIBBO_COUNT_BUY_UPGRADE_DESC{
        "GACHA_PRODUCT_KIBBO_COUNT_BUY_UPGRADE_DESC"};
    static constexpr LocalizedText GACHA_PRODUCT_KIBBO_COUNT_WARNING_BTN{"GACHA_PRODUCT_KIBBO_COUNT_WARNING_BTN"};
    static constexpr LocalizedText GACHA_PRODUCT_KIBBO_COUNT_WARNING_DESC{"GACHA_PRODUCT_KIBBO_COUNT_WARNING_DESC"};
    static constexpr LocalizedText GAME_MODE_CAMPAIGN_TITLE{"GAME_MODE_CAMPAIGN_TITLE"};
    static constexpr LocalizedText GAME_MODE_MULTIPLAYER_TITLE{"GAME_MODE_MULTIPLAYER_TITLE"};
    // Both GACHA and GATCHA occur as prefixes, and the spelling is part of the key. A search for
    // one does not find the other, so look for both when you change texts of this feature.
    static constexpr LocalizedText GATCHA_FTUE_COUPONS_TO_SPEND{"GATCHA_FTUE_COUPONS_TO_SPEND"};
    static constexpr LocalizedText GATCHA_FTUE_FINAL_POPUP{"GATCHA_FTUE_FINAL_POPUP"};
    static constexpr LocalizedText GATCHA_FTUE_FIRST_TIME_OPEN{"GATCHA_FTUE_FIRST_TIME_OPEN"};
    static constexpr LocalizedText GP_BANNER_TITLE{"GP_BANNER_TITLE"};
    static constexpr LocalizedText GP_CHANCE{"GP_CHANCE"};
    static constexpr LocalizedText GP_ENDS_IN{"GP_ENDS_IN"};
    static constexpr LocalizedText HOURS_ABR{"HOURS_ABR"};
    // The IAP at the start of these names is part of the key and does not select a page. They use
    // the one-argument form like their neighbours, unlike the PROMO_PACK members at the end, which
    // pass eGooglePage::IAP. Adding the page here would send the lookup elsewhere.
    static constexpr LocalizedText IAP_CONNECTING_TO_STORE{"IAP_CONNECTING_TO_STORE"};
    static constexpr LocalizedText IAP_PICTURES_FAILED{"IAP_PICTURES_FAILED"};
    static constexpr LocalizedText IAP_PURCHASE_BRINLO_PACK_BTN_SALE{"IAP_PURCHASE_BRINLO_PACK_BTN_SALE"};
    static constexpr LocalizedText IAP_PURCHASE_COUPON_BTN_EXTRA{"IAP_PURCHASE_COUPON_BTN_EXTRA"};
    static constexpr LocalizedText IAP_PURCHASE_COUPON_BTN_SALE{"IAP_PURCHASE_COUPON_BTN_SALE"};
    // The suffix DEFAULT marks one entry among others and has no effect in code: nothing in this
    // class falls back to it when another lookup finds no text.
    static constexpr LocalizedText IAP_PURCHASE_DIALOGUE_TITLE_DEFAULT{"IAP_PURCHASE_DIALOGUE_TITLE_DEFAULT"};
    static constexpr LocalizedText IAP_PURCHASE_FAILED{"IAP_PURCHASE_FAILED"};
    static constexpr LocalizedText IAP_PURCHASE_HALLOWEEN_PACK_BTN_SALE{"IAP_PURCHASE_HALLOWEEN_PACK_BTN_SALE"};
    static constexpr LocalizedText IAP_PURCHASE_SUCCESS{"IAP_PURCHASE_SUCCESS"};
    // Restoring purchases has its own pair of outcomes, apart from IAP_PURCHASE_FAILED and
    // IAP_PURCHASE_SUCCESS. Code that handles both actions must keep track of which one it started
    // in order to report the right result.
    static constexpr LocalizedText IAP_RESTORE_PURCHASES_FAILED{"IAP_RESTORE_PURCHASES_FAILED"};
    static constexpr LocalizedText IAP_RESTORE_PURCHASES_SUCCESS{"IAP_RESTORE_PURCHASES_SUCCESS"};
    static constexpr LocalizedText IAP_SIGN_IN_TO_GOOGLE_PLAY{"IAP_SIGN_IN_TO_GOOGLE_PLAY"};
    static constexpr LocalizedText INTERSTITIAL_LOADING{"INTERSTITIAL_LOADING"};
    static constexpr LocalizedText INVESTMENT_BEGIN_CANNOT_CONNECT_POPUP{"INVESTMENT_BEGIN_CANNOT_CONNECT_POPUP"};
    static constexpr LocalizedText INVESTMENT_BEGIN_WAIT_POPUP{"INVESTMENT_BEGIN_WAIT_POPUP"};
    static constexpr LocalizedText INVESTMENT_BEGUN_POPUP{"INVESTMENT_BEGUN_POPUP"};
    static constexpr LocalizedText INVESTMENT_BTN_BEGIN{"INVESTMENT_BTN_BEGIN"};
    static constexpr LocalizedText INVESTMENT_BTN_COLLECT{"INVESTMENT_BTN_COLLECT"};
    // COMPLETE and COMPLETE_MSG are two entries for the same state, one a prefix of the other. Use
    // the full name when searching, or a change meant for one will touch both.
    static constexpr LocalizedText INVESTMENT_CELL_COMPLETE{"INVESTMENT_CELL_COMPLETE"};
    static constexpr LocalizedText INVESTMENT_CELL_COMPLETE_MSG{"INVESTMENT_CELL_COMPLETE_MSG"};
    static constexpr LocalizedText INVESTMENT_CELL_DEPOSIT{"INVESTMENT_CELL_DEPOSIT"};
    static constexpr LocalizedText INVESTMENT_CELL_DURATION{"INVESTMENT_CELL_DURATION"};
    static constexpr LocalizedText INVESTMENT_CELL_RETURN{"INVESTMENT_CELL_RETURN"};
    static constexpr LocalizedText INVESTMENT_CELL_TIME_LEFT{"INVESTMENT_CELL_TIME_LEFT"};
    static constexpr LocalizedText INVESTMENT_COLLECTED_DIAL{"INVESTMENT_COLLECTED_DIAL"};
    static constexpr LocalizedText INVESTMENT_DIAL{"INVESTMENT_DIAL"};
    static constexpr LocalizedText INVESTMENT_NOT_COMPLETE_POPUP{"INVESTMENT_NOT_COMPLETE_POPUP"};
    static constexpr LocalizedText INVESTMENT_NOT_ENOUGH_DIAL{"INVESTMENT_NOT_ENOUGH_DIAL"};
    static constexpr LocalizedText INVESTMENT_RESULTS_WAIT_POPUP{"INVESTMENT_RESULTS_WAIT_POPUP"};
    // The selected investment has three states, idle, in progress and results, with one dialogue
    // each. The bootcamp texts KIBBO_STORAGE_BOOTCAMP_DIAL_SELECTED_IDLE, IN_PROGRESS and RESULTS
    // use the same three, so a fourth state in either feature would need a text of its own.
    static constexpr LocalizedText INVESTMENT_SELECTED_IDLE_DIAL{"INVESTMENT_SELECTED_IDLE_DIAL"};
    static constexpr LocalizedText INVESTMENT_SELECTED_IN_PROGRESS_DIAL{"INVESTMENT_SELECTED_IN_PROGRESS_DIAL"};
    static constexpr LocalizedText INVESTMENT_SELECTED_RESULTS_DIAL{"INVESTMENT_SELECTED_RESULTS_DIAL"};
    // A cure that does nothing has four texts: ALL, FAINTED, PARALYSIS and POISON. The reason is
    // in the key, so the code that applies the item must pass the reason on, and not just a failed
    // flag, for the right one to be chosen.
    static constexpr LocalizedText ITEM_APPLY_CURE_FAILED_ALL{"ITEM_APPLY_CURE_FAILED_ALL"};
    static constexpr LocalizedText ITEM_APPLY_CURE_FAILED_FAINTED{"ITEM_APPLY_CURE_FAILED_FAINTED"};
    static constexpr LocalizedText ITEM_APPLY_CURE_FAILED_PARALYSIS{"ITEM_APPLY_CURE_FAILED_PARALYSIS"};
    static constexpr LocalizedText ITEM_APPLY_CURE_FAILED_POISON{"ITEM_APPLY_CURE_FAILED_POISON"};
    static constexpr LocalizedText ITEM_APPLY_CURE_FULL{"ITEM_APPLY_CURE_FULL"};
    static constexpr LocalizedText ITEM_APPLY_FAILED_ALIVE{"ITEM_APPLY_FAILED_ALIVE"};
    static constexpr LocalizedText ITEM_APPLY_FAILED_POSTWICK{"ITEM_APPLY_FAILED_POSTWICK"};
    static constexpr LocalizedText ITEM_APPLY_HP{"ITEM_APPLY_HP"};
    // HP and PP items share the same two refusals, FAINTED and FULL. Both can be worth testing for
    // the same target, and whichever is tested first decides the message, so keep the order alike
    // for the two kinds of item.
    static constexpr LocalizedText ITEM_APPLY_HP_FAILED_FAINTED{"ITEM_APPLY_HP_FAILED_FAINTED"};
    static constexpr LocalizedText ITEM_APPLY_HP_FAILED_FULL{"ITEM_APPLY_HP_FAILED_FULL"};
    static constexpr LocalizedText ITEM_APPLY_MR_GLIMMET{"ITEM_APPLY_MR_GLIMMET"};
    static constexpr LocalizedText ITEM_APPLY_PARALYSED{"ITEM_APPLY_PARALYSED"};
    static constexpr LocalizedText ITEM_APPLY_POISONED{"ITEM_APPLY_POISONED"};
    static constexpr LocalizedText ITEM_APPLY_PP{"ITEM_APPLY_PP"};
    // PP and PP_ALL are separate wordings, while their two failure texts below are shared. HP has
    // no ALL form.
    static constexpr LocalizedText ITEM_APPLY_PP_ALL{"ITEM_APPLY_PP_ALL"};
    static constexpr LocalizedText ITEM_APPLY_PP_FAILED_FAINTED{"ITEM_APPLY_PP_FAILED_FAINTED"};
    static constexpr LocalizedText ITEM_APPLY_PP_FAILED_FULL{"ITEM_APPLY_PP_FAILED_FULL"};
    static constexpr LocalizedText ITEM_APPLY_REVIVE{"ITEM_APPLY_REVIVE"};
    static constexpr LocalizedText ITEM_APPLY_STAT_INCREASE{"ITEM_APPLY_STAT_INCREASE"};
    static constexpr LocalizedText ITEM_BOUGHT{"ITEM_BOUGHT"};
    static constexpr LocalizedText ITEM_BUY{"ITEM_BUY"};
    static constexpr LocalizedText ITEM_BUY_NO_COIN{"ITEM_BUY_NO_COIN"};
    static constexpr LocalizedText ITEM_FOUND{"ITEM_FOUND"};
    // Finding an item has one text for success and one for no room. The caller has to know whether
    // the item was stored before it picks, because neither constant carries that result.
    static constexpr LocalizedText ITEM_FOUND_NO_SPACE{"ITEM_FOUND_NO_SPACE"};
    static constexpr LocalizedText ITEM_LIFESTEAL_HP{"ITEM_LIFESTEAL_HP"};
    static constexpr LocalizedText ITEM_REWARD_NO_SPACE_BUT_COINS{"ITEM_REWARD_NO_SPACE_BUT_COINS"};
    static constexpr LocalizedText KIBBO_CHIPS_FTUE_STARTUP{"KIBBO_CHIPS_FTUE_STARTUP"};
    static constexpr LocalizedText KIBBO_EGG_HATCHED{"KIBBO_EGG_HATCHED"};
    // Three elements in alphabetical order. That order says nothing of which one beats which, so
    // take no battle rule from the position of these members.
    static constexpr LocalizedText KIBBO_ELEMENT_PAPER{"KIBBO_ELEMENT_PAPER"};
    static constexpr LocalizedText KIBBO_ELEMENT_ROCK{"KIBBO_ELEMENT_ROCK"};
    static constexpr LocalizedText KIBBO_ELEMENT_SCISSORS{"KIBBO_ELEMENT_SCISSORS"};
    static constexpr LocalizedText KIBBO_HEALING_CENTER_BTN_HEAL{"KIBBO_HEALING_CENTER_BTN_HEAL"};
    static constexpr LocalizedText KIBBO_HEALING_CENTER_DIAL{"KIBBO_HEALING_CENTER_DIAL"};
    static constexpr LocalizedText KIBBO_HEALING_CENTER_HEALING_1{"KIBBO_HEALING_CENTER_HEALING_1"};
    static constexpr LocalizedText KIBBO_HEALING_CENTER_HEALING_2{"KIBBO_HEALING_CENTER_HEALING_2"};
    static constexpr LocalizedText KIBBO_HEALING_CENTER_HEALING_3{"KIBBO_HEALING_CENTER_HEALING_3"};
    // MP_1 is a text beside the numbered three and not a fourth step. Code that plays HEALING_1, 2
    // and 3 in turn should not run on into it.
    static constexpr LocalizedText KIBBO_HEALING_CENTER_HEALING_MP_1{"KIBBO_HEALING_CENTER_HEALING_MP_1"};
    static constexpr LocalizedText KIBBO_HEALING_CENTER_REVIVE{"KIBBO_HEALING_CENTER_REVIVE"};
    static constexpr LocalizedText KIBBO_HEALING_CENTER_REVIVE_WORLD_LOST{"KIBBO_HEALING_CENTER_REVIVE_WORLD_LOST"};
    static constexpr LocalizedText KIBBO_LAB_BTN_SELECT{"KIBBO_LAB_BTN_SELECT"};
    static constexpr LocalizedText KIBBO_LAB_DIAL{"KIBBO_LAB_DIAL"};
    static constexpr LocalizedText KIBBO_LAB_LOCKED_DIAL{"KIBBO_LAB_LOCKED_DIAL"};
    static constexpr LocalizedText KIBBO_LAB_NO_ATTACKS{"KIBBO_LAB_NO_ATTACKS"};
    static constexpr LocalizedText KIBBO_LAB_NO_ATTACKS_LEARNED{"KIBBO_LAB_NO_ATTACKS_LEARNED"};
    // The warning about attacks not learned has its own two buttons, CONTINUE and DISCARD. They
    // are worded for this one question, so do not reuse the YES and NO labels of the save question
    // below.
    static constexpr LocalizedText KIBBO_LAB_NO_ATTACKS_LEARNED_BTN_CONTINUE{
        "KIBBO_LAB_NO_ATTACKS_LEARNED_BTN_CONTINUE"};
    static constexpr LocalizedText KIBBO_LAB_NO_ATTACKS_LEARNED_BTN_DISCARD{"KIBBO_LAB_NO_ATTACKS_LEARNED_BTN_DISCARD"};
    static constexpr LocalizedText KIBBO_LAB_NO_SLOTS{"KIBBO_LAB_NO_SLOTS"};
    static constexpr LocalizedText KIBBO_LAB_PICK_ATTACK_DIAL{"KIBBO_LAB_PICK_ATTACK_DIAL"};
    // Two questions follow, SAVE_CHANGES and SAVE_CHANGES_BUY, each with its own NO and YES button
    // key. Keep a question with its own buttons: the labels can be worded differently although the
    // names look alike.
    static constexpr LocalizedText KIBBO_LAB_SAVE_CHANGES{"KIBBO_LAB_SAVE_CHANGES"};
    static constexpr LocalizedText KIBBO_LAB_SAVE_CHANGES_BTN_NO{"KIBBO_LAB_SAVE_CHANGES_BTN_NO"};
    static constexpr LocalizedText KIBBO_LAB_SAVE_CHANGES_BTN_YES{"KIBBO_LAB_SAVE_CHANGES_BTN_YES"};
    static constexpr LocalizedText KIBBO_LAB_SAVE_CHANGES_BUY{"KIBBO_LAB_SAVE_CHANGES_BUY"};
    static constexpr LocalizedText KIBBO_LAB_SAVE_CHANGES_BUY_BTN_NO{"KIBBO_LAB_SAVE_CHANGES_BUY_BTN_NO"};
    static constexpr LocalizedText KIBBO_LAB_SAVE_CHANGES_BUY_BTN_YES{"KIBBO_LAB_SAVE_CHANGES_BUY_BTN_YES"};
    static constexpr LocalizedText KIBBO_LAB_SAVE_CHANGES_CONFIRMATION{"KIBBO_LAB_SAVE_CHANGES_CONFIRMATION"};
    static constexpr LocalizedText KIBBO_LAB_TITLE_FORGOT_ATTACKS{"KIBBO_LAB_TITLE_FORGOT_ATTACKS"};
    static constexpr LocalizedText KIBBO_LEVEL_ABBREV{"KIBBO_LEVEL_ABBREV"};
    static constexpr LocalizedText KIBBO_MAX_LEVEL_REACHED{"KIBBO_MAX_LEVEL_REACHED"};
    static constexpr LocalizedText KIBBO_STATS_BTN_ABOUT{"KIBBO_STATS_BTN_ABOUT"};
    static constexpr LocalizedText KIBBO_STATS_BTN_LOCK{"KIBBO_STATS_BTN_LOCK"};
    static constexpr LocalizedText KIBBO_STATS_BTN_RELEASE{"KIBBO_STATS_BTN_RELEASE"};
    static constexpr LocalizedText KIBBO_STATS_BTN_UNLOCK{"KIBBO_STATS_BTN_UNLOCK"};
    static constexpr LocalizedText KIBBO_STATS_DIAL{"KIBBO_STATS_DIAL"};
    static constexpr LocalizedText KIBBO_STATS_DIMENSION{"KIBBO_STATS_DIMENSION"};
    static constexpr LocalizedText KIBBO_STATS_DIMENSION_TITLE{"KIBBO_STATS_DIMENSION_TITLE"};
    static constexpr LocalizedText KIBBO_STATS_RELEASE_BTN{"KIBBO_STATS_RELEASE_BTN"};
    static constexpr LocalizedText KIBBO_STATS_RELEASE_DESCRIPTION{"KIBBO_STATS_RELEASE_DESCRIPTION"};
    // Five reasons stop a release, one text for each: bootcamp, last alive, last, original and
    // tournament. LAST_ALIVE_KIBBO and LAST_KIBBO are distinct cases that can hold together, for
    // example when a single living one is owned, so the order of the checks settles which is
    // shown.
    static constexpr LocalizedText KIBBO_STATS_RELEASE_FAIL_BOOTCAMP{"KIBBO_STATS_RELEASE_FAIL_BOOTCAMP"};
    static constexpr LocalizedText KIBBO_STATS_RELEASE_FAIL_LAST_ALIVE_KIBBO{
        "KIBBO_STATS_RELEASE_FAIL_LAST_ALIVE_KIBBO"};
    static constexpr LocalizedText KIBBO_STATS_RELEASE_FAIL_LAST_KIBBO{"KIBBO_STATS_RELEASE_FAIL_LAST_KIBBO"};
    static constexpr LocalizedText KIBBO_STATS_RELEASE_FAIL_ORIGINAL_KIBBO{"KIBBO_STATS_RELEASE_FAIL_ORIGINAL_KIBBO"};
    static constexpr LocalizedText KIBBO_STATS_RELEASE_FAIL_TOURNAMENT{"KIBBO_STATS_RELEASE_FAIL_TOURNAMENT"};
    // The translated label. The numbers beside it are laid out by KIBBO_STAT_HP_VALUE at the top
    // of the class, which is a plain string_view and is not called. PP has a label here but no
    // such pattern.
    static constexpr LocalizedText KIBBO_STAT_HP{"KIBBO_STAT_HP"};
    static constexpr LocalizedText KIBBO_STAT_PP{"KIBBO_STAT_PP"};
    static constexpr LocalizedText KIBBO_STORAGE_BOOTCAMP_BEGIN_CANNOT_CONNECT{
        "KIBBO_STORAGE_BOOTCAMP_BEGIN_CANNOT_CONNECT"};
    static constexpr LocalizedText KIBBO_STORAGE_BOOTCAMP_BEGIN_CONFIRM{"KIBBO_STORAGE_BOOTCAMP_BEGIN_CONFIRM"};
    // KIBBOIES is spelt the same in the member and in the key, while other keys use KIBBOS. Keep
    // the quoted spelling as it is unless the entry in the text data changes with it.
    static constexpr LocalizedText KIBBO_STORAGE_BOOTCAMP_BEGIN_FAIL_NO_KIBBOIES{
        "KIBBO_STORAGE_BOOTCAMP_BEGIN_FAIL_NO_KIBBOIES"};
    static constexpr LocalizedText KIBBO_STORAGE_BOOTCAMP_BEGIN_FAIL_ON_BOOTCAMP{
        "KIBBO_STORAGE_BOOTCAMP_BEGIN_FAIL_ON_BOOTCAMP"};
    static constexpr LocalizedText KIBBO_STORAGE_BOOTCAMP_BEGIN_FAIL_OUT{"KIBBO_STORAGE_BOOTCAMP_BEGIN_FAIL_OUT"};
    static constexpr LocalizedText KIBBO_STORAGE_BOOTCAMP_BEGIN_WAIT_POPUP{"KIBBO_STORAGE_BOOTCAMP_BEGIN_WAIT_POPUP"};
    static constexpr LocalizedText KIBBO_STORAGE_BOOTCAMP_BEGUN_POPUP{"KIBBO_STORAGE_BOOTCAMP_BEGUN_POPUP"};
    static constexpr LocalizedText KIBBO_STORAGE_BOOTCAMP_BTN_BEGIN{"KIBBO_STORAGE_BOOTCAMP_BTN_BEGIN"};
    static constexpr LocalizedText KIBBO_STORAGE_BOOTCAMP_BTN_EDIT{"KIBBO_STORAGE_BOOTCAMP_BTN_EDIT"};
    static constexpr LocalizedText KIBBO_STORAGE_BOOTCAMP_BTN_EXPEDITE{"KIBBO_STORAGE_BOOTCAMP_BTN_EXPEDITE"};
    static constexpr LocalizedText KIBBO_STORAGE_BOOTCAMP_BTN_RESULTS{"KIBBO_STORAGE_BOOTCAMP_BTN_RESULTS"};
    // The cell titles cover the same three states as the DIAL_SELECTED texts below: idle, in
    // progress and results. Choose the title and the dialogue from one state value, or the cell
    // and the dialogue can contradict each other.
    static constexpr LocalizedText KIBBO_STORAGE_BOOTCAMP_CELL_IDLE_TITLE{"KIBBO_STORAGE_BOOTCAMP_CELL_IDLE_TITLE"};
    static constexpr LocalizedText KIBBO_STORAGE_BOOTCAMP_CELL_IN_PROGRESS_TITLE{
        "KIBBO_STORAGE_BOOTCAMP_CELL_IN_PROGRESS_TITLE"};
    static constexpr LocalizedText KIBBO_STORAGE_BOOTCAMP_CELL_LEVEL{"KIBBO_STORAGE_BOOTCAMP_CELL_LEVEL"};
    static constexpr LocalizedText KIBBO_STORAGE_BOOTCAMP_CELL_RESULTS_TITLE{
        "KIBBO_STORAGE_BOOTCAMP_CELL_RESULTS_TITLE"};
    static constexpr LocalizedText KIBBO_STORAGE_BOOTCAMP_DIAL{"KIBBO_STORAGE_BOOTCAMP_DIAL"};
    static constexpr LocalizedText KIBBO_STORAGE_BOOTCAMP_DIAL_SELECTED_IDLE{
        "KIBBO_STORAGE_BOOTCAMP_DIAL_SELECTED_IDLE"};
    static constexpr LocalizedText KIBBO_STORAGE_BOOTCAMP_DIAL_SELECTED_IN_PROGRESS{
        "KIBBO_STORAGE_BOOTCAMP_DIAL_SELECTED_IN_PROGRESS"};
    static constexpr LocalizedText KIBBO_STORAGE_BOOTCAMP_DIAL_SELECTED_RESULTS{
        "KIBBO_STORAGE_BOOTCAMP_DIAL_SELECTED_RESULTS"};
    static constexpr LocalizedText KIBBO_STORAGE_BOOTCAMP_EXPEDITE_POPUP_CONFIRM{
        "KIBBO_STORAGE_BOOTCAMP_EXPEDITE_POPUP_CONFIRM"};
    // CONFIRM asks about the expedite itself and COUPONS is the popup that has its own BTN_BUY
    // label. The button key extends the popup key, so a prefix search finds both.
    static constexpr LocalizedText KIBBO_STORAGE_BOOTCAMP_EXPEDITE_POPUP_COUPONS{
        "KIBBO_STORAGE_BOOTCAMP_EXPEDITE_POPUP_COUPONS"};
    static constexpr LocalizedText KIBBO_STORAGE_BOOTCAMP_EXPEDITE_POPUP_COUPONS_BTN_BUY{
        "KIBBO_STORAGE_BOOTCAMP_EXPEDITE_POPUP_COUPONS_BTN_BUY"};
    static constexpr LocalizedText KIBBO_STORAGE_BOOTCAMP_NOT_COMPLETE_POPUP{
        "KIBBO_STORAGE_BOOTCAMP_NOT_COMPLETE_POPUP"};
    static constexpr LocalizedText KIBBO_STORAGE_BOOTCAMP_VIEW_RESULTS_WAIT_POPUP{
        "KIBBO_STORAGE_BOOTCAMP_VIEW_RESULTS_WAIT_POPUP"};
    static constexpr LocalizedText KIBBO_STORAGE_BTN_BOOTCAMP{"KIBBO_STORAGE_BTN_BOOTCAMP"};
    static constexpr LocalizedText KIBBO_STORAGE_BTN_COMBINE{"KIBBO_STORAGE_BTN_COMBINE"};
    static constexpr LocalizedText KIBBO_STORAGE_BTN_DECKS{"KIBBO_STORAGE_BTN_DECKS"};
    static constexpr LocalizedText KIBBO_STORAGE_CELL_NEW_BAR{"KIBBO_STORAGE_CELL_NEW_BAR"};
    static constexpr LocalizedText KIBBO_STORAGE_COMBINE_BTN_COMBINE{"KIBBO_STORAGE_COMBINE_BTN_COMBINE"};
    static constexpr LocalizedText KIBBO_STORAGE_COMBINE_DIAL_COMBINED{"KIBBO_STORAGE_COMBINE_DIAL_COMBINED"};
    static constexpr LocalizedText KIBBO_STORAGE_COMBINE_DIAL_COMBINE_FAIL{"KIBBO_STORAGE_COMBINE_DIAL_COMBINE_FAIL"};
    // The combine failure has a general text and one for bootcamp. Test for the special case
    // first; if the general one is tested first, this text can be passed over.
    static constexpr LocalizedText KIBBO_STORAGE_COMBINE_DIAL_COMBINE_FAIL_BOOTCAMP{
        "KIBBO_STORAGE_COMBINE_DIAL_COMBINE_FAIL_BOOTCAMP"};
    static constexpr LocalizedText KIBBO_STORAGE_COMBINE_DIAL_COMBINING{"KIBBO_STORAGE_COMBINE_DIAL_COMBINING"};
    // The digit is the number selected: 0, 1 and 2 have a text each. SELECTED_1_FAIL and
    // SELECTED_FALSE are outcomes and not counts, so a mapping from a count must stop at 2 and
    // treat those two apart.
    static constexpr LocalizedText KIBBO_STORAGE_COMBINE_DIAL_SELECTED_0{"KIBBO_STORAGE_COMBINE_DIAL_SELECTED_0"};
    static constexpr LocalizedText KIBBO_STORAGE_COMBINE_DIAL_SELECTED_1{"KIBBO_STORAGE_COMBINE_DIAL_SELECTED_1"};
    static constexpr LocalizedText KIBBO_STORAGE_COMBINE_DIAL_SELECTED_1_FAIL{
        "KIBBO_STORAGE_COMBINE_DIAL_SELECTED_1_FAIL"};
    static constexpr LocalizedText KIBBO_STORAGE_COMBINE_DIAL_SELECTED_2{"KIBBO_STORAGE_COMBINE_DIAL_SELECTED_2"};
    static constexpr LocalizedText KIBBO_STORAGE_COMBINE_DIAL_SELECTED_FALSE{
        "KIBBO_STORAGE_COMBINE_DIAL_SELECTED_FALSE"};
    static constexpr LocalizedText KIBBO_STORAGE_DECKS_ACTIVE{"KIBBO_STORAGE_DECKS_ACTIVE"};
    static constexpr LocalizedText KIBBO_STORAGE_DECKS_BTN_EDIT{"KIBBO_STORAGE_DECKS_BTN_EDIT"};
    static constexpr LocalizedText KIBBO_STORAGE_DECKS_BTN_WITHDRAW{"KIBBO_STORAGE_DECKS_BTN_WITHDRAW"};
    static constexpr LocalizedText KIBBO_STORAGE_DECKS_DECK{"KIBBO_STORAGE_DECKS_DECK"};
    static constexpr LocalizedText KIBBO_STORAGE_DECKS_DIAL{"KIBBO_STORAGE_DECKS_DIAL"};
    static constexpr LocalizedText KIBBO_STORAGE_DECKS_DIAL_EDIT_FAIL_FAINTED{
        "KIBBO_STORAGE_DECKS_DIAL_EDIT_FAIL_FAINTED"};
    static constexpr LocalizedText KIBBO_STORAGE_DECKS_DIAL_SELECTED{"KIBBO_STORAGE_DECKS_DIAL_SELECTED"};
    static constexpr LocalizedText KIBBO_STORAGE_DECKS_DIAL_WITHDRAWN{"KIBBO_STORAGE_DECKS_DIAL_WITHDRAWN"};
    // The two failure keys for a deck differ in verb form: WITHDRAWN_FAIL_BOOTCAMP here and
    // WITHDRAW_FAIL_FAINTED on the next member. Replacing only the last word does not lead from
    // one to the other.
    static constexpr LocalizedText KIBBO_STORAGE_DECKS_DIAL_WITHDRAWN_FAIL_BOOTCAMP{
        "KIBBO_STORAGE_DECKS_DIAL_WITHDRAWN_FAIL_BOOTCAMP"};
    static constexpr LocalizedText KIBBO_STORAGE_DECKS_DIAL_WITHDRAW_FAIL_FAINTED{
        "KIBBO_STORAGE_DECKS_DIAL_WITHDRAW_FAIL_FAINTED"};
    static constexpr LocalizedText KIBBO_STORAGE_DIAL{"KIBBO_STORAGE_DIAL"};
    // The bootcamp editor and the deck editor below have parallel sets, with EDIT_BOOTCAMP and
    // EDIT_DECK in the same place of the name. They are not identical: the failures differ, and
    // the button labels exist under EDIT_DECK alone.
    static constexpr LocalizedText KIBBO_STORAGE_EDIT_BOOTCAMP_DIAL{"KIBBO_STORAGE_EDIT_BOOTCAMP_DIAL"};
    static constexpr LocalizedText KIBBO_STORAGE_EDIT_BOOTCAMP_DIAL_DEPOSIT{"KIBBO_STORAGE_EDIT_BOOTCAMP_DIAL_DEPOSIT"};
    static constexpr LocalizedText KIBBO_STORAGE_EDIT_BOOTCAMP_DIAL_PARTY_SELECTED{
        "KIBBO_STORAGE_EDIT_BOOTCAMP_DIAL_PARTY_SELECTED"};
    static constexpr LocalizedText KIBBO_STORAGE_EDIT_BOOTCAMP_DIAL_STORED_SELECTED{
        "KIBBO_STORAGE_EDIT_BOOTCAMP_DIAL_STORED_SELECTED"};
    static constexpr LocalizedText KIBBO_STORAGE_EDIT_BOOTCAMP_DIAL_WITHDRAW{
        "KIBBO_STORAGE_EDIT_BOOTCAMP_DIAL_WITHDRAW"};
    // FAIL and FAIL_OUT are two reasons, and the first name is a prefix of the second. Choose the
    // more specific one on its own condition before falling back on the plain one.
    static constexpr LocalizedText KIBBO_STORAGE_EDIT_BOOTCAMP_DIAL_WITHDRAW_FAIL{
        "KIBBO_STORAGE_EDIT_BOOTCAMP_DIAL_WITHDRAW_FAIL"};
    static constexpr LocalizedText KIBBO_STORAGE_EDIT_BOOTCAMP_DIAL_WITHDRAW_FAIL_OUT{
        "KIBBO_STORAGE_EDIT_BOOTCAMP_DIAL_WITHDRAW_FAIL_OUT"};
    static constexpr LocalizedText KIBBO_STORAGE_EDIT_BOOTCAMP_HEADER{"KIBBO_STORAGE_EDIT_BOOTCAMP_HEADER"};
    static constexpr LocalizedText KIBBO_STORAGE_EDIT_DECK_BTN_DEPOSIT{"KIBBO_STORAGE_EDIT_DECK_BTN_DEPOSIT"};
    static constexpr LocalizedText KIBBO_STORAGE_EDIT_DECK_BTN_STATS{"KIBBO_STORAGE_EDIT_DECK_BTN_STATS"};
    static constexpr LocalizedText KIBBO_STORAGE_EDIT_DECK_BTN_WITHDRAW{"KIBBO_STORAGE_EDIT_DECK_BTN_WITHDRAW"};
    static constexpr LocalizedText KIBBO_STORAGE_EDIT_DECK_COUNTER_TITLE{"KIBBO_STORAGE_EDIT_DECK_COUNTER_TITLE"};
    static constexpr LocalizedText KIBBO_STORAGE_EDIT_DECK_DIAL{"KIBBO_STORAGE_EDIT_DECK_DIAL"};
    static constexpr LocalizedText KIBBO_STORAGE_EDIT_DECK_DIAL_DEPOSIT{"KIBBO_STORAGE_EDIT_DECK_DIAL_DEPOSIT"};
    static constexpr LocalizedText KIBBO_STORAGE_EDIT_DECK_DIAL_DEPOSIT_FAIL{
        "KIBBO_STORAGE_EDIT_DECK_DIAL_DEPOSIT_FAIL"};
    static constexpr LocalizedText KIBBO_STORAGE_EDIT_DECK_DIAL_PARTY_SELECTED{
        "KIBBO_STORAGE_EDIT_DECK_DIAL_PARTY_SELECTED"};
    static constexpr LocalizedText KIBBO_STORAGE_EDIT_DECK_DIAL_STORED_SELECTED{
        "KIBBO_STORAGE_EDIT_DECK_DIAL_STORED_SELECTED"};
    static constexpr LocalizedText KIBBO_STORAGE_EDIT_DECK_DIAL_WITHDRAW{"KIBBO_STORAGE_EDIT_DECK_DIAL_WITHDRAW"};
    // Withdrawing to a deck can fail for three reasons, BOOTCAMP, FULL and TRADE_LOCKED, and no
    // general failure text stands beside them. A new reason needs a new key, since the closest
    // existing wording would name a cause that does not apply.
    static constexpr LocalizedText KIBBO_STORAGE_EDIT_DECK_DIAL_WITHDRAW_FAIL_BOOTCAMP{
        "KIBBO_STORAGE_EDIT_DECK_DIAL_WITHDRAW_FAIL_BOOTCAMP"};
    static constexpr LocalizedText KIBBO_STORAGE_EDIT_DECK_DIAL_WITHDRAW_FAIL_FULL{
        "KIBBO_STORAGE_EDIT_DECK_DIAL_WITHDRAW_FAIL_FULL"};
    static constexpr LocalizedText KIBBO_STORAGE_EDIT_DECK_DIAL_WITHDRAW_FAIL_TRADE_LOCKED{
        "KIBBO_STORAGE_EDIT_DECK_DIAL_WITHDRAW_FAIL_TRADE_LOCKED"};
    static constexpr LocalizedText KIBBO_STORAGE_EDIT_DECK_HEADER_DECK{"KIBBO_STORAGE_EDIT_DECK_HEADER_DECK"};
    static constexpr LocalizedText KIBBO_STORAGE_EDIT_DECK_HEADER_STORED{"KIBBO_STORAGE_EDIT_DECK_HEADER_STORED"};
    static constexpr LocalizedText KIBBO_STORAGE_EDIT_DECK_SORT_BTN_LEVEL{"KIBBO_STORAGE_EDIT_DECK_SORT_BTN_LEVEL"};
    static constexpr LocalizedText KIBBO_STORAGE_EDIT_DECK_SORT_BTN_NAME{"KIBBO_STORAGE_EDIT_DECK_SORT_BTN_NAME"};
    static constexpr LocalizedText KIBBO_STORAGE_EDIT_DECK_SORT_BTN_TYPE{"KIBBO_STORAGE_EDIT_DECK_SORT_BTN_TYPE"};
    static constexpr LocalizedText KIBBO_STORAGE_EDIT_DECK_SORT_TITLE{"KIBBO_STORAGE_EDIT_DECK_SORT_TITLE"};
    // KIBBODEX is written as one word, so these keys are not found by a search for the prefix
    // KIBBO_ with its underscore.
    static constexpr LocalizedText KIBBODEX_CAUGHT_TITLE{"KIBBODEX_CAUGHT_TITLE"};
    static constexpr LocalizedText KIBBODEX_DIAL{"KIBBODEX_DIAL"};
    static constexpr LocalizedText KIBBODEX_ENTRY_CHARACTERISTIC_TITLE{"KIBBODEX_ENTRY_CHARACTERISTIC_TITLE"};
    static constexpr LocalizedText KIBBODEX_ENTRY_DESCRIPTION_TITLE{"KIBBODEX_ENTRY_DESCRIPTION_TITLE"};
    static constexpr LocalizedText KIBBODEX_ENTRY_DIAL_SET_UP{"KIBBODEX_ENTRY_DIAL_SET_UP"};
    static constexpr LocalizedText KIBBODEX_ENTRY_HEIGHT_TITLE{"KIBBODEX_ENTRY_HEIGHT_TITLE"};
    static constexpr LocalizedText KIBBODEX_ENTRY_WEIGHT_TITLE{"KIBBODEX_ENTRY_WEIGHT_TITLE"};
    static constexpr LocalizedText KIBBODEX_SEEN_TITLE{"KIBBODEX_SEEN_TITLE"};
    static constexpr LocalizedText KIBBODEX_SELECTED_MENU_BTN_1{"KIBBODEX_SELECTED_MENU_BTN_1"};
    // Language names are looked up like any other text, so what is shown for a language depends on
    // the entry read and not on this class. The members are in alphabetical order, with
    // LANGUAGE_SELECT_BTN_OK and LANGUAGE_SELECT_DIAL among them, so not everything that starts
    // with LANGUAGE names a language.
    static constexpr LocalizedText LANGUAGE_BRAZILIAN_PORTUGUESE{"LANGUAGE_BRAZILIAN_PORTUGUESE"};
    static constexpr LocalizedText LANGUAGE_CHINESE_SIMPLIFIED{"LANGUAGE_CHINESE_SIMPLIFIED"};
    static constexpr LocalizedText LANGUAGE_CHINESE_TRADITIONAL{"LANGUAGE_CHINESE_TRADITIONAL"};
    static constexpr LocalizedText LANGUAGE_ENGLISH{"LANGUAGE_ENGLISH"};
    static constexpr LocalizedText LANGUAGE_FRENCH{"LANGUAGE_FRENCH"};
    static constexpr LocalizedText LANGUAGE_GERMAN{"LANGUAGE_GERMAN"};
    static constexpr LocalizedText LANGUAGE_ITALIAN{"LANGUAGE_ITALIAN"};
    static constexpr LocalizedText LANGUAGE_JAPANESE{"LANGUAGE_JAPANESE"};
    static constexpr LocalizedText LANGUAGE_KOREAN{"LANGUAGE_KOREAN"};
    static constexpr LocalizedText LANGUAGE_RUSSIAN{"LANGUAGE_RUSSIAN"};
    static constexpr LocalizedText LANGUAGE_SELECT_BTN_OK{"LANGUAGE_SELECT_BTN_OK"};
    static constexpr LocalizedText LANGUAGE_SELECT_DIAL{"LANGUAGE_SELECT_DIAL"};
    static constexpr LocalizedText LANGUAGE_SPANISH{"LANGUAGE_SPANISH"};
    static constexpr LocalizedText MAIN_MENU_BTN_CAMPAIGN_TITLE{"MAIN_MENU_BTN_CAMPAIGN_TITLE"};
    static constexpr LocalizedText MAIN_MENU_BTN_MULTIPLAYER_TITLE{"MAIN_MENU_BTN_MULTIPLAYER_TITLE"};
    static constexpr LocalizedText MAIN_MENU_BTN_SETTINGS{"MAIN_MENU_BTN_SETTINGS"};
    static constexpr LocalizedText MAIN_MENU_BTN_SIGN_IN{"MAIN_MENU_BTN_SIGN_IN"};
    static constexpr LocalizedText MAIN_MENU_MULTIPLAYER_LOCKED{"MAIN_MENU_MULTIPLAYER_LOCKED"};
    static constexpr LocalizedText MINUTES_ABR{"MINUTES_ABR"};
    static constexpr LocalizedText MODE_SWITCH_CONFIRM_BTN{"MODE_SWITCH_CONFIRM_BTN"};
    static constexpr LocalizedText MODE_SWITCH_ERROR_OFFLINE{"MODE_SWITCH_ERROR_OFFLINE"};
    static constexpr LocalizedText MODE_SWITCH_RETRY_BTN{"MODE_SWITCH_RETRY_BTN"};
    // NOTIFICATION in the singular starts the prompt texts with their LATER and YES buttons;
    // NOTIFICATIONS in the plural starts the numbered alerts and infos below. The one letter
    // decides which set a name belongs to.
    static constexpr LocalizedText NOTIFICATION_PROMPT_BOOTCAMP{"NOTIFICATION_PROMPT_BOOTCAMP"};
    static constexpr LocalizedText NOTIFICATION_PROMPT_BTN_LATER{"NOTIFICATION_PROMPT_BTN_LATER"};
    static constexpr LocalizedText NOTIFICATION_PROMPT_BTN_YES{"NOTIFICATION_PROMPT_BTN_YES"};
    static constexpr LocalizedText NOTIFICATION_PROMPT_CATCH_KIBBO{"NOTIFICATION_PROMPT_CATCH_KIBBO"};
    static constexpr LocalizedText NOTIFICATION_PROMPT_INVESTMENT{"NOTIFICATION_PROMPT_INVESTMENT"};
    static constexpr LocalizedText NOTIFICATION_PROMPT_KIBBO_GAMES{"NOTIFICATION_PROMPT_KIBBO_GAMES"};
    // The eleven alerts are separate constants, so a number cannot index them directly. Code that
    // picks one by number or at random needs its own table or switch, and that table has to be
    // extended along with this list.
    static constexpr LocalizedText NOTIFICATIONS_ALERT_1{"NOTIFICATIONS_ALERT_1"};
    static constexpr LocalizedText NOTIFICATIONS_ALERT_2{"NOTIFICATIONS_ALERT_2"};
    static constexpr LocalizedText NOTIFICATIONS_ALERT_3{"NOTIFICATIONS_ALERT_3"};
    static constexpr LocalizedText NOTIFICATIONS_ALERT_4{"NOTIFICATIONS_ALERT_4"};
    static constexpr LocalizedText NOTIFICATIONS_ALERT_5{"NOTIFICATIONS_ALERT_5"};
    static constexpr LocalizedText NOTIFICATIONS_ALERT_6{"NOTIFICATIONS_ALERT_6"};
    static constexpr LocalizedText NOTIFICATIONS_ALERT_7{"NOTIFICATIONS_ALERT_7"};
    static constexpr LocalizedText NOTIFICATIONS_ALERT_8{"NOTIFICATIONS_ALERT_8"};
    static constexpr LocalizedText NOTIFICATIONS_ALERT_9{"NOTIFICATIONS_ALERT_9"};
    static constexpr LocalizedText NOTIFICATIONS_ALERT_10{"NOTIFICATIONS_ALERT_10"};
    static constexpr LocalizedText NOTIFICATIONS_ALERT_11{"NOTIFICATIONS_ALERT_11"};
    // The infos are numbered apart from the alerts and stop at 4. A number that is valid for an
    // alert, such as 9, has no info to go with it.
    static constexpr LocalizedText NOTIFICATIONS_INFO_1{"NOTIFICATIONS_INFO_1"};
    static constexpr LocalizedText NOTIFICATIONS_INFO_2{"NOTIFICATIONS_INFO_2"};
    static constexpr LocalizedText NOTIFICATIONS_INFO_3{"NOTIFICATIONS_INFO_3"};
    static constexpr LocalizedText NOTIFICATIONS_INFO_4{"NOTIFICATIONS_INFO_4"};
    static constexpr LocalizedText PARTY_BTN_ITEM{"PARTY_BTN_ITEM"};
    static constexpr LocalizedText PARTY_BTN_STATS{"PARTY_BTN_STATS"};
    static constexpr LocalizedText PARTY_BTN_SWITCH{"PARTY_BTN_SWITCH"};
    static constexpr LocalizedText PARTY_CELL_OUT_BAR{"PARTY_CELL_OUT_BAR"};
    static constexpr LocalizedText PARTY_DIAL_ITEM_GONE{"PARTY_DIAL_ITEM_GONE"};
    static constexpr LocalizedText PARTY_DIAL_SELECTED{"PARTY_DIAL_SELECTED"};
    static constexpr LocalizedText PARTY_DIAL_SET_UP{"PARTY_DIAL_SET_UP"};
    // The party screen has a plain and a BAG form of both SET_UP and USE. Pick both from the same
    // mode, so that the opening text and the one for using an item agree.
    static constexpr LocalizedText PARTY_DIAL_SET_UP_BAG{"PARTY_DIAL_SET_UP_BAG"};
    static constexpr LocalizedText PARTY_DIAL_SORT{"PARTY_DIAL_SORT"};
    static constexpr LocalizedText PARTY_DIAL_USE{"PARTY_DIAL_USE"};
    static constexpr LocalizedText PARTY_DIAL_USE_BAG{"PARTY_DIAL_USE_BAG"};
    static constexpr LocalizedText PAUSE_BTN_PRESSED_IN_TOURNAMENT{"PAUSE_BTN_PRESSED_IN_TOURNAMENT"};
    static constexpr LocalizedText PAUSE_MENU_BTN_ARENA{"PAUSE_MENU_BTN_ARENA"};
    static constexpr LocalizedText PAUSE_MENU_BTN_BACK{"PAUSE_MENU_BTN_BACK"};
    static constexpr LocalizedText PAUSE_MENU_BTN_BADGES{"PAUSE_MENU_BTN_BADGES"};
    static constexpr LocalizedText PAUSE_MENU_BTN_BAG{"PAUSE_MENU_BTN_BAG"};
    static constexpr LocalizedText PAUSE_MENU_BTN_CHALLENGES{"PAUSE_MENU_BTN_CHALLENGES"};
    static constexpr LocalizedText PAUSE_MENU_BTN_FRIENDS{"PAUSE_MENU_BTN_FRIENDS"};
    static constexpr LocalizedText PAUSE_MENU_BTN_GACHA{"PAUSE_MENU_BTN_GACHA"};
    static constexpr LocalizedText PAUSE_MENU_BTN_KIBBODEX{"PAUSE_MENU_BTN_KIBBODEX"};
    static constexpr LocalizedText PAUSE_MENU_BTN_MULTIPLAYER{"PAUSE_MENU_BTN_MULTIPLAYER"};
    static constexpr LocalizedText PAUSE_MENU_BTN_PARTY{"PAUSE_MENU_BTN_PARTY"};
    static constexpr LocalizedText PAUSE_MENU_BTN_QUESTS{"PAUSE_MENU_BTN_QUESTS"};
    static constexpr LocalizedText PAUSE_MENU_BTN_SALESMAN{"PAUSE_MENU_BTN_SALESMAN"};
    static constexpr LocalizedText PAUSE_MENU_BTN_SETTINGS{"PAUSE_MENU_BTN_SETTINGS"};
    static constexpr LocalizedText PAUSE_MODE_SWITCH_POPUP_DESCRIPTION{"PAUSE_MODE_SWITCH_POPUP_DESCRIPTION"};
    static constexpr LocalizedText PAUSE_QUIT_POPUP_DESCRIPTION{"PAUSE_QUIT_POPUP_DESCRIPTION"};
    static constexpr LocalizedText PLAYER_NAME{"PLAYER_NAME"};
    static constexpr LocalizedText POSTWICK_DAIL_1{"POSTWICK_DAIL_1"};
    static constexpr LocalizedText PRIVACY_CENTER_BTN_TITLE{"PRIVACY_CENTER_BTN_TITLE"};
    // PLAYER and TRAINER come in two forms, with and without a final S, while WILD_KIBBO has one.
    // Code that picks a form for the first two must not expect a second key for the wild one.
    static constexpr LocalizedText PRONOUN_PLAYER{"PRONOUN_PLAYER"};
    static constexpr LocalizedText PRONOUN_PLAYERS{"PRONOUN_PLAYERS"};
    static constexpr LocalizedText PRONOUN_TRAINER{"PRONOUN_TRAINER"};
    static constexpr LocalizedText PRONOUN_TRAINERS{"PRONOUN_TRAINERS"};
    static constexpr LocalizedText PRONOUN_WILD_KIBBO{"PRONOUN_WILD_KIBBO"};
    static constexpr LocalizedText QUEST_BOOK_DIAL{"QUEST_BOOK_DIAL"};
    static constexpr LocalizedText QUEST_BOOK_DIAL_NONE{"QUEST_BOOK_DIAL_NONE"};
    static constexpr LocalizedText QUEST_BOOK_SCROLL_MENU_ACTIVE_HEADER{"QUEST_BOOK_SCROLL_MENU_ACTIVE_HEADER"};
    static constexpr LocalizedText QUEST_BOOK_SCROLL_MENU_COMPLETE_HEADER{"QUEST_BOOK_SCROLL_MENU_COMPLETE_HEADER"};
    static constexpr LocalizedText QUIT_APP_BTN{"QUIT_APP_BTN"};
    static constexpr LocalizedText QUIT_APP_DESCRIPTION{"QUIT_APP_DESCRIPTION"};
    static constexpr LocalizedText RAID_ABOUT_HEADING{"RAID_ABOUT_HEADING"};
    // ACTIVE, BUILDUP and CLEANUP have a timer text each. The RAID_INTERACTION texts below also
    // know a GRACE case, for which there is no timer key, so a switch over the raid's phases has
    // to treat it apart.
    static constexpr LocalizedText RAID_ACTIVE_TIMER{"RAID_ACTIVE_TIMER"};
    static constexpr LocalizedText RAID_BOSS_ESCAPED{"RAID_BOSS_ESCAPED"};
    static constexpr LocalizedText RAID_BOSS_HEALTH_BARS{"RAID_BOSS_HEALTH_BARS"};
    // The digits at the end of these two are part of the key and do not start a run: LOSE has 2
    // and WIN has 3. Do not count down from them to reach others.
    static constexpr LocalizedText RAID_BOSS_INFO_LOSE_2{"RAID_BOSS_INFO_LOSE_2"};
    static constexpr LocalizedText RAID_BOSS_INFO_WIN_3{"RAID_BOSS_INFO_WIN_3"};
    static constexpr LocalizedText RAID_BOSS_ITEM_NOT_ALLOWED_INFO{"RAID_BOSS_ITEM_NOT_ALLOWED_INFO"};
    static constexpr LocalizedText RAID_BOSS_POISON_IMMUNITY{"RAID_BOSS_POISON_IMMUNITY"};
    static constexpr LocalizedText RAID_BUILDUP_TIMER{"RAID_BUILDUP_TIMER"};
    static constexpr LocalizedText RAID_BUTTON_BOSS_INFO{"RAID_BUTTON_BOSS_INFO"};
    static constexpr LocalizedText RAID_BUTTON_COLLECT{"RAID_BUTTON_COLLECT"};
    static constexpr LocalizedText RAID_CLEANUP_TIMER{"RAID_CLEANUP_TIMER"};
    static constexpr LocalizedText RAID_CURRENCY{"RAID_CURRENCY"};
    // Partner of RAID_CURRENCY. The singular and plural are two keys, and the choice by amount
    // belongs to the caller. Zero needs a decision too: in English it takes the plural.
    static constexpr LocalizedText RAID_CURRENCY_PLURAL{"RAID_CURRENCY_PLURAL"};
    static constexpr LocalizedText RAID_DAMAGE_HEADING{"RAID_DAMAGE_HEADING"};
    static constexpr LocalizedText RAID_ERROR_CANT_BATTLE_GENERAL{"RAID_ERROR_CANT_BATTLE_GENERAL"};
    static constexpr LocalizedText RAID_ERROR_CANT_CLAIM_GENERAL{"RAID_ERROR_CANT_CLAIM_GENERAL"};
    static constexpr LocalizedText RAID_INTERACTION_ACTIVE{"RAID_INTERACTION_ACTIVE"};
    // The active raid has a second text for a player with no ticket. Check the ticket together
    // with the phase, since the phase alone leads to RAID_INTERACTION_ACTIVE.
    static constexpr LocalizedText RAID_INTERACTION_ACTIVE_NO_TICKET{"RAID_INTERACTION_ACTIVE_NO_TICKET"};
    static constexpr LocalizedText RAID_INTERACTION_BUILDUP_MVP{"RAID_INTERACTION_BUILDUP_MVP"};
    static constexpr LocalizedText RAID_INTERACTION_CLEANUP{"RAID_INTERACTION_CLEANUP"};
    static constexpr LocalizedText RAID_INTERACTION_GRACE{"RAID_INTERACTION_GRACE"};
    // The active phase has two info texts where the buildup, cleanup and rewards ones have a
    // single text. A layout that reserves one line for each phase would drop the second of these.
    static constexpr LocalizedText RAID_REWARDS_LIST_ACTIVE_INFO_1{"RAID_REWARDS_LIST_ACTIVE_INFO_1"};
    static constexpr LocalizedText RAID_REWARDS_LIST_ACTIVE_INFO_2{"RAID_REWARDS_LIST_ACTIVE_INFO_2"};
    static constexpr LocalizedText RAID_REWARDS_LIST_BUILDUP_INFO{"RAID_REWARDS_LIST_BUILDUP_INFO"};
    static constexpr LocalizedText RAID_REWARDS_LIST_CLEANUP_INFO{"RAID_REWARDS_LIST_CLEANUP_INFO"};
    static constexpr LocalizedText RAID_REWARDS_LIST_REWARDS_INFO{"RAID_REWARDS_LIST_REWARDS_INFO"};
    static constexpr LocalizedText RAID_REWARD_TIER{"RAID_REWARD_TIER"};
    static constexpr LocalizedText RAID_THREAT_LEVEL_HEADING{"RAID_THREAT_LEVEL_HEADING"};
    // The first step has two versions, ACTIVE and BUILDUP, chosen by the state of the raid, and
    // the later steps are common to both. The steps are numbered 01, 03, 04, 05 and 06, so follow
    // the names and do not add one to get the next.
    static constexpr LocalizedText RAID_TUTORIAL_01_ACTIVE{"RAID_TUTORIAL_01_ACTIVE"};
    static constexpr LocalizedText RAID_TUTORIAL_01_BUILDUP{"RAID_TUTORIAL_01_BUILDUP"};
    static constexpr LocalizedText RAID_TUTORIAL_03{"RAID_TUTORIAL_03"};
    static constexpr LocalizedText RAID_TUTORIAL_04{"RAID_TUTORIAL_04"};
    static constexpr LocalizedText RAID_TUTORIAL_05{"RAID_TUTORIAL_05"};
    static constexpr LocalizedText RAID_TUTORIAL_06{"RAID_TUTORIAL_06"};
    static constexpr LocalizedText REWARDS_SCREEN_HEADING_VICTORY_BONUS{"REWARDS_SCREEN_HEADING_VICTORY_BONUS"};
    static constexpr LocalizedText REWARDS_SCREEN_LEADERBOARD_TAB{"REWARDS_SCREEN_LEADERBOARD_TAB"};
    static constexpr LocalizedText REWARDS_SCREEN_REWARDS_TAB{"REWARDS_SCREEN_REWARDS_TAB"};
    static constexpr LocalizedText REWARD_CONTINUE_BTN_USE{"REWARD_CONTINUE_BTN_USE"};
    static constexpr LocalizedText REWARD_TYPE_AVATAR{"REWARD_TYPE_AVATAR"};
    // Three reward cases come in pairs, without and with COINS: an avatar already owned, an item
    // at its maximum, and a full party and storage. The COINS key goes with the case where coins
    // are part of the outcome, so the caller must settle that before it reads a text.
    static constexpr LocalizedText REWARD_TYPE_AVATAR_ALREADY_OWNED{"REWARD_TYPE_AVATAR_ALREADY_OWNED"};
    static constexpr LocalizedText REWARD_TYPE_AVATAR_ALREADY_OWNED_COINS{"REWARD_TYPE_AVATAR_ALREADY_OWNED_COINS"};
    static constexpr LocalizedText REWARD_TYPE_BADGE{"REWARD_TYPE_BADGE"};
    static constexpr LocalizedText REWARD_TYPE_COIN{"REWARD_TYPE_COIN"};
    // Coins, coupons, items and permits have a MAX text beside the normal one. Test for the limit
    // when the reward is granted; afterwards the total alone does not show whether something was
    // cut.
    static constexpr LocalizedText REWARD_TYPE_COIN_MAX{"REWARD_TYPE_COIN_MAX"};
    static constexpr LocalizedText REWARD_TYPE_COUNCIL_BADGE{"REWARD_TYPE_COUNCIL_BADGE"};
    static constexpr LocalizedText REWARD_TYPE_COUPON{"REWARD_TYPE_COUPON"};
    static constexpr LocalizedText REWARD_TYPE_COUPON_MAX{"REWARD_TYPE_COUPON_MAX"};
    // Member and key differ: this reads REWARD_TYPE_ITEM_MULTIPLE_2, while the member
    // REWARD_TYPE_ITEM_MULTIPLE reads REWARD_TYPE_ITEM_MULTIPLE_1. When you edit the wording, go
    // by the quoted key, or the change lands on the other text.
    static constexpr LocalizedText REWARD_TYPE_ITEM{"REWARD_TYPE_ITEM_MULTIPLE_2"};
    static constexpr LocalizedText REWARD_TYPE_ITEM_MAX{"REWARD_TYPE_ITEM_MAX"};
    static constexpr LocalizedText REWARD_TYPE_ITEM_MAX_COINS{"REWARD_TYPE_ITEM_MAX_COINS"};
    // Reads the key that ends in _1, not the one its neighbour REWARD_TYPE_ITEM uses. The two
    // members are easily confused in the text data, where both keys begin with
    // REWARD_TYPE_ITEM_MULTIPLE.
    static constexpr LocalizedText REWARD_TYPE_ITEM_MULTIPLE{"REWARD_TYPE_ITEM_MULTIPLE_1"};
    static constexpr LocalizedText REWARD_TYPE_KIBBO{"REWARD_TYPE_KIBBO"};
    static constexpr LocalizedText REWARD_TYPE_KIBBO_PARTY_AND_STORAGE_FULL{"REWARD_TYPE_KIBBO_PARTY_AND_STORAGE_FULL"};
    static constexpr LocalizedText REWARD_TYPE_KIBBO_PARTY_AND_STORAGE_FULL_COINS{
        "REWARD_TYPE_KIBBO_PARTY_AND_STORAGE_FULL_COINS"};
    // Going into storage has a text apart from plain REWARD_TYPE_KIBBO and from the full case
    // above. That gives the caller three outcomes to tell apart, and a fourth when coins are
    // involved.
    static constexpr LocalizedText REWARD_TYPE_KIBBO_STORAGE{"REWARD_TYPE_KIBBO_STORAGE"};
    static constexpr LocalizedText REWARD_TYPE_PERMIT{"REWARD_TYPE_PERMIT"};
    static constexpr LocalizedText REWARD_TYPE_PERMIT_MAX{"REWARD_TYPE_PERMIT_MAX"};
    static constexpr LocalizedText REWARD_TYPE_PORTAL_DEVICE{"REWARD_TYPE_PORTAL_DEVICE"};
    static constexpr LocalizedText REWARD_TYPE_TOURNAMENT_TICKET{"REWARD_TYPE_TOURNAMENT_TICKET"};
    static constexpr LocalizedText REWARD_TYPE_TROPHY{"REWARD_TYPE_TROPHY"};
    static constexpr LocalizedText SALESMAN_ZORV_BTN_BUY{"SALESMAN_ZORV_BTN_BUY"};
    static constexpr LocalizedText SALESMAN_ZORV_BTN_CUSTOMIZATION{"SALESMAN_ZORV_BTN_CUSTOMIZATION"};
    static constexpr LocalizedText SALESMAN_ZORV_BTN_ITEMS{"SALESMAN_ZORV_BTN_ITEMS"};
    static constexpr LocalizedText SALESMAN_ZORV_CUSTOMIZE_ACTIVE{"SALESMAN_ZORV_CUSTOMIZE_ACTIVE"};
    static constexpr LocalizedText SALESMAN_ZORV_CUSTOMIZE_BOUGHT{"SALESMAN_ZORV_CUSTOMIZE_BOUGHT"};
    static constexpr LocalizedText SALESMAN_ZORV_CUSTOMIZE_BTN_BUY{"SALESMAN_ZORV_CUSTOMIZE_BTN_BUY"};
    static constexpr LocalizedText SALESMAN_ZORV_CUSTOMIZE_BTN_USE{"SALESMAN_ZORV_CUSTOMIZE_BTN_USE"};
    static constexpr LocalizedText SALESMAN_ZORV_CUSTOMIZE_BUY_SELECTED_COIN_DIAL{
        "SALESMAN_ZORV_CUSTOMIZE_BUY_SELECTED_COIN_DIAL"};
    // The price dialogue is chosen by currency and, for coupons, by number: COUPON for one form
    // and COUPON_PLUR for the other. Coins have a single form. The LOCKED_SELECTED dialogues below
    // are split by PLUR in the same way.
    static constexpr LocalizedText SALESMAN_ZORV_CUSTOMIZE_BUY_SELECTED_COUPON_DIAL{
        "SALESMAN_ZORV_CUSTOMIZE_BUY_SELECTED_COUPON_DIAL"};
    static constexpr LocalizedText SALESMAN_ZORV_CUSTOMIZE_BUY_SELECTED_COUPON_PLUR_DIAL{
        "SALESMAN_ZORV_CUSTOMIZE_BUY_SELECTED_COUPON_PLUR_DIAL"};
    static constexpr LocalizedText SALESMAN_ZORV_CUSTOMIZE_CURRENT_SELECTED_DIAL{
        "SALESMAN_ZORV_CUSTOMIZE_CURRENT_SELECTED_DIAL"};
    static constexpr LocalizedText SALESMAN_ZORV_CUSTOMIZE_DIAL{"SALESMAN_ZORV_CUSTOMIZE_DIAL"};
    static constexpr LocalizedText SALESMAN_ZORV_CUSTOMIZE_FREE{"SALESMAN_ZORV_CUSTOMIZE_FREE"};
    static constexpr LocalizedText SALESMAN_ZORV_CUSTOMIZE_LOCKED{"SALESMAN_ZORV_CUSTOMIZE_LOCKED"};
    static constexpr LocalizedText SALESMAN_ZORV_CUSTOMIZE_LOCKED_SELECTED_DIAL{
        "SALESMAN_ZORV_CUSTOMIZE_LOCKED_SELECTED_DIAL"};
    static constexpr LocalizedText SALESMAN_ZORV_CUSTOMIZE_LOCKED_SELECTED_PLUR_DIAL{
        "SALESMAN_ZORV_CUSTOMIZE_LOCKED_SELECTED_PLUR_DIAL"};
    // Coins and coupons each have their own text for not having enough. Choose by the currency of
    // the price, the same value that decides between the COIN and COUPON dialogues above.
    static constexpr LocalizedText SALESMAN_ZORV_CUSTOMIZE_NO_COIN{"SALESMAN_ZORV_CUSTOMIZE_NO_COIN"};
    static constexpr LocalizedText SALESMAN_ZORV_CUSTOMIZE_NO_COUPON{"SALESMAN_ZORV_CUSTOMIZE_NO_COUPON"};
    static constexpr LocalizedText SALESMAN_ZORV_CUSTOMIZE_OWNED{"SALESMAN_ZORV_CUSTOMIZE_OWNED"};
    static constexpr LocalizedText SALESMAN_ZORV_CUSTOMIZE_OWNED_SELECTED_DIAL{
        "SALESMAN_ZORV_CUSTOMIZE_OWNED_SELECTED_DIAL"};
    // UNKOWN is the spelling in both the name and the key. The quoted part has to match the entry
    // in the text data, so it cannot be respelt on this side alone.
    static constexpr LocalizedText SALESMAN_ZORV_CUSTOMIZE_UNKOWN{"SALESMAN_ZORV_CUSTOMIZE_UNKOWN"};
    static constexpr LocalizedText SALESMAN_ZORV_CUSTOMIZE_USED{"SALESMAN_ZORV_CUSTOMIZE_USED"};
    static constexpr LocalizedText SALESMAN_ZORV_DIAL{"SALESMAN_ZORV_DIAL"};
    static constexpr LocalizedText SALESMAN_ZORV_ITEMS_DIAL{"SALESMAN_ZORV_ITEMS_DIAL"};
    static constexpr LocalizedText SAVE_CELL_BADGES{"SAVE_CELL_BADGES"};
    static constexpr LocalizedText SAVE_CELL_COUPONS{"SAVE_CELL_COUPONS"};
    static constexpr LocalizedText SAVE_CELL_KIBBOS{"SAVE_CELL_KIBBOS"};
    static constexpr LocalizedText SAVE_CELL_MODIFIED{"SAVE_CELL_MODIFIED"};
    static constexpr LocalizedText SAVE_CELL_PLINKETS{"SAVE_CELL_PLINKETS"};
    static constexpr LocalizedText SAVE_DATA_DELETED{"SAVE_DATA_DELETED"};
    static constexpr LocalizedText SAVE_SELECT_CONFIRM{"SAVE_SELECT_CONFIRM"};
    static constexpr LocalizedText SAVE_SELECT_CONFIRM_YES_BTN{"SAVE_SELECT_CONFIRM_YES_BTN"};
    static constexpr LocalizedText SAVE_SELECT_DIAL{"SAVE_SELECT_DIAL"};
    static constexpr LocalizedText SAVE_SELECT_LOADING{"SAVE_SELECT_LOADING"};
    static constexpr LocalizedText SAVE_SELECT_TITLE{"SAVE_SELECT_TITLE"};
    static constexpr LocalizedText SETTINGS_AUTHENTICATION{"SETTINGS_AUTHENTICATION"};
    static constexpr LocalizedText SETTINGS_AUTHENTICATION_FAIL{"SETTINGS_AUTHENTICATION_FAIL"};
    static constexpr LocalizedText SETTINGS_BTN_ACHIEVEMENTS{"SETTINGS_BTN_ACHIEVEMENTS"};
    static constexpr LocalizedText SETTINGS_BTN_CONTACT_SUPPORT{"SETTINGS_BTN_CONTACT_SUPPORT"};
    static constexpr LocalizedText SETTINGS_BTN_CREDITS{"SETTINGS_BTN_CREDITS"};
    static constexpr LocalizedText SETTINGS_BTN_DELETE{"SETTINGS_BTN_DELETE"};
    static constexpr LocalizedText SETTINGS_BTN_EMAIL_SUPPORT{"SETTINGS_BTN_EMAIL_SUPPORT"};
    static constexpr LocalizedText SETTINGS_BTN_FAQ{"SETTINGS_BTN_FAQ"};
    static constexpr LocalizedText SETTINGS_BTN_LANGUAGE{"SETTINGS_BTN_LANGUAGE"};
    static constexpr LocalizedText SETTINGS_BTN_PRIVACY_SETTINGS{"SETTINGS_BTN_PRIVACY_SETTINGS"};
    // Download and upload failures are different keys: this one for the download,
    // SETTINGS_SAVE_TO_CLOUD_FAILED for the save. The two directions overwrite different copies,
    // so the wording must not be exchanged.
    static constexpr LocalizedText SETTINGS_CLOUD_DOWNLOAD_FAILED{"SETTINGS_CLOUD_DOWNLOAD_FAILED"};
    static constexpr LocalizedText SETTINGS_CLOUD_RESTORE_COMPLETE{"SETTINGS_CLOUD_RESTORE_COMPLETE"};
    static constexpr LocalizedText SETTINGS_INFO{"SETTINGS_INFO"};
    static constexpr LocalizedText SETTINGS_MUSIC_SLIDER{"SETTINGS_MUSIC_SLIDER"};
    // This label belongs to a question about replacing the local save, while
    // SETTINGS_SAVE_TO_CLOUD_BTN_CONTINUE below belongs to the upload. Both confirm an overwrite,
    // but of opposite sides, so wire them to their own actions.
    static constexpr LocalizedText SETTINGS_OVERWRITE_LOCAL_SAVE_BTN_YES{"SETTINGS_OVERWRITE_LOCAL_SAVE_BTN_YES"};
    static constexpr LocalizedText SETTINGS_OVERWRITE_SAVE_WITH_DOWNLOADED{"SETTINGS_OVERWRITE_SAVE_WITH_DOWNLOADED"};
    static constexpr LocalizedText SETTINGS_RESTORE_FROM_CLOUD_DOWNLOADING{"SETTINGS_RESTORE_FROM_CLOUD_DOWNLOADING"};
    static constexpr LocalizedText SETTINGS_SAVE_TO_CLOUD_BTN_CONTINUE{"SETTINGS_SAVE_TO_CLOUD_BTN_CONTINUE"};
    static constexpr LocalizedText SETTINGS_SAVE_TO_CLOUD_CONFIRM{"SETTINGS_SAVE_TO_CLOUD_CONFIRM"};
    static constexpr LocalizedText SETTINGS_SAVE_TO_CLOUD_FAILED{"SETTINGS_SAVE_TO_CLOUD_FAILED"};
    static constexpr LocalizedText SETTINGS_SAVE_TO_CLOUD_SUCCESS{"SETTINGS_SAVE_TO_CLOUD_SUCCESS"};
    static constexpr LocalizedText SETTINGS_SAVE_TO_CLOUD_WAIT{"SETTINGS_SAVE_TO_CLOUD_WAIT"};
    static constexpr LocalizedText SETTINGS_SFX_SLIDER{"SETTINGS_SFX_SLIDER"};
    static constexpr LocalizedText SETTINGS_TITLE{"SETTINGS_TITLE"};
    static constexpr LocalizedText SKIP_TEXT{"SKIP_TEXT"};
    // The key ends in _ANDROID although the member does not, as with CRAFT_BTN_TWEET. The sign-in
    // button on the next member keeps the same name in both places.
    static constexpr LocalizedText SOCIAL_AUTHENTICATE_FAILED{"SOCIAL_AUTHENTICATE_FAILED_ANDROID"};
    static constexpr LocalizedText SOCIAL_AUTHENTICATE_SIGN_IN_BTN{"SOCIAL_AUTHENTICATE_SIGN_IN_BTN"};
    static constexpr LocalizedText SOCIAL_TWEET_CRAFT{"SOCIAL_TWEET_CRAFT"};
    // These follow the REWARD_TYPE texts kind by kind, but not completely: coupons and permits
    // have a reward text and no tweet text under their own name. Code that goes from a reward to
    // its tweet has to provide for those two.
    static constexpr LocalizedText SOCIAL_TWEET_REWARD_AVATAR{"SOCIAL_TWEET_REWARD_AVATAR"};
    static constexpr LocalizedText SOCIAL_TWEET_REWARD_BADGE{"SOCIAL_TWEET_REWARD_BADGE"};
    static constexpr LocalizedText SOCIAL_TWEET_REWARD_COIN{"SOCIAL_TWEET_REWARD_COIN"};
    static constexpr LocalizedText SOCIAL_TWEET_REWARD_COUNCIL_BADGE{"SOCIAL_TWEET_REWARD_COUNCIL_BADGE"};
    static constexpr LocalizedText SOCIAL_TWEET_REWARD_DEF{"SOCIAL_TWEET_REWARD_DEF"};
    static constexpr LocalizedText SOCIAL_TWEET_REWARD_ITEM{"SOCIAL_TWEET_REWARD_ITEM"};
    static constexpr LocalizedText SOCIAL_TWEET_REWARD_KIBBO{"SOCIAL_TWEET_REWARD_KIBBO"};
    static constexpr LocalizedText SOCIAL_TWEET_REWARD_PORTAL_DEVICE{"SOCIAL_TWEET_REWARD_PORTAL_DEVICE"};
    static constexpr LocalizedText SOCIAL_TWEET_REWARD_TOURNAMENT_TICKET{"SOCIAL_TWEET_REWARD_TOURNAMENT_TICKET"};
    static constexpr LocalizedText SOCIAL_TWEET_REWARD_TROPHY{"SOCIAL_TWEET_REWARD_TROPHY"};
    static constexpr LocalizedText STORY_COUNCIL_CHAMBERS_BATTLE_FAIL{"STORY_COUNCIL_CHAMBERS_BATTLE_FAIL"};
    // The ending runs from phase 0 to phase 4, whereas the intro below starts at 1. The phases
    // hold 1, 1, 7, 10 and 5 texts, so a loop needs a limit for each phase and cannot use one
    // fixed length.
    static constexpr LocalizedText STORY_COUNCIL_CHAMBERS_ENDING_PHASE_0_TEXT_1{
        "STORY_COUNCIL_CHAMBERS_ENDING_PHASE_0_TEXT_1"};
    static constexpr LocalizedText STORY_COUNCIL_CHAMBERS_ENDING_PHASE_1_TEXT_1{
        "STORY_COUNCIL_CHAMBERS_ENDING_PHASE_1_TEXT_1"};
    static constexpr LocalizedText STORY_COUNCIL_CHAMBERS_ENDING_PHASE_2_TEXT_1{
        "STORY_COUNCIL_CHAMBERS_ENDING_PHASE_2_TEXT_1"};
    static constexpr LocalizedText STORY_COUNCIL_CHAMBERS_ENDING_PHASE_2_TEXT_2{
        "STORY_COUNCIL_CHAMBERS_ENDING_PHASE_2_TEXT_2"};
    static constexpr LocalizedText STORY_COUNCIL_CHAMBERS_ENDING_PHASE_2_TEXT_3{
        "STORY_COUNCIL_CHAMBERS_ENDING_PHASE_2_TEXT_3"};
    static constexpr LocalizedText STORY_COUNCIL_CHAMBERS_ENDING_PHASE_2_TEXT_4{
        "STORY_COUNCIL_CHAMBERS_ENDING_PHASE_2_TEXT_4"};
    static constexpr LocalizedText STORY_COUNCIL_CHAMBERS_ENDING_PHASE_2_TEXT_5{
        "STORY_COUNCIL_CHAMBERS_ENDING_PHASE_2_TEXT_5"};
    static constexpr LocalizedText STORY_COUNCIL_CHAMBERS_ENDING_PHASE_2_TEXT_6{
        "STORY_COUNCIL_CHAMBERS_ENDING_PHASE_2_TEXT_6"};
    static constexpr LocalizedText STORY_COUNCIL_CHAMBERS_ENDING_PHASE_2_TEXT_7{
        "STORY_COUNCIL_CHAMBERS_ENDING_PHASE_2_TEXT_7"};
    static constexpr LocalizedText STORY_COUNCIL_CHAMBERS_ENDING_PHASE_3_TEXT_1{
        "STORY_COUNCIL_CHAMBERS_ENDING_PHASE_3_TEXT_1"};
    static constexpr LocalizedText STORY_COUNCIL_CHAMBERS_ENDING_PHASE_3_TEXT_2{
        "STORY_COUNCIL_CHAMBERS_ENDING_PHASE_3_TEXT_2"};
    static constexpr LocalizedText STORY_COUNCIL_CHAMBERS_ENDING_PHASE_3_TEXT_3{
        "STORY_COUNCIL_CHAMBERS_ENDING_PHASE_3_TEXT_3"};
    static constexpr LocalizedText STORY_COUNCIL_CHAMBERS_ENDING_PHASE_3_TEXT_4{
        "STORY_COUNCIL_CHAMBERS_ENDING_PHASE_3_TEXT_4"};
    static constexpr LocalizedText STORY_COUNCIL_CHAMBERS_ENDING_PHASE_3_TEXT_5{
        "STORY_COUNCIL_CHAMBERS_ENDING_PHASE_3_TEXT_5"};
    static constexpr LocalizedText STORY_COUNCIL_CHAMBERS_ENDING_PHASE_3_TEXT_6{
        "STORY_COUNCIL_CHAMBERS_ENDING_PHASE_3_TEXT_6"};
    static constexpr LocalizedText STORY_COUNCIL_CHAMBERS_ENDING_PHASE_3_TEXT_7{
        "STORY_COUNCIL_CHAMBERS_ENDING_PHASE_3_TEXT_7"};
    static constexpr LocalizedText STORY_COUNCIL_CHAMBERS_ENDING_PHASE_3_TEXT_8{
        "STORY_COUNCIL_CHAMBERS_ENDING_PHASE_3_TEXT_8"};
    static constexpr LocalizedText STORY_COUNCIL_CHAMBERS_ENDING_PHASE_3_TEXT_9{
        "STORY_COUNCIL_CHAMBERS_ENDING_PHASE_3_TEXT_9"};
    // With ten texts the number reaches two digits. Ordered as text, TEXT_10 would come between
    // TEXT_1 and TEXT_2, so a list of these lines must be kept in numeric order by hand.
    static constexpr LocalizedText STORY_COUNCIL_CHAMBERS_ENDING_PHASE_3_TEXT_10{
        "STORY_COUNCIL_CHAMBERS_ENDING_PHASE_3_TEXT_10"};
    static constexpr LocalizedText STORY_COUNCIL_CHAMBERS_ENDING_PHASE_4_TEXT_1{
        "STORY_COUNCIL_CHAMBERS_ENDING_PHASE_4_TEXT_1"};
    static constexpr LocalizedText STORY_COUNCIL_CHAMBERS_ENDING_PHASE_4_TEXT_2{
        "STORY_COUNCIL_CHAMBERS_ENDING_PHASE_4_TEXT_2"};
    static constexpr LocalizedText STORY_COUNCIL_CHAMBERS_ENDING_PHASE_4_TEXT_3{
        "STORY_COUNCIL_CHAMBERS_ENDING_PHASE_4_TEXT_3"};
    static constexpr LocalizedText STORY_COUNCIL_CHAMBERS_ENDING_PHASE_4_TEXT_4{
        "STORY_COUNCIL_CHAMBERS_ENDING_PHASE_4_TEXT_4"};
    static constexpr LocalizedText STORY_COUNCIL_CHAMBERS_ENDING_PHASE_4_TEXT_5{
        "STORY_COUNCIL_CHAMBERS_ENDING_PHASE_4_TEXT_5"};
    // The intro covers phases 1 to 5 with 3, 1, 1, 10 and 1 texts. Each line is its own constant,
    // so a line added to the story needs both a member here and a place in the code that plays the
    // phase.
    static constexpr LocalizedText STORY_COUNCIL_CHAMBERS_INTRO_PHASE_1_TEXT_1{
        "STORY_COUNCIL_CHAMBERS_INTRO_PHASE_1_TEXT_1"};
    static constexpr LocalizedText STORY_COUNCIL_CHAMBERS_INTRO_PHASE_1_TEXT_2{
        "STORY_COUNCIL_CHAMBERS_INTRO_PHASE_1_TEXT_2"};
    static constexpr LocalizedText STORY_COUNCIL_CHAMBERS_INTRO_PHASE_1_TEXT_3{
        "STORY_COUNCIL_CHAMBERS_INTRO_PHASE_1_TEXT_3"};
    static constexpr LocalizedText STORY_COUNCIL_CHAMBERS_INTRO_PHASE_2_TEXT_1{
        "STORY_COUNCIL_CHAMBERS_INTRO_PHASE_2_TEXT_1"};
    static constexpr LocalizedText STORY_COUNCIL_CHAMBERS_INTRO_PHASE_3_TEXT_1{
        "STORY_COUNCIL_CHAMBERS_INTRO_PHASE_3_TEXT_1"};
    static constexpr LocalizedText STORY_COUNCIL_CHAMBERS_INTRO_PHASE_4_TEXT_1{
        "STORY_COUNCIL_CHAMBERS_INTRO_PHASE_4_TEXT_1"};
    static constexpr LocalizedText STORY_COUNCIL_CHAMBERS_INTRO_PHASE_4_TEXT_2{
        "STORY_COUNCIL_CHAMBERS_INTRO_PHASE_4_TEXT_2"};
    static constexpr LocalizedText STORY_COUNCIL_CHAMBERS_INTRO_PHASE_4_TEXT_3{
        "STORY_COUNCIL_CHAMBERS_INTRO_PHASE_4_TEXT_3"};
    static constexpr LocalizedText STORY_COUNCIL_CHAMBERS_INTRO_PHASE_4_TEXT_4{
        "STORY_COUNCIL_CHAMBERS_INTRO_PHASE_4_TEXT_4"};
    static constexpr LocalizedText STORY_COUNCIL_CHAMBERS_INTRO_PHASE_4_TEXT_5{
        "STORY_COUNCIL_CHAMBERS_INTRO_PHASE_4_TEXT_5"};
    static constexpr LocalizedText STORY_COUNCIL_CHAMBERS_INTRO_PHASE_4_TEXT_6{
        "STORY_COUNCIL_CHAMBERS_INTRO_PHASE_4_TEXT_6"};
    static constexpr LocalizedText STORY_COUNCIL_CHAMBERS_INTRO_PHASE_4_TEXT_7{
        "STORY_COUNCIL_CHAMBERS_INTRO_PHASE_4_TEXT_7"};
    static constexpr LocalizedText STORY_COUNCIL_CHAMBERS_INTRO_PHASE_4_TEXT_8{
        "STORY_COUNCIL_CHAMBERS_INTRO_PHASE_4_TEXT_8"};
    static constexpr LocalizedText STORY_COUNCIL_CHAMBERS_INTRO_PHASE_4_TEXT_9{
        "STORY_COUNCIL_CHAMBERS_INTRO_PHASE_4_TEXT_9"};
    static constexpr LocalizedText STORY_COUNCIL_CHAMBERS_INTRO_PHASE_4_TEXT_10{
        "STORY_COUNCIL_CHAMBERS_INTRO_PHASE_4_TEXT_10"};
    static constexpr LocalizedText STORY_COUNCIL_CHAMBERS_INTRO_PHASE_5_TEXT_1{
        "STORY_COUNCIL_CHAMBERS_INTRO_PHASE_5_TEXT_1"};
    // Two phases with one text each, numbered from 1 on their own and not continuing the ending's
    // phases.
    static constexpr LocalizedText STORY_COUNCIL_CHAMBERS_POST_CRED_PHASE_1_TEXT_1{
        "STORY_COUNCIL_CHAMBERS_POST_CRED_PHASE_1_TEXT_1"};
    static constexpr LocalizedText STORY_COUNCIL_CHAMBERS_POST_CRED_PHASE_2_TEXT_1{
        "STORY_COUNCIL_CHAMBERS_POST_CRED_PHASE_2_TEXT_1"};
    // Nine phases with 2, 6, 1, 1, 4, 3, 6, 1 and 7 texts, which makes 31 lines. The phase number
    // restarts the text number, so a line is identified by both together: TEXT_1 alone occurs nine
    // times.
    static constexpr LocalizedText STORY_GARAGE_INTRO_PHASE_1_TEXT_1{"STORY_GARAGE_INTRO_PHASE_1_TEXT_1"};
    static constexpr LocalizedText STORY_GARAGE_INTRO_PHASE_1_TEXT_2{"STORY_GARAGE_INTRO_PHASE_1_TEXT_2"};
    static constexpr LocalizedText STORY_GARAGE_INTRO_PHASE_2_TEXT_1{"STORY_GARAGE_INTRO_PHASE_2_TEXT_1"};
    static constexpr LocalizedText STORY_GARAGE_INTRO_PHASE_2_TEXT_2{"STORY_GARAGE_INTRO_PHASE_2_TEXT_2"};
    static constexpr LocalizedText STORY_GARAGE_INTRO_PHASE_2_TEXT_3{"STORY_GARAGE_INTRO_PHASE_2_TEXT_3"};
    static constexpr LocalizedText STORY_GARAGE_INTRO_PHASE_2_TEXT_4{"STORY_GARAGE_INTRO_PHASE_2_TEXT_4"};
    static constexpr LocalizedText STORY_GARAGE_INTRO_PHASE_2_TEXT_5{"STORY_GARAGE_INTRO_PHASE_2_TEXT_5"};
    static constexpr LocalizedText STORY_GARAGE_INTRO_PHASE_2_TEXT_6{"STORY_GARAGE_INTRO_PHASE_2_TEXT_6"};
    static constexpr LocalizedText STORY_GARAGE_INTRO_PHASE_3_TEXT_1{"STORY_GARAGE_INTRO_PHASE_3_TEXT_1"};
    static constexpr LocalizedText STORY_GARAGE_INTRO_PHASE_4_TEXT_1{"STORY_GARAGE_INTRO_PHASE_4_TEXT_1"};
    static constexpr LocalizedText STORY_GARAGE_INTRO_PHASE_5_TEXT_1{"STORY_GARAGE_INTRO_PHASE_5_TEXT_1"};
    static constexpr LocalizedText STORY_GARAGE_INTRO_PHASE_5_TEXT_2{"STORY_GARAGE_INTRO_PHASE_5_TEXT_2"};
    static constexpr LocalizedText STORY_GARAGE_INTRO_PHASE_5_TEXT_3{"STORY_GARAGE_INTRO_PHASE_5_TEXT_3"};
    static constexpr LocalizedText STORY_GARAGE_INTRO_PHASE_5_TEXT_4{"STORY_GARAGE_INTRO_PHASE_5_TEXT_4"};
    static constexpr LocalizedText STORY_GARAGE_INTRO_PHASE_6_TEXT_1{"STORY_GARAGE_INTRO_PHASE_6_TEXT_1"};
    static constexpr LocalizedText STORY_GARAGE_INTRO_PHASE_6_TEXT_2{"STORY_GARAGE_INTRO_PHASE_6_TEXT_2"};
    static constexpr LocalizedText STORY_GARAGE_INTRO_PHASE_6_TEXT_3{"STORY_GARAGE_INTRO_PHASE_6_TEXT_3"};
    static constexpr LocalizedText STORY_GARAGE_INTRO_PHASE_7_TEXT_1{"STORY_GARAGE_INTRO_PHASE_7_TEXT_1"};
    static constexpr LocalizedText STORY_GARAGE_INTRO_PHASE_7_TEXT_2{"STORY_GARAGE_INTRO_PHASE_7_TEXT_2"};
    static constexpr LocalizedText STORY_GARAGE_INTRO_PHASE_7_TEXT_3{"STORY_GARAGE_INTRO_PHASE_7_TEXT_3"};
    static constexpr LocalizedText STORY_GARAGE_INTRO_PHASE_7_TEXT_4{"STORY_GARAGE_INTRO_PHASE_7_TEXT_4"};
    static constexpr LocalizedText STORY_GARAGE_INTRO_PHASE_7_TEXT_5{"STORY_GARAGE_INTRO_PHASE_7_TEXT_5"};
    static constexpr LocalizedText STORY_GARAGE_INTRO_PHASE_7_TEXT_6{"STORY_GARAGE_INTRO_PHASE_7_TEXT_6"};
    static constexpr LocalizedText STORY_GARAGE_INTRO_PHASE_8_TEXT_1{"STORY_GARAGE_INTRO_PHASE_8_TEXT_1"};
    static constexpr LocalizedText STORY_GARAGE_INTRO_PHASE_9_TEXT_1{"STORY_GARAGE_INTRO_PHASE_9_TEXT_1"};
    static constexpr LocalizedText STORY_GARAGE_INTRO_PHASE_9_TEXT_2{"STORY_GARAGE_INTRO_PHASE_9_TEXT_2"};
    static constexpr LocalizedText STORY_GARAGE_INTRO_PHASE_9_TEXT_3{"STORY_GARAGE_INTRO_PHASE_9_TEXT_3"};
    static constexpr LocalizedText STORY_GARAGE_INTRO_PHASE_9_TEXT_4{"STORY_GARAGE_INTRO_PHASE_9_TEXT_4"};
    static constexpr LocalizedText STORY_GARAGE_INTRO_PHASE_9_TEXT_5{"STORY_GARAGE_INTRO_PHASE_9_TEXT_5"};
    static constexpr LocalizedText STORY_GARAGE_INTRO_PHASE_9_TEXT_6{"STORY_GARAGE_INTRO_PHASE_9_TEXT_6"};
    static constexpr LocalizedText STORY_GARAGE_INTRO_PHASE_9_TEXT_7{"STORY_GARAGE_INTRO_PHASE_9_TEXT_7"};
    static constexpr LocalizedText SWITCH_MODE_TUTORIAL_01{"SWITCH_MODE_TUTORIAL_01"};
    static constexpr LocalizedText SWITCH_MODE_TUTORIAL_02{"SWITCH_MODE_TUTORIAL_02"};
    static constexpr LocalizedText SWITCH_MODE_TUTORIAL_03{"SWITCH_MODE_TUTORIAL_03"};
    // Stands outside the numbered steps 01 to 03. It is picked by who the player is and not by how
    // far the tutorial has gone.
    static constexpr LocalizedText SWITCH_MODE_TUTORIAL_EXISTING_PLAYER{"SWITCH_MODE_TUTORIAL_EXISTING_PLAYER"};
    static constexpr LocalizedText TARGETED_CONTENT_BTN_TITLE{"TARGETED_CONTENT_BTN_TITLE"};
    // The accept label is written ACCEPTED, the decline label DECLINE, and DECLINED is used for
    // the popup. Take the names as they are; guessing one from the pattern of another leads to a
    // member that does not exist or to the popup text.
    static constexpr LocalizedText TERMS_OF_SERVICE_ACCEPTED_TITLE{"TERMS_OF_SERVICE_ACCEPTED_TITLE"};
    static constexpr LocalizedText TERMS_OF_SERVICE_CCPA_DESCRIPTION{"TERMS_OF_SERVICE_CCPA_DESCRIPTION"};
    static constexpr LocalizedText TERMS_OF_SERVICE_DECLINED_POPUP{"TERMS_OF_SERVICE_DECLINED_POPUP"};
    static constexpr LocalizedText TERMS_OF_SERVICE_DECLINE_TITLE{"TERMS_OF_SERVICE_DECLINE_TITLE"};
    static constexpr LocalizedText TERMS_OF_SERVICE_DESCRIPTION{"TERMS_OF_SERVICE_DESCRIPTION"};
    static constexpr LocalizedText TERMS_OF_SERVICE_NO_CONNECTION_POPUP{"TERMS_OF_SERVICE_NO_CONNECTION_POPUP"};
    static constexpr LocalizedText TERMS_OF_SERVICE_PRIVACY_POLICY_TITLE{"TERMS_OF_SERVICE_PRIVACY_POLICY_TITLE"};
    static constexpr LocalizedText TERMS_OF_SERVICE_TERMS_OF_USE_TITLE{"TERMS_OF_SERVICE_TERMS_OF_USE_TITLE"};
    // The TIMER keys are a different set from DAYS_ABR, HOURS_ABR and MINUTES_ABR, and they
    // include TIMER_S, where the abbreviations have nothing for seconds. Changing one set leaves
    // the other as it was.
    static constexpr LocalizedText TIMER_D_H{"TIMER_D_H"};
    static constexpr LocalizedText TIMER_H_M{"TIMER_H_M"};
    static constexpr LocalizedText TIMER_MINS{"TIMER_MINS"};
    static constexpr LocalizedText TIMER_M_S{"TIMER_M_S"};
    static constexpr LocalizedText TIMER_S{"TIMER_S"};
    static constexpr LocalizedText TOURNAMENT_ARENA_EXIT_BTN{"TOURNAMENT_ARENA_EXIT_BTN"};
    static constexpr LocalizedText TOURNAMENT_ARENA_EXIT_DESC{"TOURNAMENT_ARENA_EXIT_DESC"};
    // The tournament's own version of BLACKED_OUT_DAIL_1 and 2. Choose the pair once and read both
    // lines from it, so that the second line does not come from the other situation.
    static constexpr LocalizedText TOURNAMENT_BLACKED_OUT_DAIL_1{"TOURNAMENT_BLACKED_OUT_DAIL_1"};
    static constexpr LocalizedText TOURNAMENT_BLACKED_OUT_DAIL_2{"TOURNAMENT_BLACKED_OUT_DAIL_2"};
    static constexpr LocalizedText TOURNAMENT_DIRTY_ZORV_BTN_BUY{"TOURNAMENT_DIRTY_ZORV_BTN_BUY"};
    static constexpr LocalizedText TOURNAMENT_DIRTY_ZORV_DIAL{"TOURNAMENT_DIRTY_ZORV_DIAL"};
    static constexpr LocalizedText TOURNAMENT_DIRTY_ZORV_DIAL_ACTIVE{"TOURNAMENT_DIRTY_ZORV_DIAL_ACTIVE"};
    static constexpr LocalizedText TOURNAMENT_DIRTY_ZORV_DIAL_FAILED{"TOURNAMENT_DIRTY_ZORV_DIAL_FAILED"};
    // Success is told in two parts, while the failed and active cases have one text each. A caller
    // that treats the outcomes alike must still show the second part.
    static constexpr LocalizedText TOURNAMENT_DIRTY_ZORV_DIAL_SUCCESS_1{"TOURNAMENT_DIRTY_ZORV_DIAL_SUCCESS_1"};
    static constexpr LocalizedText TOURNAMENT_DIRTY_ZORV_DIAL_SUCCESS_2{"TOURNAMENT_DIRTY_ZORV_DIAL_SUCCESS_2"};
    static constexpr LocalizedText TOURNAMENT_EVENT_CELL_COUNTDOWN_TITLE{"TOURNAMENT_EVENT_CELL_COUNTDOWN_TITLE"};
    static constexpr LocalizedText TOURNAMENT_EVENT_SCROLL_MENU_TITLE{"TOURNAMENT_EVENT_SCROLL_MENU_TITLE"};
    static constexpr LocalizedText TOURNAMENT_EVENT_SELECT_BTN_ENTER{"TOURNAMENT_EVENT_SELECT_BTN_ENTER"};
    static constexpr LocalizedText TOURNAMENT_EVENT_SELECT_BTN_UNLOCK{"TOURNAMENT_EVENT_SELECT_BTN_UNLOCK"};
    // Unlocking an event leads to one of two popups: this one for buying coupons, or
    // SPEND_COUPON_POPUP for spending one. Their buttons are POPUP_BUY_BTN and POPUP_SPEND_BTN,
    // and each has to go with its own question.
    static constexpr LocalizedText TOURNAMENT_EVENT_SELECT_BUY_COUPONS_POPUP{
        "TOURNAMENT_EVENT_SELECT_BUY_COUPONS_POPUP"};
    static constexpr LocalizedText TOURNAMENT_EVENT_SELECT_CANT_CONNECT_POPUP{
        "TOURNAMENT_EVENT_SELECT_CANT_CONNECT_POPUP"};
    // The dialogue depends on the whole list as well as on one event: ALL_COMPLETE and ALL_LOCKED
    // speak of every event, OPEN and TIME_LOCKED do not. Test the two overall cases first, or a
    // single event's state would hide them.
    static constexpr LocalizedText TOURNAMENT_EVENT_SELECT_DIAL_ALL_COMPLETE{
        "TOURNAMENT_EVENT_SELECT_DIAL_ALL_COMPLETE"};
    static constexpr LocalizedText TOURNAMENT_EVENT_SELECT_DIAL_ALL_LOCKED{"TOURNAMENT_EVENT_SELECT_DIAL_ALL_LOCKED"};
    static constexpr LocalizedText TOURNAMENT_EVENT_SELECT_DIAL_OPEN{"TOURNAMENT_EVENT_SELECT_DIAL_OPEN"};
    static constexpr LocalizedText TOURNAMENT_EVENT_SELECT_DIAL_TIME_LOCKED{"TOURNAMENT_EVENT_SELECT_DIAL_TIME_LOCKED"};
    static constexpr LocalizedText TOURNAMENT_EVENT_SELECT_NOT_OPEN_POPUP{"TOURNAMENT_EVENT_SELECT_NOT_OPEN_POPUP"};
    static constexpr LocalizedText TOURNAMENT_EVENT_SELECT_POPUP_BUY_BTN{"TOURNAMENT_EVENT_SELECT_POPUP_BUY_BTN"};
    static constexpr LocalizedText TOURNAMENT_EVENT_SELECT_POPUP_SPEND_BTN{"TOURNAMENT_EVENT_SELECT_POPUP_SPEND_BTN"};
    static constexpr LocalizedText TOURNAMENT_EVENT_SELECT_SPEND_COUPON_POPUP{
        "TOURNAMENT_EVENT_SELECT_SPEND_COUPON_POPUP"};
    static constexpr LocalizedText TOURNAMENT_EVENT_SELECT_WAIT_POPUP{"TOURNAMENT_EVENT_SELECT_WAIT_POPUP"};
    static constexpr LocalizedText TOURNAMENT_LOBBY_REVIVE{"TOURNAMENT_LOBBY_REVIVE"};
    static constexpr LocalizedText TOURNAMENT_LOBBY_TICKET_ZORV_NONE{"TOURNAMENT_LOBBY_TICKET_ZORV_NONE"};
    static constexpr LocalizedText TOURNAMENT_PARTY_SELECT_BTN_CONTINUE{"TOURNAMENT_PARTY_SELECT_BTN_CONTINUE"};
    // Two versions of the selection text, with and without items. Pick by whether the event lets
    // items be chosen too; the header below is shared by name and speaks of KIBBOS alone.
    static constexpr LocalizedText TOURNAMENT_PARTY_SELECT_KIBBOS_AND_ITEMS_DIAL{
        "TOURNAMENT_PARTY_SELECT_KIBBOS_AND_ITEMS_DIAL"};
    static constexpr LocalizedText TOURNAMENT_PARTY_SELECT_KIBBOS_DIAL{"TOURNAMENT_PARTY_SELECT_KIBBOS_DIAL"};
    static constexpr LocalizedText TOURNAMENT_PARTY_SELECT_KIBBOS_HEADER{"TOURNAMENT_PARTY_SELECT_KIBBOS_HEADER"};
    static constexpr LocalizedText TOURNAMENT_TICKET_DESCRIPTION{"TOURNAMENT_TICKET_DESCRIPTION"};
    static constexpr LocalizedText TOURNAMENT_TICKET_TITLE{"TOURNAMENT_TICKET_TITLE"};
    static constexpr LocalizedText TRIAL_PURCHASE_BUY{"TRIAL_PURCHASE_BUY"};
    static constexpr LocalizedText TRIAL_PURCHASE_CANCEL{"TRIAL_PURCHASE_CANCEL"};
    static constexpr LocalizedText TRIAL_PURCHASE_TEXT{"TRIAL_PURCHASE_TEXT"};
    static constexpr LocalizedText TRIAL_PURCHASE_TITLE{"TRIAL_PURCHASE_TITLE"};
    static constexpr LocalizedText TROPHY_COLLECTION_BTN_BADGES{"TROPHY_COLLECTION_BTN_BADGES"};
    static constexpr LocalizedText TROPHY_COLLECTION_DIAL_TITLE{"TROPHY_COLLECTION_DIAL_TITLE"};
    static constexpr LocalizedText TROPHY_COLLECTION_DIVIDER_TITLE{"TROPHY_COLLECTION_DIVIDER_TITLE"};
    static constexpr LocalizedText TROPHY_TITLE{"TROPHY_TITLE"};
    // The key has another shape altogether: MP_NORMAL_NAME for VARIANT_NORMAL. PULSING and SHINY
    // follow the same pattern, so a search of the text data for VARIANT will not lead to any of
    // the three.
    static constexpr LocalizedText VARIANT_NORMAL{"MP_NORMAL_NAME"};
    static constexpr LocalizedText VARIANT_PULSING{"MP_PULSING_NAME"};
    static constexpr LocalizedText VARIANT_SHINY{"MP_SHINY_NAME"};
    static constexpr LocalizedText VIDEO_NO_REWARD_MESSAGE{"VIDEO_NO_REWARD_MESSAGE"};
    static constexpr LocalizedText VIDEO_NO_VIDEO_MESSAGE{"VIDEO_NO_VIDEO_MESSAGE"};
    // The same speaker has a text for a lost battle and one for a won battle. The constant does
    // not know the result, so it has to be passed to the code that offers the video.
    static constexpr LocalizedText VIDEO_REWARD_GLIMMET_DIALOGUE_BATTLE_LOSE{
        "VIDEO_REWARD_GLIMMET_DIALOGUE_BATTLE_LOSE"};
    static constexpr LocalizedText VIDEO_REWARD_GLIMMET_DIALOGUE_BATTLE_WIN{"VIDEO_REWARD_GLIMMET_DIALOGUE_BATTLE_WIN"};
    static constexpr LocalizedText VIDEO_REWARD_MESSAGE{"VIDEO_REWARD_MESSAGE"};
    static constexpr LocalizedText VIDEO_TV_ERROR{"VIDEO_TV_ERROR"};
    static constexpr LocalizedText VIDEO_TV_SUCCESS{"VIDEO_TV_SUCCESS"};
    static constexpr LocalizedText VIDEO_TV_WAITING{"VIDEO_TV_WAITING"};
    // WAITING_FOR_REWARD and WAITING_FOR_VIDEO are two stages, before the reward and before the
    // video. The names differ in one word, so check the stage when using either.
    static constexpr LocalizedText VIDEO_WAITING_FOR_REWARD_MESSAGE{"VIDEO_WAITING_FOR_REWARD_MESSAGE"};
    static constexpr LocalizedText VIDEO_WAITING_FOR_VIDEO_MESSAGE{"VIDEO_WAITING_FOR_VIDEO_MESSAGE"};
    static constexpr LocalizedText VIDEO_WATCH_BTN{"VIDEO_WATCH_BTN"};
    static constexpr LocalizedText WARNING_CANNOT_COLLECT_KIBBO_LIST_FULL{"WARNING_CANNOT_COLLECT_KIBBO_LIST_FULL"};
    static constexpr LocalizedText WORLD_DIALOGUE_TUTORIAL_PHASE_1_TEXT_1{"WORLD_DIALOGUE_TUTORIAL_PHASE_1_TEXT_1"};
    static constexpr LocalizedText WORLD_DIALOGUE_TUTORIAL_PHASE_2_TEXT_1{"WORLD_DIALOGUE_TUTORIAL_PHASE_2_TEXT_1"};
    static constexpr LocalizedText WORLD_DIALOGUE_TUTORIAL_PHASE_2_TEXT_2{"WORLD_DIALOGUE_TUTORIAL_PHASE_2_TEXT_2"};
    // The first text of phase 3 has three versions: this plain one, BABY and PARAMERTIZED. One of
    // them is to be shown and then TEXT_2 follows, so treat them as alternatives and not as three
    // lines in a row.
    static constexpr LocalizedText WORLD_DIALOGUE_TUTORIAL_PHASE_3_TEXT_1{"WORLD_DIALOGUE_TUTORIAL_PHASE_3_TEXT_1"};
    static constexpr LocalizedText WORLD_DIALOGUE_TUTORIAL_PHASE_3_TEXT_1_BABY{
        "WORLD_DIALOGUE_TUTORIAL_PHASE_3_TEXT_1_BABY"};
    // As in the battle tutorial, this form has its own key and the constant brings no values with
    // it. The other phases have no such form.
    static constexpr LocalizedText WORLD_DIALOGUE_TUTORIAL_PHASE_3_TEXT_1_PARAMERTIZED{
        "WORLD_DIALOGUE_TUTORIAL_PHASE_3_TEXT_1_PARAMERTIZED"};
    static constexpr LocalizedText WORLD_DIALOGUE_TUTORIAL_PHASE_3_TEXT_2{"WORLD_DIALOGUE_TUTORIAL_PHASE_3_TEXT_2"};
    static constexpr LocalizedText WORLD_DIALOGUE_TUTORIAL_PHASE_3_TEXT_3{"WORLD_DIALOGUE_TUTORIAL_PHASE_3_TEXT_3"};
    static constexpr LocalizedText WORLD_DIALOGUE_TUTORIAL_PHASE_3_TEXT_4{"WORLD_DIALOGUE_TUTORIAL_PHASE_3_TEXT_4"};
    static constexpr LocalizedText WORLD_DIALOGUE_TUTORIAL_PHASE_4_TEXT_1{"WORLD_DIALOGUE_TUTORIAL_PHASE_4_TEXT_1"};
    static constexpr LocalizedText WORLD_DIALOGUE_TUTORIAL_PHASE_4_TEXT_2{"WORLD_DIALOGUE_TUTORIAL_PHASE_4_TEXT_2"};
    static constexpr LocalizedText WORLD_DIALOGUE_TUTORIAL_PHASE_4_TEXT_3{"WORLD_DIALOGUE_TUTORIAL_PHASE_4_TEXT_3"};
    static constexpr LocalizedText WORLD_DIALOGUE_TUTORIAL_PHASE_4_TEXT_4{"WORLD_DIALOGUE_TUTORIAL_PHASE_4_TEXT_4"};
    static constexpr LocalizedText WORLD_DIALOGUE_TUTORIAL_PHASE_4_TEXT_5{"WORLD_DIALOGUE_TUTORIAL_PHASE_4_TEXT_5"};
    static constexpr LocalizedText WORLD_DIALOGUE_TUTORIAL_PHASE_4_TEXT_6{"WORLD_DIALOGUE_TUTORIAL_PHASE_4_TEXT_6"};
    static constexpr LocalizedText WORLD_DIALOGUE_TUTORIAL_PHASE_5_TEXT_1{"WORLD_DIALOGUE_TUTORIAL_PHASE_5_TEXT_1"};
    static constexpr LocalizedText WORLD_DIALOGUE_TUTORIAL_PHASE_5_TEXT_2{"WORLD_DIALOGUE_TUTORIAL_PHASE_5_TEXT_2"};
    static constexpr LocalizedText WORLD_DIALOGUE_TUTORIAL_PHASE_5_TEXT_3{"WORLD_DIALOGUE_TUTORIAL_PHASE_5_TEXT_3"};
    static constexpr LocalizedText WORLD_GENERIC_POPUP_PORTAL_DEVICE_BTN{"WORLD_GENERIC_POPUP_PORTAL_DEVICE_BTN"};
    static constexpr LocalizedText WORLD_GENERIC_POPUP_PORTAL_DEVICE_DESC{"WORLD_GENERIC_POPUP_PORTAL_DEVICE_DESC"};

    // From here to the end the constants give three arguments: the key, the page eGooglePage::IAP
    // and the string title. Dropping the last two would still compile, since the one-argument form
    // exists, but the key would then be looked up with LocalizedText's defaults and not on this
    // page.
    static constexpr LocalizedText PROMO_PACK_POPUP_BTN_BUY_NOW{
        "PROMO_PACK_POPUP_BTN_BUY_NOW", eGooglePage::IAP, "title"};
    static constexpr LocalizedText PROMO_PACK_POPUP_BTN_MAYBE_LATER{
        "PROMO_PACK_POPUP_BTN_MAYBE_LATER", eGooglePage::IAP, "title"};
    // The key has BTN in it and the member has not: it reads PROMO_PACK_POPUP_BTN_TIME_REMAINING.
    // Despite that, the member is named apart from the two buttons above.
    static constexpr LocalizedText PROMO_PACK_POPUP_TIME_REMAINING{
        "PROMO_PACK_POPUP_BTN_TIME_REMAINING", eGooglePage::IAP, "title"};
    static constexpr LocalizedText PROMO_PACK_POPUP_TITLE{"PROMO_PACK_POPUP_TITLE", eGooglePage::IAP, "title"};
    // Reads the key PROMO_PACK_POPUP_SUBHEADING. The third argument is title here as well,
    // although the member is named DESC, so do not change it to match the name.
    static constexpr LocalizedText PROMO_PACK_POPUP_DESC{"PROMO_PACK_POPUP_SUBHEADING", eGooglePage::IAP, "title"};
    static constexpr LocalizedText PROMO_PACK_POPUP_FINEPRINT{"PROMO_PACK_POPUP_FINEPRINT", eGooglePage::IAP, "title"};
    // A second, separate entry, not a continuation that is fetched along with the first. Code that
    // shows the fine print has to read both members.
    static constexpr LocalizedText PROMO_PACK_POPUP_FINEPRINT2{
        "PROMO_PACK_POPUP_FINEPRINT2", eGooglePage::IAP, "title"};
    // This and the next member take their texts from STARTER_PACK keys, not PROMO_PACK ones. Any
    // other use of those entries is affected when their wording is edited for the promo pack.
    static constexpr LocalizedText PROMO_PACK_SAVE{"STARTER_PACK_SAVE", eGooglePage::IAP, "title"};
    // Here the ending changes as well as the prefix: ONE_TIME_OFFER in the member is OFFER in the
    // key, so the entry can be found only by the quoted STARTER_PACK_OFFER.
    static constexpr LocalizedText PROMO_PACK_ONE_TIME_OFFER{"STARTER_PACK_OFFER", eGooglePage::IAP, "title"};
};
