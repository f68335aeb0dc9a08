using System.Numerics;
using Gildrun.Battle.Hud;
using Gildrun.Battle.Run;
using Gildrun.Config;
using Gildrun.Data;

namespace Gildrun.Battle.Characters;

/// <summary>A pet: beside its hero in a battle, wandering over the meadow, or standing still on a screen.</summary>
public sealed partial class BasePetController : Component
{
    const float HurtFlash = 0.8f;

    [Child] SceneObject m_PetDieBubble = null!;
    [Child] SceneObject m_Navigator = null!;
    [Child] Drawable m_ShadowSprite = null!;
    [Child] CompanionHealth m_Health = null!;

    PetAttackSkill m_AttackSkill = null!;
    PetStateMachine? m_CurrentStateMachine;
    Vector2 m_IdleMin, m_IdleMax;

    /// <summary>Where the hero has to stand to raise it.</summary>
    [Child] public PetRescuser m_Rescuer = null!;

    /// <summary>The hero whom it follows, and whose side it takes.</summary>
    public HeroController m_Hero { get; private set; } = null!;

    /// <summary>Its own copy of the stats.</summary>
    public PetModel m_PetModel { get; private set; } = new();

    /// <summary>It takes part: it behaves, and hits count.</summary>
    public bool IS_ACTIVE { get; private set; }

    public bool IS_ALIVE { get; private set; } = true;

    /// <summary>It lies on the ground until its hero has stood by it for a while.</summary>
    public bool IS_FAINTED { get; private set; }

    public float m_CurrentHP => m_Health.currentHP;

    public BloodBar HealthBar => m_Health.m_HPBar;

    public void SetStat(PetModel petModel)
    {
        m_PetModel = petModel.Clone();
        m_MoveSpeed = m_PetModel.m_MoveSpeed;
        if (m_PetModel.m_AttackStat is { } attack) m_AttackSkill.SetAttackStat(attack);
        m_ShadowSprite.Color = GameUtils.GetColorOfQuality(m_PetModel.m_Rarity).WithAlpha(m_ShadowSprite.Color.A);
    }

    public void SetHero(HeroController hero)
    {
        m_Hero = hero;
        m_Rescuer.Visitor = hero.Object;
        HealthBar.SetColor(hero.m_PlayTeam);
    }

    /// <summary>Makes it ready for battles.</summary>
    public void InitializePet()
    {
        m_AttackSkill.LoadPrefab();
        m_CurrentStateMachine = new PetBasicStateMachine(this);
    }

    /// <summary>On its feet, at full health.</summary>
    public void Revive()
    {
        IS_ALIVE = true;
        IS_FAINTED = false;
        m_Health.SetHP(m_PetModel.m_HP);
        ShowFainted(false);
        StandUp();
    }

    /// <summary>Lets it join the fight.</summary>
    public void Activate()
    {
        IS_ACTIVE = true;
        m_Target = default;
        ShowBattleParts(true);
        m_CurrentStateMachine?.StartBehaving();
    }

    /// <summary>Takes it out of the fight: it stands still, or goes on lying there.</summary>
    public void Deactivate()
    {
        IS_ACTIVE = false;
        m_Rescuer.Visitor = null;
        m_Target = default;
        m_AttackSkill.Stop();
        ShowBattleParts(false);
        DoIdle();
    }

    /// <summary>Lets it stand on a screen, where its frame or its name tells the grade.</summary>
    public void ToStandbyMode()
    {
        m_ShadowSprite.Object.Hide();
        m_RigidBody.Simulated = false;
        ShowFainted(false);
        DoIdle();
    }

    /// <summary>Where and how fast it wanders over a screen, in the units of what holds it.</summary>
    public void SetIdleStateMachine(float speed, float minLimit_x, float minLimit_y, float maxLimit_x, float maxLimit_y)
    {
        m_MoveSpeed = speed;
        m_IdleMin = new Vector2(minLimit_x, minLimit_y);
        m_IdleMax = new Vector2(maxLimit_x, maxLimit_y);
        if (m_CurrentStateMachine is PetIdleStateMachine wandering) wandering.SetLimits(m_IdleMin, m_IdleMax);
    }

    /// <summary>Makes it ready to wander over a screen.</summary>
    public void InitializeIdlePet()
    {
        var wandering = new PetIdleStateMachine(this);
        wandering.SetLimits(m_IdleMin, m_IdleMax);
        m_CurrentStateMachine = wandering;
    }

    /// <summary>Lets it wander, with nothing of a battle about it.</summary>
    public void ActivateIdleState()
    {
        Deactivate();
        ToStandbyMode();
        IS_ACTIVE = true;
        m_CurrentStateMachine?.StartBehaving();
    }

    internal void EndState(PetBehaviorState state) => m_CurrentStateMachine?.EndState(state);

    protected override void OnCreate()
    {
        m_RigidBody = Object.GetOrAdd<Body>();
        m_AttackSkill = Get<PetAttackSkill>()!;
        m_Health.Emptied += Faint;
    }

    protected override void OnFrame()
    {
        if (!IS_ACTIVE || InGameManager.IS_PAUSE) return;
        currentAtkCD -= Clock.Delta;
        m_SkeletonAnim.Flash = HurtFlash * m_Health.Sting;
        m_CurrentStateMachine?.Update(Clock.Delta);
        StopRunningOnTheSpot();
    }

    protected override void OnPhysicsStep()
    {
        if (IS_ACTIVE) m_CurrentStateMachine?.FixedUpdate();
    }

    protected override IEnumerable<string> Check() =>
        m_SkeletonAnim.Lacks(AtkClip, RunClip, IdleClip, DieClip).Concat(Get<PetAttackSkill>() is null ? ["A pet needs an attack."] : []);

    void ShowBattleParts(bool isShown)
    {
        m_Health.CanBeHit = isShown;
        HealthBar.Object.SetActive(isShown);
    }
}
