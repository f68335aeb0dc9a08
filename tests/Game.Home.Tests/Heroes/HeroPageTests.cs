using Gildrun.Battle.Characters;
using Gildrun.Battle.Run;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Equipment;
using Gildrun.Meta.Heroes;
using Gildrun.Meta.Shop;
using Gildrun.Rules;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Tests;

public sealed class HeroPageTests : HomeTest
{
    static HeroModel Current => DBHelper.GetCurrentHero()!;

    static HeroModel Ninja => DBHelper.GetHeroByNameCode("Ninja")!;

    [Fact]
    public void ChoosingAnOwnedHeroSticksAndLookingAtALockedOneChangesNothing()
    {
        DBHelper.SavePlayerHero(DBPlayerHero.New(DBHelper.GetPlayerId(), "Ninja"));
        Open();

        Press("ItemHeroNinja");
        Press("ItemHeroWitch");
        Assert.Equal("Witch", Assert.Single(SceneObject.FindAll<HeroController>()).m_HeroData.m_NameCode);
        Escape();

        Assert.Equal("Ninja", Current.m_NameCode);
        Assert.Empty(SceneObject.FindAll<HeroController>());
    }

    [Theory]
    [InlineData("Knight")]
    [InlineData("Ninja")]
    public void HammeredEnterSendsNoOtherHeroIntoTheFight(string name)
    {
        DBHelper.SavePlayerHero(DBPlayerHero.New(DBHelper.GetPlayerId(), "Ninja"));
        Data.gold = 0;
        Tap(Key.Down);
        var page = Open();
        page.OnSelectHero(DBHelper.GetHeroByNameCode(name));
        Hammer(presses: 8, every: 0.4f);
        Assert.Equal(name, Current.m_NameCode);
    }

    [Fact]
    public void ASlowDoubleClickOnEvolveShowsTheNewStarAndNoShortage()
    {
        var page = Open();
        int before = Current.m_Evolve;
        DBHelper.SetHeroShard(Current.m_NameCode, OfflineLogic.CheckEvolveStatus(Current).need_shard);
        page.ClickTabEvolve();
        Seconds(1);
        Hammer(Some(Shown("m_BtnEvolve")).Rect.CanvasCenter, presses: 2, every: 0.6f);
        Assert.Equal((before + 1, page), (Current.m_Evolve, PopupManager.Top));

        Press("m_BtnEvolve");
        Assert.IsType<PopupNotEnoughResource>(PopupManager.Top);
    }

    [Fact]
    public void ACallBeyondTheRowsEndLeadsToWhoCalls()
    {
        Open().Hide();
        var last = DBHelper.GetAllPlayersHeroModels().Last();
        DBHelper.SetHeroShard(last.m_NameCode, DBHelper.GetHeroShardUnlock(last.m_Rarity));
        Open();

        Press("m_CallBehind");
        Seconds(0.5f);
        Press($"ItemHero{last.m_NameCode}");
        Assert.Equal(last.m_NameCode, PopupHeroes.getInstance().Selected.m_NameCode);
        Assert.Null(Shown("m_CallBehind"));
    }

    [Fact]
    public void OnlyANewFigureMakesAnEntrance()
    {
        var page = Open();
        Assert.Equal([true, false], new[] { Ninja, Ninja }.Select(Enters));

        bool Enters(HeroModel hero)
        {
            page.OnSelectHero(hero);
            return page.Object.GetAllInChildren<HeroPreview>()[0].m_Hero?.m_SkeletonAnim.Current().Name == HeroAnimUtils.APPEAR;
        }
    }

    [Fact]
    public void TwoPressesInAFramePayOnlyWhatIsThereAndABonusLevelIsPresented()
    {
        Raise(level: 4);
        var price = DBHelper.GetHeroUpgradeAt(4)!;
        Data.gold = price.price;
        State.hero_material = price.material;
        float health = Current.CalcStats().m_HP;
        var page = Open();
        float own = Current.GetStatHeroOnly()["hp"];
        string gain = page.Object.GetAllInChildren<Label>().Find(label => label.Object.Name == "m_TxtHealthGain")!.Text;

        page.ClickLevelUp();
        Assert.Contains($"+{(int)Current.CalcStats().m_HP - (int)health}", Words(PopupUpgradeHeroResult.instance?.Object));
        Assert.Equal($"+{(int)Current.GetStatHeroOnly()["hp"] - (int)own}", gain);
        page.ClickLevelUp();

        Assert.Equal((5, 0, 0), (Current.m_Level, Data.gold, State.hero_material));
    }

