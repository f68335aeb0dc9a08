"""Perks of a run. A base skill lists level 1 and level 5; the levels between rise evenly.
The row id is the number of the perk type. Damage and health are shares of the hero's own."""
from battle import write

MEMBER = {"damage": "dmgRatio", "count": "projectileCount", "health": "hpRatio"}      # where the row has another word
SIGHT = 5       # how far a skill looks for a target: what the player sees, and as far as a boss stands off
FLIGHT = 5.5    # how far what is thrown or shot gets: foes should fall where they are seen

MOBS_ONLY = {"Shroom", "DeadlyTruffle", "Thornvines"}       # they spare heroes, so a duel does not offer them


def levels(count, stats):
    """dict(damage=(.6, 1), speed=8) becomes one record for each level."""
    rows = []
    for step in range(count):
        part = step / max(count - 1, 1)
        row = {}
        for key, value in stats.items():
            low, high = value if isinstance(value, tuple) else (value, value)
            number = low + (high - low) * part
            row[MEMBER.get(key, key)] = int(number + 0.5) if key == "count" else round(number, 3)
        rows.append(row)
    return rows


def active(number, code, category, world, rows, data=None, needs="", leads="", **flags):
    extra = {"detect_range": SIGHT, **flags}
    if code in MOBS_ONLY:
        extra["arena_ban"] = 1
    if data:
        extra["additionalData"] = data
    row = {"id": number, "name": code, "name_code": code, "category": category}
    row.update({f"active_lv{i}": level for i, level in enumerate(rows, 1)})
    row.update({key: value for key, value in (("perk_cond", needs), ("upgrade_info", leads), ("act_unlock", world)) if value})
    return {**row, "data": extra}


