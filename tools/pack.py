#!/usr/bin/python3
"""Turns the sources in assets/ into what the game loads: FOLDER/resources.zip with all that is built in, and
FOLDER/packs with the content packs and their manifest. FOLDER/server has what the game server reads. Only what changed
is made anew; a changed pack gets the next version number.
"""
import argparse, fnmatch, hashlib, json, os, pathlib, re, shutil, subprocess, sys, zipfile
from concurrent.futures import ThreadPoolExecutor

from making import is_made, read_record, write_record

ROOT = pathlib.Path(__file__).parent.parent
ASSETS = ROOT / "assets"

# Which packs each loading group fetches, in this order. The campaign starts with the first group alone.
PRELOAD = ["text", "appdata", "spdata", "mpdata", "creatures", "people", "items", "world", "battle", "sounds"]
GROUPS = {"preload": PRELOAD, "post_tutorial": ["music"], "everything": PRELOAD + ["music"]}
KINDS = re.compile(r"(Icon|Front|FrontFlipped|Back|BackFlipped|Down|Up|Side|DownBuildUp|DownActive|DownCleanUp"
                   r"|DownReward)?(Glad|Worried|Angry|Surprised|Hurt|Fainted|Blink|Aside)?(_\d+)?$")
NAMED_WITH_ENDING = {"GachaDefault", "BundleAssetAssignment"}   # texts that the game asks for as "NAME.json"


def sprites_in(files):
    """The index of a pack's pictures. One with a "file" looks like another."""
    return json.loads(files["sprites.json"].read_text()) if "sprites.json" in files else {}


def generate(out):
    """Pictures and sounds, drawn and played by code."""
    # Sounds in the making keep their memory, in large pages, rather than asking for it again and again.
    steady = os.environ | {"MALLOC_MMAP_THRESHOLD_": str(256 << 20), "MALLOC_TRIM_THRESHOLD_": str(512 << 20),
                           "GLIBC_TUNABLES": "glibc.malloc.hugetlb=1"}
    made = out / "generated"
    makers = [maker for maker in (ROOT / "tools/art/build.py", ROOT / "tools/sound/build.py") if maker.exists()]
    for maker in makers:
        if subprocess.run([sys.executable, maker, "--out", made], stdout=subprocess.DEVNULL, env=steady).returncode:
            sys.exit(1)     # it has said why
    packs = {}
    for folder in sorted(made.iterdir()):
        if folder.is_dir():
            files = {str(file.relative_to(folder)): file for file in folder.rglob("*")
                     if file.suffix in (".webp", ".ogg") or file.name == "sprites.json"}
            for name, sprite in sprites_in(files).items():
                if "file" in sprite:
                    del files[f"sprites/{name}.webp"]
            packs[folder.name] = files
    return packs


def put_moods_before(pages):
    """Marks speeches with the speakers' faces, as moods.json has them. A later mood there has the last word."""
    moods = json.loads((ASSETS / "moods.json").read_text())
    patterns = {mood: re.compile("|".join(map(fnmatch.translate, names))) for mood, names in moods.items()}
    for page, texts in pages.items():
        for text_id, columns in texts.items():
            for column, text in columns.items():
                fitting = [mood for mood, names in patterns.items() if names.match(f"{page}.{text_id}.{column}")]
                if fitting:
                    columns[column] = "*".join(f"<{fitting[-1]}>{part}" for part in text.split("*"))


def add_texts(packs):
    for language in sorted((ASSETS / "text").iterdir()):
        pages = {page.stem: json.loads(page.read_text()) for page in sorted(language.glob("*.json"))}
        put_moods_before(pages)
        table = json.dumps(pages, ensure_ascii=False, separators=(",", ":")).encode()
        packs["text"]["texts/" + language.name] = table
        packs["resources"]["texts/Text/" + language.name] = table


def add_tables(packs):
    for table in sorted((ASSETS / "tables").rglob("*.json")):
        name = table.name if table.stem in NAMED_WITH_ENDING else table.stem
        packs[table.parent.name]["texts/" + name] = table


