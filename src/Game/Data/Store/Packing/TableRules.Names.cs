/*
 * Checks that the names written in the tables lead somewhere: to a row of another table, a member
 * of an enum, or a template. Most checks pair a Known set, built by Column or Members, with a
 * selector that takes the name from a row; Need covers conditions that are no plain lookup. The
 * Known properties are shared by the Check methods and built on first use, so those methods do not
 * depend on each other's order.
 */
using Gildrun.Core;
using Gildrun.Rules;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Gildrun.Data;

sealed partial class TableRules
{
    /// <summary>
    /// Box entries may carry these in place of a real hero, piece of gear or pet.
    /// </summary>
    static readonly string[] s_ChosenAtRandom = ["random", "select_item"];

    /// <summary>
    /// The set is built at the first read and kept, so the rows must be complete before any check
    /// asks for it.
    /// </summary>
    Known Heroes => field ??= Column<DBHeroConfig>("hero", hero => hero.hero_name_code);
    Known Gear => field ??= Column<DBEquipment>("piece of gear", piece => piece.name_code);
    Known Stones => field ??= Column<DBAlchemyStone>("alchemy stone", stone => stone.name_code);
    Known Pets => field ??= Column<DBPet>("pet", pet => pet.namecode);
    Known Perks => field ??= Column<DBPerk>("perk", perk => perk.name_code);
    Known Boxes => field ??= Column<DBGachaBox>("box", entry => entry.boxId);
    Known Goods => field ??= Column<DBShopItem>("shop item", item => item.name_code);
    /// <summary>
    /// The index is kept as text, so those who look it up must format their numbers the same way.
    /// </summary>
    Known Worlds => field ??= Column<DBWorldConfig>("world", world => $"{world.index}");

    /// <summary>Rewards stand in some thirty tables, at any depth, and inside the texts of tuned values.</summary>
    void CheckRewards()
    {
        var types = Members<RewardType>();
        foreach (var row in source.Rows)
        {
            // Descendants walks the whole tree, so a reward deep inside a nested list is found
            // too. For a tuned value that holds JSON, the parsed value is walked in place of the
            // row's own text.
            foreach (var reward in (Embedded(row) ?? row.Text).Descendants().OfType<JObject>())
            {
                // Having an item_type is what marks an object as a reward; others are passed over.
                if ((string?)reward[nameof(ItemRewardDataConfig.item_type)] is not { } type) continue;

                Name(row, types, type);
                // The name is looked up only when it is not empty and its type has a set of things
                // to look in.
                if ((string?)reward[nameof(ItemRewardDataConfig.name_code)] is { Length: > 0 } name && ThingsOf(type) is { } things)
                    Name(row, things, name);
            }
        }
        Need<DBPlayerLevel>(
            level => level.rewards.TrueForAll(reward => IsBalance(reward.item_type ?? "")),
            _ => "A new level pays only what is counted, and no EXP");

        // A hero is refused as level pay because ThingsOf has a set for it, while gold has none
        // and passes.
        bool IsBalance(string type) => type != nameof(RewardType.exp) && ThingsOf(type) is null;
    }

    /// <summary>
    /// Answers the parsed value of a tuned row, or null when the row is of another table or its
    /// value does not open with a bracket or brace. Broken JSON is reported and also gives null, so
    /// the walk goes on over the row's own text.
    /// </summary>
    JContainer? Embedded(SourceRow row)
    {
        if (row.Record is not DBGameConfig { value: ['[' or '{', ..] } tuned) return null;

        try
        {
            return JToken.Parse(tuned.value) as JContainer;
        }
        catch (JsonReaderException failure)
        {
            source.Refuse(row, $"The value is no JSON: {failure.Message}");
            return null;
        }
    }

    /// <summary>
    /// A type that gets a set here has its names checked by CheckRewards, and is at the same time
    /// barred from the rewards of a player level. Adding a type therefore changes both rules.
    /// </summary>
    Known? ThingsOf(string rewardType) => Enums.Named(rewardType, RewardType.gold) switch
    {
        RewardType.hero or RewardType.shard => Heroes,
        RewardType.equipment or RewardType.equipment_special => Gear,
        RewardType.alchemy_stone => Stones,
        RewardType.pet or RewardType.pet_special => Pets,
        RewardType.gacha_box => Boxes,
        _ => null,
    };

