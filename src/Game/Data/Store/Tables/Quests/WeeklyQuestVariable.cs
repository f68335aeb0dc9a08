namespace Gildrun.Data;

/// <summary>What a weekly quest counts.</summary>
public enum WeeklyQuestVariable
{
    Login,
    MergeEquipment,
    KillEnemy,
    KillBoss,
    PlayMainChapter,
    OpenChest,
    WeeklyToken,
    MergePet,
}
