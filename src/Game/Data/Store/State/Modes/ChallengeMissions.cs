namespace Gildrun.Data;

/// <summary>A challenge mission of a chapter: 1 is easy, 2 normal, 3 hard.</summary>
public sealed class ChallengeMissionModel
{
    public int m_ChapNumber;
    public int m_MissionNumber;
    public List<ItemRewardData> m_Rewards = [];

    public ChallengeMissionModel Clone() => (ChallengeMissionModel)MemberwiseClone();
}

/// <summary>The state of one challenge mission.</summary>
public sealed class PlayerChallengeMission : PrizeState
{
    public ChallengeMissionModel m_MissionData = new();

    public void UpdateMission(PlayerChallengeMission? mission) => Merge(mission);
}

/// <summary>What a quest of the 7-day challenge counts.</summary>
public enum ChallengeQuestType
{
    LOGIN = 1,
    COMPLETE_WORLD,
    REACH_LEVEL,
    GET_PERK,
    TALENT_UPGRADE,
    EQUIPMENT_UPGRADE,
    KILL_BOSS,
    OPEN_CHEST,
    WATCH_AD,
    GET_GOLD,
    GET_RUBY,
    PET_UPGRADE,
}
