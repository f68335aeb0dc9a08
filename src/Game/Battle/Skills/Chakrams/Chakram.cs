using System.Numerics;
using Gildrun.Battle.Enemies;
using Gildrun.Core;

namespace Gildrun.Battle.Skills;

/// <summary>A disc that bounces off each enemy that it hurts, or splits there while it has splits left. In the end it shrinks away.</summary>
public sealed class Chakram : SkillProjectile
{
    const float HarmlessSeconds = 0.5f;
    const float ShrinkSeconds = 0.5f;

    /// <summary>The new discs of one split.</summary>
    public int m_CloneAmount = 2;

    Collider m_ChakramCollider = null!;
    int m_CloneAttempt;
    float m_Size;
    float m_HarmlessUntil;

    public void StartMove(Vector2 direction, float speed, float seconds, int splits)
    {
        m_CloneAttempt = splits;
        m_Size = Object.LocalScale.X;
        m_ChakramCollider.Enabled = true;
        StartMove(direction, speed, Extended(seconds));
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        m_ChakramCollider = Object.GetOrAdd<CircleCollider>();
    }

    protected override void OnFrame()
    {
        if (!IS_ACTIVE) Object.LocalScale = new Vector2(m_Size * (1 - LifeShare));
        else if (Clock.Time >= m_HarmlessUntil) m_ChakramCollider.Enabled = true;
    }

    protected override void OnTimeUp()
    {
        if (!IS_ACTIVE)
        {
            End();
            return;
        }
        IS_ACTIVE = false;
        LiveFor(ShrinkSeconds);
    }

    // A trigger that turns by itself, because a solid disc would shove the crowd.
    protected override void OnTriggerEnter(Collider other)
    {
        if (!IS_ACTIVE || Foes.At(other, m_Hero) is not { } foe) return;
        if (foe is EnemyController)
        {
            SoundConfig.getInstance().PlaySoundChakramImpact();
            ReflectOffEnemy(other);
        }
        Hit(foe);
    }

    void ReflectOffEnemy(Collider body)
    {
        if (m_CloneAttempt > 0) Split();
        else BounceOff(body);
        RenewId();
    }

    void BounceOff(Collider body)
    {
        var normal = (Position - body.Bounds.Center).Normalized();

        // One that an enemy has caught up with from behind is on its way out already.
        if (Vector2.Dot(m_MoveDirection, normal) < 0) Turn(Vector2.Reflect(m_MoveDirection, normal), m_Speed);
    }

    // It and its clones leave in an even star that starts straight up.
    void Split()
    {
        m_CloneAttempt--;
        Turn(Vector2.UnitY, m_Speed);
        EnterCooldown();
        for (int index = 1; index <= m_CloneAmount; index++) CloneChakram(Vector2.UnitY.Rotated(360f / (m_CloneAmount + 1) * index));
    }

    void CloneChakram(Vector2 direction)
    {
        if (Leave<Chakram>(Object.Template, m_DmgRatio, m_Size) is not { } clone) return;
        clone.StartMove(direction, m_Speed, m_LifeTime, m_CloneAttempt);
        clone.EnterCooldown();
    }

    /// <summary>It hurts nobody for a moment.</summary>
    void EnterCooldown()
    {
        m_ChakramCollider.Enabled = false;
        m_HarmlessUntil = Clock.Time + HarmlessSeconds;
    }
}
