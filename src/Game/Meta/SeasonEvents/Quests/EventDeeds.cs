/*
 * Maps the name of a quest's deed to a QuestSign: its picture and, for some, the place where the
 * deed is done. EventQuestList looks up a quest's variable through Of and puts the icon and the
 * way on the quest's line. A name that the table lacks gets its sign from QuestSign.Unknown, so a
 * deed that is new in the data still yields a line. The table is filled once and only read after
 * that.
 */
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Meta.Quests;
using static Gildrun.Data.GameFeature;
using static Gildrun.Data.SeasonEventDailyQuestType;

namespace Gildrun.Meta.SeasonEvents;

/// <summary>The pictures of what an event's daily quests ask for, and the way there. All events name their deeds alike.</summary>
static class EventDeeds
{
    /// <summary>
    /// Keys are the enum members' names and must match quest.variable letter for letter, capitals
    /// included. A name that both imported enums have must be written with its type, or it would be
    /// ambiguous. Picture and way can differ: QuickPatrol shows its own picture but leads to
    /// Patrol, while Login has a picture and no way.
    /// </summary>
    static readonly Dictionary<string, QuestSign> s_Deeds = new()
    {
        [nameof(Login)] = new(Picture(DailyReward)),
        [nameof(PlayMainChapter)] = At(StoryMode),
        [nameof(CompleteMatchMainChapter)] = new(Picture(StoryMode)),
        [nameof(SeasonEventDailyQuestType.OpenChest)] = new("ChestWood", ShopChest),
        [nameof(NormalPatrol)] = At(Patrol),
        [nameof(SeasonEventDailyQuestType.QuickPatrol)] = new(Picture(GameFeature.QuickPatrol), Patrol),
        [nameof(SeasonEventDailyQuestType.UpgradeEquipment)] = new(Picture(GameFeature.UpgradeEquipment), Loadout),
        [nameof(MergeEquipment)] = new(Picture(FuseEquipment), Loadout),
        [nameof(MergeAlchemy)] = new(Picture(Alchemy), Loadout),
        [nameof(GetAlchemyStone)] = new(Picture(Alchemy)),
        [nameof(SeasonEventDailyQuestType.UpgradeHero)] = At(GameFeature.UpgradeHero),
        [nameof(UpgradeTalent)] = At(Talent),
        [nameof(SeasonEventDailyQuestType.UpgradePet)] = new(Picture(GameFeature.UpgradePet)),
        [nameof(MergePet)] = new(Picture(Pet)),
        [nameof(ReferFriend)] = At(GameFeature.InviteFriend),
        [nameof(SeasonEventDailyQuestType.InviteFriend)] = At(GameFeature.InviteFriend),
        [nameof(PlayChallengeMode)] = At(ChallengeMode),
        [nameof(PlayDailyChallenge)] = At(DailyChallenge),
        [nameof(PlayEndlessMode)] = At(EndlessMode),
        [nameof(PlayBossRaid)] = At(BossRaid),
        [nameof(PlayGoldMine)] = At(GoldMine),
        [nameof(PurchaseShop)] = At(ShopOffer),
        [nameof(BuyItemBlackMarket)] = new(Picture(GameFeature.Shop), ShopOffer),
        [nameof(WatchAdsReward)] = At(AdRewards),
        [nameof(WatchQuestAd)] = new("UI/icon_watch"),
        [nameof(KillEnemy)] = new("ui/skull"),
        [nameof(KillBoss)] = new(Picture(BossRaid)),
        [nameof(UpgradeMaxSkillMainChapter)] = new("ui/star-max"),
        [nameof(ReceivePerks)] = new("ui/star"),
        [nameof(GetGold)] = new("UI/icon_gold"),
        [nameof(GetRuby)] = new("UI/icon_ruby"),
        [nameof(SpendRuby)] = new("UI/icon_ruby"),
        [nameof(SpendStamina)] = new("UI/icon_stamina"),
    };

    /// <summary>One without a place is done by the way, and has no "Go".</summary>
    public static QuestSign Of(string variable) => s_Deeds.GetValueOrDefault(variable) ?? QuestSign.Unknown(variable);

    /// <summary>It counts ads that are watched on its own button.</summary>
    public static bool IsAd(EventDailyQuestRow quest) => quest.variable == nameof(WatchQuestAd);

    /// <summary>
    /// For a deed whose picture and place belong to one feature: Talent gives Talent's picture and
    /// a way to Talent.
    /// </summary>
    static QuestSign At(GameFeature feature) => new(Picture(feature), feature);

    static string Picture(GameFeature feature) => GameFeaturesUtils.GetFeatureImagePath(feature);
}
