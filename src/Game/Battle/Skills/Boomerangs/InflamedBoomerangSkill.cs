namespace Gildrun.Battle.Skills;

/// <summary>The evolved boomerang: pairs of blades that spiral outward, the first from the hero, the others anywhere in view.</summary>
public sealed class InflamedBoomerangSkill : BoomerangSkill
{
    protected override void Fire(int index)
    {
        var middle = index == 0 ? m_Hero.Position : FarSpot();
        Spawn<InflamedBase>(middle, Stat.size * (1 + Current.m_Stat_BonusBulletRange))?.StartMoving(Speed);
    }
}
