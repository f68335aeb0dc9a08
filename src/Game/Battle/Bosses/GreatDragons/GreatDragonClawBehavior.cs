using Gildrun.Config;
using Gildrun.Core;

namespace Gildrun.Battle.Bosses;

/// <summary>The dragon marks the ground before it, and brings its claw down there at the event of a clip.</summary>
public sealed class GreatDragonClawBehavior(BossController boss, string animationName, string eventSlashName, Template? clawPrefab)
    : BossBehavior(boss)
{
    /// <summary>Slow enough for a few steps out of the mark.</summary>
    const float Pace = 0.55f;

    GreatDragonClaw? m_Raised;

    public override void Initialize() => GamePrefabManager.CreateRecyleBin(clawPrefab, 1);

    public override IEnumerable<string> Check() => m_Boss.Needs(animationName, eventSlashName);

    protected override IEnumerator<Wait> IPerform()
    {
        BossSounds.WindUp();
        m_Raised = TrashMan.spawn<GreatDragonClaw>(clawPrefab, m_Boss.Position);
        m_Raised?.Mark(m_Boss, TimeOf(animationName, eventSlashName) / Pace ?? 0);
        yield return Play(animationName, eventSlashName, Slash, Pace);
    }

    protected override void TidyUp()
    {
        m_Raised?.ForceEnd();
        m_Raised = null;
    }

    void Slash()
    {
        var claw = m_Raised;
        m_Raised = null;
        if (claw is not { IsLive: true }) return;
        m_Boss.m_Signs.Slam(claw.Middle, heavy: true);
        claw.Deploy();
    }
}
