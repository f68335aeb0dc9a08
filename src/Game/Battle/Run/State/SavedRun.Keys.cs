/*
 * Lists what a saved run consists of, each entry tying a JSON name to a getter and a setter, so
 * that writing and reading cannot drift apart. Writing collects the entries that apply to the run.
 * Reading parses the values first, folds those of the planned keys into a RunPlan, lets the run
 * take it, and only then sets the state keys, whose conditions can therefore test the mode and the
 * play type. Names must be unique within a table, because collecting them into a dictionary throws
 * on a duplicate. The helpers below turn enums, perks and drops into stored forms and leave out
 * what they cannot recognise on the way back.
 */
using Gildrun.Core;
using Gildrun.Data;
using static System.Globalization.CultureInfo;

namespace Gildrun.Battle.Run;

// The keys of the record, in the order in which they are written.
public static partial class SavedRun
{
    /// <summary>
    /// Planned keys are folded in this order, and challenge_chapter must precede challenge_level:
    /// its setter makes a new model, while that of the level carries the chapter over. Chapter 3
    /// and level 7 give (3, 0), then (3, 7); the other way round the level would end as 0.
    /// is_hiring_hero has its condition as OnlyIf because a When would be asked on reading too, and
    /// would test the very flag that the key restores.
    /// </summary>
    static readonly Key[] s_Launch =
    [
        Planned("game_mode", run => run.m_GameMode, (plan, mode) => plan with { Mode = mode }),
        Text("hero_uid", run => ref run.m_Hero_UID),
        Text(IdKey, run => ref run.m_RunID),
        Planned("event_name", run => run.m_EventName, (plan, name) => plan with { Event = name }, InEvent),
        Planned("event_difficult", run => run.m_EventDifficult, (plan, difficulty) => plan with { Difficulty = difficulty }, InEvent),
        Planned("challenge_chapter", run => run.m_CurrentChallengeModel?.m_ChapNumber ?? 0,
            (plan, chapter) => plan with { Challenge = new() { m_ChapNumber = chapter } }, InChallenge),
        Planned("challenge_level", run => run.m_CurrentChallengeModel?.m_MissionNumber ?? 0,
            (plan, level) => plan with { Challenge = new() { m_ChapNumber = plan.Challenge?.m_ChapNumber ?? 0, m_MissionNumber = level } },
            InChallenge),
        Planned("challenge_day", run => run.m_DailyChallengeDay, (plan, day) => plan with { Day = day },
            run => run.m_GameMode == GameMode.DailyChallenge),
        Plain("time_start_round_endless", run => ref run.m_TimeStartRoundEndless, InEndless),
        Plain("next_round_endless", run => ref run.m_NextRoundEndless, InEndless) with { OnlyIf = run => run.m_NextRoundEndless > 0 },
        Plain("endless_map_mission_type", run => ref run.m_EndlessMapMissionType, InEndless),
        Plain("chosen_round_num_endless", run => ref run.m_ChosenRoundNumEndless, InEndless),
        Planned("perk_limit", run => run.m_PerkLimit, (plan, limit) => plan with { PerkLimit = limit }, InEndless),
        Planned("list_perk_ban", run => run.m_ListPerkBan, (plan, perks) => plan with { BannedPerks = perks }, InEndless),
        Text("last_used_hero", run => ref run.m_LastUsedHero, InEndless),
        Many("list_cache_hp_team", run => ref run.m_ListCacheHPRatio, InEndless),
        Gems("endless_atk_gem", run => ref run.m_ATK_Gem),
        Gems("endless_atk_speed_gem", run => ref run.m_ATK_Speed_Gem),
        Gems("endless_crit_rate_gem", run => ref run.m_CritRate_Gem),
        Gems("endless_crit_dmg_gem", run => ref run.m_CritDmg_Gem),
        Flag("spawn_endless_gem_holder", run => ref run.m_SpawnGemHolder, InEndless),
        Plain("current_gem_type", run => ref run.currentEndlessGemType, InEndless),
        Many("used_gem_type", run => ref run.m_EndlessUsedGemType, InEndless) with { OnlyIf = run => run.m_EndlessUsedGemType.Count > 0 },
        Planned("daily_run_type", run => run.m_DailyRunType, (plan, by) => plan with { StartedBy = by },
            run => run.m_GameMode is GameMode.BossRaid or GameMode.GoldRush or GameMode.Event),
        Flag("is_hiring_hero", run => ref run.m_IsUsingHiredHero) with { OnlyIf = HasHiredHero },
        Planned("hired_hero", run => run.m_HiredHeroNameCode, (plan, hero) => plan with { HiredHero = hero }, HasHiredHero),
        Planned("cur_act", run => run.m_CurWorld, (plan, world) => plan with { World = world }),
        Planned("world_scale", run => run.m_WorldScale, (plan, scale) => plan with { WorldScale = scale }),
        Planned("gold_scale", run => run.m_GoldScale, (plan, scale) => plan with { GoldScale = scale }),
        Planned("perk_scale", run => run.m_PerkScale, (plan, scale) => plan with { PerkScale = scale }),
    ];

