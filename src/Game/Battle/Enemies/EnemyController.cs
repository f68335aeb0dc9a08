using System.Numerics;
using Gildrun.Battle.Characters;
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Battle.Enemies;

/// <summary>
/// What every enemy, boss and breakable thing on a battlefield has in common: stats, appearing, taking hits and dying.
/// A spawner calls <see cref="SetCalcStat"/>, <see cref="ResetData"/>, <see cref="DoAppear"/> and <see cref="DoActive"/>.
/// </summary>
public partial class EnemyController : CharacterBase
{
    /// <summary>Where a query finds enemies: each has one collider there, on its own object.</summary>
    public const Layer Layers = Layer.Enemy | Layer.FlyEnemy;

    public EnemyNameCode m_EnemyNameCode = EnemyNameCode.None;
    public BossNameCode m_BossNameCode;

    /// <summary>Its own copy of its kind's numbers, as the spawner has scaled them.</summary>
    public ZombieModel m_ZombieData = new();

    public float m_HP, m_DMGShoot, m_DMGMelee, m_MoveSpeed;
    public float m_HP_Original, m_DMGShoot_Original, m_DMGMelee_Original, m_MoveSpeed_Original;

    public ZombieState m_CurrentState;
    public int m_GroupID;

    /// <summary>It has split off another enemy.</summary>
    public bool m_NotFromGroup;

    public bool IS_BOSS_WAVE;
    public bool NEED_WARNING = true;
    public bool CAN_GET_DAM = true;
    public bool CAN_MOVE;
    public bool IS_MOVING;

    /// <summary>Listeners last for one life.</summary>
    public Action<EnemyController>? m_OnDie, m_OnDisappear, m_OnHitted;

    /// <summary>Told the health that it loses; a healing is a negative loss.</summary>
    public Action<float>? m_OnHPUpdated;

    Routine? m_Appearing;
    float m_TimeToExpire;

    public Body m_RigidBody { get; private set; } = null!;
    public Collider m_Collider { get; private set; } = null!;
    public ZombieDamBox? m_ZombieDamBox { get; private set; }
    public DamHistory m_DamHistory { get; } = new();

    public bool IsMob => m_ZombieData.m_EnemyRank == EnemyRank.Mob;

    /// <summary>Whether it thinks and moves now.</summary>
    protected bool IsAwake => IS_ALIVE && !IS_PAUSE && !IS_SLEEPING && m_Hero is { IS_ALIVE: true };

    protected bool IsDying => m_CurrentState == ZombieState.Die;

    public override bool CanHitted() => CAN_FOCUS && IS_ALIVE && CAN_GET_DAM && !IsDying;

    public float GetHPRatio() => m_ZombieData.m_HP == 0 ? 0 : m_HP / m_ZombieData.m_HP;

    /// <summary>Loads and pools the templates that this kind of enemy spawns.</summary>
    public virtual void LoadPrefabs() { }

    public void SetConfig(ZombieModel model) => m_ZombieData = model.Clone();

    /// <summary>The stats that the next <see cref="ResetData"/> gives it.</summary>
    public void SetCalcStat(float hp, float dmgShoot, float dmgMelee, float moveSpeed)
    {
        m_ZombieData.m_HP = hp;
        m_ZombieData.m_MoveSpeed = moveSpeed;
        m_ZombieData.m_DamShot = dmgShoot;
        m_ZombieData.m_DamMelee = dmgMelee;
    }

    public void SetSpawnPosition(Vector2 position) => Position = position;

    /// <summary>Forgets the last life.</summary>
    public virtual void ResetData()
    {
        IS_ALIVE = CAN_GET_DAM = CAN_MOVE = IS_MOVING = IS_PAUSE = IS_SLEEPING = IS_BLINDING = false;
        m_CurrentState = ZombieState.None;
        m_NotFromGroup = false;
        m_TimeToExpire = 0;
        m_HP = m_HP_Original = m_ZombieData.m_HP;
        m_DMGShoot = m_DMGShoot_Original = m_ZombieData.m_DamShot;
        m_DMGMelee = m_DMGMelee_Original = m_ZombieData.m_DamMelee;
        m_MoveSpeed = m_MoveSpeed_Original = m_ZombieData.m_MoveSpeed;

        StopRoutines();
        CancelCalls();
        ResetAttack();
        ResetMotion();
        ResetDefences();
        ResetLegacy();
        ResetLooks();
    }

    public virtual void DoActive() => CAN_FOCUS = CAN_GET_DAM = true;

