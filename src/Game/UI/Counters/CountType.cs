/*
 * Names the kinds of reward that flying coins stand for; the header tracks coins in flight for
 * Gold, Ruby, EXP and Stamina, ignoring others.
 */
namespace Gildrun.UI;

/// <summary>What can fly to a counter as coins.</summary>
public enum CountType
{
    None,
    EXP,
    Gold,
    Ruby,
    Stamina,
    BattlePassToken,
    Element0,
    Element1,
    Element2,
    Element3,
    Element1000,
    Medal,
    DailyQuestToken,
    BeginnerChallengeToken,
    SeasonEventToken,
    ClanToken,
    TrainingMaterial,
    TrainingSpecialMaterial,
    GraveyardSword,
    GraveyardPickaxe,
    GraveyardTNT,
    WeeklyQuestToken,
}