    /// <summary>
    /// What changes during play, and two planned values, clan_stat_boost and gameplay_type, that a
    /// start record needs as well. The condition of defense_hp_ratio relies on gameplay_type being
    /// planned, since the plan is taken before any state key is set. list_ItemDrop is built without
    /// Converted because it is written as raw text but read as a list of StoredDrop, and Converted
    /// knows just one type for both.
    /// </summary>
    static readonly Key[] s_Progress =
    [
        Plain("level", run => ref run.m_Level),
        Plain("perk_select_times", run => ref run.m_PerkSelectTimes),
        Plain("instant_perk_times", run => ref run.m_InstantPerkTimes, InRaid),
        Text("boss_raid_list", run => ref run.m_BossRaidList, InRaid),
        Plain("boss_raid_map", run => ref run.m_BossRaidMap, InRaid),
        Planned("clan_stat_boost", run => run.m_ClanStatBoostRatio, (plan, boost) => plan with { ClanBoost = boost }),
        Plain("lucky_wheel_show", run => ref run.m_LuckyWheelShow),
        Plain("elite_chest_num", run => ref run.m_EliteChestDropped),
        Plain("boss_chest_num", run => ref run.m_BossChestDropped),
        Plain("ingame_exp", run => ref run.m_InGameEXP),
        Plain("exp_level_up", run => ref run.m_EXPToLevelUp),
        Plain("current_round", run => ref run.m_CurRound),
        Plain("hp_ratio", run => ref run.m_HPRatio),
        Plain("time_played", run => ref run.m_TimePlayed),
        Plain("lucky_wheel_spin", run => ref run.m_LuckyWheelSpin),
        Plain("dmg_caused", run => ref run.m_DmgCaused),
        Plain("dmg_received", run => ref run.m_DmgReceived),
        Plain("claim_all_perk", run => ref run.m_ClaimAllPerk),
        Plain("count_reroll_ad", run => ref run.m_CountRerollAd),
        Converted("game_reward", run => run.m_GameReward.ToString(), (run, bundle) => run.m_GameReward = OfferData.FromString(bundle)),
        Planned("gameplay_type", run => run.m_GameplayType, (plan, type) => plan with { Play = type }),
        Plain("defense_hp_ratio", run => ref run.m_DefendTargetHPRatio, run => run.IsDefense),
        ByName("blessings", run => ref run.m_Blessings),
        ByName("dmg_record", run => ref run.m_DmgPerkCounter),
        ByName("emergency_blessing", run => ref run.m_EmergencyBlessingData)
            with { OnlyIf = run => run.AllowsEmergencyBlessings && run.m_EmergencyBlessingData.Count > 0 },
        new StateKey("list_ItemDrop", typeof(List<StoredDrop>), run => StoredDrops(run.m_DropCache),
            (run, drops) => run.m_DropCache = DropsOf(drops as List<StoredDrop> ?? []), When: null),
        Plain("saved_pos_x", run => ref run.m_SavedPos.X),
        Plain("saved_pos_y", run => ref run.m_SavedPos.Y),
        Flag("owes_start_perk", run => ref run.m_OwesStartPerk),
        Plain("free_reroll", run => ref run.m_CountFreeReroll),
        Plain(ResumeKey, run => ref run.m_CountResume),
        Plain("count_save_me", run => ref run.m_CountSaveMe),
        Text("first_revived", run => ref run.m_FirstRevived),
        Plain("count_save_ruby", run => ref run.m_CountSaveByRuby),
        Plain("count_save_ad", run => ref run.m_CountSaveByAd),
        Plain("count_save_ticket", run => ref run.m_CountSaveByTicket),
        Flag("speed_up_ad", run => ref run.m_SpeedUpAdWatched),
        Plain("kill_enemy", run => ref run.m_KilledEnemiesTotal),
        Plain("kill_mob", run => ref run.m_KilledMobTotal),
        Plain("kill_elite", run => ref run.m_KilledEliteTotal),
        Plain("kill_boss", run => ref run.m_KilledBossTotal),
        Plain("potion_picked", run => ref run.m_PotionPickedUp),
        Plain("hero_revive_count", run => ref run.m_ReviveCount),
        Plain("hero_revive_ruby", run => ref run.m_ReviveRuby),
        Plain("hero_revive_count_ruby", run => ref run.m_ReviveCountByRuby),
        Plain("reroll_perk_ruby", run => ref run.m_RerollRuby),
        Plain("emergency_bomb", run => ref run.m_EmergencyBomb),
        Plain("emergency_hp", run => ref run.m_EmergencyHP),
        Plain("emergency_magnet", run => ref run.m_EmergencyMagnet),
        Plain("time_play_mission", run => ref run.m_TotalTimeMission),
        Perks("list_ActivePerk", run => ref run.m_ListPerks),
        Perks("list_PassivePerk", run => ref run.m_ListPassivePerks),
        Converted("perk_collected", run => run.m_PerkTypeCollected.ConvertAll(perk => perk.ToString()),
            (run, names) => run.m_PerkTypeCollected = [.. (names ?? []).Select(Member<PerkType>).OfType<PerkType>().Distinct()]),
        Many("list_HeroHPStart", run => ref run.hero_hp_start_round),
    ];

