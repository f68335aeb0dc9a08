namespace Gildrun.Data.Store.State;

/// <summary>The state of one challenge mission.</summary>
public sealed class PlayerChallengeMission : PrizeState
{
    public ChallengeMissionModel m_MissionData = new();

    public void UpdateMission(PlayerChallengeMission? mission) => Merge(mission);
}
