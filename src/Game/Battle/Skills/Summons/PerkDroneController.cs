using System.Numerics;
using Gildrun.Battle.Characters;
using Gildrun.Battle.Enemies;
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Battle.Skills;

/// <summary>A companion that floats after a point on its hero, looks where he looks, and keeps up its own round of attacks.</summary>
public abstract class PerkDroneController : Component
{
    /// <summary>The share of the way to its place that it makes in each physics step while it is far.</summary>
    public float m_LerpMovementSpeed = 0.1f;

    /// <summary>Its speed over the last stretch.</summary>
    public float m_MinMovementSpeed = 4;

    [Child] public Figure m_SkeletonAnim = null!;

    SceneObject m_TargetMovement = null!;
    Body m_Body = null!;

    protected HeroActiveSkill Skill { get; private set; } = null!;
    protected HeroController m_Hero => Skill.m_Hero;

    /// <summary>The numbers of its skill's present level.</summary>
    protected ActivePerkStat m_AttackAttribute => Skill.m_CurrentSkillStat;

    protected virtual bool TurnsWithHero => true;

    /// <summary>Takes one from the pool for a skill, and sets it to work at its place.</summary>
    public static PerkDroneController? Launch(Template? template, HeroActiveSkill skill, SceneObject place)
    {
        if (TrashMan.spawn<PerkDroneController>(template, place.Position) is not { } drone) return null;
        drone.Skill = skill;
        drone.m_TargetMovement = place;
        drone.Activate();
        return drone;
    }

    /// <summary>Begins its round of attacks anew.</summary>
    public void Activate()
    {
        StopRoutines();
        m_SkeletonAnim.Rest();
        Run(IShoot());
    }

    public void DeActivate() => TrashMan.despawn(Object);

    /// <summary>All that it does, for as long as it is out.</summary>
    protected abstract IEnumerator<Wait> IShoot();

    protected override void OnCreate() => m_Body = Object.GetOrAdd<Body>();

    protected override void OnPhysicsStep()
    {
        if (m_TargetMovement == null || !m_Hero.IS_ALIVE) return;
        FollowHero();
        if (TurnsWithHero) m_SkeletonAnim.FacesLeft = m_Hero.m_TowardDirect == MoveDirect.Left;
    }

    void FollowHero()
    {
        var place = m_TargetMovement.Position;
        float eased = Vector2.Distance(Position, place) * Maths.Clamp01(m_LerpMovementSpeed);
        m_Body.MoveTo(Maths.MoveTowards(Position, place, MathF.Max(eased, m_MinMovementSpeed * Clock.PhysicsStep)));
    }
}
