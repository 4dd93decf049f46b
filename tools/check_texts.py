#!/usr/bin/python3
"""Checks that every text that the code names exists, that every language has the same texts as English with the same
placeholders, and that none is too long."""

import fnmatch
import json
import re
import sys
import unicodedata
from pathlib import Path

PROJECT = Path(__file__).resolve().parent.parent
TEXTS = PROJECT / "assets" / "text"
NAMED_TEXT = re.compile(r'LocalizedText(?:OrId)? \w+\{\s*"(\w+)"(?:,\s*eGooglePage::(\w+))?(?:,\s*"(\w+)")?')
SOURCE_LANGUAGE = "EN"
PLURAL_FORMS = {"RU": 3, "ZH_TW": 1, "ZH_CN": 1, "JP": 1, "KO": 1}

# The first pattern that matches "PAGE.ID.COLUMN" gives the number of characters that a page of the text may have.
LIMITS = [(re.compile(pattern), limit) for pattern, limit in [
    (r"^TextDefs\.(DOCUMENT_|CREDITS_LICENCES)", 3000),      # pages that scroll
    (r"^TextDefs\.CONSENT_BANNER_TEXT", 190),
    (r"^TextDefs\.(TERMS_|CONSENT_|SOCIAL_TWEET)|^InAppAccountDeletion\.|\.MP_FRIEND_ADD_INVITE_SHARE\.", 150),
    (r"_(DESCRIPTION|DIALOGUE|MODE|TIP|CONFIRM|DIAL_TITLE|BTN_PRESSED)(_\w+)?\.", 135),
    (r"_BTN(_[A-Z]+)*\.|_BTN_\w+\.|_BUTTON(_[A-Z]+)*\.", 20),
    (r"_(TITLE|HEADER|TAB)\.", 45),
    (r"\.name$", 28),
    (r".", 135),
]]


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
    forms = PLURAL_FORMS.get(language, 2)
    return [found for found in re.findall(r"\{\w+\|[^}]*\}", text) if found.count("|") != forms]


def width(text):
    """In Latin letters: Chinese, Japanese and Korean ones are twice as wide."""
    return sum(2 if unicodedata.east_asian_width(character) in "WF" else 1 for character in text)


def faults(language, texts, source):
    for key in sorted(source.keys() ^ texts.keys()):
        yield f"{language} {key}: {'missing' if key in source else f'not in {SOURCE_LANGUAGE}'}"
    for key, text in texts.items():
        if key in source and placeholders(text) != placeholders(source[key]):
            yield f"{language} {key}: placeholders differ: {text}"
        for plural in unfit_plurals(language, text):
            yield f"{language} {key}: not the language's number of forms: {plural}"
        limit = next(limit for pattern, limit in LIMITS if pattern.search(key))
        longest = max(map(width, text.split("*")))
        if longest > limit:
            yield f"{language} {key}: {longest} letters' width, {limit} fit: {text}"


def missing(source):
    for header in (PROJECT / "src").rglob("*.h"):
        for text_id, page, column in NAMED_TEXT.findall(header.read_text(encoding="utf-8")):
            key = f"{page or 'TextDefs'}.{text_id}.{column or 'label'}"
            if key not in source:
                yield f"{SOURCE_LANGUAGE} {key}: missing, but named in {header.name}"


def moods_of_nobody(source):
    """Each entry of moods.json must mean a text."""
    for mood, names in json.loads((TEXTS.parent / "moods.json").read_text()).items():
        yield from (f"{mood} {name}: nobody says that" for name in names if not fnmatch.filter(source, name))


def main():
    source = load(SOURCE_LANGUAGE)
    languages = sorted(folder.name for folder in TEXTS.iterdir() if folder.is_dir())
    found = [*missing(source), *moods_of_nobody(source)]
    found += [fault for language in languages for fault in faults(language, load(language), source)]
    print(*found, f"{len(source)} texts, {len(languages)} languages, {len(found)} faults", sep="\n")
    return bool(found)


if __name__ == "__main__":
    sys.exit(main())
