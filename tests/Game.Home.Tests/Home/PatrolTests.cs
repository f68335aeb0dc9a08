/*
 * Checks the patrol, which earns gold, experience, materials and equipment as time passes, and the
 * quick patrols, which pay at once. The constructor fixes the pay table and the player's level;
 * each test then sets hours, balances or heroes on the saved state. Some tests call OfflineLogic
 * directly, others go through OpenPatrol and press the popup's buttons, and both kinds read the
 * outcome from that same state. Time is moved by setting last_receive back or by faking the clock.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Rules;
using Gildrun.Services;
using Gildrun.UI;
using static Gildrun.Data.QuickPatrolType;

namespace Gildrun.Tests;

public sealed class PatrolTests : HomeTest
{
    /// <summary>
    /// xUnit makes a new instance for each case, so this runs before each test and before each row
    /// of a theory. The sums expected below rest on patrol level 1, which the last line makes sure
    /// of.
    /// </summary>
    public PatrolTests()
    {
        // The built-in table, so that balancing changes no figure here.
        DBHelper.SaveConfigs(DBHelper.GetList<DBGameConfig>()
            .FindAll(row => !row.name.StartsWith("patrol_base_") && !row.name.StartsWith("fn_patrol_")));
        Data.level = 4;
        foreach (var feature in GameFeaturesUtils.GetListNewFeatureUnlock()) GameFeaturesUtils.SetUnlockFeature(feature);
        Assert.Equal(1, DBHelper.GetPatrolLevel());
    }

    /// <summary>
    /// Read through State on each use, so that checks after KillAndStart don't look at an object
    /// held from before it.
    /// </summary>
    static PatrolData Patrol => State.patrol_data;

    /// <summary>
    /// A plain hour in world 1 pays 3000 gold and 1200 experience, and only full hours count: 2.99
    /// hours give 2 × 3000 = 6000. In world 3 the hour is worth 3600, so 5 hours with a bonus of
    /// 0.2 give 5 × 3600 × 1.2 = 21600. Time counts up to 24 hours, so five years give 24 × 3000 =
    /// 72000. With a bonus of 0.3 the gold is 3899, not 3900, so that row also pins the rounding.
    /// Equipment comes at 16 and 24 hours, but not at 17.
    /// </summary>
    [Theory]
    [InlineData(0.99, 1, 0f, 0, 0, 0, 0)]
    [InlineData(-50, 1, 0f, 0, 0, 0, 0)]
    [InlineData(1, 1, 0.3f, 3899, 1560, 1, 0)]
    [InlineData(2.99, 1, 0f, 6000, 2400, 2, 0)]
    [InlineData(5, 3, 0.2f, 21600, 8640, 6, 0)]
    [InlineData(16, 1, 0f, 48000, 19200, 16, 1)]
    [InlineData(17, 1, 0f, 51000, 20400, 17, 0)]
    [InlineData(5 * 365 * 24, 1, 0f, 72000, 28800, 24, 1)]
    public void WhatIsShownIsPaidOnce(double hours, int world, float bonus, int gold, int exp, int material, int pieces)
    {
        PatrolUtils.GetPatrolConfig();
        Clear(world - 1);
        Patrol.bonus_patrol_rate = bonus;
        // Negative hours put the last collection into the future, which must pay nothing and must
        // not leave a negative span behind.
        Patrol.last_receive = MyTimeManager.Now.AddHours(-hours);

        // The offer is read before the claim, because the claim uses up the waiting time. Null
        // means that nothing waits and becomes an empty offer, so the rows of zeros pass through
        // the same comparison.
        var shown = PatrolUtils.GetWaitingReward() ?? new OfferData();
        var paid = OfflineLogic.ClaimPatrol().data ?? new();

        var expected = (gold, exp, material, material, pieces);
        Assert.Equal(expected, (shown.gold, shown.exp, shown.material.Values.Sum(), shown.hero_material, shown.equipments.Count));
        Assert.Equal(expected, (paid.gold, paid.exp, paid.material.Values.Sum(), paid.hero_material, paid.equipments.Count));
        // Math.Sign turns the gold into 0 or 1: a claim that pays counts as one patrol of the day,
        // an empty one as none, while the achievement grows by the gold itself.
        Assert.Equal((Math.Sign(gold), gold), (QuestBook.Daily.PointOf("NormalPatrol"), QuestBook.Achievements.PointOf("ClaimPatrolGold")));
        Assert.True(DBHelper.GetPatrolSpan() >= 0);
        // The restart proves that the claim was saved: a second one fails and the count stays at
        // 1.
        KillAndStart();
        if (gold > 0) Assert.Equal((0, 1), (OfflineLogic.ClaimPatrol().success, Patrol.count_claim_normal));
    }

    [Fact]
    public void HammeredEnterClaimsAndLeavesTheHeroesWhereTheyAre()
    {
        Clear(worlds: 1);
        GoHome();
        TurnOffersAway();
        Patrol.last_receive = MyTimeManager.Now.AddHours(-5);
        Tap(Key.Down);
        PopupPatrol.Open();
        Seconds(1);
        string[] heroes = [.. PatrolUtils.Deployed];
        // The first press claims. The other eleven find nothing to collect and must not slip over
        // to the choice of heroes.
        Hammer(presses: 12, every: 1.2f);
        Assert.Equal((1, false), (Patrol.count_claim_normal, PopupPatrolAssignHero.IsOpen));

        PopupPatrolAssignHero.getInstance().Show(DBHelper.GetCurrentHero());
        Seconds(1);
        // Enter alone changes nobody here. Only after Down has moved the selection does it change
        // who is deployed.
        Hammer(presses: 3, every: 1.2f);
        Assert.Equal(heroes, PatrolUtils.Deployed);
        Tap(Key.Down);
        Tap(Key.Enter);
        Assert.NotEqual(heroes, PatrolUtils.Deployed);
    }

    [Fact]
    public void QuickPatrolsCostTheirPriceRunOutAndLeaveTheClockAlone()
    {
        var since = Patrol.last_receive;
        Data.level = 200;
        Data.stamina.value = 14;
        Data.ruby = 150;
        // The price is 15 stamina, so 14 is one too few.
        Assert.Equal(0, OfflineLogic.ClaimQuickPatrol(Stamina).success);

        Data.stamina.value = 45;
        // Stamina and ruby patrols share one limit of three a day. Stamina, Ruby and Stamina use
        // it up, so the third try for stamina fails although 15 is left. The second Ruby fails
        // because the first took all 150 rubies, and a failed try uses up nothing. Ads have a
        // limit of their own, here one.
        QuickPatrolType[] tries = [Stamina, Ruby, Ruby, Stamina, Stamina, Ad, Ad];
        Assert.Equal([1, 1, 0, 1, 0, 1, 0], tries.Select(type => OfflineLogic.ClaimQuickPatrol(type).success).ToList());
        Assert.Equal((15, 0, since), (Data.stamina.value, Data.ruby, Patrol.last_receive));
        Assert.Equal(4, QuestBook.Daily.PointOf("QuickPatrol"));
    }

    [Fact]
    public void TheMonthlyCardsRaiseThePayAndAddQuickPatrolsUntilTheyEnd()
    {
        int plainTries = PatrolUtils.GetQuickPatrolsLeft(Ad);
        foreach (string card in Enum.GetNames<MonthlyCardType>()) OfflineLogic.PurchaseMonthlyCard(new PurchaseItemData(), card);
        // The cards together add 15 percent: 3000 × 1.15 = 3450 and 1200 × 1.15 = 1380.
        Assert.Equal((3450, 1380), PayOfAnHour());
        // Ten tries are more than the limit allows, so the number of successes is the limit
        // itself.
        Assert.Equal(plainTries + 4, Enumerable.Range(0, 10).Sum(_ => OfflineLogic.ClaimQuickPatrol(Ad).success));

        Clock.Fake(Clock.UtcNow.AddDays(30));
        Assert.Equal((3000, 1200), PayOfAnHour());
        Assert.Equal(plainTries, DBHelper.GetMaxQuickPatrol(Ad));

        // Sets the last collection back by exactly one hour before it claims, so each call
        // measures one hour, whatever was claimed earlier.
        static (long, long) PayOfAnHour()
        {
            Patrol.last_receive = MyTimeManager.Now.AddHours(-1);
            var paid = OfflineLogic.ClaimPatrol().data ?? new();
            return (paid.gold, paid.exp);
        }
    }

    /// <summary>
    /// The first patrol needs both reductions to be affordable with 6 stamina: 15 − 4 = 11 and half
    /// of 15 = 7.5 are each too much alone. Afterwards the price is 15 again, and of 3 + 1 patrols
    /// 3 are left.
    /// </summary>
    [Fact]
    public void AClanAddsAQuickPatrolAndMakesTheFirstCheaper()
    {
        var level = DBHelper.GetList<DBClanLevel>().First(row => row.level == 1);
        level.data.privileges =
        [
            new() { stat_type = nameof(ClanPrivilege.AdditionalQuickPatrol), stat_value = 1 },
            new() { stat_type = nameof(ClanPrivilege.FirstQuickPatrolStaminaReduce), stat_value = 4 },
            new() { stat_type = nameof(ClanPrivilege.FirstQuickPatrolStaminaReduce_Percent), stat_value = 0.5f },
        ];
        State.clan_data = new() { is_joined_clan = 1, clan_level = 1 };
        Data.stamina.value = 6;

        Assert.Equal(1, OfflineLogic.ClaimQuickPatrol(Stamina).success);
        Assert.Equal((15, 3), (PatrolUtils.GetStaminaPrice(), PatrolUtils.GetQuickPatrolsLeft(Stamina)));
    }

    [Fact]
    public void WithoutAServerTheDoorCallsAndThePopupPaysAndRaisesTheLevel()
    {
        Platform.Reachable = false;
        OpenPatrol();
        Assert.Equal(["Knight"], PatrolUtils.Deployed);

        Press("m_ImgReceive");
        // The experience paid by the claim lifts the player a level, so that popup comes on top
        // first and the patrol shows again once it has gone.
        SeeThrough(() => PopupManager.Top is PopupPlayerLevelUp);
        SeeThrough(() => PopupManager.Top is PopupPatrol);

        Assert.Equal(("off", 1), (Shown("m_ImgReceive")?.Look, Patrol.count_claim_normal));
    }

    /// <summary>
    /// Opening the popup sends the Knight out, which makes the plain 3000 an hour 3300. The reward
    /// that waits is exactly one hour's worth, so both figures must agree.
    /// </summary>
    [Fact]
    public void TheRateIsWhatAnHourPaysWithTheHeroesWhoWent()
    {
        OpenPatrol();
        Assert.Contains("3300/h", Words(PopupPatrol.instance?.Object));
        Assert.Equal(3300, PatrolUtils.GetWaitingReward()?.gold);
    }

    [Fact]
    public void AFullHourLightsTheDoorAndRemindsAPlayerWhoStaysAtHome()
    {
        // The free try by ad is marked as used, so the quick patrol button carries no badge and
        // its caption is its only word.
        Patrol.quick_patrol_time_ad = 1;
        OpenPatrol();
        Assert.Equal(["Quick"], Words(Shown("btnQuickPatrol")?.Object));
        Press("m_ImgReceive");
        SeeThrough(() => SceneHome.IsFree || PopupManager.Top is PopupPatrol);

        // The new level would bring new features.
        Data.level = 4;
        PopupPatrol.Dismiss();
        SeeThrough(() => SceneHome.IsFree);
        Seconds(3);
        Assert.DoesNotContain("!", Words(Shown("btnPatrol")?.Object));
        List<string> reminders = [];
        Reminders.getInstance().Shown += reminder => reminders.Add(reminder.Title);

        // The faked clock supplies the full hour. The 61 seconds played after it give the door and
        // the reminder time to notice.
        Clock.Fake(Clock.UtcNow.AddHours(1));
        Seconds(61);

        Assert.Contains("!", Words(Shown("btnPatrol")?.Object));
        Assert.Contains("Patrol found something", reminders);
    }

    [Fact]
    public void AQuickPatrolForStaminaCallsOnceADay()
    {
        Patrol.quick_patrol_time_ad = 1;
        // With nothing to collect and the ad used up, only the stamina patrol can call. OpenPatrol
        // itself checks that the door counts 1; having been opened, it counts 0 for the rest of
        // the day.
        Patrol.last_receive = MyTimeManager.Now;
        Data.stamina.value = 15;
        var door = Some(HomeDoors.Of(GameFeature.Patrol));
        OpenPatrol();
        Assert.Equal(0, door.CountWaiting());

        Clock.Fake(Clock.UtcNow.AddDays(1));
        Patrol.last_receive = MyTimeManager.Now;
        // The new day gives the tries back, the ad among them, so the ad has to be marked as used
        // again before the door is counted.
        PatrolUtils.CheckPatrol();
        Patrol.quick_patrol_time_ad = 1;
        Assert.Equal(1, door.CountWaiting());
        Data.stamina.value = 14;
        Assert.Equal(0, door.CountWaiting());
    }

    [Fact]
    public void AnOpenPopupWritesNothingUntilMidnightBringsNewQuickPatrols()
    {
        // All three tries are gone, so the button stays off until the day changes.
        Patrol.quick_patrol_time_stamina = 3;
        OpenPatrol();
        Press("btnQuickPatrol");
        Seconds(3);
        // After the report the server is level with the game. Were the open popup to write
        // anything in the next five seconds, the server would be behind again.
        DBHelper.ReportGameData();
        Seconds(5);
        Assert.Equal((false, "off"), (DBHelper.IsServerBehind, Shown("m_ImgReceive")?.Look));

        Clock.Fake(Clock.UtcNow.AddDays(1));
        Seconds(1.5f);

        Assert.Equal("claim", Shown("m_ImgReceive")?.Look);
        Assert.Contains("On patrol: Bags are full", Words(PopupPatrol.instance?.Object));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void OnlyAnAdThatWasWatchedPays(bool toItsEnd)
    {
        OpenPatrol();
        Press("btnQuickPatrol");
        long gold = Data.gold;

        WatchAd("m_ImgAdsReceive", toItsEnd);

        // 15000 is five plain hours of 3000 gold. The check asks for at least that much, since the
        // deployed hero raises the pay. An ad broken off must leave the try unused.
        Assert.Equal((toItsEnd, toItsEnd ? 0 : 1), (Data.gold >= gold + 15000, PatrolUtils.GetQuickPatrolsLeft(Ad)));
    }

    /// <summary>
    /// The stamina value of 3 is below the price of 15. Where unlimited stamina is allowed, the
    /// patrol is still granted and the value must not fall below zero. Where it isn't, the same
    /// patrol costs rubies and asks first. Both ways count against the shared limit.
    /// </summary>
    [Theory]
    [InlineData("1", "m_ImgReceive", 0)]
    [InlineData("0", "m_ImgRubyReceive", 1)]
    public void UnlimitedStaminaPaysUnlessRubiesMust(string allowed, string button, int forRubies)
    {
        Tune("allow_unlimited_stamina_quick_patrol", allowed);
        Data.stamina = new DBStamina { type = DBStamina.Unlimited, value = 3 };
        Data.ruby = 150;
        OpenPatrol();
        Press("btnQuickPatrol");

        Press(button);
        if (forRubies > 0) Press("BtnRuby");

        Assert.Equal((1, forRubies), (Patrol.quick_patrol_time_stamina, Patrol.count_quick_claim_ruby));
        Assert.True(Data.stamina.value >= 0);
    }

    [Fact]
    public void HeroesKeepToTheirPlacesAndTheFourthIsBought()
    {
        OfflineLogic.Grant(new OfferData { heroes = { ["Ninja"] = 1, ["Witch"] = 1, ["Snowy"] = 1 } }, "test");
        State.first_Patrol_hero = 1;
        // Santa is not among the heroes granted above, so he drops out of the saved list and the
        // others keep their order.
        Patrol.list_hero_patrol = ["Knight", "Santa", "Ninja"];
        OpenPatrol();
        Assert.Equal(["Knight", "Ninja"], PatrolUtils.Deployed);

        // Santa can't be chosen, and Snowy takes the third and last place. Witch then replaces
        // Snowy, the latest choice, and not the heroes before. The toast calls them by their shown
        // names, Yuki and Morga.
        Choose("btnAddHero", "Santa", "Snowy", "Witch");
        Assert.Equal("In place of Yuki: Morga", Toast.instance?.Text);
        Assert.Equal(["Knight", "Ninja", "Witch"], PatrolUtils.Deployed);
        Assert.False(PatrolUtils.Deploy("Snowy"));

        Press("btnBuySlot");
        Press("BtnBuy");
        SeeThrough(() => PopupManager.Top is PopupPatrol);
        Choose("btnAddHero", "Snowy");
        // The expression is null only if both buttons are gone: no place is left to buy and none
        // to fill.
        Assert.Null(Shown("btnBuySlot") ?? Shown("btnAddHero"));

        float bonus = Patrol.bonus_patrol_rate;
        // Choosing a hero who is already out takes him back. The rest move up in order, and the
        // bonus falls with him.
        Choose("ItemHeroKnight", "Knight");
        Seconds(1);
        KillAndStart();
        Assert.Equal(["Ninja", "Witch", "Snowy"], PatrolUtils.Deployed);
        Assert.True(Patrol.bonus_patrol_rate < bonus);
    }

    [Fact]
    public void TheTutorialLeadsToTheFirstCollection()
    {
        OpenPatrol();
        Escape();
        GamePlayerPrefs.SetFlag(GamePlayerPrefs.SHOULD_SHOW_TUT, true);
        Assert.True(TutorialTrigger.Trigger("unlock_feature_Patrol"));
        foreach (string target in new[] { "btnPatrol", "m_ImgReceive" })
        {
            // The mask reaches each target only after some play, so the press waits until it
            // points at the expected button.
            PlayUntil(() => PopupTutorialMask.instance?.Target?.Object.Name == target);
            Press(PopupTutorialMask.instance?.Target);
        }
        Assert.Equal((1, false), (Patrol.count_claim_normal, PopupTutorialMask.m_IsTutShowing));
    }

    /// <summary>
    /// Clears away open popups and enters by the door. Something must be waiting for the player
    /// when this is called, or the check of the count fails.
    /// </summary>
    static void OpenPatrol()
    {
        GoHome();
        while (PopupManager.Top is not null) Escape();
        Assert.Equal(1, HomeDoors.Of(GameFeature.Patrol)?.CountWaiting());
        Press("btnPatrol");
    }

    /// <summary>
    /// Opens the choice of heroes at the given place, presses the heroes in the given order and
    /// leaves by Escape. The order matters, because a later hero can push out an earlier one.
    /// </summary>
    static void Choose(string place, params string[] heroes)
    {
        Press(place);
        foreach (string hero in heroes) Some(Shown($"ItemHero{hero}")).Press();
        Escape();
    }
}
