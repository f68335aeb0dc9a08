namespace Gildrun.Battle.Bosses;

/// <summary>The boss fires at once, and loops a clip until its time is up.</summary>
public class DragonShoot(BossController boss, string animationName) : ShootingNoAnimBehavior(boss)
{
    public override IEnumerable<string> Check() => m_Boss.Needs(animationName);

    protected override void Begin()
    {
        m_Boss.Loop(animationName, animationTimeScale);
        base.Begin();
    }
}
