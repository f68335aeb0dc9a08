namespace Gildrun.Battle.Enemies;

/// <summary>A shooter that winds up first, so that a shot can be seen coming: its volley starts when its attack clip tells.</summary>
public class E_ShooterMarionet : E_Shooter
{
    public string m_ShootAnimName = "attack";
    public string m_ShootAnimEventName = "attack";

    protected override void OnCreate()
    {
        base.OnCreate();
        m_SkeletonAnim.Happened += OnClipEvent;
        m_SkeletonAnim.Completed += OnClipCompleted;
    }

    protected override void OpenFire() => m_SkeletonAnim.Play(m_ShootAnimName, track: AttackTrack);

    protected override IEnumerable<string> Check() => CheckClip(m_ShootAnimName, m_ShootAnimEventName);

    void OnClipEvent(ClipPlay play, string name)
    {
        if (name == m_ShootAnimEventName && IS_ALIVE) ScheduleFire();
    }

    void OnClipCompleted(ClipPlay play)
    {
        if (play.Track == AttackTrack) m_SkeletonAnim.ClearTrack(AttackTrack);
    }
}
