using System.Numerics;
using Gildrun.Battle.Characters;
using Gildrun.Battle.Enemies;
using Gildrun.Battle.Field;
using Gildrun.Data;

namespace Gildrun.Battle.Skills;

/// <summary>A boulder that rolls diagonally through all in its way, and bounces off the view's edges, the walls and the fence.</summary>
public class MassiveRock : SkillProjectile
{
    /// <summary>What it leaves on mobs, for a hero whose gear makes them bleed.</summary>
    public DamEffectModel m_BleedDmgEffect;

    /// <summary>A new one counts from its next bounce.</summary>
    public float m_RollSpeed;

    CircleCollider m_Collider = null!;
    bool m_IsAstray;

    /// <summary>The diagonal that is nearest to a way; up and to the right where it has none.</summary>
    public static Vector2 Diagonal(Vector2 way) => new Vector2(way.X < 0 ? -1 : 1, way.Y < 0 ? -1 : 1).Normalized();

    public void StartMove(Vector2 toward) => StartMove(Diagonal(toward), m_RollSpeed, float.PositiveInfinity);

    protected override void OnCreate()
    {
        base.OnCreate();
        m_Collider = Object.GetOrAdd<CircleCollider>();
    }

    protected override void OnPhysicsStep()
    {
        if (!IS_ACTIVE || Camera.Main is not { View: var view }) return;
        float radius = m_Collider.Radius * Object.LocalScale.X;

        // Left behind, it comes well into the view before it bounces again, or it would cling to the edge of a running hero's.
        m_IsAstray = !IsOpen(Position, m_IsAstray ? view.Grown(-2 * radius) : view);
        var way = m_IsAstray ? (view.Center - Position).Normalized() : Bounced(Diagonal(m_MoveDirection), radius, view);
        if (way != m_MoveDirection) Turn(way, m_RollSpeed);
    }

    protected override void OnTouch(CharacterBase foe)
    {
        float share = Gear.m_Stat_MassiveRock_Bleed;
        if (!Hit(foe) || share <= 0 || foe is not EnemyController { IsMob: true } mob) return;
        mob.ApplyDirectHarmfulEffet(m_BleedDmgEffect with { m_EffectValue = share, m_Value = share * mob.m_HP_Original });
    }

    static bool IsOpen(Vector2 point, Area view) =>
        view.Contains(point) && !Footing.IsFencedOut(point) && (Footing.Map is not { } map || map.KeepInside(point, 0) == point);

    Vector2 Bounced(Vector2 way, float radius, Area view)
    {
        if (!IsOpen(Position + new Vector2(MathF.CopySign(radius, way.X), 0), view)) way.X = -way.X;
        if (!IsOpen(Position + new Vector2(0, MathF.CopySign(radius, way.Y)), view)) way.Y = -way.Y;
        return way;
    }
}
