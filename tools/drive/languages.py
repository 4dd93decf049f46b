#!/usr/bin/python3
"""Goes through all screens in some languages:

    languages.py FR JP [--only PART OF A SCREEN'S NAME] [--out FOLDER]

Prints each label with small letters or otherwise worse off than the English one, and texts that stayed English; draws
contact sheets, FOLDER/FR_1.png and so on. Needs build/tools/drive/drive and packed content.
"""
import argparse
import collections
import datetime
import json
import re
import subprocess
import tempfile
from concurrent.futures import ThreadPoolExecutor
from pathlib import Path

from PIL import Image, ImageDraw

PROJECT = Path(__file__).resolve().parents[2]
SMALLEST = 32
COLUMNS, ROWS, PICTURE = 3, 4, (640, 360)
GALLERY_PAGES = 20
# What more a screen has to show after another command.
INSIDE = {"StorageEditDeckState": "tap OpenMenu/Open", "MPChallengeState": "drag 400 600 400 100 0.3",
          "GachaState": "tap PullThree/Btn", "MPGachaState": "tap PullThree/Btn",
          "MPMovingKibbosPopupState": "tap Box/HardChance",
          "MPBattleState": "tap MainMenu/Fight"}
# Have nothing to show when they are opened by name: they are inside others, come last, or lead on at once.
NOT_BY_NAME = {"GachaProductPopupState", "LimitedTimePromoPopupState", "SaveConflictState", "SplashState", "WebViewState",
               "MPBattleState", "MPGachaProductPopupState", "MPMovingKibbosDropRatePopupState", "MPServerMessageState",
               "MPTradeOfferBrowseState", "MPTradeOfferCreateState", "MPTradeOfferManageState", "MPTutorialPopupState",
               "MPUserSignInState", "MPZoraSaleBuildupState"}
COMES_BIT_BY_BIT = {"RewardState", "BattleState"}
KIBBOS = ["KibboBaby", "KibboMarbean", "KibboSnippet", "KibboTadpull", "KibboRubbit"] * 3
EVENTS_BEGAN = datetime.timedelta(hours=4)  # ago: all of them are open by then

Label = collections.namedtuple("Label", "size faults text")


class Ended(Exception):
    """The game is gone."""


class Game:
    """One that speaks a language and has something to show on every screen."""

    def __init__(self, language, data):
        set_up_server(data / "server")
        self.is_online = False
        self.process = subprocess.Popen(
            [PROJECT / "build/tools/drive/drive", PROJECT / "build/content", "--data", data, "--size", "1280x720"],
            stdin=subprocess.PIPE, stdout=subprocess.PIPE, stderr=subprocess.DEVNULL, text=True)
        self.do(f"language {language}")
        self.do("sample")

    def do(self, command):
        """The lines of the answer; the last one tells how it went."""
        lines = []
        try:
            print(command, file=self.process.stdin, flush=True)
        except BrokenPipeError:
            pass
        for line in self.process.stdout:
            lines.append(line.rstrip("\n"))
            if re.match(r"(ok|error)\b", line):
                return lines
        raise Ended

    def go_online(self):
        """As somebody who knows the place, or hints would hide the screens."""
        if not self.is_online:
            self.do("online Quillmaster")
            self.do("experienced")
        self.is_online = True

    def labels(self):
        found, seen = {}, collections.Counter()
        for line in self.do("labels")[:-1]:
            path, size, faults, text = line.split("\t", 3)
            seen[path] += 1
            path += f" #{seen[path]}" if seen[path] > 1 else ""
            found[path] = Label(int(size), set(filter(None, faults.split(", "))), text)
        return found

    def stops(self):
        """How to come to each screen and into it, with its name. What is online comes last."""
        for command, name in self.screens():
            yield command, name
            if name in INSIDE:
                yield INSIDE[name], f"{name}Inside"

    def screens(self):
        screens = [name for name in self.do("screens")[:-1] if name not in NOT_BY_NAME]
        yield from ((f"open {name}", name) for name in screens if not name.startswith("MP"))
        yield "open GalleryState", "Gallery1"
        yield from (("key Right", f"Gallery{page}") for page in range(2, GALLERY_PAGES + 1))
        yield from ((f"open {name}", name) for name in screens if name.startswith("MP"))
        yield "fight wild", "MPBattleState"


