using System.Numerics;
using Gildrun.Battle.Characters;
using Gildrun.Battle.Enemies;
using Gildrun.Battle.Modes;
using Gildrun.Battle.Run;
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Battle.Skills;

/// <summary>A pooled helper that a skill calls up: it appears, serves its time, plays its last clip and reports that it is gone.</summary>
public abstract class Summon : Component
{
    const string IdleClip = "idle";
    const float HurtFlash = 0.8f;

    public string m_AppearClip = "appear";
    public string m_DieClip = "die";

    /// <summary>The seconds that it serves once it has appeared.</summary>
    public float m_Duration;

    /// <summary>Told when it has gone by itself; it lasts for one life.</summary>
    public Action<Summon>? m_OnDone;

    /// <summary>Only for those whom enemies can hurt.</summary>
    [Child] public DecoyHealth? m_Health = null;

    [Child] public Figure m_Figure = null!;

    /// <summary>Where its blows and throws start.</summary>
    [Child] protected SceneObject m_AttackPos = null!;

    public HeroController m_Hero { get; private set; } = null!;

    /// <summary>The perk that its hits are credited to.</summary>
    public PerkType m_PerkType { get; private set; }

    public PetState m_CurrentState { get; protected set; }

    /// <summary>It has appeared, and is not yet leaving.</summary>
    public bool IS_ACTIVE => m_CurrentState is not (PetState.None or PetState.Appearing or PetState.Die);

    protected float DiesAt { get; set; }

    /// <summary>Takes one from the pool for a skill; it does nothing until it appears.</summary>
    public static T? Spawn<T>(Template? template, HeroActiveSkill skill, Vector2 at, float seconds) where T : Summon
    {
        if (TrashMan.spawn<T>(template, at) is not { } summon) return null;
        summon.m_Hero = skill.m_Hero;
        summon.m_PerkType = skill.perkName;
        summon.m_Duration = seconds;
        if (InGameManager.IsPVP()) TeamRing.PutUnder(summon.Object, skill.m_Hero.m_PlayTeam);
        return summon;
    }

    /// <summary>Plays its arrival, facing that way.</summary>
    public virtual void Appear(Vector2 direction)
    {
        m_CurrentState = PetState.Appearing;
        DiesAt = float.MaxValue;
        m_Health?.CanBeHit = false;
        Face(direction);
        m_Figure.Rest();
        m_Figure.Play(m_AppearClip);
    }

    public virtual void Die()
    {
        if (m_CurrentState == PetState.Die) return;
        m_CurrentState = PetState.Die;
        m_Health?.CanBeHit = false;
        m_Figure.Rest();
        m_Figure.Play(m_DieClip);
    }

    /// <summary>Back to the pool at once, and nobody is told.</summary>
    public void ForceEnd() => TrashMan.despawn(Object);

    /// <summary>The nearest enemy around it; in the arena, its hero's opponent.</summary>
    public CharacterBase? GetClosestInRadius(float radius) => Foes.Nearest(m_Hero, Position, radius);

    public EnemyController? GetRandomEnemy(float radius) => m_Hero.GetRandomEnemy(Position, radius);

    /// <summary>It has appeared, and its time starts to run.</summary>
    protected virtual void Deploy()
    {
        DiesAt = MathF.Min(DiesAt, Clock.Time + m_Duration);
        m_Health?.CanBeHit = true;
        ToIdle();
    }

    protected void ToIdle()
    {
        if (m_CurrentState == PetState.Idle) return;
        m_CurrentState = PetState.Idle;
        m_Figure.Play(IdleClip, loop: true);
    }

    protected void Face(Vector2 direction) => m_Figure.FacesLeft = direction.X < 0;

    protected Vector2 DirectionTo(CharacterBase foe) => (Foes.MiddleOf(foe) - m_AttackPos.Position).Normalized();

    /// <summary>Once a frame while it serves and is not in the middle of an attack.</summary>
    protected abstract void Think();

    protected virtual void OnClipEvent(ClipPlay play, string name) { }

    protected override void OnCreate()
    {
        m_Figure.Completed += DoneAnim;
        m_Figure.Happened += OnClipEvent;
        m_Health?.Emptied += Die;
    }

    protected override void OnDisable()
    {
        m_CurrentState = PetState.None;
        m_OnDone = null;
    }

    protected override void OnFrame()
    {
        if (InGameManager.IS_PAUSE || m_CurrentState == PetState.None) return;
        if (m_Health != null) m_Figure.Flash = HurtFlash * m_Health.Sting;

        if (Clock.Time >= DiesAt) Die();
        else if (IS_ACTIVE && m_CurrentState != PetState.Attack) Think();
    }

    protected override IEnumerable<string> Check() => m_Figure.Lacks(m_AppearClip, IdleClip, m_DieClip);

    void DoneAnim(ClipPlay play)
    {
        if (play.Track > 0) return;
        if (m_CurrentState == PetState.Die) End();
        else if (m_CurrentState == PetState.Attack) ToIdle();
        else if (m_CurrentState == PetState.Appearing && play.Name == m_AppearClip) Deploy();
    }

    void End()
    {
        m_OnDone?.Invoke(this);
        ForceEnd();
    }
}
