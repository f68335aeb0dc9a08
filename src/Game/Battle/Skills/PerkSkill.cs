using System.Numerics;
using Gildrun.Data;

namespace Gildrun.Battle.Skills;

/// <summary>
/// The skill of a perk card. A use is a volley of the level's count of shots, the first one as soon as the card is picked, and the
/// cooldown runs from the volley's start. A family says what one shot is.
/// </summary>
public abstract class PerkSkill : HeroActiveSkill
{
    /// <summary>What it throws. During a season event, a template of that name with "_" and the event's skin stands in.</summary>
    public Template? m_Projectile;

    /// <summary>The seconds from one shot of a volley to the next.</summary>
    public float m_Spacing;

    /// <summary>Heard with each shot.</summary>
    public string m_Sound = "";

    /// <summary>The template in use.</summary>
    protected Template? Prefab { get; set; }

    /// <summary>How many shots a volley has.</summary>
    protected virtual int Shots => Stat.projectileCount;

    public override void LoadPrefabs() => Prefab = Pooled(m_Projectile);

    public sealed override void SetSkill(PerkModel perk, int level)
    {
        LoadPrefabs();
        base.SetSkill(perk, level);
        LoadConfig();
        UseSkill();
    }

    public override void UseSkill()
    {
        if (!MayUse) return;
        Run(IVolley());
        EnterCooldown();
    }

    public override void EnterCooldown() => currentCooldown = PerkCooldown;

    /// <summary>Asked before each shot; false ends the volley.</summary>
    protected virtual bool TakeAim(int index) => true;

    /// <summary>One shot of a volley, counted from 0.</summary>
    protected abstract void Fire(int index);

    // The count is read anew for each shot, so that a level gained in a volley counts at once.
    protected virtual IEnumerator<Wait> IVolley()
    {
        for (int index = 0; index < Shots && TakeAim(index); index++)
        {
            Shoot(index);
            if (m_Spacing > 0) yield return Wait.Seconds(m_Spacing);
        }
    }

    /// <summary>A shot with its sound; a hero who is dead or frozen loses it.</summary>
    protected void Shoot(int index)
    {
        if (!HeroCanAct) return;
        SkillSounds.Play(m_Sound);
        Fire(index);
    }

    /// <summary>One of its projectiles, with the level's damage, still to be started.</summary>
    protected T? Spawn<T>(Vector2 at, float scale) where T : SkillProjectile =>
        SkillProjectile.Spawn<T>(Prefab, m_Hero, perkName, Stat.dmgRatio, at, scale);

    protected override IEnumerable<string> Check() =>
        m_Projectile is null ? ["A perk's skill needs a projectile."] : SkillSounds.Check(m_Sound);
}
