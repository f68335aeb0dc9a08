using System.Numerics;

namespace Gildrun.Battle.Skills;

/// <summary>Shoots one sweet, of any of its kinds, at about where the nearest foe is.</summary>
public class CandyFrenzySkill : WeaponSkill
{
    const float Scatter = 0.5f;

    /// <summary>The kinds besides the projectile.</summary>
    public Template[] m_OtherCandies = [];

    readonly List<Template?> m_Candies = [];

    /// <summary>Where the present shot goes.</summary>
    protected Vector2 AimPoint { get; private set; }

    protected Vector2 AimDirection => (AimPoint - Chest).Normalized();

    protected override int Shots => 1;

    public override void LoadPrefabs()
    {
        m_Candies.Clear();
        m_Candies.AddRange(m_OtherCandies.Prepend(m_Projectile).Select(Pooled));
    }

    protected override bool TakeAim(int index)
    {
        if (TurnToTarget() is not { } target) return false;
        AimPoint = Foes.MiddleOf(target) + Dice.InDisc * Scatter;
        return true;
    }

    protected override void Fire(int index)
    {
        m_Hero.DoAnimAttack(1);
        Prefab = Dice.Pick(m_Candies);
        Spawn<CandyGunProjectile>(Chest, Size)?.StartMove(AimDirection, Speed, SkillProjectile.FlightTime(Stat.range, Speed));
    }
}
