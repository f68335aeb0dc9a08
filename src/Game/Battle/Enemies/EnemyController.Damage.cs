using System.Numerics;
using Gildrun.Battle.Field;
using Gildrun.Battle.Hud;
using Gildrun.Battle.Run;
using Gildrun.Config;
using Gildrun.Data;

namespace Gildrun.Battle.Enemies;

// Taking hits.
public partial class EnemyController
{
    const float NumbersEvery = 0.1f;

    readonly List<DamFX> m_ListAppliedDamFX = [];

    /// <summary>Takes a hit; false when it is refused. The listeners hear of a death that this hit causes.</summary>
    public virtual bool DoHitted(in DamModel damModel, Action<EnemyController>? onDeath = null, Action<EnemyController>? onDisappear = null)
    {
        if (!Accepts(damModel)) return false;
        if (SwallowsHit()) return true;

        float dmg = TakeDamage(damModel);
        if (damModel.m_DamType == DamType.Melee) Bleed();
        if (IsMob && damModel.m_Knockback > 0) DoKnockBack(damModel.m_Knockback, damModel.m_ImpactDirect);
        bool slain = IsMob && damModel.m_InstaKill > 0 && Dice.Value <= damModel.m_InstaKill;
        ApplyHarmfulEffect(damModel.m_DamEffect);
        if (slain) OneShot.Play(GamePrefabManager.getInstance().m_PrefInstaKill, Middle);
        if (slain || m_HP <= 0) DieOf(damModel, onDeath, onDisappear);
        TellOfHit(dmg);
        return true;
    }

    /// <summary>Shows a damage number: for a critical hit while there is room, else only one every so often in the battle.</summary>
    public void UpdateGetDamEffect(float dam, bool isCrit)
    {
        var manager = InGameManager.getInstance();
        if (!isCrit && Clock.Time <= manager.m_NextSpawnTime || !Clutter.Numbers.Allows(Position)) return;
        manager.m_NextSpawnTime = Clock.Time + NumbersEvery;
        TextDMGEffect.Spawn(NextNumberPlace(), -dam, isCrit, false);
    }

    public void HealEnemy(float value, bool showText)
    {
        float before = m_HP;
        m_HP = MathF.Min(m_HP + value, m_HP_Original);
        m_OnHPUpdated?.Invoke(before - m_HP);
        if (showText) TextDMGEffect.Spawn(GetTextFXPosition(), (int)value, false, false);
    }

    public void ApplyHarmfulEffect(DamEffectModel effect)
    {
        if (effect.m_Type == DamEffect.None) return;
        ApplyDmgEffect(effect);
        if (effect.m_Type is DamEffect.Stun or DamEffect.Ice && IsMob && IS_ALIVE) StartFreezing(effect.m_EffectTime);
    }

    /// <summary>Effects of the hero's own: each is as strong as his attack is now.</summary>
    public void ApplyHarmfulEffects(List<DamEffectModel> effects)
    {
        foreach (var effect in effects) ApplyHarmfulEffect(effect with { m_Value = m_Hero?.m_ATKCache ?? 0 });
    }

    /// <summary>For an effect that comes without a hit.</summary>
    public void ApplyDirectHarmfulEffet(DamEffectModel effect)
    {
        if (IS_ALIVE && IsVulnerable && effect.m_Type != DamEffect.PoisonSmoke) ApplyHarmfulEffect(effect);
    }

    /// <summary>Attaches an effect, or starts the one of its kind anew.</summary>
    public void ApplyDmgEffect(DamEffectModel effect)
    {
        if (effect.m_Type == DamEffect.Stun) return;
        if (DamFX.Attach(m_ListAppliedDamFX, effect.m_Type, Object, Position) is not { } attached) return;
        attached.Object.LocalScale = new Vector2(Height);
        attached.StartDamFX(this, effect);
    }

    public void RemoveListDamFX() => DamFX.RemoveAll(m_ListAppliedDamFX);

    /// <summary>Where the next damage number starts from.</summary>
    protected virtual Vector2 NextNumberPlace() => GetTextFXPosition();

    bool IsVulnerable => CAN_GET_DAM && m_Hero is not { IS_ALIVE: false };

    /// <summary>Whether a hit lands. Its id is spent as soon as it meets a living enemy, even one that cannot be hurt now.</summary>
    protected bool Accepts(in DamModel hit) => IS_ALIVE && !IsDying && m_DamHistory.ReceiveDam(hit.m_InstanceID) && IsVulnerable;

    /// <summary>Takes a hit's damage, with its bonuses, off the shield or the health; books and shows it, and answers it.</summary>
    protected float TakeDamage(in DamModel hit)
    {
        float bonus = m_ZombieData.m_EnemyRank switch
        {
            EnemyRank.Elite => hit.m_BonusDmgElite,
            EnemyRank.Boss => hit.m_BonusDmgBoss,
            _ => hit.m_BonusDmgMob,
        };
        float dmg = hit.m_Dam * (bonus > 0 ? bonus : 1) * (1 + MathF.Max(0, hit.m_DmgOnHP) * MathF.Max(0, GetHPRatio()));

        if (m_HPShield is { IS_ACTIVE: true }) m_HPShield.Damage(dmg);
        else
        {
            m_HP -= dmg;
            ShowHit();
        }

        var run = GameDataManager.getInstance();
        run.m_DmgCaused += dmg;
        run.RecordDmgPerk(hit.m_PerkUsed, dmg);
        if (dmg > 0) UpdateGetDamEffect(dmg, hit.m_IsCrit);
        return dmg;
    }

    protected void DieOf(in DamModel hit, Action<EnemyController>? onDeath, Action<EnemyController>? onDisappear)
    {
        m_OnDie += onDeath;
        m_OnDisappear += onDisappear;
        DoDie(hit.m_Dam, hit.m_DamType, true);
    }

    protected void TellOfHit(float dmg)
    {
        m_OnHitted?.Invoke(this);
        m_OnHPUpdated?.Invoke(dmg);
        DoSleepEnd();
    }

    void Bleed() =>
        OneShot.Play(GamePrefabManager.getInstance().m_PrefBlood, Middle + new Vector2(Dice.Range(-0.2f, 0.2f), Dice.Range(-0.3f, 0.3f)));
}