    void CheckBoxes()
    {
        Need<DBGachaBox>(entry => IsBoxItem(entry.item), entry => $"No reward and no box is called \"{entry.item}\"");
        Tags(Heroes, "Hero", "Shard");
        Tags(Gear, "Equipment", "SpecialEquipment", "Weapon", "Armor", "Helmet", "Gloves", "Belt", "Boots");
        Tags(Pets, "Pet", "SpecialPet");

        // Groups the entries by box. A name that is no box has an empty group, which ends the
        // descent in Fits.
        var contents = source.Of<DBGachaBox>().ToLookup(found => found.Row.boxId, found => found.Row.item);
        Need<DBGachaBox>(entry => Fits(entry.item, GachaManager.DeepestBox - 1), entry => $"Box {entry.boxId} holds itself, or nests too deeply");

        // Each step into a box uses up one room, so a box that holds itself runs out and fails
        // instead of recursing without end. With room 1, an item may be a box of gear, but not a
        // box that holds another filled box.
        bool Fits(string item, int room) =>
            GachaManager.IsKind(item) || contents[item].All(inner => room > 0 && Fits(inner, room - 1));

        // Only entries whose item is one of the given kinds have their tag checked; the others
        // contribute no name. A Shard is thus looked up among the heroes, and a Belt among the
        // gear.
        void Tags(Known things, params string[] kinds) =>
            Names<DBGachaBox>(things.Or(s_ChosenAtRandom), entry => kinds.Contains(entry.item) ? [entry.tag] : []);
    }

    /// <summary>
    /// Accepts a kind that GachaManager knows, the id of a box or the code of a piece of gear. Box
    /// entries, achievements and event previews share this rule.
    /// </summary>
    bool IsBoxItem(string name) => GachaManager.IsKind(name) || Boxes.Names.Contains(name) || Gear.Names.Contains(name);

    void CheckShop()
    {
        Name<DBShopItem>(Boxes, item => item.box);
        Names<DBShopItem>(Boxes, item => [item.data.first_box, item.data.pity_box, item.data.alt_pity_box]);
        // This lookup runs from category to items, so a category that no shop item uses is a
        // mistake.
        Name<DBShopCategory>(Column<DBShopItem>("category of a shop item", item => item.category), category => category.name_code);
    }

    void CheckItems()
    {
        var stats = Members<ItemStatType>();
        var itemPerks = Members<EquipmentPerk>();
        Name<DBEquipment>(Members<EquipmentType>(), piece => piece.type);
        // A type needs more than its enum member: the stat table must have a row for that kind
        // too.
        Name<DBEquipment>(Column<DBEquipmentStat>("kind in DBEquipmentStat", kind => kind.type), piece => piece.type);
        Name<DBEquipment>(stats, piece => piece.main_stat);
        // Only gear of type weapon must have a row in DBWeaponConfig; other pieces contribute no
        // name.
        Names<DBEquipment>(
            Column<DBWeaponConfig>("weapon", weapon => weapon.name_code),
            piece => piece.type == nameof(EquipmentType.weapon) ? [piece.name_code] : []);
        Names<DBEquipment>(itemPerks, piece => PerkNames(piece.perks));
        Names<DBAlchemyStone>(itemPerks, stone => PerkNames(stone.perks));
        Names<DBAlchemyStone>(Perks, stone => [stone.perk_support]);
        Names<DBPet>(itemPerks, pet => PerkNames(pet.perks));
        Name<DBTrait>(Members<TraitStats>(), trait => trait.trait_type);
        Name<DBUpgrade>(stats, talent => talent.stat.type);
        Names<DBHeroConfig>(Perks, hero => [hero.perk?.skill_name]);
        Names<DBHeroConfig>(stats, hero => hero.data.level_stat_bonus.Select(bonus => bonus.stat_Type));
        Names<DBHeroConfig>(stats, hero => Evolving(hero, abilities: false));
        Names<DBHeroConfig>(itemPerks, hero => Evolving(hero, abilities: true));

        // Walks the rarity numbers from 0 to Count - 1 through At, so each of the sixteen slots is
        // covered. Where no model comes back, the name is null.
        static IEnumerable<string?> PerkNames(DBEquipmentPerk perks) =>
            Enumerable.Range(0, Rarities.Count).Select(rarity => EquipmentPerkModel.GetPerkModel(perks.At(rarity))?.namecode);

        // Evolution bonuses share one list but draw on two enums: is_ability above 0 marks an
        // EquipmentPerk, and the rest are ItemStatType. The two calls above split the list so that
        // each half meets its own set.
        static IEnumerable<string> Evolving(DBHeroConfig hero, bool abilities) =>
            hero.data.evolve_stat_bonus.SelectMany(stage => stage.stats)
                .Where(stat => (stat.is_ability > 0) == abilities)
                .Select(stat => stat.stat_Type);
    }

