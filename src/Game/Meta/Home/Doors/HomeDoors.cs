using Gildrun.Meta.Home.Worlds;
using Gildrun.Services.AdsLogin;
using static Gildrun.Meta.Home.Doors.DoorPlace;
using static Gildrun.Meta.Home.GameFeature;

namespace Gildrun.Meta.Home.Doors;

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
        new(Loadout, Tab, "BtnLoadout") { Caption = "Home/menu_equipment" },
        new(StoryMode, Tab, "BtnBattle") { Caption = "Home/battle", Icon = "Images/Home/btnBattle", Open = ToBattleTab },
        new(ChallengeMode, Tab, "BtnChallengeMode") { Caption = "Home/menu_trials" },
        new(Talent, Tab, "BtnTalent") { Caption = "Home/menu_talent" },

        new(ChapterChest, Fixed, "btnChapterChest")
            { Ungated = true, Open = PopupWorldAchievement.ShowNext, Badge = WorldUtils.CountGifts },
        new(Mail, Fixed, "btnMail") { Ungated = true },
        new(Patrol, Fixed, "btnPatrol"),
        new(DailyEvent, Fixed, "btnDailyEvent"),
        new(DailyChallenge, Fixed, "m_ToDailyChallengeBtn"),
        new(TimeTrial, Fixed, "btnTimeTrial"),

        new(DailyMission, Left, "btnQuest"),
        new(BattlePass, Left, "btnBattlePass"),
        new(Clan, Left, "btnClanMode"),
        new(Friends, Left, "btnFriend"),

        new(SeasonEvent, Right, "_BtnSeasonEvent"),
        new(BeginnerChallenge, Right, "btnBeginnerChallenge"),
        new(DailyReward, More, "btnDailyReward") { Cell = 1 },
        new(LimitedOffer, Right, "btnLimitedOffer") { Cell = 6 },
        new(None, Right, "btnOfferGold") { Cell = 8, Ungated = true, Icon = "Images/Home/btnOfferGold", Caption = "Home/door_gold" },
        new(SeasonEvent, Right, "btnSeasonEventOffer")
            { Cell = 7, Icon = "Images/Home/btnSeasonEventOffer", Caption = "Home/door_eventoffer" },
        new(MonthlyCard, More, "btnMonthlyCard") { Cell = 2 },
        new(PiggyBank, More, "btnPiggyBank") { Cell = 3 },
        new(GrowthFund, More, "btnGrowthFund") { Cell = 4 },
        new(AdRewards, More, "btnAdRewads") { Cell = 5 },
        new(FirstPurchaseReward, More, "btnFirstPurchaseReward") { Cell = 9 },
        new(InviteFriend, More, "btnInviteFriend") { Cell = 10 },
        new(None, More, "btnInventory") { Cell = 0, Ungated = true, Icon = "Images/Home/btnInventory", Caption = "Home/inventory_title" },
        new(RemoveAds, More, "btnRemoveAds") { Cell = 11, Ungated = true, Runs = MayRemoveAds },

        new(GameFeature.Stamina, Behind, "") { Open = SceneHome.OfferStamina },
        new(PlayStory, Behind, "btnStart") { Open = ToBattleTab },
        .. Within("BtnShop", ShopChest, ShopOffer, ShopSupply, ShopHeroShard, FirstDailyRuby),
        .. Within("BtnLoadout", UpgradeHero, EvolveHero, UpgradeEquipment, ScrapEquipment, FuseEquipment, Alchemy),
        .. Within("BtnLoadout", Pet, UpgradePet, PetWagon, EquipPet, TrainingPet),
        .. Within("btnQuest", WeeklyMission, Achievement),
        .. Within("btnPatrol", QuickPatrol),
        .. Within("btnDailyEvent", GoldMine, BossRaid, EndlessMode, Arena, Monopoly, WhackAMole, BounceWick, Graveyard),
    ];

    /// <summary>A feature's own door: the first row that names it.</summary>
    public static HomeDoor? Of(GameFeature feature) => feature == None ? null : s_All.Find(door => door.Feature == feature);

    /// <summary>Gives a feature an action until the game ends, so that its gate and its door can be tried without it.</summary>
    public static void Furnish(GameFeature feature, Action open, Func<int>? badge = null)
    {
        if (Of(feature) is { } door) s_All[s_All.IndexOf(door)] = door with { Open = open, Badge = badge };
    }

    static IEnumerable<HomeDoor> Within(string name, params GameFeature[] features) =>
        features.Select(feature => new HomeDoor(feature, Behind, name));

    static void ToBattleTab() => SceneHome.instance?.OpenTab(SceneHome.HomeSubScreen.Battle);

    static bool MayRemoveAds() => GameFeaturesUtils.CanUnlockFeature(RemoveAds) && !QLAdUtils.CheckRemoveAds();

    [OnReset]
    static void Reset() => s_All = Table();
}
