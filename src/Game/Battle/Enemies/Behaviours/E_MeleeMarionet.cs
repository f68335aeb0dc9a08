/*
 * Plays the attack clip on a track of its own, and on its completion clears that track and calls
 * OnAttackFinish.
 */
namespace Gildrun.Battle.Enemies;

/// <summary>An enemy that plays its attack clip after each cooldown, and hurts by touch.</summary>
public class E_MeleeMarionet : E_Mover
{
    public bool m_CanAttack = true;
    public string m_AttackAnimName = "atk";
    public float attackTimeScale = 1;

    public override void DoAttack()
    {
        // Takes whether the clip exists, so a missing clip leaves this false instead of awaiting a
        // completion that cannot come.
        if (BeginAttack() && !m_Attacking) m_Attacking = PlayAnimAttack();
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        m_SkeletonAnim.Completed += OnClipCompleted;
    }

    protected override void UpdateAI()
    {
        base.UpdateAI();
        if (m_CanAttack) AIUpdateAttack();
    }

    protected override IEnumerable<string> Check() => CheckClip(m_AttackAnimName);

    bool PlayAnimAttack() => m_SkeletonAnim.Play(m_AttackAnimName, track: AttackTrack).AtSpeed(attackTimeScale).Exists;

    void OnClipCompleted(ClipPlay play)
    {
        // Clips on other tracks complete too, and must not cut the attack short.
        if (play.Track != AttackTrack) return;
        m_SkeletonAnim.ClearTrack(AttackTrack);
        OnAttackFinish();
    }
}
