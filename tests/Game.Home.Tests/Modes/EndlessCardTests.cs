using Gildrun.Battle.Run;
using Gildrun.Data;
using Gildrun.DevTools;
using Gildrun.LocalServer;
using Gildrun.Meta.ArenaEndless;
using Gildrun.Meta.Home;
using Gildrun.Net;
using Gildrun.UI;

namespace Gildrun.Tests;

/// <summary>The tower's card: the party, the season and the way in.</summary>
public sealed class EndlessCardTests : HomeTest
{
    public EndlessCardTests()
    {
        MeetTheServer();
        Data.level = 12;
        Data.ruby = 0;
        Clear(worlds: 5);
        foreach (string hero in new[] { "Ninja", "Hunter", "Witch" }.Where(name => DBHelper.GetHeroConfigByNameCode(name) is not null))
            Outfit.Own(hero);
        while (GameFeaturesUtils.GetListNewFeatureUnlock() is [_, ..] due) due.ForEach(GameFeaturesUtils.SetUnlockFeature);
        GoHome();
        PopupDailyEvent.Open();
        Seconds(2);
    }

    static SceneObject Card => PopupDailyEvent.getInstance().Object.GetInChildren<EndlessMode>()!.Object;

    static EndlessData Season => State.GetEndlessData();

    [Fact]
    public void WhoHasNoPartyIsShownItsPlaceAndThenClimbsForTenStamina()
    {
        Press("btnPlay", Card);
        Assert.IsType<PopupEndlessHeroEquip>(PopupManager.Top);
        Press("m_Button");
        foreach (string hero in new[] { "Knight", "Ninja" })
        {
            Press($"ItemHero{hero}");
            Press("BtnClose");
            if (EndlessUtils.Deployed.Count < 2) Press("btnAddHero", Card);
        }
        Assert.Equal(["Knight", "Ninja"], EndlessUtils.Deployed);

        float stamina = Data.stamina.value;
        Press("btnPlay", Card);
        PlayUntil(() => InGameManager.Battle is not null);
        Assert.Equal((stamina - 10, 2), (Data.stamina.value, InGameManager.getInstance().m_ListHeroParty.Count));
        Assert.Equal(EndlessSeasonManager.getInstance().m_ListPerkBan, RunData.m_ListPerkBan);
        Assert.NotEmpty(RunData.m_ListPerkBan);
        Assert.DoesNotContain(RunData.m_ListAllPerks, perk => RunData.m_ListPerkBan.Contains(perk.m_PerkName));
    }

    [Fact]
    public void TheFourthPlaceIsSoldWhenThreeAreTaken()
    {
        TakeThree();
        Press("btnBuySlot", Card);
        Press("BtnBuy");
        SeeThrough(() => PopupManager.Top is PopupDailyEvent);
        Assert.Equal(4, EndlessUtils.OpenSlots);
        Assert.NotNull(Shown("btnAddHero", Card));
    }

    [Fact]
    public void WhoGoesDownTheTripsByKeysPassesThePartyAndNoOfferForMoney()
    {
        TakeThree();
        List<string?> passed = [];
        while (passed.Count < 4)
        {
            Tap(Key.Down);
            Seconds(0.5f);
            passed.Add(Focus.Selected?.Object.Name);
        }
        Assert.Equal(("btnEnterArena", "btnPlay", "btnStart"), (passed[0], passed[2], passed[3]));
        Assert.StartsWith("ItemHero", passed[1]);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ANewSeasonForgetsTheOldRecordAndBringsItsRules(bool isEntered)
    {
        int season = Season.season_id;
        Season.local_high_score = new EndlessHighScore { floor = 9, time_play = 600 };
        PopupDailyEvent.getInstance().UpdateCards();
        Seconds(2);
        Assert.Contains("Floor 9", Words(Card));

        var rules = EndlessSeasonManager.getInstance();
        rules.Take(new EndlessSeasonInfoData
        {
            id = season,
            end_date = Clock.UtcNow.AddDays(1),
            data = new() { perk_ban = "Axe,7,axe,Nobody", perk_limit = 9 },
        });
        Assert.Equal([PerkType.Axe], rules.m_ListPerkBan);
        Assert.Equal(6, rules.m_PerkLimit);
        rules.Take(new EndlessSeasonInfoData { id = season, end_date = Clock.UtcNow.AddDays(1) });
        Assert.Empty(rules.m_ListPerkBan);

        if (!isEntered)
            ServerLink.Current.Local!.Switches.Fault = request => request.Path == "/endless-mode/create" ? new Fault(FaultKind.Status500) : null;
        Clock.Fake(Clock.UtcNow.AddDays(14));
        PopupDailyEvent.getInstance().UpdateCards();
        Seconds(2);
        Assert.Equal((season + 1, 0), (Season.season_id, Season.local_high_score.floor));
        Assert.NotEmpty(rules.m_ListPerkBan);
        Assert.Contains("Not on the list yet", Words(Card));
    }

    [Theory]
    [InlineData(15, 12, 15)]
    [InlineData(12, 15, 15)]
    public void TheBetterOfTheTwoRecordsStays(int local, int server, int best)
    {
        Season.local_high_score = new EndlessHighScore { floor = local, time_play = 60 };
        Assert.Equal(best, EndlessUtils.Reconcile(server));
        Assert.Equal(best, Season.local_high_score.floor);
    }

    static void TakeThree()
    {
        foreach (string hero in DBHelper.GetListPlayerHeros().Select(row => row.hero_name_code).Take(3)) EndlessUtils.Toggle(hero, replaced: null);
        PopupDailyEvent.getInstance().UpdateCards();
        Seconds(1);
    }
}
