using System.Numerics;

namespace Gildrun.Battle.Skills;

/// <summary>The evolved ball: a fan of them toward the nearest target.</summary>
public sealed class BallOfDestructionSkill : MagicBallSkill
{
    /// <summary>Half the fan's width, in degrees.</summary>
    public float m_HalfMaxRange = 30;

    float m_Middle;

    protected override Vector2 DirectionOf(int index)
    {
        if (index == 0) m_Middle = AngleToTarget(m_Hero.Position) ?? Dice.Range(0f, 360f);
        return InFan(m_Middle, m_HalfMaxRange, index, Stat.projectileCount);
    }
}
