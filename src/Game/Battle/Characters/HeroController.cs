using System.Numerics;
using Gildrun.Battle.Hud;
using Gildrun.Battle.Run;
using Gildrun.Config;
using Gildrun.Data;

namespace Gildrun.Battle.Characters;

/// <summary>A hero on the battlefield, or dancing on a screen: his stats, and who has control of him.</summary>
public sealed partial class HeroController : CharacterBase
{
    [Child] public HeroHitboxController m_HitBox = null!;
    [Child] public ZombieTargetAttack m_ZombieTargetAttack = null!;
    [Child] public HeroSkillController m_SkillsController = null!;
    [Child] public CharacterAlignmentManager m_CharacterAlignmentManager = null!;
    [Child] public BloodBar m_BloodBar = null!;
    [Child] public CooldownBar m_CooldownBar = null!;
    [Child] SceneObject m_UIObject = null!;
    [Child] SceneObject m_TextDamSpawner = null!;

    public bool IS_INGAME;

    /// <summary>Something else than the player's controls calls <see cref="OnStartMove"/> and <see cref="OnMoveEnd"/>.</summary>
    public bool IS_AI_CONTROLLED;

    /// <summary>Who fights his duels for him.</summary>
    public AIHeroController? m_AIController;

    public bool LOCK_WEAPON, LOCK_MOVEMENT, REVERSE_MOVEMENT;
    public bool m_CanAttack;

    public Action? m_OnLoadHeroDataFinish;

    /// <summary>The stats of the run: the most HP, and what percentages grow from.</summary>
    public HeroModel m_HeroData { get; private set; } = new();

    /// <summary>The stats as they are now, with the HP that is left.</summary>
    public HeroModel m_HeroDataCurrent { get; private set; } = new();

    /// <summary>The stats with which the run began.</summary>
    public HeroModel Original { get; private set; } = new();

    public HeroState m_CurrentState { get; private set; }
    public HeroControlEventHandler? m_HeroControlEventHandler { get; private set; }

    /// <summary>He is the one in play, and not waiting on a team's bench.</summary>
    public bool IS_ACTIVE { get; set; }
    public bool m_CanControl { get; private set; }
    public bool IsDead => m_CurrentState == HeroState.Die;

    /// <summary>Nothing holds him still.</summary>
    public bool CanAct => !IS_PAUSE && !IS_SLEEPING && !IsDead && !m_OnFreezing;
    static GameConfigManager Tuning => GameConfigManager.getInstance();
    static GameDataManager RunData => GameDataManager.getInstance();

    public override Vector2 GetTextFXPosition() => m_TextDamSpawner.Position;

    public void InitSkillController() => m_SkillsController.ResetData();

    public void SetHeroControl(HeroControlEventHandler? handler)
    {
        m_HeroControlEventHandler = handler;
        handler?.ResetControl();
    }

    /// <summary>Gives him his stats, looks and weapon, at full health.</summary>
    /// <param name="isInGame">Whether the run's mode has its say about attack and HP.</param>
    public void SetHeroData(HeroModel heroData, bool isInGame)
    {
        m_HeroData = heroData.Clone();
        if (isInGame) RunData.Rules.ScaleHero(m_HeroData);
        Original = m_HeroData.Clone();
        m_HeroDataCurrent = m_HeroData.Clone();
        Dress();
        UpdateHP(updateSub: false);
        ReCalcStat();
        m_OnLoadHeroDataFinish?.Invoke();
    }

    public void StartMission(bool startControl)
    {
        if (startControl)
        {
            StartControl(resetState: true);
            m_SkillsController.ReActivateSkill();

            // The perks that he was given before he came into play could not start it.
            if (m_HeroDataCurrent.m_Stat_BonusRegen > 0 && !IsRegenerating) StartRegenerate();
        }
        DoIdle();
        ApplyStatBuffs();
        m_SkillsController.ApplyHeroUniqueSkills();
        if (startControl) SetUniqueSkillDisplay();
    }

    /// <summary>Hands him to the player. A dead hero stays dead: only <see cref="DoRespawn"/> raises him.</summary>
    public void StartControl(bool resetState)
    {
        if (IsDead) return;
        IS_ACTIVE = IS_ALIVE = CAN_FOCUS = m_CanControl = m_CanHitted = true;
        m_CanAttack |= resetState;
        TellEnemies();
        m_BloodBar.SetColor(m_PlayTeam);
        m_SkeletonHolder.Show();
        DoIdle();
        m_HeroControlEventHandler?.StartControl();
        ShowUIInfo(true);
    }

    public void StopControl()
    {
        if (IsDead) return;
        DoIdle();
        m_CanHitted = m_CanControl = m_ZombieTargetAttack.CAN_ATTACK = false;
        m_HeroControlEventHandler?.StopControl();
        ShowUIInfo(false);
    }

    /// <summary>Shows or hides the bars that he carries.</summary>
    public void ShowUIInfo(bool isShow)
    {
        m_UIObject.SetActive(isShow);
        UpdateHP(updateSub: false);
    }

    public void SetUniqueSkillDisplay() =>
        m_HeroControlEventHandler?.SetHeroActiveSkill(m_SkillsController.m_UniqueSkills.FirstOrDefault());

    public void AddBuff(AlignmentStatus status, float time) => m_CharacterAlignmentManager.AddBuff(status, time);

    public override void DoPause()
    {
        bool showsBars = m_UIObject.ActiveSelf;
        base.DoPause();
        StopControl();

        // The countdown before the fight goes on is the time to read them.
        if (showsBars) ShowUIInfo(true);
    }

    public override void DoResume()
    {
        base.DoResume();
        if (IsDead) return;
        StartControl(resetState: false);
        if (m_WaitRespawn) DoRespawnEnd(autoRevive: false);
        EndNearlySpentImmortality();
    }

    public override void DoSleepStart(float timeSleep)
    {
        if (IS_ALIVE) DoIdle();
        base.DoSleepStart(timeSleep);
    }

    protected override void OnCreate()
    {
        m_PlayTeam = PlayTeam.Team_A;
        m_RigidBody = Object.GetOrAdd<Body>();
        m_ZombieTargetAttack.CAN_ATTACK = false;
        m_SkeletonAnim.Completed += ClearFinishedClip;
        m_UIObject.Hide();
        DoIdle();
    }

    protected override void OnFrame()
    {
        if (!IS_PAUSE) CountImmortality();
        if (!CanAct) return;
        UpdateAiming();
        UpdateCountIdleTime();
    }

    protected override void OnPhysicsStep()
    {
        if (IsKnockedFarEnough) DoEndKnockback();
        if (!CanAct || IS_AI_CONTROLLED || m_HeroControlEventHandler is not { } controls) return;
        var way = controls.m_AxisVector;
        if (way == Vector2.Zero) OnMoveEnd();
        else OnStartMove(way);
    }
}
