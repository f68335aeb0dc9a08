using System.Numerics;
using Gildrun.Battle.Run;

namespace Gildrun.Battle.Characters;

/// <summary>Fights a duel for its hero: he walks up to his opponent until his skills reach, and steps aside now and then.</summary>
public sealed class AIHeroController : Component
{
    const float SideStepSeconds = 1;
    const float Farthest = 5;

    /// <summary>The share of the desired range at which he stops: at its very edge every step would end the fight.</summary>
    const float Arrived = 0.8f;

    /// <summary>The opponent.</summary>
    public HeroController? m_Target;

    /// <summary>How often he was raised in this round.</summary>
    public int m_RevivedTime;

    /// <summary>The seconds from one look at the opponent to the next.</summary>
    public float m_TimeUpdate = 0.5f;

    /// <summary>How long he fights on one spot.</summary>
    public float m_FightTimeUpdate = 2;

    float timeUpdateCount, fightTimeUpdateCount;
    bool isNearEnemy, moveOnFight;
    Vector2 enemyDirection, moveDirection;

    public bool IS_AI_ACTIVE { get; private set; }

    /// <summary>How near he goes: all his skills reach as far.</summary>
    public float m_DesiredRange { get; private set; }

    public HeroController m_HeroController { get; private set; } = null!;

    bool MayAct => IS_AI_ACTIVE && !InGameManager.IS_ENDED_PVP_ROUND && m_HeroController.CanAct;

    HeroController? Opponent => GetOpponentIfInRadius(float.MaxValue);

    /// <summary>Takes the hero over.</summary>
    public void Deploy()
    {
        IS_AI_ACTIVE = m_HeroController.IS_AI_CONTROLLED = true;
        StartAnew();
    }

    /// <summary>The round is over for him: he stands still, his skills have ended, and nothing burns on him.</summary>
    public void StopActivity()
    {
        IS_AI_ACTIVE = false;
        m_HeroController.m_SkillsController.DeactiveAllSkill();
        m_HeroController.OnMoveEnd();
        m_HeroController.RemoveListDamFX();
        StartAnew();
    }

    /// <summary>To be called when he has all his skills.</summary>
    public void SetDesiredRange()
    {
        var skills = m_HeroController.m_SkillsController;
        m_DesiredRange = Farthest;
        foreach (var skill in skills.m_ActiveSkills.Concat(skills.m_UniqueSkills)) m_DesiredRange = MathF.Min(m_DesiredRange, skill.DuelReach);
    }

    public HeroController? GetOpponentIfInRadius(float radius) =>
        m_Target is { IS_ALIVE: true, Object.Active: true } target && Vector2.Distance(Position, target.Position) <= radius ? target : null;

    /// <summary>One frame's look at where the opponent is.</summary>
    public void UpdateAI()
    {
        if (moveOnFight) return;
        if (isNearEnemy) fightTimeUpdateCount += Clock.Delta;
        timeUpdateCount += Clock.Delta;
        if (timeUpdateCount < m_TimeUpdate) return;
        timeUpdateCount = 0;
        if (Opponent is null) return;

        isNearEnemy = GetOpponentIfInRadius(m_DesiredRange) is not null;
        if (!isNearEnemy) fightTimeUpdateCount = 0;
        else if (fightTimeUpdateCount >= m_FightTimeUpdate) StepAside();
    }

    protected override void OnCreate()
    {
        m_HeroController = Get<HeroController>()!;
        m_HeroController.m_AIController = this;
    }

    protected override void OnFrame()
    {
        if (MayAct) UpdateAI();
    }

    protected override void OnPhysicsStep()
    {
        if (!MayAct) return;
        if (Opponent is { } target) enemyDirection = (target.Position - Position).Normalized();

        // Until the next look a fast one would run past him, and on and on while he lies dead.
        isNearEnemy |= Opponent is null || GetOpponentIfInRadius(m_DesiredRange * Arrived) is not null;
        if (moveOnFight) m_HeroController.OnStartMove(moveDirection, enemyDirection);
        else if (!isNearEnemy) m_HeroController.OnStartMove(enemyDirection);
        else Stand();
    }

    void Stand()
    {
        m_HeroController.OnMoveEnd();
        if (enemyDirection != Vector2.Zero) m_HeroController.LookTo(enemyDirection);
    }

    void StartAnew()
    {
        CancelCalls();
        timeUpdateCount = fightTimeUpdateCount = 0;
        isNearEnemy = moveOnFight = false;
        enemyDirection = Vector2.Zero;
    }

    // Somewhere between his left and his right, and the more slowly the nearer to the middle.
    void StepAside()
    {
        moveOnFight = true;
        moveDirection = enemyDirection.Rotated(90) * Dice.Range(-1f, 1f);
        After(nameof(EndSideStep), SideStepSeconds, EndSideStep);
    }

    void EndSideStep()
    {
        moveOnFight = false;
        fightTimeUpdateCount = 0;
    }
}
