"""Runs every generator: the levels, the generated tables, the perks' texts and what the server knows of the tables.

    python3 content/tools/generate.py           writes them, and names the files that changed
    python3 content/tools/generate.py --check   writes nothing, and ends with 1 if a file is not what its generator makes
"""
import argparse
import pathlib
import shutil
import subprocess
import sys
import tempfile

CONTENT = pathlib.Path(__file__).resolve().parents[1]
WRITTEN = ("levels", "tables", "texts", "server")
# These tables are read by other generators. The rest follow by name, so a new NAME.gen.py needs no line here.
FIRST = ("DBEnemyWeapon", "DBEquipmentUpgrade", "DBUpgrade", "DBBattlePassSeason", "DBAchievement")


def generators(tools):
    first = [tools / f"tables/{name}.gen.py" for name in FIRST]
    rest = sorted(set(tools.glob("tables/*.gen.py")) - set(first))
    return [tools / "levels/levels.gen.py", *first, *rest, *sorted(tools.glob("texts/*.gen.py")), *sorted(tools.glob("server/*.gen.py"))]


def files_of(content):
    """Read as text, so that a checkout with other line endings makes no difference."""
    files = (file for folder in WRITTEN for kind in ("*.json", "*.md") for file in (content / folder).rglob(kind))
    return {file.relative_to(content).as_posix(): file.read_text("utf-8") for file in files}


def generated():
    """Works in a copy, so that a generator which fails leaves nothing half written."""
    with tempfile.TemporaryDirectory() as folder:
        copy = pathlib.Path(shutil.copytree(CONTENT, f"{folder}/content"))
        for script in generators(copy / "tools"):
            if subprocess.run([sys.executable, script], stdout=subprocess.DEVNULL).returncode:
                sys.exit(f"{script.name} failed; nothing was written")
        return files_of(copy)


def main():
    parser = argparse.ArgumentParser(description=__doc__, formatter_class=argparse.RawTextHelpFormatter)
    parser.add_argument("--check", action="store_true")
    only_check = parser.parse_args().check
    kept = files_of(CONTENT)
    changed = {name: text for name, text in sorted(generated().items()) if kept.get(name) != text}
    for name, text in changed.items():
        if only_check:
            print(f"content/{name} is not what its generator makes: change the generator, and run content/tools/generate.py")
            continue
        (CONTENT / name).parent.mkdir(parents=True, exist_ok=True)
        (CONTENT / name).write_text(text, "utf-8", newline="\n")
        print(f"content/{name}")
    return 1 if only_check and changed else 0


if __name__ == "__main__":
    sys.exit(main())
