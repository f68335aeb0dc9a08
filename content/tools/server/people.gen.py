"""Writes what the server's made-up people have and say: the ladder that all of them climb, the ways in which they dress, their chat.

The ladder is the life of one simulated player who plays every day and watches ads, noted whenever he has become clearly stronger. The
economy's simulation knows no stones, pets and stars; those follow from the level. A step's powers are those of the styles, in order.
"""
import functools
import json
import pathlib
import sys

TOOLS = pathlib.Path(__file__).resolve().parents[1]
sys.path.append(str(TOOLS / "simulations"))
import economy  # noqa: E402

SERVER = TOOLS.parent / "server"
DAYS, SEED, BATTLES_A_DAY = 300, 7, 9
STRONGER = 1.05                                     # than the last step, or it is none
STONES = 6
FIRST_PET = 6                                       # the level of the first pet; places for more cost money, and these people pay nothing
SPECIAL_WEAPON = 6                                  # from this rarity on, everybody has found the one that he likes
SLOTS = ("weapon", "helmet", "gloves", "armor", "belt", "boots")
FIRST_HEROES = ["Knight", "Ninja", "Witch", "PirateKing"]
STONE_ROWS = {row["name_code"]: row for row in economy.table("DBAlchemyStone")}
CONFIGS = {row["hero_name_code"]: row for row in economy.table("DBHeroConfig")}
FORMULAS = {row["type"]: row["values"] for row in economy.table("DBEquipmentStat")}
STAR_PRICES = [int(price) for price in economy.CONFIG["evolve_hero_shard_require"].split("|")]

# The heroes after the first four in the order of their coming, whom he likes best, his weapons and clothes (plain and special), stones, pets.
STYLES = [
    ("Snowy Dracula Wukong Santa Fortune Puppeteer", "Wukong Dracula Witch Knight", "Crossbow FrostStaff Traveler Miner", "Arrow Thunder Chakram Torch Shroom Cross", "Puppy Owlet BabyDragon"),
    ("Santa Puppeteer Fortune Snowy Wukong Dracula", "Fortune Santa PirateKing Ninja Knight", "OldSword FrostDragonBlade Guardian Dragon", "Axe Orb Brick Rock Heart Shield", "Turtle Hedgehog Panda"),
    ("Dracula Snowy Santa Wukong Puppeteer Fortune", "Dracula Ninja Knight", "IronMace DemonScythe Duelist Star", "Drake Boomerang Axe Cross Rock Gold", "Kitten SirCat Unicorn"),
    ("Puppeteer Fortune Snowy Dracula Santa Wukong", "Puppeteer Witch Knight", "MagicStaff PumpkinBomb Hunter Windrunner", "Orb Drake Thunder Shroom Torch Straw", "Slime Firefly Owlet"),
    ("Wukong Santa Puppeteer Snowy Dracula Fortune", "Wukong PirateKing Knight", "Crossbow DragonBuster Hunter Star", "Boomerang Arrow Brick Heart Cross Torch", "Penguin Puppy BabyDragon"),
    ("Snowy Fortune Santa Dracula Puppeteer Wukong", "Snowy Witch Ninja Knight", "MagicStaff FrostStaff Traveler Dragon", "Chakram Orb Arrow Shield Gold Heart", "Penguin Kitten Unicorn"),
    ("Fortune Wukong Dracula Puppeteer Snowy Santa", "Fortune PirateKing Knight", "OldSword ShadowBlade Duelist Miner", "Thunder Axe Drake Rock Shield Shroom", "Panda Turtle SirCat"),
    ("Santa Dracula Snowy Fortune Wukong Puppeteer", "Santa Knight", "IronMace CandyFrenzy Guardian Windrunner", "Brick Chakram Boomerang Gold Straw Cross", "Hedgehog Puppy Slime"),
    ("Dracula Puppeteer Wukong Santa Fortune Snowy", "Wukong Dracula Ninja Knight", "OldSword BlazingDragonBlade Hunter Dragon", "Arrow Axe Orb Torch Rock Heart", "BabyDragon Firefly Kitten"),
    ("Puppeteer Snowy Fortune Wukong Santa Dracula", "Puppeteer PirateKing Ninja Knight", "Crossbow Firecracker Duelist Windrunner", "Thunder Boomerang Brick Straw Shroom Shield", "Owlet Turtle Unicorn"),
]


def style(row):
    heroes, plays, gear, stones, pets = (text.split() for text in row)
    weapons, sets = gear[:2], gear[2:]
    plain, special = ([weapon] + [kind + slot.capitalize() for slot in SLOTS[1:]] for weapon, kind in zip(weapons, sets))
    return {"heroes": FIRST_HEROES + heroes, "plays": plays, "gear": plain, "special": special,
            "stones": [name + "Stone" for name in stones], "pets": pets}


