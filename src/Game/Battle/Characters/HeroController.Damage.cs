using System.Numerics;
using Gildrun.Battle.Enemies;
using Gildrun.Battle.Hud;
using Gildrun.Battle.Modes;
using Gildrun.Battle.Run;
using Gildrun.Data;

namespace Gildrun.Battle.Characters;

// The ways to hurt him. Each answers true when the hit was taken or swallowed (see SwallowsHits), false when refused or dodged.
public sealed partial class HeroController
{
    /// <summary>The armour that stops half of a hit.</summary>
    const float HalvingArmor = 50;
    const float MostAbsorbed = 0.9f;
    const float ReductionPerBulletStack = 0.1f;
    const float DodgeFromBulletArmor = 0.1f;

    /// <summary>Sets his numbers apart from those of the enemies around him.</summary>
    static readonly Color s_HurtColor = Color.FromHex(0xff5a5a);

    /// <summary>Where his numbers go, one after another: far enough apart for as many as there are at once.</summary>
    static readonly Vector2[] s_LossPlaces = [new(-0.45f, 0), new(0.45f, 0), new(-0.45f, 0.4f), new(0.45f, 0.4f)];

    /// <summary>Told of each hit with a record, as it was after all reductions.</summary>
    public Action<DamModel>? m_OnHitted;

    /// <summary>Told of every loss of health and of who caused it, before he can die of it.</summary>
    public Action<DamModel, EnemyController?>? m_OnHurt;

    readonly List<DamFX> m_ListAppliedDamFX = [];
    int m_LossesShown;

    public bool m_CanHitted { get; set; } = true;

    bool SwallowsHits => IS_IMMORTAL || IS_KNOCKING_BACK;

    bool RefusesHits =>
        m_CurrentState is HeroState.Die or HeroState.Win || !CAN_HITTED || !m_CanHitted || InGameManager.Battle is { IS_ENDED_GAME: true };

    float ArmorShare => MathF.Min(m_HeroDataCurrent.m_Stat_Armor / (m_HeroDataCurrent.m_Stat_Armor + HalvingArmor), MostAbsorbed);

    public override bool CanHitted() => CanFocus() && m_CanHitted && !IS_IMMORTAL;

    /// <param name="dam">Its damage becomes what was really dealt.</param>
    public bool DoHittedByEnemies(ref DamModel dam, EnemyController? attacker)
    {
        if (SwallowsHits) return true;
        if (!TakeAttack(ref dam, attacker)) return false;
        if (!IsDead) OfferPotions();
        return true;
    }

    public bool DoHittedByHero(ref DamModel dam, HeroController? attacker)
    {
        if (InGameManager.IS_ENDED_PVP_ROUND || attacker == null || attacker.m_PlayTeam == m_PlayTeam) return false;
        return SwallowsHits || TakeAttack(ref dam, attacker: null, showsSkill: false);
    }

    /// <summary>Damage that is neither dodged nor reduced.</summary>
    public bool DoHitted(float dmg)
    {
        if (IS_IMMORTAL) return true;
        if (RefusesHits) return false;
        DoImmortal(Tuning.CF_HERO_IMMORTAL_AFTER_HIT);
        return TakePlainly(dmg);
    }

    /// <summary>Takes a share of his most HP, and gives no moment of safety for it.</summary>
    public bool DoFixedDmgHPPercent(float percent, bool ignoreImmortal)
    {
        if (IS_IMMORTAL && !ignoreImmortal) return true;
        return !RefusesHits && TakePlainly(MathF.Max(m_HeroData.m_HP * percent, 0));
    }

    /// <summary>Harm from the ground or a lasting effect: reductions count as flat amounts, and no moment of safety follows.</summary>
    public bool DoHitted(ref DamModel dam, EnemyController? attacker = null)
    {
        if (SwallowsHits) return true;
        if (!Reaches(dam)) return false;
        float passes = (1 - ArmorShare) * (dam.m_DamType == DamType.Melee ? 1 - m_HeroDataCurrent.m_Stat_MeleeArmor : 1);
        dam.m_Dam = MathF.Max(dam.m_Dam * passes - ReductionOf(dam.m_DamType), dam.m_Dam * (1 - MostAbsorbed));
        LoseHP(dam.m_Dam, dam.m_IsCrit, dam.m_DamBySkill);
        m_OnHurt?.Invoke(dam, attacker);
        m_OnHitted?.Invoke(dam);
        DieIfSpent();
        return true;
    }

    public float GetDodgeChance() => m_HeroDataCurrent.m_Stat_DodgeChance + (m_IsRunning ? MathF.Max(m_HeroData.m_DodgeOnMove, 0) : 0);

    /// <summary>Even without any chance, one hit in a hundred misses.</summary>
    public bool DoDodge() => GetDodgeChance() * 100 >= Dice.Range(0, 100);

    public void ApplyHarmfulEffect(DamEffectModel effect)
    {
        if (effect.m_Type is DamEffect.None or DamEffect.PoisonSmoke || IsDead) return;
        ApplyDmgEffect(effect);
        if (effect.m_Type == DamEffect.Ice) StartIceSlowDown(effect.m_EffectTime, playEffect: true);
    }

    /// <summary>Sets the effect going on him, or renews the one of its kind; it deals its own damage.</summary>
    public void ApplyDmgEffect(DamEffectModel effect) =>
        DamFX.Attach(m_ListAppliedDamFX, effect.m_Type, Object, Position)?.StartDamFXHero(this, effect);

