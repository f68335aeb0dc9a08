using System.Numerics;
using System.Runtime.Serialization;
using Gildrun.Data;

namespace Gildrun.Battle.Run;

/// <summary>Enemies of one kind that are placed together, in a formation and with the same tricks.</summary>
[DataContract]
public sealed class EnemyGroupModel : LevelRecord
{
    [DataMember(Name = "EnemyClass")] public EnemyNameCode m_EnemyClass;

    /// <summary>Goes before the enemy's kind.</summary>
    [DataMember(Name = "BossClass")] public BossNameCode m_BossClass;

    [DataMember(Name = "e_skin_name")] public string? m_SkinName;

    /// <summary>The batches of one placement; a batch is one enemy for each place of the formation.</summary>
    [DataMember(Name = "NumberEnemy")] public int m_NumberEnemy;

    /// <summary>The first batch appears after the delay, and each further one so much later.</summary>
    [DataMember(Name = "DelayTime")] public float m_DelayTime;

    [DataMember(Name = "DeltaTime")] public float m_DeltaTime;

    [DataMember(Name = "has_hp_shield")] public bool m_HasHPShield;
    [DataMember(Name = "hp_shield_scale")] public float m_HPShieldScale;
    [DataMember(Name = "hp_shield_absorbtion")] public float m_HPShieldAbsorbtion;
    [DataMember(Name = "hp_shield_dmg_melee_boost")] public float m_DmgMeleeShieldBoost;
    [DataMember(Name = "hp_shield_dmg_shoot_boost")] public float m_DmgShootShieldBoost;
    [DataMember(Name = "hp_shield_speed_boost")] public float m_SpeedShieldBoost;

    [DataMember(Name = "mitosis_count")] public int m_MitosisCount;
    [DataMember(Name = "mitosis_hp_scale")] public float m_MitosisHPScale;
    [DataMember(Name = "mitosis_melee_scale")] public float m_MitosisDmgMeleeScale;
    [DataMember(Name = "mitosis_shoot_scale")] public float m_MitosisDmgShootScale;
    [DataMember(Name = "mitosis_speed_scale")] public float m_MitosisSpeedScale;

    [DataMember(Name = "have_immortal_shield")] public bool m_HaveImmortalShield;
    [DataMember(Name = "immortal_shield_cd")] public float m_ImmortalShieldCD;
    [DataMember(Name = "immortal_shield_duration")] public float m_ImmortalShieldDuration;
    [DataMember(Name = "immortal_shield_delay")] public float m_ImmortalShieldDelay;

    [DataMember(Name = "ground_bullet_count")] public int m_GroundBulletCount;
    public DamEffectModel m_DmgEffectOnDeath;

    /// <summary>The places of a batch, from that of the group.</summary>
    public List<Vector2> m_FormationPos = [];

    [DataMember(Name = "FormationPosX")] float[] m_PlacesX = [];
    [DataMember(Name = "FormationPosY")] float[] m_PlacesY = [];

    [DataMember(Name = "aoe_on_death_type")]
    DamEffect DeathEffect { get => m_DmgEffectOnDeath.m_Type; set => m_DmgEffectOnDeath.m_Type = value; }

    [DataMember(Name = "aoe_on_death_effect_value")]
    float DeathEffectValue { get => m_DmgEffectOnDeath.m_EffectValue; set => m_DmgEffectOnDeath.m_EffectValue = value; }

    [DataMember(Name = "aoe_on_death_effect_time")]
    float DeathEffectTime { get => m_DmgEffectOnDeath.m_EffectTime; set => m_DmgEffectOnDeath.m_EffectTime = value; }

    /// <summary>A group of one boss, without any tricks.</summary>
    public static EnemyGroupModel OfBoss(BossNameCode boss) => new() { m_BossClass = boss, m_NumberEnemy = 1, m_FormationPos = [default] };

    /// <summary>The same group of another boss, in his own skin.</summary>
    public EnemyGroupModel With(BossNameCode boss)
    {
        var other = (EnemyGroupModel)MemberwiseClone();
        other.m_BossClass = boss;
        other.m_SkinName = null;
        return other;
    }

    /// <summary>Gives it other places, also in its JSON.</summary>
    public void SetFormation(List<Vector2> places)
    {
        m_FormationPos = places;
        m_PlacesX = [.. places.Select(place => place.X)];
        m_PlacesY = [.. places.Select(place => place.Y)];
    }

    protected override void Normalize()
    {
        m_FormationPos = [.. m_PlacesX.Zip(m_PlacesY, (x, y) => new Vector2(x, y))];
        m_NumberEnemy = Math.Max(1, m_NumberEnemy);
        if (m_BossClass == BossNameCode.None && m_EnemyClass == EnemyNameCode.None) m_EnemyClass = EnemyNameCode.act1_orc1;
        if (m_ImmortalShieldCD <= 0) m_ImmortalShieldCD = 3;
        if (m_ImmortalShieldDuration <= 0) m_ImmortalShieldDuration = 1;
        if (DeathEffect == DamEffect.None) return;

        if (DeathEffectValue <= 0) DeathEffectValue = 1;
        if (DeathEffectTime <= 0) DeathEffectTime = 1;
    }
}