def add_templates(packs):
    for folder, prefix in (("ui", "UI"), ("world", "World"), ("paths", "Paths"), ("consent", "OTSDK")):
        for template in sorted((ASSETS / folder).rglob("*")):
            if template.suffix in (".xml", ".json"):
                path = template.relative_to(ASSETS / folder)
                packs["resources"][f"texts/{prefix}/{path}"] = template


def assignment(packs):
    """Which pack holds an asset, by its id without the kind of picture."""
    table = {}
    for pack, files in packs.items():
        if pack != "resources":
            sounds = [path[7:].rsplit(".", 1)[0] for path in files if path.startswith("sounds/")]
            pictures = [short for name in sprites_in(files) for short in (name, KINDS.sub("", name, count=1))]
            for name in sounds + pictures:
                table[name] = {"version": pack}
    return json.dumps(table, sort_keys=True).encode()


def read(content):
    return content if isinstance(content, bytes) else content.read_bytes()


def state_of(files):
    """Changes when anything in the pack does. Files are told by time and size, to be quick."""
    digest = hashlib.sha256()
    for path, content in sorted(files.items()):
        digest.update(path.encode())
        if isinstance(content, bytes):
            digest.update(content)
        else:
            stat = content.stat()
            digest.update(f"{stat.st_mtime_ns} {stat.st_size}".encode())
    return digest.hexdigest()


def write_archive(file, files):
    """The same content gives the same bytes. Pictures and sounds are compressed already."""
    beside = file.with_suffix(".new")
    with zipfile.ZipFile(beside, "w") as archive:
        for path, content in sorted(files.items()):
            packed = path.endswith((".webp", ".ogg"))
            entry = zipfile.ZipInfo(path)
            entry.compress_type = zipfile.ZIP_STORED if packed else zipfile.ZIP_DEFLATED
            archive.writestr(entry, read(content), compresslevel=None if packed else 6)
    os.replace(beside, file)


def main():
    arguments = argparse.ArgumentParser(description=__doc__)
    arguments.add_argument("--out", type=pathlib.Path, required=True)
    arguments.add_argument("--server", action="store_true", help="only what the game server reads")
    arguments = arguments.parse_args()
    out = arguments.out.absolute()
    (out / "packs").mkdir(parents=True, exist_ok=True)

    for folder, source in (("tables", ASSETS / "tables"), ("config", ROOT / "server/config")):  # the game server's
        shutil.copytree(source, out / "server" / folder, dirs_exist_ok=True)
    if arguments.server:
        return

    packs = generate(out)
    for pack in ["resources"] + GROUPS["everything"]:
        packs.setdefault(pack, {})
    add_texts(packs)
    add_tables(packs)
    add_templates(packs)
    packs["appdata"]["texts/BundleAssetAssignment.json"] = assignment(packs)

    unknown = set(packs) - set(GROUPS["everything"]) - {"resources"}
    if unknown:
        sys.exit(f"no loading group fetches the pack {sorted(unknown)[0]}")

    record_file, manifest_file = out / "packed.json", out / "packs/manifest.json"
    known = read_record(record_file) or read_record(manifest_file)     # either tells the versions
    record = {pack: known[pack] for pack in packs if pack in known}
    files = {pack: out / "resources.zip" if pack == "resources" else out / "packs" / (pack + ".assetbundle")
             for pack in packs}
    changed = []
    for pack, content in packs.items():
        state, noted = state_of(content), record.get(pack, {})
        if noted.get("state") != state or not is_made(files[pack], noted["size"]):
            changed.append(pack)
            record[pack] = {"state": state, "version": noted.get("version", 0) + 1}
    with ThreadPoolExecutor() as pool:
        list(pool.map(lambda pack: write_archive(files[pack], packs[pack]), changed))
    for pack in changed:
        record[pack] |= {"size": files[pack].stat().st_size,
                         "sha256": hashlib.sha256(files[pack].read_bytes()).hexdigest()}
    manifest = {"version": sum(entry["version"] for entry in record.values()), "assetBundleTags": GROUPS}
    for pack in GROUPS["everything"]:
        manifest[pack] = {"id": pack} | {key: record[pack][key] for key in ("version", "size", "sha256")}
    write_record(manifest_file, manifest, indent=1)
    write_record(record_file, record)
    print("packed " + (", ".join(changed) or "nothing new"))


if __name__ == "__main__":
    main()
