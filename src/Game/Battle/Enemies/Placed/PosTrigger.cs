using Gildrun.Battle.Run;
using Gildrun.Services;

namespace Gildrun.Battle.Enemies;

/// <summary>A place on the field that reports, once, that the hero has reached it.</summary>
public sealed class PosTrigger : Component
{
    public int m_Number;

    protected override void OnTriggerEnter(Collider other)
    {
        if (other.Tag != GameTag.HERO) return;
        var run = GameDataManager.getInstance();
        QLGameLog.LogEvent(
            QLGameLogCode.event_reach_pos,
            ("pos_id", m_Number), ("x", Position.X), ("y", Position.Y),
            ("game_mode", $"{run.m_GameMode}"), ("act", run.m_CurMission.m_WorldID));
        SetActive(false);
    }
}
