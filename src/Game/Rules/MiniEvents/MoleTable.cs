using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Rules;

/// <summary>Which thieves come up in a match, how fast, and for how long, as the tables say.</summary>
public sealed class MoleTable
{
    /// <summary>The seconds between two thieves at each level, unless they are set otherwise.</summary>
    public const string SPAWN_TIME = "0.75|0.3|0.3";

    readonly Dictionary<MoleHoleType, MoleKind> dbMoleHoles;
    readonly List<List<(MoleKind Kind, int Weight)>> levelSpawnRates = [];
    readonly List<float> spawnSpeeds;

    MoleTable(List<DBMiniEventWhackAMoleHole> rows)
    {
        dbMoleHoles = rows.ToDictionary(row => Enums.Named<MoleHoleType>(row.mode_type), MoleKind.Of);
        spawnSpeeds = RateList.Read(DBHelper.GetConfigString("whackamole_spawn_speed", SPAWN_TIME)).ConvertAll(speed => (float)speed);
        foreach (var row in rows)
        {
            foreach (var (level, share) in RateList.Read(row.spawn_rate).Index())
            {
                if (level == levelSpawnRates.Count) levelSpawnRates.Add([]);
                levelSpawnRates[level].Add((this[Enums.Named<MoleHoleType>(row.mode_type)], (int)(Math.Round(share, 3) * 100)));
            }
        }
    }

    /// <summary>The last level of a match, at which the rare thief may come.</summary>
    public int LastLevel => spawnSpeeds.Count - 1;

    public MoleKind this[MoleHoleType kind] => dbMoleHoles[kind];

    /// <summary>Null, and an error, when a kind is missing or there twice.</summary>
    public static MoleTable? Read()
    {
        var rows = DBHelper.GetListMoleHoles();
        if (rows.Select(row => row.mode_type).Order().SequenceEqual(Enum.GetNames<MoleHoleType>().Order())) return new MoleTable(rows);

        Log.Error("The thieves' table has not one row for each kind");
        return null;
    }

    /// <summary>The seconds until the next thief; at a level without a setting none comes.</summary>
    public float SecondsBetween(int level) => level < spawnSpeeds.Count ? spawnSpeeds[level] : float.PositiveInfinity;

    /// <summary>Draws who comes up next. What the weights leave open, and the last of their levels, belongs to the usual thief.</summary>
    public MoleKind GetRandomMoleByLevel(int level)
    {
        if (level + 1 < levelSpawnRates.Count)
        {
            int drawn = Dice.Range(1, 101);
            foreach (var (kind, weight) in levelSpawnRates[level])
            {
                if (drawn <= weight) return kind;
                drawn -= weight;
            }
        }
        return this[MoleHoleType.Normal];
    }
}

/// <summary>A kind of thief.</summary>
/// <param name="Health">The blows that he takes.</param>
/// <param name="Points">What his end adds to the score, or takes from it.</param>
public sealed record MoleKind(MoleHoleType Type, int Health, int Points, IReadOnlyList<float> ShowTimes)
{
    public static MoleKind Of(DBMiniEventWhackAMoleHole row) => new(
        Enums.Named<MoleHoleType>(row.mode_type), row.health, row.point,
        RateList.Read(row.show_time).ConvertAll(seconds => (float)seconds));
}
