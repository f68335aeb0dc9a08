using Gildrun.Meta.MiniEvents;
using Gildrun.Meta.Quests;
using Gildrun.Meta.SeasonEvents;
using Daily = Gildrun.Data.DailyQuestVariable;
using Feat = Gildrun.Data.GameAchievementVariable;
using Festival = Gildrun.Data.SeasonEventDailyQuestType;
using FirstWeek = Gildrun.Data.ChallengeQuestType;
using MiniEvent = Gildrun.Data.MiniEventDailyQuestType;
using Mission = Gildrun.Data.SeasonEventQuestType;
using Weekly = Gildrun.Data.WeeklyQuestVariable;

namespace Gildrun.Rules;

/// <summary>Counts a player's deeds for whatever asks for them. Whoever does one tells it here, inside its transaction.</summary>
public static class Deeds
{
    /// <summary>By which names each deed is counted. The type of a name says in which list of quests.</summary>
    internal static Dictionary<Deed, Enum[]> Names { get; } = new()
    {
        [Deed.Visit] = [Weekly.Login, Daily.Login, Feat.Login, Feat.AccLevel],

        [Deed.CompleteWorld] = [FirstWeek.COMPLETE_WORLD],
        [Deed.ReachLevel] = [FirstWeek.REACH_LEVEL],
        [Deed.ReachTalent] = [Feat.UpgradeTalent, FirstWeek.TALENT_UPGRADE],
        [Deed.ReachEquipmentLevel] = [Feat.EquipmentLevel],
        [Deed.ReachPetLevel] = [Feat.PetLevel],

        [Deed.PlayMainChapter] =
        [
            Daily.PlayMainChapter, Weekly.PlayMainChapter, Feat.PlayMainChapter,
            Mission.PlayMainChapter, Festival.PlayMainChapter, MiniEvent.PlayMainChapter,
        ],
        [Deed.PlayChallengeMode] =
            [Daily.PlayChallengeMode, Feat.PlayChallengeMode, Festival.PlayChallengeMode, MiniEvent.PlayChallengeMode],
        [Deed.PlayDailyChallenge] = [Festival.PlayDailyChallenge, MiniEvent.PlayDailyChallenge],
        [Deed.PlayEndlessMode] = [Festival.PlayEndlessMode, MiniEvent.PlayEndlessMode],
        [Deed.PlayBossRaid] = [Mission.PlayDailyEvent, Festival.PlayBossRaid, MiniEvent.PlayBossRaid],
        [Deed.PlayGoldMine] = [Mission.PlayDailyEvent, Festival.PlayGoldMine, MiniEvent.PlayGoldMine],
        [Deed.FinishRound] = [Festival.CompleteMatchMainChapter, MiniEvent.CompleteMatchMainChapter],
        [Deed.KillEnemy] = [Weekly.KillEnemy, Feat.KillEnemy, Mission.KillEnemy, Festival.KillEnemy, MiniEvent.KillEnemy],
        [Deed.KillBoss] = [FirstWeek.KILL_BOSS, Weekly.KillBoss, Feat.KillBoss, Festival.KillBoss, MiniEvent.KillBoss],
        [Deed.ReceivePerks] = [FirstWeek.GET_PERK, Festival.ReceivePerks, MiniEvent.ReceivePerks],
        [Deed.EvolvePerk] = [Festival.UpgradeMaxSkillMainChapter, MiniEvent.UpgradeMaxSkillMainChapter],

        [Deed.UpgradeEquipment] =
            [FirstWeek.EQUIPMENT_UPGRADE, Daily.UpgradeEquipment, Festival.UpgradeEquipment, MiniEvent.UpgradeEquipment],
        // The small events ask for levels that were paid for.
        [Deed.UpgradeEquipmentByAd] = [FirstWeek.EQUIPMENT_UPGRADE, Daily.UpgradeEquipment, Festival.UpgradeEquipment],
        [Deed.UpgradeHero] = [Daily.UpgradeHero, Festival.UpgradeHero, MiniEvent.UpgradeHero],
        [Deed.UpgradePet] = [FirstWeek.PET_UPGRADE, Daily.UpgradePet, Festival.UpgradePet, MiniEvent.UpgradePet],
        [Deed.UpgradeTalent] = [Festival.UpgradeTalent, MiniEvent.UpgradeTalent],
        [Deed.MergeEquipment] = [Weekly.MergeEquipment, Feat.MergeEquipment, Festival.MergeEquipment, MiniEvent.MergeEquipment],
        [Deed.MergePet] = [Weekly.MergePet, Feat.MergePet, Festival.MergePet, MiniEvent.MergePet],
        [Deed.MergeAlchemy] =
            [Festival.MergeAlchemy, MiniEvent.MergeAlchemy, Festival.GetAlchemyStone, MiniEvent.GetAlchemyStone],
        [Deed.GetAlchemyStone] = [Festival.GetAlchemyStone, MiniEvent.GetAlchemyStone],

        [Deed.OpenChest] =
        [
            FirstWeek.OPEN_CHEST, Daily.OpenChest, Weekly.OpenChest, Feat.OpenChest,
            Mission.OpenChest, Festival.OpenChest, MiniEvent.OpenChest,
        ],
        [Deed.BuyShopItem] = [Daily.BuyShopItem],
        [Deed.BuyDailyDeal] = [Daily.BuyShopItem, Festival.BuyItemBlackMarket, MiniEvent.BuyItemBlackMarket],
        [Deed.PurchaseShop] = [Daily.PurchaseShop, Feat.PurchaseShop, Festival.PurchaseShop, MiniEvent.PurchaseShop],
        [Deed.GetGold] = [FirstWeek.GET_GOLD, Festival.GetGold, MiniEvent.GetGold],
        [Deed.GetRuby] = [FirstWeek.GET_RUBY, Festival.GetRuby, MiniEvent.GetRuby],
        [Deed.SpendRuby] = [Feat.SpentRuby, Festival.SpendRuby, MiniEvent.SpendRuby],
        [Deed.GetStamina] = [Daily.GetStamina],
        [Deed.BuyStaminaByRuby] = [Feat.BuyStaminaByRuby],
        [Deed.SpendStamina] = [Festival.SpendStamina, MiniEvent.SpendStamina],

        [Deed.NormalPatrol] = [Daily.NormalPatrol, Festival.NormalPatrol, MiniEvent.NormalPatrol],
        // To an event it is a patrol too.
        [Deed.QuickPatrol] =
        [
            Daily.QuickPatrol, Mission.QuickPatrol,
            Festival.QuickPatrol, MiniEvent.QuickPatrol, Festival.NormalPatrol, MiniEvent.NormalPatrol,
        ],
        [Deed.ClaimPatrolGold] = [Feat.ClaimPatrolGold],

        [Deed.WatchAd] = [FirstWeek.WATCH_AD],
        [Deed.WatchAdsReward] = [Festival.WatchAdsReward, MiniEvent.WatchAdsReward],
        [Deed.WatchFestivalQuestAd] = [Festival.WatchQuestAd],
        [Deed.WatchMiniEventQuestAd] = [MiniEvent.WatchQuestAd],
        [Deed.ReferFriend] = [Festival.ReferFriend, MiniEvent.ReferFriend],
        [Deed.InviteFriend] = [Festival.InviteFriend, MiniEvent.InviteFriend],
    };