# weapon or skill: number, code, world that opens it (0: from the start), levels 1 and 5, named values
WEAPONS = [     # a scarecrow hits as hard as the blade that made it (scarecrowDmgRate below 1 counts as 1): its duration keeps it in bounds
    (2, "Crossbow", dict(damage=(1, 1.6), count=(1, 3), cooldown=(1, .8), size=1, speed=10), None),
    (72, "OldSword", dict(damage=(1.4, 2.2), count=(1, 2), cooldown=(1, .8), size=(1, 1.3), speed=7, knockback=2), None),
    (3, "IronMace", dict(damage=(2, 3.2), cooldown=(1, .7), size=(1.2, 1.5), knockback=(3, 5)), None),
    (4, "MagicStaff", dict(damage=(1.3, 2.2), count=(1, 4), cooldown=(.9, .6), size=1, speed=10), None),
    (1, "SwordOfLight", dict(damage=(1.3, 2), count=(1, 3), cooldown=(1, .8), size=1.2, speed=8, knockback=1), None),
    (51, "ShadowBlade", dict(damage=(.8, 1.2), count=(2, 4), cooldown=(1.1, .9), size=(1, 1.2), speed=7, knockback=1), None),
    (53, "DemonScythe", dict(damage=(1.4, 2.3), cooldown=(1.2, .9), size=(1, 1.3), duration=3, health=.5, knockback=2),
     {"circularSlash": 3, "scarecrowRate": .03, "scarecrowDmgRate": 1, "maxScarecrow": 2}),
    (55, "PumpkinBomb", dict(damage=(1.1, 1.9), count=(1, 3), cooldown=(1.4, 1), size=(1, 1.3), speed=8, range=FLIGHT),
     {"throwBeforeBig": 3, "throwIntervals": .2}),
    (57, "FrostStaff", dict(damage=(1.2, 1.8), count=(1, 4), duration=1, cooldown=(1.4, 1.1), size=1), None),
    (59, "CandyFrenzy", dict(damage=(1, 1.8), cooldown=(1.2, .8), size=1, speed=9, range=FLIGHT), None),
    (61, "DragonBuster", dict(damage=(.6, 1), duration=(2, 3), cooldown=(2, 1.5), size=(1, 1.3)),
     {"side_flame_dmg_multiplier": .5, "side_flame_angle": 35, "burn_time": 2, "burn_dmg": .15}),
    (63, "Firecracker", dict(damage=(1, 1.8), count=(1, 3), cooldown=(1.5, 1), size=1, speed=8, range=FLIGHT),
     {"bullet_radius": 4}),
    (68, "BlazingDragonBlade",
     dict(damage=(1, 1.8), count=(1, 3), cooldown=(.8, .5), size=1, speed=6, range=5, knockback=1),
     {"super_slash": 3, "spread": 40, "small_flame_cd": .4, "small_flame_duration": 1.5, "small_flame_dmg": .2}),
    (69, "FrostDragonBlade", dict(damage=(1, 1.8), count=(1, 3), cooldown=(.8, .5), size=1, speed=6, range=5, knockback=1),
     {"super_slash": 3, "spread": 40, "small_flame_cd": .4, "small_flame_duration": 1.5, "small_flame_dmg": .2}),
]
SKILLS = [
    (8, "Axe", 0,
     dict(damage=(.6, 1), count=(2, 4), duration=(4, 5), cooldown=(4, 3), size=(.6, .8), speed=.5, knockback=1), None),
    (7, "Boomerang", 2, dict(damage=(.8, 1.4), count=(1, 3), cooldown=(4, 3), size=1, speed=8), None),
    (5, "MagicBall", 0, dict(damage=(1, 1.8), count=(1, 3), duration=1.1, cooldown=(4, 3), size=1, speed=5), None),
    (10, "Mjolnir", 0, dict(damage=(1.2, 2), count=(1, 4), cooldown=(4, 3), size=(1, 1.2)), None),
    (6, "MysticalArrow", 4, dict(damage=(.6, 1), count=(2, 5), cooldown=(3.5, 2.5), size=1, speed=9, range=FLIGHT), None),
    (12, "Torch", 6,
     dict(damage=(.4, .7), count=(2, 4), duration=(3, 4), cooldown=(5, 4), size=(1, 1.3), speed=6, range=2.5), None),
    (11, "Chakram", 8, dict(damage=(.6, 1), count=(1, 3), duration=(4, 6), cooldown=(5, 4), size=1, speed=6), None),
    (13, "Brick", 11, dict(damage=(1, 1.8), count=(1, 4), cooldown=3, size=1, speed=9, knockback=1), None),
    (17, "Shroom", 13, dict(damage=(2, 4), count=1, duration=(4, 5), cooldown=(6, 5), size=(1, 1.4), health=(.3, .6)),
     {"max_shroom_multiplier": 2}),
    (9, "Cross", 15, dict(damage=(.3, .7), size=(1, 1.6)), None),
    (14, "FireDrake", 18, dict(damage=(1, 1.8), count=(1, 3), duration=(3, 4), cooldown=(3, 2), size=1, speed=6), None),
    (15, "FrostDrake", 18, dict(damage=(1, 1.8), count=(1, 3), duration=(3, 4), cooldown=(3, 2), size=1, speed=6), None),
    (16, "MassiveRock", 21, dict(damage=(.8, 1.6), size=(1, 1.4), speed=(4, 5), knockback=1), None),
    (41, "Thornvines", 24, dict(damage=(.8, 1.6), cooldown=(3.5, 2.5), size=(1, 1.5)), None),
]
# evolved form: number, code, base skills, passive, world, its one level, named values
EVOLVED = [
    (45, "RepeaterCrossbow", "Crossbow", "QuickHands", 0, dict(damage=1.2, count=6, cooldown=.8, size=1, speed=11), None),
    (43, "AmethystBlade", "OldSword", "GiantBelt", 0,
     dict(damage=2.6, count=2, cooldown=.7, size=1.5, speed=8, knockback=3), None),
    (46, "LethalSwing", "IronMace", "Whetstone", 0, dict(damage=4, cooldown=.6, size=1.7, knockback=6), None),
    (47, "StaffOfDoom", "MagicStaff", "GiantBelt", 0, dict(damage=2, count=4, cooldown=.6, size=1, speed=10), None),
    (44, "BlessedBlade", "SwordOfLight", "BraveHeart", 0,
     dict(damage=2.2, count=3, cooldown=.8, size=1.4, speed=9, knockback=1), None),
    (52, "SoulEdge", "ShadowBlade", "QuickHands", 0, dict(damage=1.3, count=6, cooldown=.8, size=1.3, speed=8, knockback=1), None),
    (54, "SoulReaver", "DemonScythe", "BraveHeart", 0,
     dict(damage=2.8, cooldown=.8, size=1.5, duration=5, health=.8, knockback=3),
     {"circularSlash": 2, "scarecrowRate": .08, "scarecrowDmgRate": 1, "maxScarecrow": 4}),
    (56, "SuperHellPumpkinBomb", "PumpkinBomb", "GiantBelt", 0,
     dict(damage=2.1, count=3, cooldown=1, size=1.6, speed=8, range=FLIGHT),
     {"throwIntervals": .15}),
    (58, "BlizzardSummoner", "FrostStaff", "QuickHands", 0, dict(damage=2.2, count=5, duration=2, cooldown=1.1, size=1.2),
     {"circularSlash": 8}),       # the eighth volley scatters eight
    (60, "SugarRush", "CandyFrenzy", "Whetstone", 0,
     dict(damage=2, cooldown=.8, size=1.1, speed=10, range=FLIGHT, duration=8, knockback=1, health=.5),
     {"gingerman_CD": 6, "gingerman_dmg": .8, "gingerman_roll_speed": 6, "gingerman_speed_multiplier": 1.1,
      "gingerman_max_count": 3}),
    (62, "BreathOfDragon", "DragonBuster", "GiantBelt", 0, dict(damage=1.3, duration=3.5, cooldown=1.5, size=1.5),
     {"side_flame_dmg_multiplier": .6, "side_flame_angle": 35, "burn_time": 3, "burn_dmg": .25, "small_flame_cd": .8,
      "small_flame_duration": 2, "small_flame_dmg": .25}),
    (64, "EndlessExplosion", "Firecracker", "QuickHands", 0,
     dict(damage=2, count=3, cooldown=1, size=1.1, speed=9, range=FLIGHT),
     {"bullet_radius": 5, "smaller_bullet_num": 2, "smaller_bullet_scale": .7, "smaller_bullet_dmg": .5}),
    (70, "InfernoDragonBlade", "BlazingDragonBlade", "Whetstone", 0,
     dict(damage=2.2, count=5, cooldown=.5, size=1.2, speed=7, range=FLIGHT, knockback=1),
     {"super_slash": 2, "spread": 60, "small_flame_cd": .3, "small_flame_duration": 2, "small_flame_dmg": .35}),
    (71, "DragonFrostbiteBlade", "FrostDragonBlade", "BraveHeart", 0,
     dict(damage=2.2, count=5, cooldown=.5, size=1.2, speed=7, range=FLIGHT, knockback=1),
     {"super_slash": 2, "spread": 60, "small_flame_cd": .3, "small_flame_duration": 2, "small_flame_dmg": .35}),
    (29, "RedChopper", "Axe", "GiantBelt", 0,
     dict(damage=1.4, count=5, duration=6, cooldown=3, size=1, speed=.5, knockback=1), None),
    (28, "InflamedBoomerang", "Boomerang", "Whetstone", 2, dict(damage=.9, count=3, cooldown=4, size=1, speed=3), None),
    (26, "BallOfDestruction", "MagicBall", "QuickHands", 0,
     dict(damage=1.4, count=3, duration=1.1, cooldown=3, size=1.2, speed=5), None),
    (31, "Stormbreaker", "Mjolnir", "BraveHeart", 0, dict(damage=2.2, count=5, cooldown=3, size=1.4), {"sub_dmg_ratio": .4}),
    (27, "DeadlyArrow", "MysticalArrow", "Feather", 4,
     dict(damage=1, count=8, cooldown=2, size=1, speed=10, range=FLIGHT + 1), None),
    (33, "CauldronOfDeath", "Torch", "Hourglass", 6,
     dict(damage=.9, count=8, duration=4, cooldown=3.5, size=1.4, speed=6, range=3), None),
    (32, "ShadowEdge", "Chakram", "Hourglass", 8, dict(damage=.9, count=2, duration=4, cooldown=5, size=1, speed=6), None),
    (34, "HolyBell", "Brick", "IronSkin", 11, dict(damage=1.6, count=8, cooldown=3, size=1, speed=7, knockback=1), None),
    (42, "DeadlyTruffle", "Shroom", "HerbalTea", 13, dict(damage=6, count=2, duration=4, cooldown=4, size=1.7, health=.8),
     {"max_shroom_multiplier": 2}),
    (30, "HolyCross", "Cross", "HerbalTea", 15, dict(damage=1, size=2), None),
    (35, "Vaporizer", "FireDrake,FrostDrake", "", 18, dict(damage=1.8, count=2, duration=3, size=1, speed=6), None),
    (36, "ThornBall", "MassiveRock", "Lodestone", 21, dict(damage=1.6, count=8, duration=2, size=1.4, speed=5, knockback=1), None),
    (65, "SweepOfMagic", "MassiveRock", "Feather", 27,
     dict(damage=1.6, count=8, duration=2, size=1.4, speed=5, knockback=1), None),
    (48, "InfernoShroom", "Shroom", "Hourglass", 30, dict(damage=4, count=2, duration=4, cooldown=4, size=1.5, health=.7),
     {"max_shroom_multiplier": 2, "torch_spawn_count": 6, "torch_speed": 5, "torch_duration": 3, "torch_size": 1.2,
      "torch_dmg": .6, "torch_range": 2.5}),
    (49, "ThunderboltShroom", "Shroom", "WingedBoots", 34,
     dict(damage=4, count=2, duration=4, cooldown=4, size=1.5, health=.7),
     {"max_shroom_multiplier": 2, "thunder_spawn_count": 8, "thunder_size": 1.3, "thunder_dmg": 1, "thunder_speed": 9}),
]
# passive: number, code, world, stat, what each level adds
PASSIVES = [
    (18, "Whetstone", 0, "bonus_atk", [.1, .1, .1, .1, .15]),
    (19, "QuickHands", 0, "cooldown_reduction", [.06, .06, .06, .06, .08]),
    (20, "GiantBelt", 0, "bonus_range", [.1, .1, .1, .1, .15]),
    (22, "BraveHeart", 0, "hp_max", [.12, .12, .12, .12, .2]),
    (24, "WingedBoots", 2, "bonus_speed", [.06, .06, .06, .06, .08]),
    (39, "Feather", 4, "bullet_speed", [.1, .1, .1, .1, .15]),
    (21, "Hourglass", 6, "bonus_duration", [.1, .1, .1, .1, .15]),
    (25, "OldTome", 7, "bonus_exp", [.06, .06, .06, .06, .08]),
    (38, "IronSkin", 11, "damage_reduction", [.05, .05, .05, .05, .08]),
    (23, "HerbalTea", 13, "bonus_regen", [.01, .01, .01, .01, .015]),
    (40, "Lodestone", 21, "magnet_range", [.25, .25, .25, .25, .4]),
    (37, "LuckyCoin", 9, "bonus_gold", [.1, .1, .1, .1, .15]),
]
SUPPLIES = [(99, "Gold", "add_gold", 50), (100, "HealingPotion", "regenerate", .3), (101, "Gold100", "add_gold", 100),
            (102, "Gold1000", "add_gold", 1000), (103, "Gold2000", "add_gold", 2000)]
