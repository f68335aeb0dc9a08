using System.Numerics;
using Gildrun.Data;

namespace Gildrun.Battle.Run;

/// <summary>A great boss's fight, as its level lists it under "mission".</summary>
public sealed class BossSlayerSettings
{
    public BossNameCode m_BossNameCode;

    /// <summary>What he wears, as on his isle.</summary>
    public string m_BossSkinName = FigureData.UsualSkin;

    /// <summary>The result follows his death at once.</summary>
    public bool m_IsSurvivalBoss;

    public float m_DefaultSurviveTime = 180;
    public float[] m_BossSpawnLocation = [0, 0];
    public EnemyData m_EnemyData = new();
    public bool m_BossInfiniteLives;
    public int m_BossLives = 30;

    /// <summary>He can be seen before the fight begins.</summary>
    public bool m_PreloadBoss;

    /// <summary>Where what the hero's skills lay down may lie.</summary>
    public bool m_CustomItemDropPos_X, m_CustomItemDropPos_Y;
    public float[] m_CustomItemDropPosValue_X = [0, 0], m_CustomItemDropPosValue_Y = [0, 0];

    public bool m_LockCamX, m_LockCamY;

    public Vector2 BossPlace => new(m_BossSpawnLocation);

    /// <summary>Null for a level without such a fight.</summary>
    public static BossSlayerSettings? Of(string? level) => Json.Read<Level>(level)?.mission;

    public sealed record EnemyData(float m_HP = 0, float m_DamShot = 0, float m_DamMelee = 0, float m_MoveSpeed = 0);

    sealed record Level(BossSlayerSettings? mission);
}
