using System.Runtime.Serialization;

namespace Gildrun.Battle.Run;

/// <summary>A stream of enemies: which groups are placed, how often, where, and up to how many.</summary>
[DataContract]
public sealed class EnemySubwaveModel : LevelRecord
{
    /// <summary>The wait before the first tick.</summary>
    [DataMember(Name = "Delay")] public float m_DelayTime;

    /// <summary>The wait between two ticks.</summary>
    [DataMember(Name = "DeltaTime")] public float m_DeltaTime;

    /// <summary>With so many of its enemies alive, a tick places nothing.</summary>
    [DataMember(Name = "LimitEnemies")] public int m_LimitEnemies = 1;

    /// <summary>How often a tick places each group.</summary>
    [DataMember(Name = "GroupsPerSpawn")] public int m_GroupsPerSpawn = 1;

    /// <summary>On an open map: anywhere around the hero, or evenly spread from the start angle on.</summary>
    [DataMember(Name = "IsRandomPos")] public bool m_IsRandomSpawnPos = true;

    [DataMember(Name = "StartAngle")] public float m_StartAngle;

    /// <summary>On a closed map: around the hero, or around the map's middle.</summary>
    [DataMember(Name = "IsRootHeroPos")] public bool m_IsRootHeroPos = true;

    public List<EnemyGroupModel> m_ListGroupData = [];

    [DataMember] List<string> ListGroupData { get => Fold(m_ListGroupData); set => m_ListGroupData = Unfold<EnemyGroupModel>(value); }

    protected override void Normalize() => m_LimitEnemies = Math.Max(1, m_LimitEnemies);
}
