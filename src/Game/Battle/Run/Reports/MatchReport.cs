using System.Globalization;
using Gildrun.Battle.Characters;
using Gildrun.Data;

namespace Gildrun.Battle.Run;

/// <summary>Describes a run to the event log. Each call adds its keys, so the calls stand in the order of the payload.</summary>
public sealed class MatchReport
{
    public const string Separator = " | ";
    const int PetSlots = 3;

    readonly InGameBase m_Battle;

    MatchReport(InGameBase battle) => m_Battle = battle;

    public Dictionary<string, string> Payload { get; } = [];

    static GameDataManager RunData => GameDataManager.getInstance();

    static IReadOnlyList<PetModel> Pets => InGameManager.getInstance().m_ListPet.ConvertAll(pet => pet.m_PetModel);

    HeroController Hero => m_Battle.m_Hero;

    public static MatchReport Of(InGameBase battle) => new(battle);

    /// <summary>Adds a list in one text. What is missing reads "null".</summary>
    public MatchReport Add(string key, params ReadOnlySpan<object?> values)
    {
        Payload[key] = Join(Separator, values);
        return this;
    }

    /// <summary>Who plays what, and how far he is.</summary>
    /// <param name="status">"start", or how the run has ended; without it the report is one of a run that goes on.</param>
    public MatchReport RunInfo(float progress, string? status = null)
    {
        var hero = Hero.m_HeroData;
        List<object?> run = [RunData.m_GameMode, RunData.m_CurWorld, hero.m_NameCode, hero.m_Level, RunData.m_CountSaveMe, RunData.m_Level];
        return status is null
            ? Add("run_info", [progress, .. run])
            : Add("run_info", [progress, status, .. run, RunData.Rules.Difficulty]);
    }

    public MatchReport RunInfo(float progress, MatchStatusType result) => RunInfo(progress, NameOf(result));

    /// <summary>The first six perks of each kind, with their levels.</summary>
    public MatchReport Perks() => Perks("perk_active", RunData.m_ListPerks).Perks("perk_passive", RunData.m_ListPassivePerks);

    /// <summary>The hero's gear, and behind it up to three pets.</summary>
    public MatchReport Equipment(bool withPets) => Items("equip", [.. GearOf(Hero.m_HeroData), .. withPets ? PetsAlong() : []]);

    /// <summary>The gear of one duellist. Three places behind it are left empty.</summary>
    public MatchReport Equipment(string key, HeroModel hero) => Items(key, [.. GearOf(hero), null, null, null]);

    /// <summary>A key for each piece of gear that is worn.</summary>
    public MatchReport EquipmentOneByOne()
    {
        var gear = GearOf(Hero.m_HeroData);
        for (int slot = 0; slot < gear.Length; slot++)
        {
            if (gear[slot] is { } item) Add($"equip{slot + 1}", item.Name, item.Level, item.Rarity);
        }
        return this;
    }

    /// <summary>A key for each perk, first the active ones.</summary>
    public MatchReport PerksOneByOne()
    {
        int number = 0;
        foreach (var perk in RunData.m_ListPerks.Concat(RunData.m_ListPassivePerks))
            Add($"perk{++number}", perk.m_NameCode, perk.currentStacking);
        return this;
    }

    public MatchReport RunId() => Add("run_id", RunData.m_RunID);

    /// <summary>The boss of each round: the health that he has left, in per cent, and the seconds that he has been fought.</summary>
    public MatchReport Bosses(int count) => Bosses(count, m_Battle.m_MissionController.currentRound);

    public MatchReport Bosses(int count, int current, string separator = Separator, string healthKey = "boss_hp")
    {
        var rounds = Enumerable.Range(0, count).ToList();
        Payload[healthKey] = Join(separator, [.. rounds.Select(round => (object)BossHealth(round, current))]);
        Payload["boss_time"] = Join(separator, [.. rounds.Select(round => (object)BossSeconds(round, current))]);
        return this;
    }

    /// <summary>The hero's health at the start of each round, in per cent.</summary>
    public MatchReport HeroHealth(int count) => Add(
        "hero_hp_start", [.. Enumerable.Range(0, count).Select(round => (object)RunData.hero_hp_start_round.ElementAtOrDefault(round))]);

    public MatchReport Stats() =>
        Stats("stat_start", Hero.Original).Stats("stat_max", Hero.m_HeroData).Stats("stat_end", Hero.m_HeroDataCurrent);

    /// <summary>Damage and kills, and what was watched and paid.</summary>
    public MatchReport Counters() => Counters(RunData.CanUseBlessing_SpeedUp());

