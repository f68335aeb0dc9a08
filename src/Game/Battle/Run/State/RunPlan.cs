using Gildrun.Config;
using Gildrun.Data;
using Gildrun.Meta.ArenaEndless;
using Gildrun.Net;

namespace Gildrun.Battle.Run;

/// <summary>
/// All that a battle depends on. Whoever launches one names each required member; what only single modes need is plain unless it is named.
/// </summary>
public sealed record RunPlan
{
    public required GameMode Mode { get; init; }

    public required PlayType Play { get; init; }

    /// <summary>Never 0, or the run could not be taken up again.</summary>
    public required int World { get; init; }

    /// <summary>How strong the enemies are.</summary>
    public required float WorldScale { get; init; }

    public required float GoldScale { get; init; }

    public required float PerkScale { get; init; }

    public required EventDifficult Difficulty { get; init; }

    /// <summary>The festival or the dungeon; empty elsewhere.</summary>
    public required string Event { get; init; }

    /// <summary>The share by which the player's clan makes his heroes stronger.</summary>
    public required float ClanBoost { get; init; }

    /// <summary>By which of the day's chances it began, where there are some.</summary>
    public DailyEventRunType StartedBy { get; init; }

    /// <summary>The hero who was hired for this run; empty without one.</summary>
    public string HiredHero { get; init; } = "";

    /// <summary>The hero or the piece on loan.</summary>
    public DBOfferTrial? Trial { get; init; }

    public ChallengeMissionModel? Challenge { get; init; }

    /// <summary>The day of its challenge.</summary>
    public DateTime Day { get; init; }

    public DailyChallengeAdvantage Advantage { get; init; }

    public DailyChallengeDisadvantage Disadvantage { get; init; }

    public ArenaCompetitorData? Rival { get; init; }

    public List<PerkType> BannedPerks { get; init; } = [];

    /// <summary>How many perks of a kind the tower allows; any other number than 1 to 6 means the usual 6.</summary>
    public int PerkLimit { get; init; }

    public ExpeditionPlan Expedition { get; init; } = new();

    /// <summary>A level that a tool wants tried in place of the mode's own.</summary>
    public MapFile? TriedLevel { get; init; }

    /// <summary>A story run without help or hardship, as strong as the tables have it.</summary>
    public static RunPlan Plain(int world) => new()
    {
        Mode = GameMode.StoryMode,
        Play = PlayType.Standard,
        World = world,
        WorldScale = 1,
        GoldScale = 1,
        PerkScale = 1,
        Difficulty = EventDifficult.Easy,
        Event = "",
        ClanBoost = 0,
    };

    public RunPlan UnderRulesOf(DailyChallengeData day) => this with
    {
        Day = Day == default ? DailyChallengeUtils.GetDailyChallengeTime().Date : Day,
        Advantage = (DailyChallengeAdvantage)day.advantage,
        Disadvantage = (DailyChallengeDisadvantage)day.disadvantage,
    };
}

/// <summary>What a clan's expedition adds: to one of its stages, or to a fight with its dragon.</summary>
public sealed record ExpeditionPlan
{
    public int Clan { get; init; }

    public int Stage { get; init; } = 1;

    /// <summary>How often the player has now fought the dragon.</summary>
    public int Fight { get; init; }

    public string Isle { get; init; } = "";

    public int Lives { get; init; }

    /// <summary>For the fight; 0 leaves it to the level.</summary>
    public float Seconds { get; init; }

    /// <summary>How much stronger the clan's stages have made the hero.</summary>
    public float Buff { get; init; }

    /// <summary>A fight with the dragon of a season.</summary>
    public static ExpeditionPlan Against(DBClanBossBattle season, int fight = 0, float buff = 0) => new()
    {
        Fight = fight,
        Isle = season.battle_map_name,
        Lives = season.data.boss_lives,
        Seconds = season.data.time_fight,
        Buff = buff,
    };
}