GEAR = [
    (300, "ArrowRain", dict(damage=.3, duration=3, cooldown=8, size=1)),
    (301, "StopBarrier", dict(duration=3, cooldown=15, size=1)),
    (302, "RadiationIdle", dict(damage=.3, duration=3, cooldown=4, size=1)),
    (303, "RadiationKill", dict(damage=.3, duration=2, cooldown=3, size=1)),
    (304, "RadiationMove", dict(damage=.3, duration=3, cooldown=4, size=1)),
    (305, "PirateCannon", dict(damage=2, duration=3, cooldown=10, size=1, speed=7)),
]
UNIQUE = [      # three levels, one for each improvement of the hero; helpers measure from middle to middle, and a boss is wide
    (500, "BountyShip", dict(damage=(7, 8), cooldown=(11, 9), size=1, speed=5, knockback=2),
     {"cannonDMG": 1.5, "cannonRange": 5, "cannonSpeed": 6, "lv2ShootTimes": 2, "lv3ShootTimes": 3}),
    (501, "ShadowClones", dict(damage=(2, 2.2), count=(2, 4), duration=(6, 8), cooldown=(16, 14), size=1, speed=9), None),
    (503, "WitchcraftLaser", dict(damage=(1.8, 1.9), duration=(3, 4), cooldown=(4.5, 4), size=1),
     {"circleTimes": 2, "spreadAngle": 90}),
    (504, "KingOfBats", dict(damage=(3.6, 4.4), duration=(4, 6), cooldown=(26, 20), size=1),
     {"dmgInterval": .5, "subDmgMultiplier1": 1, "subDmgMultiplier2": 1.25, "subDmgMultiplier3": 1.5, "absorbRate1": .002,
      "absorbRate2": .0025, "absorbRate3": .003}),
    (505, "SurprisePresent", dict(damage=(5, 7), duration=4, cooldown=(11, 9), size=(1, 1.4)), None),
    (506, "Snowball", dict(damage=(3.2, 3.8), count=1, cooldown=(6, 4), size=(2, 4), speed=2, range=FLIGHT + 1),
     None),     # speed: times the hero's own speed
    (507, "RedEnvelope", dict(damage=(3.2, 3.4), count=(4, 8), duration=3, cooldown=(12, 10), size=1, speed=9),
     {"envelope_radius": 1.5, "spin_speed": .5, "bullet_delta_time": .1}),
    (508, "DogPuppet", dict(damage=(5.5, 6), duration=(12, 16), cooldown=(10, 8), size=1, speed=3.6, knockback=2),
     {"dog_dmg_multiplier": 1, "dog_atk_sqr_range": 3, "dog_follow_range": 3, "min_spawn_lower": 2, "max_spawn_lower": 4,
      "min_spawn_upper": 2, "max_spawn_upper": 4, "dog_atk_speed_lv1": 1, "dog_atk_speed_lv2": 1.2, "dog_atk_speed_lv3": 1.4}),
    (509, "WukongClone", dict(damage=2, count=(2, 4), duration=(10, 14), cooldown=(20, 16), size=1, speed=3.2,
                              knockback=1),
     {"monkey_dmg_multiplier": 1, "monkey_skill_dmg_multiplier": 1.5, "monkey_spawn_range": 2.5, "monkey_atk_sqr_range": 3,
      "monkey_follow_range": 3.5, "monkey_atk_speed": 1, "max_spawn": 6, "special_atk_count": 3}),
]