    public void RemoveListDamFX() => DamFX.RemoveAll(m_ListAppliedDamFX);

    bool Reaches(in DamModel dam)
    {
        if (RefusesHits) return false;
        m_OriginDamReceive += dam.m_Dam;
        return !DoDodge();
    }

    bool TakeAttack(ref DamModel dam, EnemyController? attacker, bool showsSkill = true)
    {
        if (!Reaches(dam)) return false;
        DoImmortal(Tuning.CF_HERO_IMMORTAL_AFTER_HIT);
        float reduction = ReductionAgainst(attacker) + ReductionOf(dam.m_DamType) + SpendBulletArmor(dam.m_DamType);
        if (GetHeroHPRatio() <= Half) reduction += MathF.Max(m_HeroData.m_ArmorUpHP50, 0);
        dam.m_Dam *= (1 - ArmorShare) * (1 - MathF.Min(reduction, MostAbsorbed));
        dam.m_Dam *= 1 - Maths.Clamp01(m_HeroDataCurrent.m_Stat_ReduceDmgAllPerk);

        LoseHP(dam.m_Dam, dam.m_IsCrit, showsSkill && dam.m_DamBySkill);
        m_OnHurt?.Invoke(dam, attacker);
        ApplyHarmfulEffect(dam.m_DamEffect);
        if (m_HeroData.m_RadiationOnHit) m_SkillsController.Trigger(EquipmentPerkSkill.RadiationIdle, Position);
        m_OnHitted?.Invoke(dam);
        if (dam.m_Dam > 0) Bleed();
        DieIfSpent();
        return true;
    }

    bool TakePlainly(float damage)
    {
        m_OriginDamReceive += damage;
        LoseHP(damage, isCrit: false, isSkill: false);
        m_OnHurt?.Invoke(new DamModel { m_Dam = damage, m_DamType = DamType.Default }, null);
        Bleed();
        DieIfSpent();
        return true;
    }

    float ReductionOf(DamType type) => MathF.Max(m_HeroDataCurrent.m_Stat_ReduceDmgAll, 0) + MathF.Max(0, type switch
    {
        DamType.Melee => m_HeroDataCurrent.m_Stat_ReduceDmgMelee,
        DamType.Bullet => m_HeroDataCurrent.m_Stat_ReduceDmgGunner,
        _ => 0,
    });

    float ReductionAgainst(EnemyController? attacker) => MathF.Max(0, attacker?.m_ZombieData?.m_EnemyRank switch
    {
        EnemyRank.Mob => m_HeroDataCurrent.m_Stat_ReduceDmgMob,
        EnemyRank.Elite => m_HeroDataCurrent.m_Stat_ReduceDmgElite,
        EnemyRank.Boss => m_HeroDataCurrent.m_Stat_ReduceDmgBoss,
        _ => 0,
    });

    // A shield of stacks: each bullet meets all that are left, and breaks one.
    float SpendBulletArmor(DamType type)
    {
        var live = m_HeroDataCurrent;
        if (type != DamType.Bullet || !m_HeroData.m_ArmorBulletMode || live.m_ArmorBulletStack < 1) return 0;
        if (m_HeroData.m_DodgeOnArmorBullet && !live.m_DodgeOnArmorBulletActivated)
        {
            live.m_DodgeOnArmorBulletActivated = true;
            live.m_Stat_DodgeChance += DodgeFromBulletArmor;
        }
        return live.m_ArmorBulletStack-- * ReductionPerBulletStack;
    }

    // HP goes in whole numbers; the statistics keep the fractions.
    void LoseHP(float damage, bool isCrit, bool isSkill)
    {
        float left = m_HeroDataCurrent.m_HP - MathF.Truncate(damage);
        m_HeroDataCurrent.m_HP = left < 1 ? 0 : left;
        m_InRoomHPLoss += damage;
        if (m_PlayTeam == PlayTeam.Team_A) RunData.m_DmgReceived += damage;
        UpdateHP(updateSub: true);
        ShowLoss(damage, isCrit, isSkill);
        AnimHitted();
    }

    // Two numbers that lay over one another would read as one that is ten times as large.
    void ShowLoss(float damage, bool isCrit, bool isSkill)
    {
        if (TextDMGEffect.Spawn(GetTextFXPosition(), -MathF.Truncate(damage), isCrit, isSkill) is not { } number) return;
        number.Get<WorldText>()?.Color = s_HurtColor;
        m_LossesShown = (m_LossesShown + 1) % s_LossPlaces.Length;
        number.LeanTo(s_LossPlaces[m_LossesShown]);
    }

    void DieIfSpent()
    {
        if (m_HeroDataCurrent.m_HP <= 0) DoDie();
    }

    void OfferPotions()
    {
        float left = GetHeroHPRatio();
        if (left <= Tuning.CF_POTION_BLESSING_REQUIRE) EmergencyBlessingManager.CheckCanShowBlessing(BlessingType.Potion);
        if (left <= Tuning.CF_POTION_BOSS_BLESSING_REQUIRE && InGameManager.Battle is { m_IsFightingBoss: true })
            EmergencyBlessingManager.CheckCanShowBlessing(BlessingType.Potion_Boss);
    }
}
