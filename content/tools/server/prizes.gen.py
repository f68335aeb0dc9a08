"""Writes what the server needs of the contests' tables: the prizes by place, as gifts for a letter, and the perks that a season may ban."""
import json
import pathlib
import sys

TOOLS = pathlib.Path(__file__).resolve().parents[1]
sys.path.append(str(TOOLS / "tables"))
from rows import CONTENT, read  # noqa: E402

PRIZES = {"endless": "DBEndlessReward"}             # by contest
LAST_PLACE = 2 ** 31 - 1


def gift(rewards):
    """The bundle that the game makes of a row's rewards."""
    bundle = {}
    for reward in rewards:
        if reward["item_type"] == "key":
            bundle.setdefault("keys", {})[reward["tokenName"]] = reward["amount"]
        elif reward.get("name_code"):
            sys.exit(f"no letter can carry {reward}")
        else:
            bundle[reward["item_type"]] = reward["amount"]
    return bundle


def may_be_banned(perk):
    """What every hero can be offered: no weapon, no evolved skill and none that gear or a hero brings along."""
    return perk["category"] == "PassiveSkill" or perk["category"] == "ActiveSkill" and perk.get("upgrade_info")


def write(name, rows):
    lines = ",\n".join(json.dumps(row) for row in rows)
    (CONTENT / "server" / f"{name}.json").write_text(f"[\n{lines}\n]\n", "utf-8")
    print(f"{name}: {len(rows)} rows")


if __name__ == "__main__":
    write("prizes", [
        {"contest": contest, "from": row["rank_min"], "to": LAST_PLACE if row["data"].get("is_last_rank") else row["rank_max"], "gift": gift(row["rewards"])}
        for contest, table in PRIZES.items() for row in read(table)])
    write("perks", [perk["name_code"] for perk in read("DBPerk") if may_be_banned(perk)])
