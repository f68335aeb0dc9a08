using System.Numerics;

namespace Gildrun.Battle.Skills;

/// <summary>A ring of torches that burn where they land, the first toward the nearest target.</summary>
public class TorchSkill : PerkSkill
{
    float m_FirstAngle;

    float Range => m_Hero.m_AIController?.m_DesiredRange ?? Stat.range;

    protected override bool TakeAim(int index)
    {
        if (index == 0) m_FirstAngle = AngleToTargetOrHome(Chest);
        return true;
    }

    protected virtual Vector2 DirectionOf(int index) => InRing(m_FirstAngle, index, Stat.projectileCount);

    protected sealed override void Fire(int index) =>
        Spawn<TorchOBJ>(Chest, Stat.size * (1 + Current.m_Stat_BonusBulletRange))
            ?.StartMove(DirectionOf(index), Speed, Range, Stat.duration);
}
