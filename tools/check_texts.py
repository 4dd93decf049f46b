#!/usr/bin/python3
"""Checks that every text that the code names exists, that every language has the same texts as English with the same
placeholders, and that each fits its place on the screen."""

import fnmatch
import functools
import json
import re
import sys
from pathlib import Path

from PIL import ImageFont

PROJECT = Path(__file__).resolve().parent.parent
TEXTS = PROJECT / "assets" / "text"
NAMES_TEXTS = re.compile(r"\bLocalizedText(?:OrId)?(?: \w+)?\{[^;()]*")
NAMED_TEXT = re.compile(r'\{\s*"(\w+)"(?:,\s*eGooglePage::(\w+))?(?:,\s*"(\w+)")?')
SOURCE_LANGUAGE = "EN"
FRENCH_BREAK = re.compile(r"« | [!?:;»]")  # an ordinary space there lets the mark stand alone on a new line
# The game's languages and their plural rules, and how many forms each rule tells apart.
LANGUAGES = dict(re.findall(r'^    \{"(\w+)", "\w+", TextDefs::\w+, (\w+)\}',
                            (PROJECT / "src/content/text/LocalizationDefs.cpp").read_text(), re.M))
PLURAL_FORMS = {"SameForAll": 1, "OneAlone": 2, "NoneLikeOne": 2, "ByLastDigit": 3}

FONT = ImageFont.truetype("/usr/share/fonts/truetype/comfortaa/Comfortaa-Bold.ttf", 100)
SMALLEST = 32       # no letters are smaller
SAMPLE = "Flamingeo"  # stands for what is filled in

# The first pattern that matches "PAGE.ID.COLUMN" gives the box that a page of the text has: width and lines.
BOXES = [(re.compile(pattern), width, lines) for pattern, width, lines in [
    (r"^TextDefs\.(DOCUMENT_|CREDITS_LICENCES)", 1300, 100),  # pages that scroll
    (r"^Quest\.\w+\.name", 640, 1),
    (r"^(Attack|Kibbo)\.\w+\.name|_DISEASEDKIBBO\d", 330, 1),
    (r"\.(name|givername)$", 400, 1),
    (r"^Item\.\w+\.description|COUPON_DESCRIPTION", 680, 2),
    (r"^Quest\.\w+\.description", 720, 3),
    (r"^Challenge\.\w+\.description", 574, 2),
    (r"^StorageRework\.FILTER_OPTION_(?!LEVEL)", 205, 2),
    (r"_COLLECTION_DIAL_TITLE\.", 460, 3),
    (r"^TextDefs\.CREDITS_DIALOGUE", 460, 5),
    (r"^TextDefs\.(BAG|KIBBO_LAB|TOURNAMENT_DIRTY_ZORV)_(\w+_)?DIAL", 620, 3),
    (r"VIDEO_REWARD_GLIMMET_DIALOGUE", 1100, 2),
    (r"^TextDefs\.(TOURNAMENT_EVENT_SELECT|ZORA_SALE_BUILDUP)_DIAL", 720, 2),
    (r"^TextDefs\.MP_(BAG|PARTY)_USE_\w+_IN_BATTLE", 620, 3),
    (r"_BTN_MODE\.|_BTN_PRESSED|^DimensionFTUEQuests|WORLD_DIALOGUE|_ZORV_DIALOGUE", 1450, 4),
    (r"_BTN(_[A-Z]+)*\.|_BTN_\w+\.|_BUTTON(_[A-Z]+)*\.", 292, 2),
    (r"_(TITLE|HEADER|TAB)\.", 360, 2),
    (r"^TextDefs\.BATTLE_", 1110, 2),
    (r"_DIAL(OGUE)?(_|\.)|\.ITEM_BOUGHT\.", 620, 2),
    (r".", 1450, 4),  # a speech
]]

# Chinese and Japanese lines may break after each character, but not before these.
WIDE = r"\u2E80-\u9FFF\uF900-\uFAFF\uFF00-\uFFEF"
WORD = re.compile(rf"[{WIDE}][、。，．・：；！？）〉》」』】ー々…]*|[^\s{WIDE}]+|\s")


