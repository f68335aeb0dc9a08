/*
 * Wanders, makes a side-firing run and rests by rotation, while ChooseAfter can bring in the flame
 * breath by the target's distance. The breath's callbacks show the warning, then the flame, then
 * neither. Its parent object is placed and turned in UpdateFindTargetAttack, apart from those
 * callbacks.
 */
namespace Gildrun.Battle.Bosses;

/// <summary>A dragon that wanders, runs at the hero firing to both sides, and breathes fire at whoever comes close.</summary>
public sealed class Act20_Dragon4 : BossController
{
    public float m_CheckDistance = 2;

    /// <summary>Turned to its heading; carries the two below.</summary>
    [Child] SceneObject m_Breath = null!;
    [Child] SceneObject m_FlameWarning = null!;
    [Child] SceneObject m_Flame = null!;

    BalrogSlashBehavior m_FlameBreathBehavior = null!;

    protected override string FireBone => "hand_l";

    public override void UpdateFindTargetAttack(bool force)
    {
        // The caller's force is overridden with true. The base call comes first, so that the
        // breath is turned by the direction as it stands after the search.
        base.UpdateFindTargetAttack(force: true);
        m_Breath.Position = Middle;
        m_Breath.Rotation = enemyDirection.Angle();
    }

    protected override BossRotation BuildRotation()
    {
        // One behaviour serves as both opening and move, so BossRotation.After takes the end of
        // the opening for the end of a move and draws an attack.
        var wander = new MovingRandomlyBehavior(this);
        m_FlameBreathBehavior = new(this, "skill2", "skill2")
        {
            OnStartSkill = () => ShowBreath(m_FlameWarning),
            OnLockAim = () => ShowBreath(m_Flame),
            OnEndSkill = () => ShowBreath(null),
        };
        return new()
        {
            Opening = wander.For(3),
            Move = wander.For(2, 2.5f),
            Attacks = [new DragonShootRunning(this, "run_fast", 2.5f) { OnShoot = SpawnSideBullets }],
            Rest = new IdleBehavior(this).For(1),
        };
    }

    protected override BossStep ChooseAfter(BossBehavior? previous) => ChooseByReach(previous, m_FlameBreathBehavior, m_CheckDistance);

    /// <summary>
    /// Shows at most one of the two parts; null matches neither and hides both.
    /// </summary>
    void ShowBreath(SceneObject? part)
    {
        m_FlameWarning.SetActive(part == m_FlameWarning);
        m_Flame.SetActive(part == m_Flame);
    }
}
