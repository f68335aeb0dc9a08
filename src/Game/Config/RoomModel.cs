/*
 * Holds a level's settings and converts them to and from JSON. ConvertToJSON writes the fields
 * through the private record Stored; ParseData reads the same record, unfolds the rounds with
 * LevelRecord and lets Take copy the rest. The field initializers matter for reading, because many
 * settings that the text omits keep the value the room already has.
 */
using Gildrun.Battle.Run;
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Config;

/// <summary>One level: its ground, its length, how boxes and traps appear, and its rounds of enemies.</summary>
public sealed class RoomModel
{
    public int m_WorldID;
    public MapPartType m_MapType = MapPartType.None;
    public TimeMode m_TimeMode = TimeMode.None;
    public int m_BoxesPerSpawn = 3;
    public float m_BoxSpawnInterval = 15;
    public float m_BoxSpawnDistanceMinScale = 1.5f;
    public float m_BoxSpawnDistanceMaxScale = 3;
    public bool m_IsGenerateStartEXP = true;
    public bool m_IsBlackout;
    public bool m_IsDefense;
    public bool m_DefenseHPLossStandstill;
    public DefenseFormationType m_DefenseFormationType;
    public int m_TrapsPerSpawn = 3;
    public float m_TrapSpawnInterval = 20;
    public float m_TrapSpawnDistanceMinScale;
    public float m_TrapSpawnDistanceMaxScale = 2;
    public List<GachaRate<TrapType>> m_TrapConfig = [];
    public List<EnemyZoneModel> m_ListZoneData = [];

    /// <summary>The room between the upper and the lower wall of a closed map, if not the usual one.</summary>
    public float? m_CourtHeight;

    /// <summary>The room's own JSON text.</summary>
    public string? m_EnemyData;

    public RoomModel Clone()
    {
        // A shallow copy: both rooms hold the same zone and trap lists until one is given new
        // ones. ParseData assigns whole lists, so reading into the copy leaves the source's lists
        // alone, but adding to a list changes both.
        var copy = (RoomModel)MemberwiseClone();
        copy.Normalize();
        return copy;
    }

    public void Normalize()
    {
        // Only negative numbers are replaced: -1 becomes 1, while 0 stays 0.
        if (m_WorldID < 0) m_WorldID = 1;
    }

    public string GetMissionLogId() => m_WorldID.ToString();

    /// <summary>
    /// The short form has just the world, ground and time mode. In the long form the arguments go
    /// by position and must follow the order of Stored; the maximum scale comes before the minimum,
    /// and swapping the two floats would still compile. Ground, time mode and traps are written by
    /// name, not by number.
    /// </summary>
    public string ConvertToJSON(bool justMainData) => Json.Write(justMainData
        ? new { act_number = m_WorldID, map_type = m_MapType.ToString(), time_mode = m_TimeMode.ToString() }
        : new Stored(
            m_WorldID, m_MapType.ToString(), m_TimeMode.ToString(), LevelRecord.Fold(m_ListZoneData),
            m_BoxSpawnInterval, m_BoxesPerSpawn, m_IsGenerateStartEXP, m_BoxSpawnDistanceMaxScale, m_BoxSpawnDistanceMinScale,
            m_IsBlackout, m_IsDefense, m_DefenseFormationType, m_DefenseHPLossStandstill,
            m_TrapSpawnInterval, m_TrapsPerSpawn, m_TrapSpawnDistanceMaxScale, m_TrapSpawnDistanceMinScale,
            [.. m_TrapConfig.Select(line => new StoredTraps(line.rate, [.. line.rewards.Select(trap => trap.ToString())]))],
            m_CourtHeight));