    void CheckBattle()
    {
        // Ordinary enemies and bosses share this table, so a name from either enum will do.
        Name<DBEnemy>(Members<EnemyNameCode>().Or(Enum.GetNames<BossNameCode>()), enemy => enemy.name_code);
        Name<DBEnemy>(Members<EnemyRank>(), enemy => enemy.type);
        Names<DBEnemy>(Column<DBEnemyWeapon>("gun", gun => gun.name_code), enemy => [enemy.data?.gun]);
        Names<DBEnemy>(Members<DamEffect>(), enemy => [enemy.data?.aoe_type]);
        Name<DBPerk>(Members<PerkType>(), perk => perk.name_code);
        Name<DBPerk>(Members<PerkCategory>(), perk => perk.category);
        // Only a perk with active_lv1 needs a skill template, found by the path made from its
        // name.
        Need<DBPerk>(
            perk => perk.active_lv1 is null || Template.Find(DBPerk.SkillPathOf(perk.name_code)) is not null,
            perk => $"The perk has no skill: there is no template {DBPerk.SkillPathOf(perk.name_code)}");
        // A weapon must have a perk of the same name.
        Name<DBWeaponConfig>(Perks, weapon => weapon.name_code);
        Names<DBPerk>(Perks, perk => [.. perk.perk_cond.Split(','), .. perk.upgrade_info.Split(',')]);
        Names<DBPerk>(Members<PerkStatSupport>(), perk => perk.passive_level_values?.stats.Select(stat => stat.passive_stat) ?? []);
        Names<DBWorldConfig>(Members<TrapType>(), world => world.data?.trap_config?.trap_rate.Select(trap => trap.trap_type) ?? []);
        Name<DBChallengeMode>(Worlds, stage => $"{stage.world}");
    }

    void CheckQuests()
    {
        Name<DBDailyQuest>(Members<DailyQuestVariable>(), quest => quest.variable);
        Name<DBWeeklyQuest>(Members<WeeklyQuestVariable>(), quest => quest.variable);
        Name<DBGameAchievement>(Members<GameAchievementVariable>(), quest => quest.variable);
        Name<DBChallengePeriod>(Members<ChallengeQuestType>(), quest => quest.quest_type);
        // With a colon it is a reward text, such as "BPToken:20".
        Names<DBAchievement>(Boxes, goal => goal.gachabox.Contains(':') ? [] : [goal.gachabox]);
        // "BPToken:20" splits into two parts, and its kind BPToken passes. Another kind before the
        // colon must be a box item. Text without a colon is a single part, which passes here
        // because the check above already looks it up as a box.
        Need<DBAchievement>(
            goal => goal.gachabox.Split(':') is not [var kind, _, ..] || kind == "BPToken" || IsBoxItem(kind),
            goal => $"\"{goal.gachabox}\" is no reward text");

        var seasons = Column<DBBattlePassSeason>("season", season => $"{season.season}");
        Name<DBBattlePassReward>(seasons, level => $"{level.season}");
        Name<DBBattlePassTask>(seasons, task => $"{task.season}");
        Name<DBBattlePassTask>(Column<DBAchievement>("achievement", goal => goal.achieveId), task => task.action);
        Name<DBTutorialAction>(Column<DBTutorial>("tutorial", tutorial => $"{tutorial.tutorialId}"), step => $"{step.tutorialId}");
    }

    void CheckEvents()
    {
        Name<ArenaRewardRow>(Column<DBArenaRanking>("arena tier", tier => tier.name_code), reward => reward.rank_type);
        Name<DBEvent>(Worlds, dungeon => $"{dungeon.worldId}");
        Names<DBEvent>(Boxes, dungeon => [dungeon.data.sh_gacha]);
        // One preview text may list several names with commas, and each must be a box item. A
        // dungeon without previews passes.
        Need<DBEvent>(
            dungeon => dungeon.data.prewards.SelectMany(preview => preview.Split(',')).All(IsBoxItem),
            _ => "A preview names something that no box can hold");

        var events = Column<DBSeasonEventConfig>("season event", config => config.event_code);
        Name<SeasonEventRow>(events, row => row.event_code);
        Name<DBSeasonEventDailyQuest>(events, quest => quest.event_code);
        Names<DBSeasonEventConfig>(Goods, config => config.data.list_special_offers.Split(','));
        // An empty or missing date fails to parse and is refused too.
        Need<DBSeasonEventConfig>(
            row => new[] { row.start_date, row.end_date, row.show_date, row.hide_date }.All(date => DateTime.TryParse(date, out _)),
            _ => "One of the four dates cannot be read");
        Name<DBSeasonEventQuest>(Members<SeasonEventQuestType>(), quest => quest.variable);
        Name<EventDailyQuestRow>(Members<SeasonEventDailyQuestType>(), quest => quest.variable);

        var miniEvents = Column<DBMiniEventConfig>("mini event", config => config.mini_event_name_code);
        Name<DBMiniEventDailyQuest>(miniEvents, quest => quest.mini_event_name_code);
        Name<DBMiniEventReward>(miniEvents, reward => reward.mini_event_name_code);
    }
}