    /// <summary>Enters the battle after so many seconds; until then it is neither seen nor touched.</summary>
    public virtual void DoAppear(float delay = 0)
    {
        WaitInTheWings();
        if (delay <= 0) Appear();
        else m_Appearing = Run(IAppear(delay));
    }

    public virtual void Appear()
    {
        m_AnimationHolder.Show();
        m_RigidBody.Simulated = true;
        m_CurrentState = ZombieState.None;
        if (!PlayEntrance()) TriggerAnimAppearFinish();
    }

    public void ForceAppearFinish()
    {
        m_Appearing?.Stop();
        m_AnimationHolder.Show();
        m_CurrentState = ZombieState.None;
        TriggerAnimAppearFinish();
    }

    public virtual void TriggerAnimAppearFinish()
    {
        if (IsDying) return;
        CAN_MOVE = IS_ALIVE = CAN_FOCUS = true;
        m_RigidBody.Simulated = true;
        ShowShadow();
        OnAppearFinish();
    }

    public virtual void OnAppearFinish()
    {
        SetColliders(true);
        ActionAppearFinish();
    }

    public virtual void ActionAppearFinish()
    {
        if (IsDying) return;
        CAN_GET_DAM = true;
        DoIdle(true);
        PlayLiving();
        if (m_ZombieData.IsBoss()) SendBossAppearFinish();
        else if (m_ZombieData.m_AutoExpire) StartExpire(m_ZombieData.m_ExpireTime);
        StartImmortalShield();
        DoFindTargetAttack();
        Announce(NotificationKey.OnEnemyAppear);
        CalcMaxDistance();
    }

    public void StartExpire(float time) => m_TimeToExpire = MathF.Max(time, float.Epsilon);

    public void SendBossAppear() => Warn(NotificationKey.OnBossAppear);

    public void SendBossAppearFinish() => Warn(NotificationKey.OnBossAppearFinish);

    /// <summary>Takes its numbers from the table, when it is created.</summary>
    protected virtual void LoadConfig() =>
        m_ZombieData = new ZombieModel { m_EnemyNameCode = m_EnemyNameCode, m_BossNameCode = m_BossNameCode }.CalcStats();

    protected override void OnCreate()
    {
        m_RigidBody = Object.GetOrAdd<Body>();
        m_Collider = Get<Collider>() ?? Object.Add<CircleCollider>();
        m_ZombieDamBox = Get<ZombieDamBox>();
        m_ZombieDamBox?.m_ZombieController = this;
        m_HPShield?.m_Owner = this;
        LoadConfig();
        SetUpBody();
        LoadPrefabs();
    }

    protected override void OnFrame()
    {
        if (IsAwake) UpdateAI();
    }

    protected override void OnPhysicsStep()
    {
        if (OnFreezing) m_RigidBody.Sleep();
        else if (IsAwake) UpdateAIMoving();
    }

    // Plain counters instead of routines: hundreds of enemies are hit every second, and none of it may make garbage.
    protected override void OnLateFrame()
    {
        CountDownMotion();
        CountDownImmortalShield();
        FadeFlash();
        if (RunsOut(ref m_TimeToExpire)) Expire(true);
        if (RunsOut(ref m_TimeToDisappear)) DoDisappear();
    }

    protected override void OnDisable()
    {
        IS_ALIVE = CAN_FOCUS = false;
        m_TimeToDisappear = m_TimeToExpire = 0;
        ClearCallback(true);
    }

    protected virtual void UpdateAI() { }

    protected virtual void UpdateAIMoving() { }

    /// <summary>Unseen, untouchable and not yet alive.</summary>
    protected void WaitInTheWings()
    {
        CAN_MOVE = IS_ALIVE = false;
        m_CurrentState = ZombieState.Appear;
        SetColliders(false);
        m_AnimationHolder.Hide();
    }

    protected void Announce(string notice) => EnemyObserverCenter.DefaultCenter.PostNotification(notice, this);

    /// <summary>Counts a running timer down by the frame; true in the frame in which it ends.</summary>
    protected static bool RunsOut(ref float seconds) => seconds > 0 && (seconds -= Clock.Delta) <= 0;

    IEnumerator<Wait> IAppear(float delay)
    {
        yield return Wait.Seconds(delay);
        Appear();
    }

    void Warn(string notice)
    {
        if (NEED_WARNING) Messages.Post(notice, this, new Dictionary<string, object?> { ["enemy"] = this });
    }
}