    [Theory]
    [InlineData(true, 3)]
    [InlineData(false, 2)]
    public void AFreeLevelComesOnlyForAWholeAd(bool toItsEnd, int level)
    {
        Raise(level: 2);
        Data.gold = 0;
        DBHelper.GetAdUpgradeData("UpgradeHero").SetCumulativeNormalUpgrade(3);
        Open();
        Assert.False(Shows("m_BtnLevelUp"));

        WatchAd("m_BtnFreeAdLevelUp", toItsEnd);

        Assert.Equal((level, toItsEnd), (Current.m_Level, Shows("m_BtnLevelUp")));
    }

    [Fact]
    public void HammeredEnterPaysTheLevelsInGoldAndNoneWithATokenButAnArrowLeadsThere()
    {
        Raise(level: 2);
        Data.gold = DBHelper.GetHeroUpgradeAt(2)!.price;
        State.hero_material = 1000;
        State.skip_ads_token = 2;
        DBHelper.GetAdUpgradeData("UpgradeHero").SetCumulativeNormalUpgrade(3);
        Tap(Key.Down);
        Open();
        Seconds(2);
        Hammer(presses: 5, every: 2);
        Assert.Equal((3, 2, true), (Current.m_Level, State.skip_ads_token, Shows("m_BtnFreeAdLevelUp")));

        for (int step = 0; step < 4; step++) Tap(Key.Down);
        Assert.Equal("m_BtnFreeAdLevelUp", Focus.Selected?.Object.Name);
        Tap(Key.Enter);
        Seconds(1);
        Assert.Equal((4, 1), (Current.m_Level, State.skip_ads_token));
    }

    [Fact]
    public void TheLastAdUnlocksAndFromThenOnTheStoreSells()
    {
        DBHelper.SetHeroAdByNamecode("Ninja", OfflineLogic.GetMissingHeroAds(Ninja) - 1);
        var page = Open();
        Press("ItemHeroNinja");
        Assert.False(Shows("m_BtnUnlockByIAP"));

        WatchAd("m_BtnUnlockByAd");
        SeeThrough(() => !PopupUnlockHero2.IsOpen);
        Assert.Equal(("Knight", false), (Current.m_NameCode, Shows("m_FightsNow")));

        // Nor does he fight because the player comes back to him from elsewhere.
        var comeBack = page.Return;
        Escape();
        comeBack();
        Seconds(1.5f);
        Assert.Equal(("Knight", false), (Current.m_NameCode, Shows("m_FightsNow")));
        Press("m_BtnChoose");
        Assert.Equal(("Ninja", true, false), (Current.m_NameCode, Shows("m_FightsNow"), Shows("m_BtnChoose")));

        Press("ItemHeroWitch");
        Assert.False(Shows("m_BtnUnlockByAd"));
        Press("m_BtnUnlockByIAP");
        Escape();
        Assert.Equal((2, 0), (DBHelper.GetListPlayerHeros().Count, State.purchase_count));

        Press("m_BtnUnlockByIAP");
        PopupDemoStore.getInstance().ClickBuy();
        SeeThrough(() => !PopupUnlockHero2.IsOpen && DBHelper.GetListPlayerHeros().Count == 3);
        Press("ItemHeroWitch");
        Assert.Equal("Witch", Current.m_NameCode);
        Assert.Equal(1, State.purchase_count);
    }

    [Fact]
    public void TokensForAHeroGoWhenThePlayerAgreesAndOpenNoShop()
    {
        int missing = OfflineLogic.GetMissingHeroAds(Ninja);
        State.skip_ads_token = 3;
        Open();
        Press("ItemHeroNinja");
        Assert.Equal($"3/{missing}", Part<Label>("m_TxtAdCount").Text);

        Press("m_BtnUnlockByAd");
        Assert.Contains($"3 of the {missing} ads", PopupGiveUp.instance?.Message);
        Press("m_BtnRight");
        Assert.Equal(3, State.skip_ads_token);

        Press("m_BtnUnlockByAd");
        Press("m_BtnLeft");
        Assert.Equal((0, $"3/{missing}"), (State.skip_ads_token, Part<Label>("m_TxtAdCount").Text));
        Assert.False(PopupShopSkipAds.IsOpen);
    }

