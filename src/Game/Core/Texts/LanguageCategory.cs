/*
 * Names the table in which LanguageUtils looks up a key: Enum.GetName turns the member into the
 * text that TextTable.Find receives, so the spelling matters.
 */
namespace Gildrun.Core;

/// <summary>The files of texts; a member is called like its file.</summary>
public enum LanguageCategory
{
    /// <summary>
    /// Default also serves as the fallback for keys missing from their own category.
    /// </summary>
    Default, Perk, Tutorial, Home, Talent, Challenge, BeginnerChallenge, Equipment, Hero, Shop, PerkEquipment, ErrorCode, Ingame,
    DailyQuest_Achie, GameFeatures, Currency, ChapStory, Info_Item, DailyEvent, BattlePass, GrowthFund, BonusLevelEvolve,
    DailyReward, SeasonEvent, AdRewards, Common, Settings, Patrol, ItemRarity, PiggyBank, MonthlyCard, Blessing, Notification,
    Mail, LimitedOffer, DailyChallenge, Alchemy, InviteFriend, Endless, MiniEvent, ConfirmRubyItem, Clan, Friend, Pet, Enemy,
    Graveyard, Trait, Arena, TimeTrial,
}
