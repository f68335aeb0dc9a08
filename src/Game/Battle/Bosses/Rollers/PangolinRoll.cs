using System.Numerics;

namespace Gildrun.Battle.Bosses;

/// <summary>A charge that no wall ends: the boss bounces off each, until it has rolled its whole way.</summary>
public class PangolinRoll(BossController boss, string animationName, float punchSpeedModifier)
    : PunchTowardBehavior(boss, animationName, punchSpeedModifier)
{
    /// <summary>It feels ahead with a little less than its body, which may be touching a wall already.</summary>
    const float Skin = 0.04f;

    /// <summary>With less than this share of a step's way behind it, something holds it up.</summary>
    const float LeastHeadway = 0.25f;

    Vector2? m_LastPlace;

    public override void FixedTick()
    {
        if (isPunching) Ricochet();
        base.FixedTick();
    }

    protected override void PoseToRun()
    {
        m_LastPlace = null;
        if (m_Boss.enemyDirection == Vector2.Zero) m_Boss.enemyDirection = Vector2.One.Normalized();
        PoseToRoll();
    }

    protected virtual void PoseToRoll() => base.PoseToRun();

    void Ricochet()
    {
        float step = m_Boss.m_MoveSpeed * SpeedModifier * Clock.PhysicsStep;
        bool isHeldUp = m_LastPlace is { } last && Vector2.Distance(last, m_Boss.Position) < step * LeastHeadway;
        m_LastPlace = m_Boss.Position;

        // A hero with his back to the wall cannot be shoved on, and must not be ground down for the rest of the roll.
        if (isHeldUp) Bounce(-m_Boss.enemyDirection);
        else if (WallAhead(step + Skin) is { } normal) Bounce(normal);
    }

    Vector2? WallAhead(float reach)
    {
        var body = m_Boss.m_Collider.Bounds;
        var heading = m_Boss.enemyDirection;
        var scenery = Layer.Ground | Layer.PhysicsObject;
        foreach (var hit in Physics.CircleCastAll(body.Center, body.Width / 2 - Skin, heading, reach, scenery, triggers: false))
        {
            if (hit.Collider.Tag is GameTag.GROUND or GameTag.PHYSICS_OBJECT && Vector2.Dot(hit.Normal, heading) < 0) return hit.Normal;
        }
        return null;
    }

    void Bounce(Vector2 normal)
    {
        m_Boss.enemyDirection = Vector2.Reflect(m_Boss.enemyDirection, normal);
        m_Boss.Face(m_Boss.enemyDirection);
        m_Boss.m_Signs.ShowDust(m_Boss.enemyDirection);
        m_Boss.m_Signs.Slam(m_Boss.Middle - normal * m_Boss.m_Collider.Bounds.Width / 2);
    }
}