    /// <summary>Fills the room from its JSON text. A broken round is left out; at any other fault: no change, and false.</summary>
    public bool ParseData(string? text)
    {
        // Keeps the first problem that the reader reports; later ones do not replace it.
        string? fault = null;
        // A reported problem refuses the text even if a record came back. Nothing is assigned
        // before this test, which is why a refused text leaves the room unchanged.
        if (Json.Read(typeof(Stored), text, skipped => fault ??= skipped) is not Stored stored || fault is not null)
            return Refuse(fault ?? "it is empty");

        m_ListZoneData = LevelRecord.Unfold<EnemyZoneModel>(stored.ListZoneData ?? []);
        Take(stored);
        return true;
    }

    void Take(Stored stored)
    {
        m_WorldID = stored.act_number;
        m_MapType = Enums.Named<MapPartType>(stored.map_type);
        m_TimeMode = Enums.Named<TimeMode>(stored.time_mode);
        m_IsGenerateStartEXP = stored.IsGenerateStartEXP;
        m_IsBlackout = stored.blackout;
        // Set outright, unlike the settings below: a text without a height puts the room back to
        // the usual one.
        m_CourtHeight = stored.court_height;

        // The fallback is the room's present value, not a fixed default. A new room without this
        // entry keeps 15 seconds, but a room that read 10 from an earlier text keeps 10.
        m_BoxSpawnInterval = stored.boxSpawnInterval ?? m_BoxSpawnInterval;
        m_BoxesPerSpawn = stored.boxesPerSpawn ?? m_BoxesPerSpawn;
        m_BoxSpawnDistanceMaxScale = stored.boxMaxDistance ?? m_BoxSpawnDistanceMaxScale;
        m_BoxSpawnDistanceMinScale = stored.boxMinDistance ?? m_BoxSpawnDistanceMinScale;

        m_TrapSpawnInterval = stored.trapSpawnInterval ?? m_TrapSpawnInterval;
        m_TrapsPerSpawn = stored.trapsPerSpawn ?? m_TrapsPerSpawn;
        m_TrapSpawnDistanceMaxScale = stored.trapMaxDistance ?? m_TrapSpawnDistanceMaxScale;
        m_TrapSpawnDistanceMinScale = stored.trapMinDistance ?? m_TrapSpawnDistanceMinScale;
        // The traps are replaced as a whole, so a text without them empties the list; null entries
        // are dropped.
        m_TrapConfig = [.. (stored.trap_config ?? []).OfType<StoredTraps>().Select(line => line.ToRate())];

        m_IsDefense = stored.defense ?? m_IsDefense;
        m_DefenseHPLossStandstill = stored.defense_hp_loss_standstill ?? m_DefenseHPLossStandstill;
        // Must follow the assignment of m_IsDefense, which may come from the text or from the
        // room. Without defense the stored formation is ignored.
        if (m_IsDefense) m_DefenseFormationType = stored.defense_type ?? m_DefenseFormationType;
    }

    /// <summary>
    /// Returns false so that ParseData can log and leave in one statement.
    /// </summary>
    static bool Refuse(string why)
    {
        Log.Warning($"A room cannot be read: {why}");
        return false;
    }

    // What can be null keeps the room's value when the text leaves it out.
    sealed record Stored(
        int act_number, string? map_type, string? time_mode, List<string>? ListZoneData,
        float? boxSpawnInterval, int? boxesPerSpawn, bool IsGenerateStartEXP, float? boxMaxDistance, float? boxMinDistance,
        bool blackout, bool? defense, DefenseFormationType? defense_type, bool? defense_hp_loss_standstill,
        float? trapSpawnInterval, int? trapsPerSpawn, float? trapMaxDistance, float? trapMinDistance, List<StoredTraps>? trap_config,
        float? court_height);

    sealed record StoredTraps(float rate, List<string>? rewards)
    {
        /// <summary>
        /// Names that resolve to None are dropped, and missing names give an empty list; the line
        /// keeps its rate either way.
        /// </summary>
        public GachaRate<TrapType> ToRate() => new()
        {
            rate = rate,
            rewards = [.. (rewards ?? []).Select(name => Enums.Named<TrapType>(name)).Where(trap => trap != TrapType.None)],
        };
    }
}