    [Fact]
    public void EveryHeroCanBeReadOnBothTabsAtEveryStepOfHisSkill()
    {
        var page = Open();
        var skill = Part<HeroSkillCard>("m_Skill");
        foreach (var hero in DBHelper.GetListHero())
        {
            page.OnSelectHero(hero);
            Action[] steps = [page.ClickTabHero, skill.NextHeroSkillLevel, skill.NextHeroSkillLevel, page.ClickTabEvolve];
            foreach (var step in steps)
            {
                step();
                Frames(2);
                var faults = ScreenFaults.Of(page.Object);
                Assert.True(faults.Count == 0, $"{hero.m_NameCode}: {string.Join("\n", faults)}");
            }
        }
    }

    [Fact]
    public void WhoLeafsThroughASkillByEnterPaysForNoLevelAtItsEnd()
    {
        DBHelper.SavePlayerHero(DBPlayerHero.New(DBHelper.GetPlayerId(), "Ninja"));
        Data.gold = 50_000;
        State.hero_material = 50;
        Open().OnSelectHero(Ninja);
        Tap(Key.Down);
        Focus.Selected = Shown("m_BtnNextSkill");
        for (int press = 0; press < 3; press++)
        {
            Seconds(1.2f);
            Tap(Key.Enter);
            Assert.NotNull(Focus.Selected?.Object.GetInParent<HeroSkillCard>());
        }
        Assert.Equal(50_000, Data.gold);
    }

    [Theory]
    [InlineData(1, 1, 0, true)]
    [InlineData(0, 1, 0, false)]
    [InlineData(1, 2, 0, false)]
    [InlineData(1, 1, 3, false)]
    public void AHeroIsForHireAfterALossWithOnlyOne(int losses, int heroes, int hires, bool isOffered)
    {
        Lose(losses);
        if (heroes > 1) DBHelper.SavePlayerHero(DBPlayerHero.New(DBHelper.GetPlayerId(), "Ninja"));
        for (int count = 0; count < hires; count++) OfflineLogic.HireHero();

        Assert.Equal(isOffered, PopupHireHero.CheckCanShow());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void TheRunStartsWithOrWithoutTheHiredHeroWhoIsNotKept(bool hires)
    {
        GoHome();
        Lose(1);
        int stamina = Data.stamina.value;
        Hub.ClickStart();
        Tap(Key.Escape);
        Assert.Equal((true, stamina), (PopupHireHero.IsOpen, Data.stamina.value));

        Seconds(1);
        WatchAd("m_BtnHire", toItsEnd: hires);
        if (!hires) Escape();

        Assert.Equal((stamina - 5, hires, hires ? 2 : 3), (Data.stamina.value, RunData.m_IsUsingHiredHero, HireHeroUtils.GetHiresLeft()));
        Assert.Equal(("Knight", 1), (Current.m_NameCode, DBHelper.GetListPlayerHeros().Count));
    }

    [Fact]
    public void WhoLeavesTheOfferForTheShopStartsNoRun()
    {
        GoHome();
        Lose(1);
        State.SetUnlockedFeature(GameFeature.Shop);
        int stamina = Data.stamina.value;
        Hub.ClickStart();
        Seconds(1);
        PopupShopSkipAds.Show("hire_hero");
        Seconds(0.5f);
        Press("m_SceneShop");

        Assert.Equal((true, false, stamina), (UIShop.Shown is not null, InGameManager.IS_TO_GAME, Data.stamina.value));
    }

    static PopupHeroes Open()
    {
        var page = PopupHeroes.Open();
        Seconds(1.5f);
        return page;
    }

    static void Raise(int level)
    {
        var row = DBHelper.GetListPlayerHeros()[0];
        row.level = level;
        DBHelper.SavePlayerHero(row);
        Data.level = 9;
    }

    static void Lose(int runs)
    {
        Clear(worlds: 1);
        Data.level = 3;
        State.count_seri_lose = runs;
    }
}
