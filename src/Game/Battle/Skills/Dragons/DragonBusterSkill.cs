using System.Numerics;
using Gildrun.Core;

namespace Gildrun.Battle.Skills;

/// <summary>Breathes a cone of fire where the hero walks; with the right gear, a weaker one to either side as well.</summary>
public sealed class DragonBusterSkill : WeaponSkill
{
    const float UsualFlameInterval = 2;

    public Template? m_SideFlame;

    /// <summary>What the main cone of the evolved form leaves on the ground.</summary>
    public Template? m_SmallFlame;

    /// <summary>Stays on the weapon's muzzle, and carries the cones.</summary>
    [Child] SceneObject m_FlameContainer = null!;

    Template? m_SidePrefab, m_SmallFlamePrefab;
    SmallFlames m_Flames;
    float m_SideDmgMultiplier, m_SideAngle, m_BurnTime, m_BurnValue;

    public override void LoadPrefabs()
    {
        base.LoadPrefabs();
        m_SidePrefab = Pooled(m_SideFlame);
        m_SmallFlamePrefab = Pooled(m_SmallFlame);
    }

    public override void LevelUp()
    {
        base.LevelUp();
        foreach (var cone in BurningCones()) Feed(cone);
    }

    public override void StopSkill()
    {
        base.StopSkill();
        StopSkillEffect();
    }

    public override void StopSkillEffect()
    {
        foreach (var cone in BurningCones()) cone.Fade();
    }

    protected override void LoadConfig()
    {
        base.LoadConfig();
        m_SideDmgMultiplier = Listed("side_flame_dmg_multiplier", 0.5f);
        m_SideAngle = Listed("side_flame_angle", 50);
        m_BurnTime = Listed("burn_time", 2);
        m_BurnValue = Listed("burn_dmg", 1);
        m_Flames = SmallFlames.Of(m_SkillData, m_SmallFlamePrefab, UsualFlameInterval);
    }

    protected override IEnumerator<Wait> IVolley()
    {
        Shoot(0);
        yield return Wait.Seconds(Duration);
    }

    protected override void Fire(int index)
    {
        m_Hero.DoAnimAttack();
        FollowMuzzle();
        SpawnFlame(Prefab, turn: 0)?.Get<FlameTrail>()?.Kindle(m_Flames, Size);
        if (Gear.m_DragonBusterSide) SpawnSideFlame();
    }

    protected override void OnLateFrame() => FollowMuzzle();

    // Turned by his way and not by the bone, which kicks with the attack clip.
    void FollowMuzzle()
    {
        m_FlameContainer.Position = m_Hero.GetFirePoint();
        m_FlameContainer.Rotation = m_Hero.m_MoveDirection.Angle();
    }

    void SpawnSideFlame()
    {
        SpawnFlame(m_SidePrefab, m_SideAngle);
        SpawnFlame(m_SidePrefab, -m_SideAngle);
    }

    DragonBusterFlame? SpawnFlame(Template? template, float turn)
    {
        if (TrashMan.spawn<DragonBusterFlame>(template, m_FlameContainer.Position, parent: m_FlameContainer) is not { } cone) return null;
        cone.Object.LocalRotation = turn;
        cone.m_DmgEffect.m_EffectTime = m_BurnTime;
        cone.m_DmgEffect.m_EffectValue = m_BurnValue;
        Feed(cone);
        cone.StartRadiating(Duration);
        return cone;
    }

    void Feed(DragonBusterFlame cone)
    {
        cone.Arm(m_Hero, perkName, Stat.dmgRatio * (cone.m_IsSide ? m_SideDmgMultiplier : 1));
        cone.Object.LocalScale = new Vector2(Size);
    }

    // A copy, since a cone that fades leaves the muzzle.
    List<DragonBusterFlame> BurningCones() => m_FlameContainer.GetAllInChildren<DragonBusterFlame>();
}