    public MatchReport Counters(bool hasDoubleSpeed)
    {
        int magnets = RunData.m_Blessings.GetValueOrDefault(BlessingType.Magnet);
        return Add("dmgreceive_dmgdeal_monsterkill", RunData.m_DmgReceived, RunData.m_DmgCaused, RunData.m_KilledEnemiesTotal)
            .Add("ads_view", RunData.m_ClaimAllPerk, RunData.m_CountRerollAd, RunData.m_LuckyWheelSpin, RunData.m_CountSaveByAd,
                hasDoubleSpeed ? 1 : 0, magnets)
            .Add("ruby_spent", RunData.m_RerollRuby, RunData.m_ReviveRuby);
    }

    /// <summary>How often this has been played, won and lost, with the result of this run.</summary>
    public MatchReport PlayCount(GamePlayCountModel record, MatchStatusType result = MatchStatusType.Play) => Add(
        "game_play_count",
        record.m_PlayCount,
        record.m_WinCount + (result == MatchStatusType.Win ? 1 : 0),
        record.m_LoseCount + (result == MatchStatusType.Lose ? 1 : 0));

    public MatchReport PlayCount(MatchStatusType result = MatchStatusType.Play) => PlayCount(RecordOfMode(), result);

    /// <summary>The festival in whose battle the run takes place, if it is one.</summary>
    public MatchReport Season() => RunData is { m_GameMode: GameMode.Event, m_SeasonEventAvailable: true, m_SeasonEventDataConfig: { } season }
        ? Add("season_info", season._EventCode, season._EventNumber)
        : this;

    public static string NameOf(MatchStatusType result) => $"{result}".ToLowerInvariant();

    /// <summary>The player's count of this mode and world.</summary>
    public static GamePlayCountModel RecordOfMode() => DBHelper.State.GetGamePlayCount(RunData.m_GameMode, RunData.m_CurWorld);

    static string Join(string separator, ReadOnlySpan<object?> values)
    {
        List<string> texts = [];
        foreach (var value in values) texts.Add(value is null ? "null" : string.Create(CultureInfo.InvariantCulture, $"{value}"));
        return string.Join(separator, texts);
    }

    static IEnumerable<T?> Slots<T>(IReadOnlyList<T> things, int count) where T : class =>
        Enumerable.Range(0, count).Select(place => things.ElementAtOrDefault(place));

    static Item?[] GearOf(HeroModel hero) =>
    [
        new(hero.m_Weapon.m_NameCode, hero.m_Weapon.m_Level, (int)hero.m_Weapon.m_Rarity),
        .. new[] { hero.m_Armor, hero.m_Helmet, hero.m_Gloves, hero.m_Belt, hero.m_Boots }.Select(ItemOf),
    ];

    static Item? ItemOf(EquipmentModel? item) => item is null ? null : new(item.m_NameCode, item.m_Level, item.m_Rarity);

    static IEnumerable<Item?> PetsAlong() =>
        Slots(Pets, PetSlots).Select(pet => pet is null ? null : new Item(pet.m_Namecode, pet.m_Level, pet.m_Rarity));

    MatchReport Items(string key, Item?[] items) => Add(key, [.. items.Select(item => item?.Name)])
        .Add($"{key}_level", [.. items.Select(item => (object?)item?.Level)])
        .Add($"{key}_rarity", [.. items.Select(item => (object?)item?.Rarity)]);

    MatchReport Perks(string key, List<PerkModel> perks)
    {
        List<PerkModel?> slots = [.. Slots(perks, GameDataManager.PerkSlots)];
        return Add(key, [.. slots.Select(perk => perk?.m_NameCode)]).Add($"{key}_level", [.. slots.Select(perk => (object?)perk?.currentStacking)]);
    }

    MatchReport Stats(string key, HeroModel hero) =>
        Add(key, hero.m_HP, hero.m_Dmg, hero.m_Crit, hero.m_Stat_CooldownReduction, hero.m_MoveSpeed, hero.m_CritChance);

    float BossHealth(int round, int current)
    {
        if (round < current) return 0;
        return round == current && m_Battle.m_IsFightingBoss ? 100 * m_Battle.GetBossHPRatio() : 100;
    }

    float BossSeconds(int round, int current)
    {
        if (round < current) return RunData.m_TimeBossFought.ElementAtOrDefault(round);
        return round == current && m_Battle.m_IsFightingBoss ? Clock.Time - RunData.m_TimeBossAppear : 0;
    }

    sealed record Item(string Name, int Level, int Rarity);
}
