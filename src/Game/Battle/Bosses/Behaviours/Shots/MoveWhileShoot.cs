using Gildrun.Battle.Enemies;

namespace Gildrun.Battle.Bosses;

/// <summary>The boss goes after its target, and after each cooldown plays a clip over its walk that fires at its event.</summary>
public class MoveWhileShoot(BossController boss, string shootAnimation, string shootEvent) : MovingBehavior(boss)
{
    /// <summary>What is fired, which must finish the attack; a volley of the boss's gun unless another is given.</summary>
    public Action OnShoot = boss.ScheduleFire;

    ClipPlay m_Shot;

    /// <summary>Whether a shot that has begun still comes when the walk is over.</summary>
    public bool FinishesShot { get; init; }

    protected float Cooldown => m_Boss.m_ZombieData.m_CoolDownATK;

    public override void Tick()
    {
        base.Tick();
        m_Boss.deltaTimeAttack += Clock.Delta;
        if (Cooldown > 0 && m_Boss.deltaTimeAttack >= Cooldown && !m_Boss.m_Attacking && m_Boss.LiveTarget is not null) DoAnimAttack();
    }

    public override void OnBossGone() => ClearShot();

    public override IEnumerable<string> Check() => [.. base.Check(), .. m_Boss.Needs(shootAnimation, shootEvent)];

    protected override void TidyUp()
    {
        m_Boss.OnAttackFinish();
        if (!FinishesShot) ClearShot();
    }

    void DoAnimAttack()
    {
        m_Boss.deltaTimeAttack = 0;
        m_Boss.m_Attacking = true;
        m_Shot = Figure.Play(shootAnimation, track: EnemyController.AttackTrack).OnEvent(OnClipEvent).OnCompleted(ClearShot);
    }

    void OnClipEvent(string name)
    {
        if (name == shootEvent) OnShoot();
    }

    void ClearShot()
    {
        if (m_Shot.Exists) Figure.ClearTrack(m_Shot.Track);
    }
}