    /// <summary>
    /// Static fields are initialised in the order of the text, so this and the next table must stay
    /// below the two that they spread, which would otherwise still be null.
    /// </summary>
    static readonly Key[] s_Whole = [.. s_Launch, .. s_Progress];

    /// <summary>
    /// Picks the planned keys out of the progress, so a new one there enters the start record by
    /// itself. The state keys left out are not reset when a start record is read.
    /// </summary>
    static readonly Key[] s_Start = [.. s_Launch, .. s_Progress.OfType<PlanKey>()];

    /// <summary>
    /// Used for planned keys alone, where it decides only about writing: reading takes a planned
    /// value whenever the record holds one.
    /// </summary>
    static bool InEvent(GameDataManager run) => run.m_GameMode == GameMode.Event;

    static bool InChallenge(GameDataManager run) => run.m_GameMode == GameMode.Challenge;

    /// <summary>
    /// Used for state keys, so it is asked on reading as well, after the plan was taken; in another
    /// mode these fields are left as they are.
    /// </summary>
    static bool InRaid(GameDataManager run) => run.m_GameMode == GameMode.BossRaid;

    static bool InEndless(GameDataManager run) => run.IsEndless;

    /// <summary>
    /// Needs both the flag and a name, so neither of the two keys is written for a half-filled
    /// pair.
    /// </summary>
    static bool HasHiredHero(GameDataManager run) => run is { m_IsUsingHiredHero: true, m_HiredHeroNameCode.Length: > 0 };

    /// <summary>
    /// Gives null for "None" and for a name that the enum does not know, which lets callers drop
    /// the entry instead of failing the whole record. Renaming a member therefore loses what was
    /// stored under its old name.
    /// </summary>
    static T? Member<T>(string? name) where T : struct, Enum => name != "None" && Enums.TryNamed(name, out T member) ? member : null;

    /// <summary>
    /// A negative count in the record becomes 0, so -3 reads as 0, and so does an absent key.
    /// </summary>
    static StateKey Gems(string name, Field<int> field) =>
        Converted(name, run => field(run), (run, count) => field(run) = Math.Max(0, count), InEndless);

