namespace Gildrun.UI.Counters;

/// <summary>What can fly to a counter as coins.</summary>
public enum CountType
{
    None,
    EXP,
    Gold,
    Ruby,
    Stamina,
    BattlePassToken,
    DailyQuestToken,
    BeginnerChallengeToken,
    SeasonEventToken,
    ClanToken,
    TrainingMaterial,
    TrainingSpecialMaterial,
    GraveyardSword,
    GraveyardPickaxe,
    GraveyardTNT,
}
