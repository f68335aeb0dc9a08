using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Heroes;
using Gildrun.Meta.Home;
using Gildrun.Meta.Talents;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.Tests;

public sealed class TalentScreenTests : HomeTest
{
    const float Draw = 3.5f;

    static SceneUpgrade Screen => SceneObject.FindAll<SceneUpgrade>().Single();

    static int Learned => UserData.GetUpgradeNumber() + 1;

    [Fact]
    public void TheDrawHoldsTheScreenAndGivesNothingAwayBeforeItsEnd()
    {
        Open(gold: 10_000);
        int powers = 0;
        Messages.Observe(this, GameEvent.EVENT_HERO_MAIN_STAT_CHANGED, () => powers++);

        Screen.ClickUpgrade();
        Screen.ClickUpgrade();
        Seconds(1);
        Assert.Equal((1, 0), (Learned, powers));
        Assert.DoesNotContain("Strength", Words(Screen.Object));
        Assert.False(Controls.Click(Shown("BtnBattle")!));

        Seconds(Draw);
        Assert.Equal((true, 1), (PopupUpgradeTalent.IsOpen, powers));
        Escape();
        Assert.Contains("Strength", Words(Screen.Object));
        Assert.True(Shown("BtnTalent")!.Rect.Size.X > Shown("BtnBattle")!.Rect.Size.X, "The chosen tab is the wide one");
        Press("BtnBattle");
    }

    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 0)]
    public void AnAdLocksTheScreenAndPaysOnlyWhenItIsWatched(bool toItsEnd, int learned)
    {
        UserData.SetUpgradeNumber(0);
        DBHelper.GetAdUpgradeData("Talent").SetCumulativeNormalUpgrade(3);
        Open(gold: 0);
        Assert.Null(Shown("btnUpgrade"));

        Press("btnFreeAdUpgrade");
        Assert.True(SceneUpgrade.IS_DOING_UPGRADE);
        FinishAd(toItsEnd);
        Seconds(Draw);

        Assert.Equal((learned, toItsEnd, false), (Learned - 1, PopupUpgradeTalent.IsOpen, SceneUpgrade.IS_DOING_UPGRADE));
    }

    [Theory]
    [InlineData(true, 8)]
    [InlineData(false, 3)]
    public void ThreeSkipsBringTheQuickLessonOnce(bool accepts, int learned)
    {
        Open(gold: 100_000);
        for (int skips = 0; skips < 3; skips++)
        {
            Press("btnUpgrade");
            Press("btnSkip");
            Seconds(2);
            Escape();
        }
        Assert.True(PopupQuickTalentAd.IsOpen);

        if (accepts) WatchAd("btnWatchAd");
        else Escape();

        Assert.Equal((learned, accepts, 0), (Learned, PopupUpgradeTalent2.IsOpen, State.talent_skip_count));
        Assert.Contains($"Talents learned: {learned}", Words(Screen.Object));
    }

    [Theory]
    [InlineData(0.4f)]
    [InlineData(0.8f)]
    public void WhoGoesOnLearningIsHeardAtHisOwnBeat(float beat)
    {
        Open(gold: 100_000);
        var place = Some(Shown("btnUpgrade")).Rect.CanvasCenter;
        for (float spent = 0; spent < 20; spent += beat)
        {
            Controls.Click(place);
            Seconds(beat);
        }
        Assert.InRange(Learned, 3, 20);
    }

    [Fact]
    public void EveryTalentCanBeBoughtAndGivesWhatItsResultSays()
    {
        Open(gold: int.MaxValue);
        Data.level = 999;
        State.rune = 99;
        var bare = DBHelper.GetCurrentHero()!.CalcStats();
        Dictionary<string, float> read = [];
        while (OfflineLogic.DoUpgrade(OfflineLogic.CheckUpgradeStatus()).data?.player_upgrade is { } talent)
        {
            PopupUpgradeTalent.getInstance().Show(talent, skipBtnPressed: false);
            Assert.Equal(read.GetValueOrDefault(talent.upgrade_name), Number("m_LbStat"));
            read[talent.upgrade_name] = Number("m_LbStatChange");
        }
        Escape();
        Screen.UpdateStatus();

        var hero = DBHelper.GetCurrentHero()!.CalcStats();
        Assert.Equal(DBHelper.GetListUpgrades().Count, Learned);
        Assert.Equal(read["Strength"] + read["Fury"] + read["StartPerk"] + read["RerollPerk"], hero.m_Dmg - bare.m_Dmg);
        Assert.Equal(read["Vitality"] + read["Endurance"], hero.m_HP - bare.m_HP);
        Assert.Equal(read["Guard"], hero.m_Stat_Armor - bare.m_Stat_Armor);
        Assert.Equal(read["Swiftness"] / 100 * bare.m_MoveSpeed, hero.m_MoveSpeed - bare.m_MoveSpeed, 0.002f);
        Assert.Equal((true, true), (UpgradeUtils.HasStartPerk(), UpgradeUtils.HasRerollPerk()));
        Assert.Null(Shown("btnUpgrade"));
        Assert.Contains("You know them all", Words(Screen.Object));

        float Number(string label) => float.Parse(Part<Label>(label).Text.Replace("Also: Attack +", "").TrimEnd('%'));
    }

    [Fact]
    public void AHundredVisitsToTalentsAndHeroesLeaveNothingBehind()
    {
        Open(gold: 0);
        AssertLeavesNothing(Visit);

        static void Visit()
        {
            Hub.OpenTab(SceneHome.HomeSubScreen.Loadout);
            PopupHeroes.Open().OnSelectHero(DBHelper.GetListHero()[^1]);
            Escape();
            Hub.OpenTab(SceneHome.HomeSubScreen.Talent);
            Frames(2);
        }
    }

    [Fact]
    public void EnterAloneLearnsSkipsAndGoesOn()
    {
        Open(gold: 10_000);
        Tap(Key.Enter);
        Seconds(0.4f);
        Tap(Key.Enter);
        Seconds(2.5f);
        Assert.Equal((1, 1, true), (Learned, State.talent_skip_count, PopupUpgradeTalent.IsOpen));

        Tap(Key.PadA);
        Assert.False(PopupUpgradeTalent.IsOpen);
    }

    [Fact]
    public void WhileNothingCanBeLearnedTheKeysBeginWithATalentAndStayWithTheOneThatHasTold()
    {
        Open(gold: 100_000);
        for (int talents = 0; talents < 20; talents++) OfflineLogic.DoUpgrade(OfflineLogic.CheckUpgradeStatus());
        Data.level = 1;
        Hub.OpenTab(SceneHome.HomeSubScreen.Battle);
        Seconds(1);
        Tap(Key.Down);
        Hub.OpenTab(SceneHome.HomeSubScreen.Talent);
        Seconds(1);
        var first = Marked();
        Tap(Key.Right);
        var second = Marked();
        Assert.NotEqual(first, second);
        Tap(Key.Enter);
        Seconds(1);
        Tap(Key.Enter);
        Seconds(1);
        Assert.Equal(second, Marked());

        static string Marked() => Some(Focus.Selected?.Object.Get<ItemUpgrade>()).GetNameCode();
    }

    [Fact]
    public void AShareAndAGainInSpeedAreReadInPerCent()
    {
        Assert.Equal("2%", TalentWords.Amount(new DBStat { op = "percent" }, 0.02f));
        Assert.Equal("13.3%", TalentWords.Amount(TalentWords.StatAt("Swiftness", 40)!, 0.4f));
    }

    [Fact]
    public void RunsWithdrawAFreeTalentThatIsPassedOver()
    {
        UserData.SetUpgradeNumber(0);
        DBHelper.GetAdUpgradeData("Talent").SetCumulativeNormalUpgrade(3);
        Open(gold: 0);
        Assert.NotNull(Shown("btnFreeAdUpgrade"));
        Assert.False(UpgradeUtils.ShouldShowNotiUpgrade());

        UpgradeUtils.IncreasePlayModeCount(3);

        Assert.False(OfflineLogic.CheckUpgradeStatus().can_free_ad_upgrade);
    }

    static void Open(long gold)
    {
        Data.level = 9;
        Data.gold = gold;
        State.rune = 1;
        GameFeaturesUtils.GetListNewFeatureUnlock().ForEach(GameFeaturesUtils.SetUnlockFeature);
        GoHome();

        // At this level an offer greets him.
        PopupManager.CloseDialogs();
        Hub.OpenTab(SceneHome.HomeSubScreen.Talent);
        Seconds(1);
        Assert.Empty(ScreenFaults.Of(Screen.Object));
    }
}