class Diarist(economy.Player):
    """Notes after each battle how far he has come."""
    def __init__(self):
        super().__init__(ads=True, pays=False, seed=SEED)
        self.notes, self.battles = [], 0

    def live(self):
        self.battles = 0
        super().live()

    def run(self):
        self.note()
        super().run()
        self.battles += 1

    def note(self):
        gear = []
        for slot in SLOTS:
            rarity, special, _ = self.best(slot) or (0, 0, "")
            gear.append([rarity, min(self.level_of[slot], 10 * (rarity + 1)), int(bool(special) or slot == "weapon" and rarity >= SPECIAL_WEAPON)])
        self.notes.append({
            "day": round(self.day - 1 + min(self.battles / BATTLES_A_DAY, .99), 2), "level": self.level, "world": self.world,
            "hero": min(self.hero, 100), "stars": self.stars(), "gear": gear, **companions(self.level, min(rarity for rarity, *_ in gear)),
            "talents": {name: level for name, level in sorted(self.talents.items()) if level},
        })

    def stars(self):
        """For each hero, in the order of their coming: how often his shards would have paid for another star."""
        def of(hero):
            return 1 + sum(self.shards[hero] >= sum(STAR_PRICES[:n + 1]) for n in range(len(STAR_PRICES)))
        return [of(hero) for hero in self.heroes]


def companions(level, rarity):
    """Stones come from level 12 on; they and the pet are a little behind the gear."""
    return {"stones": [rarity] * min(max(level // 6 - 1, 0), STONES), "pets": [[rarity, level // 2]] if level >= FIRST_PET else []}


def team(step, wish):
    """What the server makes of a step and a style; see Team.cs."""
    stars = dict(zip(wish["heroes"], step["stars"]))
    plays = next(hero for hero in wish["plays"] if hero in stars)
    heroes = [plays] + [hero for hero in reversed(stars) if hero != plays]
    return {
        "heroes": [(hero, step["hero"] if hero == plays else (step["hero"] + 1) // 2, stars[hero]) for hero in heroes],
        "gear": [(wish["special" if special else "gear"][slot], level, rarity) for slot, (rarity, level, special) in enumerate(step["gear"])],
        "stones": list(zip(wish["stones"], step["stones"])),
    }


@functools.cache
def formula(text):
    return compile(text.replace("^", "**"), text, "eval")


def power(step, wish):
    """The power that the game computes for such a player."""
    worn = team(step, wish)
    (plays, level, _), config = worn["heroes"][0], CONFIGS[worn["heroes"][0][0]]
    grown = economy.HERO.get(level - 1, {})
    stats = {"atk": config["base_dmg"] + grown.get("atk", 0), "hp": config["base_hp"] + grown.get("hp", 0), "crit_rate": config["crit_chance"],
             "crit_dmg": config["crit_dmg"], "skill_dmg": 0, "armor": 0, "atk_speed": 0, "atk_percent": 0, "hp_percent": 0}
    names = {"crit_chance": "crit_rate", "attack_speed": "atk_speed", "BonusATK": "atk_percent", "BonusHP": "hp_percent", "BonusATKFlat": "atk",
             "BonusHPFlat": "hp", "CritRate": "crit_rate", "CritDMG": "crit_dmg", "AttackSpeed": "atk_speed"}

    def gain(stat, value):
        stat = names.get(stat, stat)
        if stat in stats:
            stats[stat] += value

    for name, bought in step["talents"].items():
        gain(economy.TALENT[name][bought]["type"], economy.TALENT[name][bought]["value"])
    for hero, his_level, stars in worn["heroes"]:
        for bonus in CONFIGS[hero]["data"]["level_stat_bonus"]:
            if his_level >= bonus["level"] and (hero == plays or bonus.get("allHero")):
                gain(bonus["stat_Type"], bonus["stat_Value"])
        for star in CONFIGS[hero]["data"]["evolve_stat_bonus"][:stars]:
            for bonus in star.get("stats", []) if hero == plays or star.get("allHero") else []:
                gain(bonus["stat_Type"], bonus["stat_Value"])
    for code, its_level, rarity in worn["gear"]:
        row, colour = economy.GEAR[code], economy.RARITY[rarity].rstrip("1234")
        gain(row["main_stat"], eval(formula(FORMULAS[row["type"]][colour]), {"base": row["stat_values"][economy.RARITY[rarity]], "level": its_level, "rarity": rarity}))
        for step_of_rarity in economy.RARITY[:rarity + 1]:
            gain(*perk(row["perks"].get(f"{step_of_rarity}_perk", "")))
    for code, rarity in worn["stones"]:
        for text in list(STONE_ROWS[code]["perks"].values())[:rarity + 1]:
            gain(*perk(text))
    stats["atk"] *= 1 + stats.pop("atk_percent")
    stats["hp"] *= 1 + stats.pop("hp_percent")
    return round(eval(formula(economy.CONFIG["calc_power_hero"]), stats))


def perk(text):
    name, _, value = text.partition(":")
    return name, float(value or 0)


def climb(notes, styles):
    """A note becomes a step when everybody on it is stronger than on the one before: nobody ever goes down."""
    steps = []
    for note in notes:
        powers = [power(note, wish) for wish in styles]
        before = steps[-1]["power"] if steps else [0] * len(powers)
        stronger = sum(powers) >= STRONGER * sum(before) and all(now >= then for now, then in zip(powers, before))
        if stronger and all(note[key] >= steps[-1][key] if steps else True for key in ("level", "world", "hero")):
            steps.append({**note, "power": powers})
    return steps


def write(name, rows):
    lines = ",\n".join(json.dumps(row, ensure_ascii=False) for row in rows)
    (SERVER / f"{name}.json").write_text(f"[\n{lines}\n]\n", "utf-8")
    print(f"{name}: {len(rows)} rows")


if __name__ == "__main__":
    wishes = [style(row) for row in STYLES]
    player = Diarist()
    for _ in range(DAYS):
        player.live()
    write("styles", wishes)
    write("ladder", climb(player.notes, wishes))
