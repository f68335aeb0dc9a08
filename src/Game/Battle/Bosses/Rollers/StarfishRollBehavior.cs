/*
 * Fits the starfish's whirl and lowered body into the pangolin's bouncing roll. PoseToAim lies it
 * down and starts the loop, Tick turns it from then on, and TidyUp stands it up again.
 */
namespace Gildrun.Battle.Bosses;

/// <summary>The starfish's roll: one clip, and it whirls from the moment at which it takes aim.</summary>
public sealed class StarfishRollBehavior : PangolinRoll
{
    readonly Act22_Starfish1 m_Starfish;
    readonly string m_Clip;
    readonly float m_RotateSpeed;

    public StarfishRollBehavior(Act22_Starfish1 boss, string animationName, float punchSpeedModifier, float rotateSpeed)
        : base(boss, animationName, punchSpeedModifier)
    {
        m_Starfish = boss;
        m_Clip = animationName;
        m_RotateSpeed = rotateSpeed;
    }

    public override void Tick()
    {
        base.Tick();
        m_Starfish.Turn(m_RotateSpeed);
    }

    public override IEnumerable<string> Check() => m_Boss.Needs(m_Clip);

    protected override float PoseToAim()
    {
        m_Starfish.LieDown();
        m_Boss.Loop(m_Clip, animationTimeScale);
        return m_Boss.m_Signs.LaneSeconds;
    }

    /// <summary>
    /// The clip looped since the aim runs on, so there is nothing to pose; PangolinRoll.PoseToRun
    /// still forgets the last place and supplies a heading if there is none.
    /// </summary>
    protected override void PoseToRoll() { }

    protected override float PoseToRecover() => 0;

    protected override void TidyUp()
    {
        base.TidyUp();
        m_Starfish.GetUp();
    }
}
