using Gildrun.Battle.Enemies;

namespace Gildrun.Battle.Bosses;

/// <summary>A charge whose clips lie over the boss's own hovering and flying.</summary>
public sealed class Bat3PunchTowardBehavior(BossController boss, string animationName, float punchSpeedModifier)
    : PunchTowardBehavior(boss, animationName, punchSpeedModifier)
{
    protected override ClipPlay Pose(string clip, bool loop)
    {
        m_Boss.Loop(loop ? m_Boss.GetAnimMove() : m_Boss.GetAnimIdle(), animationTimeScale);
        return Figure.Play(clip, loop, EnemyController.AttackTrack);
    }

    protected override void TidyUp()
    {
        base.TidyUp();
        Figure.ClearTrack(EnemyController.AttackTrack);
    }
}
