using System.Numerics;
using Gildrun.Battle.Characters;
using Gildrun.Battle.Run;

namespace Gildrun.Battle.Skills;

// Where a skill aims.
public abstract partial class HeroActiveSkill
{
    /// <summary>Where the hero's shots start.</summary>
    protected Vector2 Chest => Foes.MiddleOf(m_Hero);

    /// <summary>The nearest enemy in sight; in the arena, the opponent.</summary>
    protected CharacterBase? FindTarget() => Foes.Nearest(m_Hero, m_Hero.Position, detect_value);

    /// <summary>The angle from a point to the middle of the nearest target; null without one.</summary>
    protected float? AngleToTarget(Vector2 from) => FindTarget() is { } target ? (Foes.MiddleOf(target) - from).Angle() : null;

    /// <summary>As <see cref="AngleToTarget"/>, but toward where the run began if there is no target.</summary>
    protected float AngleToTargetOrHome(Vector2 from) => AngleToTarget(from) ?? (Vector2.UnitY - from).Angle();

    /// <summary>The first shot of a volley goes for the nearest target, all others anywhere.</summary>
    protected Vector2 FirstAimedOthersAnywhere(int index, Vector2 from) =>
        index == 0 && AngleToTarget(from) is { } angle ? Maths.Direction(angle) : Dice.Direction;

    /// <summary>One of so many directions evenly round the circle, counter-clockwise.</summary>
    protected static Vector2 InRing(float firstAngle, int index, int count) => Maths.Direction(firstAngle + 360f / count * index);

    /// <summary>One of so many directions evenly round the circle, clockwise from straight up.</summary>
    protected static Vector2 LikeAClock(int index, int count) => InRing(90, -index, count);

    /// <summary>One of so many directions in a fan, each in the middle of its share of the width.</summary>
    protected static Vector2 InFan(float middleAngle, float halfWidth, int index, int count) =>
        Maths.Direction(middleAngle + 2 * halfWidth / count * (index + 0.5f - count / 2f));

    /// <summary>Any spot in view and between the walls; in the arena, one around the hero.</summary>
    protected Vector2 FarSpot() => WithinWalls(InGameManager.IsPVP() ? SomewhereAround(m_Hero.Position) : InGameManager.GetPointInsideCamera());

    /// <summary>Up to four units away, and mostly nearer.</summary>
    protected static Vector2 SomewhereAround(Vector2 point) => point + Dice.InDisc * Dice.Range(1, 5);

    /// <summary>The nearest point between the map's walls.</summary>
    protected static Vector2 WithinWalls(Vector2 point)
    {
        if (InGameManager.Battle is not { minWallPos: var min, maxWallPos: var max }) return point;
        return new Vector2(Between(point.X, min.X, max.X), Between(point.Y, min.Y, max.Y));

        static float Between(float value, float low, float high) => low < high ? Math.Clamp(value, low, high) : value;
    }
}
