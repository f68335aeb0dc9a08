namespace Gildrun.Battle.Bosses;

/// <summary>The boss runs straight along its heading and fires several times on the way.</summary>
public sealed class DragonShootRunning(BossController boss, string animationName, float punchSpeedModifier)
    : DashBehavior(boss, punchSpeedModifier)
{
    const float ClipPace = 2;

    public int shootTimes = 6;

    protected override float ShootEvery => rangePunching / shootTimes;

    public override IEnumerable<string> Check() => m_Boss.Needs(animationName);

    protected override IEnumerator<Wait> IPerform()
    {
        m_Boss.UpdateFindTargetAttack(force: false);
        m_Boss.Loop(animationName, ClipPace);
        return IRun();
    }
}
