#!/usr/bin/python3
"""Checks the definition tables: every id that a cell names exists, cells that choose from a list of words hold one of
them, effects and learn lists can be read, and every entry has its texts; also that every sound has its score."""

import json
import re
import sys
from pathlib import Path

ASSETS = Path(__file__).resolve().parent.parent / "assets"

# Cells that name entries of other tables: the ids are what the pattern finds in the cell.
WORD, BEFORE_COLON, JSON_ID = r"\w+", r"(\w+):", r'"id": "(\w+)"'
REFERENCES = [
    ("KibboInfo", "evolution", WORD, "KibboInfo"),
    ("KibboInfo", "attacks", BEFORE_COLON, "AttackInfo"),
    ("TrainerInfo", "kibboies", BEFORE_COLON, "KibboInfo"),
    ("TrainerInfo", "favourites", WORD, "KibboInfo"),
    ("TrainerInfo", "items", BEFORE_COLON, "ItemInfo"),
    *[("RecipeInfo", column, WORD, "ItemInfo") for column in ("slot1", "slot2", "slot3", "resultid")],
    ("QuestInfo", "completereq", WORD, "QuestInfo"),
    ("QuestInfo", "solutionids", WORD, "ItemInfo"),
    ("NPCInfo", "randomworldid", WORD, "WorldInfo"),
    ("InteractionInfo", "transitionentrance", WORD, "InteractionInfo"),
    ("WorldInfo", "natives", WORD, "KibboInfo"),
    ("WorldInfo", "finds", WORD, "ItemInfo"),
    ("TournamentInfo", "events", WORD, "TournamentEventInfo"),
    ("TournamentEventInfo", "trainers", WORD, "TournamentTrainerInfo"),
    ("TournamentEventInfo", "selectablekibboies", JSON_ID, "KibboInfo"),
    ("TournamentEventInfo", "selectableitems", JSON_ID, "ItemInfo"),
    ("TournamentEventInfo", "stasheditems", JSON_ID, "ItemInfo"),
    ("TournamentTrainerInfo", "kibboies", JSON_ID, "KibboInfo"),
]
REWARDS = {"ITEM": "ItemInfo", "KIBBO": "KibboInfo", "AVATAR": "PlayerAvatarInfo", "TROPHY": "TournamentInfo",
           "TOURNAMENT_TICKET": "KibboInfo", "COUNCIL_BADGE": None, "DIMENSION": None}
PLAIN_REWARDS = {"COIN", "COUPON", "PERMIT", "BADGE", "PORTAL_DEVICE"}

# What a whole cell looks like.
STAT = "(Attack|Defence|Speed|Accuracy|Evade|Crit|Next_attack|Current_move_crit)"
NUMBER = r"-?\d+(\.\d+)?"
ATTACK_EFFECTS = re.findall(r"(\w+) = [1-9]", re.search("enum class eAttackEffectType {(.*)}", (
    ASSETS.parent / "src/content/AttackData.h").read_text())[1])
EFFECT = (f"{{Type:({'|'.join(ATTACK_EFFECTS)})(, (ToSelf:(True|False)|Stat:{STAT}|Accuracy:{NUMBER}(:(True|False))?"
          f"|(Power|Percent):{NUMBER}))*}}")
ELEMENT = "Rock|Paper|Scissors"
TRANSITION = r"((NONE|UP|DOWN|LEFT|RIGHT):\d+)?"
KINDS = ("(World|Story|Healing|KibboLab|Storage|SalesmanZorv|TokenZorv|DirtyZorv)Transition"
         "|InvestmentZorv|TournamentOrganiser|HPCheck|Dialogue(Speech|Action)")
PLACEHOLDERS = "ITEM_PART_OR_CRATE|KIBBO|NPC|TRAINER|PORTAL|SIGN_POST|GYM|GACHA_OR_CRAFT|QUEST_GIVER|STORAGE_ZORV"
ITEM_EFFECTS = re.findall(r'kEffectType\w+ = "(\w+)"', (ASSETS.parent / "src/content/ItemDefs.h").read_text())
SHAPES = [
    ("KibboInfo", "gender", "MALE|FEMALE"),
    ("KibboInfo", "elementtype", ELEMENT),
    ("KibboInfo", "attacks", r"\w+:\d+(, \w+:\d+)*"),
    ("AttackInfo", "elementtype", ELEMENT),
    ("AttackInfo", "effects", f"{EFFECT}(,{EFFECT})*"),
    ("ItemInfo", "type", "NONE|ITEM|PART|TOURNAMENT_TICKET"),
    ("ItemInfo", "effecttype", f"({'|'.join(ITEM_EFFECTS)})?"),
    ("TrainerInfo", "type", "NONE|DEFAULT|GYM_LEADER|COUNCIL_MEMBER"),
    ("TrainerInfo", "kibboies", r"(\w+:\d*(, \w+:\d*)*)?"),
    ("TrainerInfo", "items", r"(\w+:\d+(, \w+:\d+)*)?"),
    ("PlayerAvatarInfo", "currency", "COIN|COUPON|PERMIT"),
    ("InteractionInfo", "interactiontype", KINDS),
    ("InteractionInfo", "transitiondirection", TRANSITION),
    ("WorldInfo", "nodelimits", rf"\{{({PLACEHOLDERS}):{NUMBER}\}}(,\{{({PLACEHOLDERS}):{NUMBER}\}})*"),
]

