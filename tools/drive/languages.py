#!/usr/bin/python3
"""Goes through all screens in some languages: languages.py FR JP [--only PART OF A NAME] [--out FOLDER]

Prints each label that is worse off than the English one, and texts that stayed English; draws contact sheets,
FOLDER/FR_1.png and so on. Needs build/tools/drive/drive and packed content.
"""
import argparse
import collections
import re
import subprocess
import sys
import tempfile
from pathlib import Path

from PIL import Image, ImageDraw

PROJECT = Path(__file__).resolve().parents[2]
SMALLEST = 32
COLUMNS, ROWS, PICTURE = 3, 4, (640, 360)
GALLERY_PAGES = 20

Label = collections.namedtuple("Label", "size faults text")


class Game:
    def __init__(self, data):
        self.process = subprocess.Popen(
            [PROJECT / "build/tools/drive/drive", PROJECT / "build/content", "--data", data, "--size", "1280x720"],
            stdin=subprocess.PIPE, stdout=subprocess.PIPE, stderr=subprocess.DEVNULL, text=True)

    def do(self, command):
        """The lines of the answer; the last one tells how it went."""
        print(command, file=self.process.stdin, flush=True)
        lines = []
        for line in self.process.stdout:
            lines.append(line.rstrip("\n"))
            if re.match(r"(ok|error)\b", line):
                return lines
        sys.exit(f"the game ended at \"{command}\"")

    def labels(self):
        found, seen = {}, collections.Counter()
        for line in self.do("labels")[:-1]:
            path, size, faults, text = (line.split("\t") + ["", "", ""])[:4]
            seen[path] += 1
            if size:
                found[f"{path}#{seen[path]}" if seen[path] > 1 else path] = Label(int(size), set(filter(None, faults.split(", "))), text)
        return found


def stops(game):
    """How to come to each screen, with its name. What is online comes last."""
    screens = game.do("screens")[:-1]
    yield "sample", None
    yield from ((f"open {name}", name) for name in screens if not name.startswith("MP"))
    yield "open GalleryState", "Gallery 1"
    yield from (("key Right", f"Gallery {page}") for page in range(2, GALLERY_PAGES + 1))
    yield "online Quillmaster", None
    yield from ((f"open {name}", name) for name in screens if name.startswith("MP"))


def complaints(label, english):
    if label.size < SMALLEST and (not english or english.size >= SMALLEST):
        yield f"letters of {label.size}"
    yield from sorted(label.faults - (english.faults if english else set()))


def draw_sheets(folder, language, pictures):
    for number, first in enumerate(range(0, len(pictures), COLUMNS * ROWS), 1):
        sheet = Image.new("RGB", (COLUMNS * PICTURE[0], ROWS * (PICTURE[1] + 16)))
        for place, (name, file) in enumerate(pictures[first:first + COLUMNS * ROWS]):
            corner = place % COLUMNS * PICTURE[0], place // COLUMNS * (PICTURE[1] + 16)
            with Image.open(file) as picture:
                sheet.paste(picture.convert("RGB").resize(PICTURE, Image.LANCZOS), (corner[0], corner[1] + 16))
            ImageDraw.Draw(sheet).text(corner, name)
        sheet.save(folder / f"{language}_{number}.png")


def main():
    arguments = argparse.ArgumentParser(description=__doc__, formatter_class=argparse.RawDescriptionHelpFormatter)
    arguments.add_argument("languages", nargs="+")
    arguments.add_argument("--only", default="")
    arguments.add_argument("--out", type=Path, default=Path(tempfile.gettempdir()) / "languages")
    arguments = arguments.parse_args()
    arguments.out.mkdir(parents=True, exist_ok=True)

    pictures, stayed_english = collections.defaultdict(list), collections.defaultdict(set)
    with tempfile.TemporaryDirectory() as folder:
        game = Game(Path(folder) / "data")
        for command, name in stops(game):
            if name and arguments.only not in name:
                if command.startswith("key"):
                    game.do(command)
                continue
            english = {}
            for language in ["EN", *arguments.languages] if name else ["EN"]:
                game.do(f"language {language}")
                answer = "ok" if command.startswith("key") and language != "EN" else game.do(command)[-1]
                if not answer.startswith("ok"):
                    print(f"{name or command}: {answer}")
                    break
                if not name:
                    continue
                game.do("step 1")
                labels = game.labels()
                file = Path(folder) / f"{language} {name}.png"
                game.do(f"shot {file}")
                pictures[language].append((name, file))
                if language == "EN":
                    english = labels
                    continue
                for path, label in labels.items():
                    for complaint in complaints(label, english.get(path)):
                        print(f"{language} {name}: {complaint}: {path}  {label.text}", flush=True)
                    if path in english and english[path].text == label.text and re.search("[A-Za-z]{3}", label.text):
                        stayed_english[language].add(label.text)
        game.do("language EN")
        game.process.stdin.close()
        game.process.wait()
        for language, files in pictures.items():
            draw_sheets(arguments.out, language, files)
    for language, texts in stayed_english.items():
        print(f"{language} reads like English: {', '.join(sorted(texts))}")
    print(f"sheets are in {arguments.out}")


if __name__ == "__main__":
    main()
