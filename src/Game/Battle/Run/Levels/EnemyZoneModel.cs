using System.Runtime.Serialization;
using Gildrun.Config;
using Gildrun.Data;

namespace Gildrun.Battle.Run;

/// <summary>One round of a level: its waves, and the boss wave that ends it.</summary>
[DataContract]
public sealed class EnemyZoneModel : LevelRecord
{
    /// <summary>The round ends at its boss's time, without a fight.</summary>
    [DataMember(Name = "SkipBossWave")] public bool IS_SKIP_BOSS_WAVE;

    public List<EnemyWaveModel> m_ListWaveData = [], m_ListBigWaveData = [], m_ListEliteData = [];
    public EnemyWaveModel m_BossWaveData = new();

    /// <summary>The EXP gems of this round, unless its world has a table for it.</summary>
    [DataMember(Name = "ListEXPChance")] public List<GachaRate<EXPItem>> m_EXPDropChance = [];

    /// <summary>The seconds of the battle's clock that the round takes.</summary>
    public int Seconds => (int)MathF.Round(m_BossWaveData.m_StartTime);

    [DataMember] List<string> ListWaveData { get => Fold(m_ListWaveData); set => m_ListWaveData = Unfold<EnemyWaveModel>(value); }
    [DataMember] List<string> ListBigWaveData { get => Fold(m_ListBigWaveData); set => m_ListBigWaveData = Unfold<EnemyWaveModel>(value); }
    [DataMember] List<string> ListEliteData { get => Fold(m_ListEliteData); set => m_ListEliteData = Unfold<EnemyWaveModel>(value); }

    [DataMember]
    string BossWaveData { get => m_BossWaveData.ConvertToJSON(); set => m_BossWaveData = Parse<EnemyWaveModel>(value) ?? new(); }

    // Whatever it calls itself, the wave in this place is the one that ends the round.
    protected override void Normalize() => m_BossWaveData.m_WaveType = WaveType.Boss;
}