def set_up_server(folder):
    """The game's own: all events run there, whatever the date, and newcomers get more Kibbos than they can walk with."""
    began = datetime.datetime.now(datetime.timezone.utc) - EVENTS_BEGAN
    events, accounts = (json.loads((PROJECT / f"server/config/{name}.json").read_text())
                        for name in ("events", "accounts"))
    for event in events.values():
        event["calendar"]["first"] = began.strftime("%Y-%m-%dT%H:%M:%SZ")
    accounts["gifts"]["kibboies"] = KIBBOS
    (folder / "config").mkdir(parents=True, exist_ok=True)
    (folder / "config/events.json").write_text(json.dumps(events))
    (folder / "config/accounts.json").write_text(json.dumps(accounts))


def tour(language, only, folder):
    """The labels of all screens by their names; their pictures are in the folder."""
    game, labels = Game(language, folder / "data"), {}
    stops = [(command, name, is_last_try) for command, name in game.stops() for is_last_try in (False, True)]
    for command, name, is_last_try in stops:
        leads_on = command.startswith("key") and "Gallery1" in labels
        if name in labels or not (only in name or leads_on):
            continue
        try:
            if name.startswith("MP"):
                game.go_online()
            if command.startswith("fight"):
                game.do("open MPWorldState")
                game.do("step 3")
            answer = game.do(command)[-1]
            game.do("step 8" if command.startswith("fight") or name in COMES_BIT_BY_BIT else "step 1")
            game.do(f"shot {folder / name}.png")
            labels[name] = game.labels()
            if "VideoReward" in name:
                game.do("step 12")
                game.do("tap Advert/Close")
            if answer != "ok":
                print(f"{language} {name}: {answer}")
        except Ended:       # not all screens bear to be left in the middle of something
            if is_last_try:
                print(f"{language} {name}: the game ends")
            game = Game(language, folder / "data")
    game.process.stdin.close()
    game.process.wait()
    return labels


def complaints(screen, label, english):
    if label.size < SMALLEST and "Gallery" not in screen:   # whose columns are narrow
        yield f"letters of {label.size}"
    more = label.faults - (english.faults if english else set())
    # Inside, one thing lies on another.
    yield from sorted(fault for fault in more if not (screen.endswith("Inside") and fault.startswith("runs into")))


def report(language, labels, english):
    unchanged = set()
    for screen, found in labels.items():
        for path, label in found.items():
            twin = english.get(screen, {}).get(path)
            for complaint in complaints(screen, label, twin):
                print(f"{language} {screen}: {complaint}: {path}  {label.text}")
            if "Gallery" not in screen and twin and twin.text == label.text and re.search("[A-Za-z]{3}", label.text):
                unchanged.add(f"{label.text} ({screen})")
    if unchanged and labels is not english:
        print(f"{language} reads like English: {'; '.join(sorted(unchanged))}")


def draw_sheets(language, names, folder, out):
    for number, first in enumerate(range(0, len(names), COLUMNS * ROWS), 1):
        sheet = Image.new("RGB", (COLUMNS * PICTURE[0], ROWS * (PICTURE[1] + 16)))
        for place, name in enumerate(names[first:first + COLUMNS * ROWS]):
            corner = place % COLUMNS * PICTURE[0], place // COLUMNS * (PICTURE[1] + 16)
            with Image.open(folder / f"{name}.png") as picture:
                sheet.paste(picture.convert("RGB").resize(PICTURE, Image.LANCZOS), (corner[0], corner[1] + 16))
            ImageDraw.Draw(sheet).text(corner, name)
        sheet.save(out / f"{language}_{number}.png")


def main():
    arguments = argparse.ArgumentParser(description=__doc__, formatter_class=argparse.RawDescriptionHelpFormatter)
    known = sorted(folder.name for folder in (PROJECT / "assets/text").iterdir() if folder.is_dir())
    arguments.add_argument("languages", nargs="+", choices=known, metavar="LANGUAGE")
    arguments.add_argument("--only", default="")
    arguments.add_argument("--out", type=Path, default=Path(tempfile.gettempdir()) / "languages")
    arguments = arguments.parse_args()
    arguments.out.mkdir(parents=True, exist_ok=True)

    languages = list(dict.fromkeys(["EN", *arguments.languages]))
    with tempfile.TemporaryDirectory() as place, ThreadPoolExecutor(4) as games:
        folders = [Path(place) / language for language in languages]
        for folder in folders:
            folder.mkdir()
        tours = games.map(lambda language, folder: tour(language, arguments.only, folder), languages, folders)
        for language, folder, labels in zip(languages, folders, tours):
            if language == "EN":
                english = labels
            report(language, labels, english)
            draw_sheets(language, list(labels), folder, arguments.out)
    print(f"sheets are in {arguments.out}")


if __name__ == "__main__":
    main()