def leads_to(code):
    return ",".join(evolved for _, evolved, bases, passive, *_ in EVOLVED if code in (*bases.split(","), passive))


rows = [active(number, code, "Weapon", 0, levels(5, stats), data, leads=leads_to(code))
        for number, code, stats, data in WEAPONS]
rows += [active(number, code, "ActiveSkill", world, levels(5, stats), data, leads=leads_to(code))
         for number, code, world, stats, data in SKILLS]
weapons = {code for _, code, *_ in WEAPONS}
for number, code, base, passive, world, stats, data in EVOLVED:
    needs = ",".join(filter(None, (base, passive)))
    rows.append(active(number, code, "Weapon" if base in weapons else "ActiveSkill", world, levels(1, stats), data, needs))
for number, code, world, stat, values in PASSIVES:
    row = {"id": number, "name": code, "name_code": code, "category": "PassiveSkill",
           "passive_level_values": {"stats": [{"passive_stat": stat, "passive_values": values}]}}
    row.update({key: value for key, value in (("upgrade_info", leads_to(code)), ("act_unlock", world)) if value})
    if stat in ("bonus_exp", "bonus_gold", "magnet_range"):
        row["data"] = {"arena_ban": 1}
    rows.append(row)
rows += [{"id": number, "name": code, "name_code": code, "category": "Supply",
          "passive_level_values": {"stats": [{"passive_stat": stat, "passive_values": [value]}]}}
         for number, code, stat, value in SUPPLIES]
rows += [active(number, code, "ActiveSkill", 0, levels(1, stats), equipment=1) for number, code, stats in GEAR]
rows += [active(number, code, "ActiveSkill", 0, levels(3, stats), data, hero=1) for number, code, stats, data in UNIQUE]
write("DBPerk", sorted(rows, key=lambda row: row["id"]))
