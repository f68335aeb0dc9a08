using Gildrun.Data;
using Gildrun.Meta.ArenaEndless;
using Gildrun.Services;
using static Gildrun.Data.GameFeature;
using static Gildrun.Meta.Home.DoorPlace;
using static Gildrun.Meta.Home.DoorRules;

namespace Gildrun.Meta.Home;

/// <summary>Every door of the home screen, in the order in which they stand. A feature is built once its row has an action.</summary>
public static class HomeDoors
{
    static List<HomeDoor> s_All = Table();

    public static IReadOnlyList<HomeDoor> All => s_All;

    /// <summary>In the order of <see cref="SceneHome.HomeSubScreen"/>.</summary>
    public static IReadOnlyList<HomeDoor> Tabs => s_All.FindAll(door => door.Place == Tab);

    static List<HomeDoor> Table() =>
    [
        new(GameFeature.Shop, Tab, "BtnShop") { Caption = "Home/menu_shop" },
        new(Loadout, Tab, "BtnLoadout") { Caption = "Home/menu_equipment", Badge = When(LoadoutCalls), Sign = LoadoutSign },
        new(StoryMode, Tab, "BtnBattle") { Caption = "Home/battle", Icon = "Images/Home/btnBattle", Open = ToStory },
        new(ChallengeMode, Tab, "BtnChallengeMode") { Caption = "Home/menu_trials" },
        new(Talent, Tab, "BtnTalent") { Caption = "Home/menu_talent" },

        new(ChapterChest, Fixed, "btnChapterChest")
            { Ungated = true, Open = PopupWorldAchievement.ShowNext, Badge = WorldUtils.CountGifts },
        new(Mail, Fixed, "btnMail") { Ungated = true },
        new(Patrol, Fixed, "btnPatrol") { NeedsClock = true, Pressed = () => QLGameLog.LogEvent(QLGameLogCode.patrol_click_home) },
        new(DailyEvent, Fixed, "btnDailyEvent") { Logged = QLGameLogCode.daily_event_click_home },
        new(DailyChallenge, Fixed, "m_ToDailyChallengeBtn")
            { Badge = When(DailyChallengeUtils.CheckNotiDailyChallenge), Logged = QLGameLogCode.daily_challenge_click_home },
        new(TimeTrial, Fixed, "btnTimeTrial"),

        new(DailyMission, Left, "btnQuest") { NeedsClock = true, Badge = When(DBHelper.HasQuestUnclaim) },
        new(BattlePass, Left, "btnBattlePass") { Admits = AdmitsToPass },
        new(Clan, Left, "btnClanMode") { NeedsClock = true, Badge = CountClanRequests },
        new(Friends, Left, "btnFriend") { NeedsClock = true, Badge = When(FriendsCall) },

        new(SeasonEvent, Right, "_BtnSeasonEvent")
        {
            NeedsClock = true, Runs = SeasonEventDoor.Stands, Upkeep = SeasonEventDoor.CountLogin, Badge = When(SeasonEventDoor.Calls),
            Admits = SeasonEventDoor.Admits,
        },
        new(BeginnerChallenge, Right, "btnBeginnerChallenge")
            { NeedsClock = true, Runs = () => !DBHelper.IsEndChallenge7Days(), Logged = QLGameLogCode.challenge7_click_home },
        new(DailyReward, More, "btnDailyReward")
        {
            Cell = 1, NeedsClock = true, Upkeep = () => DBHelper.IsNewDailyReward(), Badge = When(DBHelper.HasDailyRewardUnclaimed),
            Pressed = () => LogGiftDay(QLGameLogCode.daily_reward_click_home),
        },
        new(LimitedOffer, Offer, "btnLimitedOffer") { Cell = 6 },
        new(None, Offer, "btnOfferGold") { Cell = 8, Ungated = true, Icon = "Images/Home/btnOfferGold", Caption = "Home/door_gold" },
        new(SeasonEvent, Offer, "btnSeasonEventOffer")
        {
            Cell = 7, Icon = "Images/Home/btnSeasonEventOffer", Caption = "Home/door_eventoffer", NeedsClock = true,
            Runs = SeasonEventDoor.IsOn, TimeLeft = DBHelper.GetSeasonEventTimeRemainInSeconds, Pressed = SeasonEventDoor.LogOffer,
        },
        new(MonthlyCard, More, "btnMonthlyCard") { Cell = 2, Logged = QLGameLogCode.monthly_card_click_home },
        new(PiggyBank, More, "btnPiggyBank")
            { Cell = 3, Runs = HasPiggyBank, Badge = When(DBHelper.CanGetPiggyBank), Pressed = CountLookAtPiggyBank },
        new(GrowthFund, More, "btnGrowthFund") { Cell = 4, Logged = QLGameLogCode.growth_fund_click_home },
        new(AdRewards, More, "btnAdRewads")
            { Cell = 5, NeedsClock = true, Upkeep = () => DBHelper.IsNewDailyAdRewards(), Logged = QLGameLogCode.ad_rewards_click_home },
        new(FirstPurchaseReward, More, "btnFirstPurchaseReward")
        {
            Cell = 9, Runs = () => !DBHelper.CheckHasClaimedFirstPurchaseReward(), Badge = When(DBHelper.CheckCanClaimFirstPurchaseReward),
        },
        new(InviteFriend, More, "btnInviteFriend") { Cell = 10 },
        new(None, More, "btnInventory") { Cell = 0, Ungated = true, Icon = "Images/Home/btnInventory", Caption = "Home/inventory_title" },
        new(RemoveAds, More, "btnRemoveAds")
            { Cell = 11, Ungated = true, NeedsClock = true, Runs = MayRemoveAds, Logged = QLGameLogCode.remove_ads_click_home },

        new(GameFeature.Stamina, Behind, "") { Open = SceneHome.OfferStamina },
        new(PlayStory, Behind, "btnStart") { Open = ToStory },
        .. Within("BtnShop", ShopChest, ShopOffer, ShopSupply, ShopHeroShard, FirstDailyRuby),
        .. Within("BtnLoadout", UpgradeHero, EvolveHero, UpgradeEquipment, ScrapEquipment, FuseEquipment, Alchemy),
        .. Within("BtnLoadout", Pet, UpgradePet, PetWagon, EquipPet, TrainingPet),
        .. Within("btnQuest", WeeklyMission, Achievement),
        .. Within("btnPatrol", QuickPatrol),
        .. Within("btnDailyEvent", GoldMine, BossRaid, EndlessMode, Arena, Monopoly, WhackAMole, BounceWick, Graveyard),
    ];

    /// <summary>A feature's own door: the first row that names it.</summary>
    public static HomeDoor? Of(GameFeature feature) => feature == None ? null : s_All.Find(door => door.Feature == feature);

    public static HomeDoor? Named(string name) => s_All.Find(door => door.Name == name);

    /// <summary>Gives a feature an action until the game ends, so that its gate and its door can be tried without it.</summary>
    public static void Furnish(GameFeature feature, Action open, Func<int>? badge = null) =>
        Change(Of(feature), door => door with { Open = open, Badge = badge ?? door.Badge });

    /// <summary>Changes a row until the game ends.</summary>
    public static void Change(HomeDoor? door, Func<HomeDoor, HomeDoor> change)
    {
        if (door is not null) s_All[s_All.IndexOf(door)] = change(door);
    }

    static IEnumerable<HomeDoor> Within(string name, params GameFeature[] features) =>
        features.Select(feature => new HomeDoor(feature, Behind, name));

    static void ToStory() => SceneHome.instance?.OnClickToMainStory();

    [OnReset]
    static void Reset() => s_All = Table();
}