    /// <summary>
    /// Stores the enum keys by name, so renumbering the enum does not change what a record means.
    /// </summary>
    static StateKey ByName<TKind, T>(string name, Field<Dictionary<TKind, T>> field) where TKind : struct, Enum => Converted(
        name,
        run => field(run).ToDictionary(entry => entry.Key.ToString(), entry => entry.Value),
        (run, stored) =>
        {
            // A fresh dictionary, so nothing that the run held before mixes with the record, and
            // an absent key leaves it empty.
            field(run) = [];
            // TryAdd keeps the first value if two names lead to the same kind, where Add would
            // throw in the middle of restoring.
            foreach (var (kindName, value) in stored ?? [])
                if (Member<TKind>(kindName) is { } kind) field(run).TryAdd(kind, value);
        });

    /// <summary>
    /// Keeps only the name and the stacking of a perk; the rest comes from the perk data on
    /// reading, so a changed table also affects runs already saved. The order of the list is kept.
    /// </summary>
    static StateKey Perks(string name, Field<List<PerkModel>> field) => Converted(
        name,
        run => field(run).ConvertAll(perk => new StoredPerk(perk.m_NameCode, perk.currentStacking)),
        (run, stored) => field(run) = [.. (stored ?? []).Select(PerkOf).OfType<PerkModel>()]);

    /// <summary>
    /// Null for an entry without a name or with one that the perk data lacks; Perks then filters it
    /// out.
    /// </summary>
    static PerkModel? PerkOf(StoredPerk? stored)
    {
        if (stored?.name is null || GameDataManager.GetPerkData(stored.name) is not { } perk) return null;

        perk.currentStacking = stored.level;
        return perk;
    }

    /// <summary>
    /// Asked both on writing and on reading, so rubies and item rewards on the ground are not
    /// restored even if a record names them.
    /// </summary>
    static bool IsKept(ItemDropType type) => type is not (ItemDropType.Ruby or ItemDropType.ItemReward);

    // Spelled out: there can be thousands, and the general writer would make garbage for each of their numbers, in mid-fight.
    static object StoredDrops(List<ItemDropCache> drops) => Json.Raw(text =>
    {
        // The array is written by hand, so its field names must match the parameters of
        // StoredDrop, through which it is read back.
        text.Append('[');
        foreach (var (type, kind, at) in drops)
        {
            if (!IsKept(type)) continue;
            // Looks at the last character and not at an index: skipped drops may come first, and a
            // comma after the bracket would break the JSON. Each finished entry ends with a brace.
            if (text[^1] != '[') text.Append(',');
            // The invariant culture keeps the decimal point where the player's own would write a
            // comma. Places are rounded to two decimals, so 3.14159 becomes 3.14 and 2.0 becomes
            // 2.
            text.Append(InvariantCulture, $"{{\"item_type\":\"{type}\",\"item_type_num\":{kind},\"x\":{at.X:0.##},\"y\":{at.Y:0.##}}}");
        }
        text.Append(']');
    });

    static List<ItemDropCache> DropsOf(List<StoredDrop> stored) => [.. stored.Select(DropOf).OfType<ItemDropCache>()];

    /// <summary>
    /// Null for a missing entry, an unknown type or one that is not kept, so one such drop does not
    /// cost the others.
    /// </summary>
    static ItemDropCache? DropOf(StoredDrop? stored)
    {
        if (stored is null || Member<ItemDropType>(stored.item_type) is not { } type || !IsKept(type)) return null;

        // The number wins; without it the name of the gold kind is tried, then that of the
        // experience item, and at last 0. That is why item_type_num is nullable: a stored 0 must
        // count as an answer and not as absent.
        int? kind = stored.item_type_num ?? (int?)Member<GoldDropType>(stored.gold_type) ?? (int?)Member<EXPItem>(stored.exp_type);
        return new(type, kind ?? 0, new(stored.x, stored.y));
    }

    /// <summary>
    /// The parameter names are the JSON names, for writing and reading alike; level holds the
    /// perk's currentStacking.
    /// </summary>
    sealed record StoredPerk(string? name, int level);

    /// <summary>
    /// Only read, never written: StoredDrops spells out the first four fields itself, and exp_type
    /// and gold_type serve records that name the kind instead of numbering it.
    /// </summary>
    sealed record StoredDrop(string? item_type, int? item_type_num, float x, float y, string? exp_type = null, string? gold_type = null);
}
