using Gildrun.Data;
using Gildrun.Meta.ArenaEndless;
using Gildrun.Meta.Equipment;
using Gildrun.Meta.MiniEvents;
using Gildrun.Meta.Offers;
using Gildrun.Meta.Pets;
using Gildrun.Meta.Quests;
using Gildrun.Meta.SeasonEvents;
using Gildrun.Meta.Shop;
using Gildrun.Meta.Social;
using Gildrun.Meta.Talents;

namespace Gildrun.Meta.Home;

/// <summary>The order of the home's doors. Each row stands with its feature.</summary>
public static class HomeDoors
{
    public static List<HomeDoor> All { get; private set; } = Table();

    /// <summary>In the order of <see cref="SceneHome.HomeSubScreen"/>.</summary>
    public static IReadOnlyList<HomeDoor> Tabs => All.FindAll(door => door.Place == DoorPlace.Tab);

    static List<HomeDoor> Table() =>
    [
        // The bottom bar
        ShopDoor.Row,
        LoadoutDoor.Row,
        StoryDoor.Row,
        ChallengeDoor.Row,
        TalentDoor.Row,

        // Where the scene's template puts them
        StoryDoor.Chests,
        MailDoor.Row,
        PatrolDoor.Row,
        DailyEventDoor.Row,
        DailyChallengeDoor.Row,
        TimeTrialDoor.Row,

        // The left column
        QuestDoor.Row,
        BattlePassDoor.Row,
        ClanDoor.Row,
        FriendsDoor.Row,

        // The right column, and More
        SeasonEventDoor.Row,
        BeginnerChallengeDoor.Row,
        DailyRewardDoor.Row,
        LimitedOfferDoor.Row,
        AdOfferDoor.Row,
        GoldOfferDoor.Row,
        MergeOfferDoor.Row,
        AdOfferDoor.Hero,
        SeasonEventDoor.Offer,
        HomeOffersDoor.Row,
        MonthlyCardDoor.Row,
        PiggyBankDoor.Row,
        GrowthFundDoor.Row,
        AdRewardsDoor.Row,
        FirstPurchaseDoor.Row,
        FriendsDoor.Invitation,
        InventoryDoor.Row,
        RemoveAdsDoor.Row,
        ShopDoor.AdRubies,

        // Behind other doors
        StaminaDoor.Row,
        StoryDoor.Start,
        ArenaDoor.Row,
        .. ShopDoor.Behind,
        .. LoadoutDoor.Behind,
        .. PetDoor.Behind,
        .. QuestDoor.Behind,
        .. PatrolDoor.Behind,
        .. DailyEventDoor.Behind,
        .. MiniEventDoor.Behind,
    ];

    /// <summary>A feature's own door: the first row that names it.</summary>
    public static HomeDoor? Of(GameFeature feature) =>
        feature == GameFeature.None ? null : All.Find(door => door.Feature == feature);

    public static HomeDoor? Named(string name) => All.Find(door => door.Name == name);

    [OnReset]
    static void Reset() => All = Table();
}