    public static void Record(Deed deed, int points = 1)
    {
        foreach (var name in Names[deed]) Tell(name, points);
    }

    /// <summary>Counts it by one name alone, for tools that prepare a player.</summary>
    internal static void Tell(Enum name, int points)
    {
        switch (name)
        {
            // These look up themselves how far he is, or keep the highest.
            case Daily.Login: DailyQuestUtils.RecordLoginDailyQuest(); break;
            case Weekly.Login: WeeklyQuestUtils.RecordLoginWeeklyQuest(); break;
            case Feat.Login: GameAchievementUltis.RecordLoginGameAchievement(); break;
            case Feat.AccLevel: GameAchievementUltis.RecordAccLevel(); break;
            case Feat.UpgradeTalent: GameAchievementUltis.RecordSetGameAchievement(Feat.UpgradeTalent, points); break;
            case Feat.EquipmentLevel: GameAchievementUltis.RecordLevelEquipment(points); break;
            case Feat.PetLevel: GameAchievementUltis.RecordLevelPet(points); break;
            case FirstWeek.COMPLETE_WORLD: Challenge7DaysUtil.RecordCompleteWorld(points); break;
            case FirstWeek.REACH_LEVEL: Challenge7DaysUtil.RecordChallengeQuest(FirstWeek.REACH_LEVEL, points); break;
            case FirstWeek.TALENT_UPGRADE: Challenge7DaysUtil.RecordTalentUpgrade(); break;

            case Daily daily: DailyQuestUtils.RecordAddDailyQuest(daily, points); break;
            case Weekly weekly: WeeklyQuestUtils.RecordAddWeeklyQuest(weekly, points); break;
            case Feat feat: GameAchievementUltis.RecordAddGameAchievement(feat, points); break;
            case FirstWeek quest: Challenge7DaysUtil.RecordAddChallengeQuest(quest, points); break;
            case Mission mission: SeasonEventUtils.RecordAddQuestScore(mission, points); break;
            case Festival quest: SeasonEventUtils.RecordAddDailyQuestScore(quest, points); break;
            case MiniEvent quest: MiniEventUtils.RecordAddDailyQuestScore(quest, points); break;
            default: throw new ArgumentException($"No list of quests counts {name.GetType().Name}.{name}");
        }
    }
}
