using System.Numerics;
using Gildrun.Battle.Characters;
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Battle.Enemies;

/// <summary>The endless mode's runner: it sprints off, then circles, bounces or patrols until it is caught for its gem.</summary>
public class E_EndlessBuffHolder : E_Mover
{
    const float SprintSeconds = 10, BubbleSeconds = 6;
    const float SqrWaypointReach = 0.09f;

    public EndlessGemType m_EndlessGemType;

    /// <summary>It bounces off walls and solid things.</summary>
    public bool m_CanChangeDirection;

    /// <summary>It runs clockwise round the middle of the world.</summary>
    public bool m_MoveCircularly;

    public float m_CircularRadius = 5;

    /// <summary>It patrols <see cref="m_MovePos"/>.</summary>
    public bool isOnVerticalMap;

    public List<Vector2> m_MovePos = [];

    CharacterBubbleChat? m_TutBubble;

    int m_Goal;

    public override void DoFindTargetAttack() { }

    public override void UpdateFindTargetAttack(bool force) { }

    public override void ActionAppearFinish()
    {
        if (IsDying) return;
        if (isOnVerticalMap && m_MovePos.Count == 0)
        {
            isOnVerticalMap = false;
            m_CanChangeDirection = true;
            m_MoveCircularly = false;
        }
        if (isOnVerticalMap) m_Goal = m_MovePos.IndexOf(m_MovePos.MinBy(point => Vector2.DistanceSquared(point, Position)));
        Run(ISprint());
        ShowTextBubbleTutorial(BubbleSeconds);
        base.ActionAppearFinish();
    }

    public void ShowTextBubbleTutorial(float timeLife)
    {
        m_TutBubble ??= CharacterBubbleChat.Over(Object, Height);
        m_TutBubble?.ShowChatBubble(Texts.Of("Endless/gem_holder_taunt"), timeLife);
    }

    public override void UpdateKeepMoving()
    {
        if (IS_SLEEPING || !CheckCanMove()) return;
        if (isOnVerticalMap) Patrol();
        if (m_MoveCircularly) Circle();
        else m_RigidBody.Velocity = enemyDirection * m_MoveSpeed;
        Face(enemyDirection);
    }

    protected override void OnCollisionEnter(Collision collision)
    {
        bool isScenery = collision.Other.Object.Layer is Layer.Ground or Layer.PhysicsObject;

        // Both of its colliders strike the wall, and the second must not turn it back.
        if (IS_ALIVE && m_CanChangeDirection && isScenery && Vector2.Dot(enemyDirection, collision.Normal) < 0)
            enemyDirection = Vector2.Reflect(enemyDirection, collision.Normal).Normalized();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        if (m_TutBubble != null) m_TutBubble.Hide();
    }

    void Circle()
    {
        var next = Position.Rotated(-m_MoveSpeed * Clock.PhysicsStep / m_CircularRadius * Maths.ToDegrees);
        enemyDirection = (next - Position).Normalized();
        m_RigidBody.MoveTo(next);
    }

    // Looked at in every step: at a sprint it would run past a waypoint between two rarer looks.
    void Patrol()
    {
        if (Vector2.DistanceSquared(m_MovePos[m_Goal], Position) <= SqrWaypointReach) m_Goal = (m_Goal + 1) % m_MovePos.Count;
        enemyDirection = (m_MovePos[m_Goal] - Position).Normalized();
    }

    IEnumerator<Wait> ISprint()
    {
        m_MoveSpeed = m_MoveSpeed_Original * GameConfigManager.getInstance().CF_ENDLESS_GEM_HOLDER_SPRINT;
        yield return Wait.Seconds(SprintSeconds);
        m_MoveSpeed = m_MoveSpeed_Original;
    }
}
