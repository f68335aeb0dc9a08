namespace Gildrun.Data.Store.State;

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