# The page and the columns that name an entry to the player.
TEXTS = [("KibboInfo", "Kibbo", ("name", "description", "characteristic")), ("AttackInfo", "Attack", ("name",)),
         ("ItemInfo", "Item", ("name", "description")), ("NPCInfo", "NPC", ("name", "dialogue")),
         ("TrainerInfo", "Trainer", ("name", "dialogueprebattle1", "dialoguepostbattle")),
         ("SignPostInfo", "SignPost", ("dialogue",)), ("InteractionInfo", "Interactions", ("name",)),
         ("PlayerAvatarInfo", "PlayerAvatar", ("name",)), ("TournamentInfo", "Tournament", ("name",)),
         ("TournamentEventInfo", "TournamentEvent", ("name",)), ("TournamentTrainerInfo", "TournamentTrainer", ("name",)),
         ("TournamentDialogueInfo", "TournamentDialogue", ("name", "dialogue")),
         ("QuestInfo", "Quest", ("name", "givername", "description", "activedialogue", "rejectdialogue", "acceptdialogue",
                                 "completedialogue"))]


def read(path):
    return json.loads(path.read_text(encoding="utf-8"))


def rewards_faults(entry, tables):
    for content in entry.get("content", []):
        kind, ids = content["reward"], content.get("parameters", {}).get("ids", [])
        if kind not in REWARDS and kind not in PLAIN_REWARDS:
            yield f"content: no such reward: {kind}"
        for named in ids if REWARDS.get(kind) else []:
            if named not in tables[REWARDS[kind]]:
                yield f"content: not in {REWARDS[kind]}: {named}"


def faults(tables, pages):
    for table, column, pattern, target in REFERENCES:
        for key, entry in tables[table].items():
            for named in re.findall(pattern, entry.get(column, "")):
                if named not in tables[target]:
                    yield f"{table} {key}.{column}: not in {target}: {named}"
    for table, column, shape in SHAPES:
        for key, entry in tables[table].items():
            if not re.fullmatch(shape, entry.get(column, "")):
                yield f"{table} {key}.{column}: can't be read: {entry.get(column)}"
    for table, page, columns in TEXTS:
        for key in tables[table]:
            yield from (f"{table} {key}: no text {page}.{column}" for column in columns
                        if not pages[page].get(key, {}).get(column))
    for name, table in tables.items():
        for key, entry in table.items():
            if entry.get("id", entry.get("killswitch_id")) != key:
                yield f"{name} {key}: holds another id"
            yield from (f"{name} {key}.{fault}" for fault in rewards_faults(entry, tables))
    for key, entry in tables["InteractionInfo"].items():
        if entry["interactiontype"] == "WorldTransition" and entry["assetid"] not in ["", *tables["WorldInfo"]]:
            yield f"InteractionInfo {key}.assetid: not in WorldInfo: {entry['assetid']}"


def online_faults(tables, pages):
    """The online tables have what is different there, and their entries take the rest from the campaign's."""
    texts = {table: (page, columns) for table, page, columns in TEXTS}
    for name, key, needed in [("ItemInfo", "item_id", ("asset_id", "type", "sortorder")),
                              ("KibboInfo", "kibbo_id", ("asset_id", "number", "element", "attacks")),
                              ("RecipeInfo", "recipe_id", ("sortorder", "item_id_1", "item_id_result")),
                              ("PlayerAvatarInfo", "player_avatar_id", ("asset_id", "category", "sortorder"))]:
        for entry in read(ASSETS / "tables" / "mpdata" / f"{name}.json"):
            if entry[key] not in tables[name]:
                yield from (f"online {name} {entry[key]}: no {cell}, and the campaign doesn't know it" for cell in needed
                            if cell not in entry)
                page, columns = texts.get(name, ("", ()))
                yield from (f"online {name} {entry[key]}: no text {page}.{column}" for column in columns
                            if not pages[page].get(entry[key], {}).get(column))


def sound_faults(tables):
    """All that the game asks for is played by somebody."""
    sys.path.insert(0, str(ASSETS.parent / "tools" / "sound"))
    played = {sound.name for module in ("music", "voices", "effects") for sound in __import__(module).sounds()}
    asked = re.findall(r'"([\w{}]+\.wav)"', (ASSETS.parent / "src/content/AudioDefs.h").read_text())
    asked += [world["tune"] for world in tables["WorldInfo"].values() if "tune" in world]
    yield from (f"no score for {name}" for name in asked if name.replace("{0}", "1") not in played
                and name.replace("{0}", "0") not in played)


def effect_faults(tables):
    """Each effect of attacks has the animation of its name; blows and stats have several of their own. What an attack
    strikes with is drawn."""
    animations = ASSETS / "ui" / "Campaign" / "Battle" / "MoveAnimations"
    yield from (f"no animation for the effect {effect}" for effect in ATTACK_EFFECTS
                if effect not in ("Hit", "Stat") and not (animations / f"{effect}.xml").exists())
    drawings = "".join((ASSETS.parent / "tools" / "art" / f"{module}.py").read_text() for module in ("effects", "blows"))
    drawn = {"", *("Effect" + name for name in re.findall(r'"(\w+)": \(', drawings))}
    yield from (f"AttackInfo {key}.thing: no picture {entry['thing']}" for key, entry in tables["AttackInfo"].items()
                if entry.get("thing", "") not in drawn)


def main():
    tables = {path.stem: read(path) for path in sorted((ASSETS / "tables" / "spdata").glob("*.json"))}
    products = tables.pop("IAPInfo")
    pages = {path.stem: read(path) for path in (ASSETS / "text" / "EN").glob("*.json")}
    found = [*faults(tables, pages), *online_faults(tables, pages), *sound_faults(tables), *effect_faults(tables)]
    found += [f"IAPInfo {product['iap_id']}.{fault}" for product in products for fault in rewards_faults(product, tables)]
    print(*found, f"{sum(map(len, tables.values()))} entries in {len(tables)} tables, {len(found)} faults", sep="\n")
    return bool(found)


if __name__ == "__main__":
    sys.exit(main())