def load(language):
    """All texts of a language as {"PAGE.ID.COLUMN": text}."""
    return {f"{page.stem}.{text_id}.{column}": text
            for page in sorted((TEXTS / language).glob("*.json"))
            for text_id, columns in json.loads(page.read_text(encoding="utf-8")).items()
            for column, text in columns.items()}


def placeholders(text):
    return sorted(set(re.findall(r"\{(\w*)[|}]", text)))


def unfit_plurals(language, text):
    """"{0|coin|coins}" needs a form for each kind of number that the language tells apart."""
    forms = PLURAL_FORMS[LANGUAGES[language]]
    return [found for found in re.findall(r"\{\w+\|[^}]*\}", text) if found.count("|") != forms]


@functools.cache
def width(word):
    """With the smallest letters. Chinese, Japanese and Korean ones are as wide as high."""
    latin = re.sub(r"[\u2E80-\uD7FF\uF900-\uFAFF\uFF00-\uFFEF]", "", word)
    return FONT.getlength(latin) / 100 * SMALLEST + (len(word) - len(latin)) * SMALLEST


def fits(text, box_width, box_lines):
    text = re.sub(r"(?<=\w)'(?=\w)", "’", re.sub(r"<[^>]*>", "", text))    # as the game shows it
    for number in re.findall(r"\{(\w+)\|", text):
        text = text.replace(f"{{{number}}}", "100")
    text = re.sub(r"\{\w+\|([^}]*)\}", lambda forms: max(forms[1].split("|"), key=len), text)
    lines = 0
    for paragraph in re.sub(r"\{\w+\}", SAMPLE, text).split("\n"):
        lines, pen = lines + 1, 0
        for word in WORD.findall(paragraph):
            if word != " " and pen + width(word) > box_width:
                if width(word) > box_width:
                    return False
                lines, pen = lines + 1, 0
            pen += width(word)
    return lines <= box_lines


def faults(language, texts, source):
    for key in sorted(source.keys() ^ texts.keys()):
        yield f"{language} {key}: {'missing' if key in source else f'not in {SOURCE_LANGUAGE}'}"
    for key, text in texts.items():
        if key in source and placeholders(text) != placeholders(source[key]):
            yield f"{language} {key}: placeholders differ: {text}"
        if language == "FR" and FRENCH_BREAK.search(text):
            yield f"{language} {key}: needs a no-break space beside its marks: {text}"
        for plural in unfit_plurals(language, text):
            yield f"{language} {key}: not the language's number of forms: {plural}"
        box = next(box for pattern, *box in BOXES if pattern.search(key))
        for page in text.split("*"):
            if not fits(page, *box):
                yield f"{language} {key}: too long for {box[1]} lines of its place: {page}"


def missing(source):
    for file in [*(PROJECT / "src").rglob("*.h"), *(PROJECT / "src").rglob("*.cpp")]:
        for names in NAMES_TEXTS.findall(file.read_text(encoding="utf-8")):
            for text_id, page, column in NAMED_TEXT.findall(names):
                key = f"{page or 'TextDefs'}.{text_id}.{column or 'label'}"
                if key not in source:
                    yield f"{SOURCE_LANGUAGE} {key}: missing, but named in {file.name}"


def moods_of_nobody(source):
    """Each entry of moods.json must give some text its face. A later mood there has the last word."""
    taken = set()
    for mood, names in reversed(json.loads((TEXTS.parent / "moods.json").read_text()).items()):
        said = {name: set(fnmatch.filter(source, name)) for name in names}
        yield from (f"{mood} {name}: nobody says that in this mood" for name, texts in said.items() if texts <= taken)
        taken.update(*said.values())


def main():
    source = load(SOURCE_LANGUAGE)
    languages = sorted(LANGUAGES)
    found = [*missing(source), *moods_of_nobody(source)]
    found += [f"{folder.name}: no such language in kLanguages" for folder in TEXTS.iterdir()
              if folder.is_dir() and folder.name not in LANGUAGES]
    found += [fault for language in languages for fault in faults(language, load(language), source)]
    print(*found, f"{len(source)} texts, {len(languages)} languages, {len(found)} faults", sep="\n")
    return bool(found)


if __name__ == "__main__":
    sys.exit(main())
