namespace Gildrun.Data;

/// <summary>What a quest of the season event counts.</summary>
public enum SeasonEventQuestType
{
    Login,
    PlayMainChapter,
    OpenChest,
    QuickPatrol,
    KillEnemy,
    PlayDailyEvent,
}
