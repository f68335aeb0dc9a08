namespace Gildrun.Battle.Bosses;

/// <summary>A charge with one clip, which loops through aiming, running and recovering.</summary>
public sealed class PunchTowardSimpleAnimBehavior(BossController boss, string animationName, float punchSpeedModifier)
    : ChargeBehavior(boss, punchSpeedModifier)
{
    public override IEnumerable<string> Check() => m_Boss.Needs(animationName);

    protected override void Begin() => m_Boss.Loop(animationName, animationTimeScale);
}
