using System.Numerics;
using Gildrun.Battle.Modes;
using Gildrun.Battle.Run;
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.DevTools;
using Gildrun.Meta.ArenaEndless;
using Gildrun.Meta.Shop;
using Gildrun.Meta.Testers;
using Gildrun.Services;
using Gildrun.Startup;

namespace Gildrun.Tests;

public sealed class TestToolTests : ScreenTest
{
    [Fact]
    public void AnotherWeaponIsForThisRunOnly()
    {
        string own = DBHelper.GetPlayerEquipment().weapon;
        PopupTestWeapon.Open();
        Seconds(0.5f);
        Assert.True(InGameManager.IS_PAUSE);
        Assert.DoesNotContain(PopupTestWeapon.getInstance().Cards, card => card.m_PerkData.m_PerkName == PerkType.Crossbow);

        Click(PopupTestWeapon.getInstance().Cards.First(card => card.m_PerkData.m_PerkName == PerkType.IronMace));
        Seconds(1);
        Assert.True(BattleRuns);
        Assert.Equal(WeaponPoseType.melee_2, Hero.m_CurrentWeapon.m_Pose);
        Assert.Equal(PerkType.IronMace, Assert.Single(RunData.m_ListPerks, perk => perk.m_Category == PerkCategory.Weapon).m_PerkName);
        Assert.Equal(own, DBHelper.GetPlayerEquipment().weapon);
        Assert.DoesNotContain(DBHelper.GetListPlayerEquipmentItems(), item => item.m_NameCode == nameof(PerkType.IronMace));
    }

    [Fact]
    public void TheWeaponTestSparesTheHeroAndLeavesTheSaveAlone()
    {
        UserData.SetBestWorld(9);
        UserData.SaveCurWorldID(8);
        RunData.ClearMissionData();
        string before = Json.Write(Data);
        List<int> grounds = [];
        for (int round = 0; round < 3; round++)
        {
            Enter(round == 0 ? SceneTestWeapon.Launch : LoseTest);
            Hero.m_SkillsController.DeactiveSkill();
            PlayUntil(() => Hero.m_CurrentWeapon.m_NameCode == "Crossbow");
            grounds.Add(RunData.m_CurWorld);

            Hurt(0.5f);
            Assert.Equal("IronMace", Hero.m_CurrentWeapon.m_NameCode);
            Assert.Single(RunData.m_ListPerks, perk => perk.m_Category == PerkCategory.Weapon);
            Hurt(0.1f);
            Assert.Equal(0.25f, Health / Hero.m_HeroData.m_HP, 2);
            Assert.Equal("IronMace", Hero.m_CurrentWeapon.m_NameCode);
        }
        State.is_tester = 1;
        UITestInGame.TryOpen();
        UITestInGame.getInstance().OnClickTestWin();
        Seconds(5);
        State.is_tester = 0;

        Assert.Equal(3, grounds.Distinct().Count());
        Assert.Equal("", GamePlayerPrefs.GetCurMissionStats());
        Assert.Equal(before, Json.Write(Data));
    }

    [Theory]
    [InlineData(GameMode.StoryMode)]
    [InlineData(GameMode.BossRaid)]
    [InlineData(GameMode.Endless)]
    [InlineData(GameMode.DailyChallenge)]
    public void ARunIsPlayedAgainFromItsTextAlsoWhenItWasPaid(GameMode mode)
    {
        RunData.GoOnAs(mode);
        foreach (var hero in DBHelper.GetListHeroConfigs().Take(3))
        {
            Outfit.Own(hero.hero_name_code);
            EndlessUtils.Toggle(hero.hero_name_code, replaced: null);
        }
        if (mode == GameMode.DailyChallenge) State.GetDailyChallengeData().ResetData();
        Enter(mode switch
        {
            GameMode.BossRaid => SceneBossRaidMode.Open,
            GameMode.Endless => SceneEndlessMode.Open,
            _ => () => SceneStoryMode.Open(),
        });
        var (first, run) = (Scene, RunData.m_RunID);
        first.SaveRun();
        string text = GamePlayerPrefs.GetCurMissionStats();
        UserData.SetDataString(UserData.LAST_PAID_RUN, run);

        // In the middle of another battle, which must not write itself over it.
        RunData.GoOnAs(GameMode.StoryMode);
        Begin();
        var other = Scene;
        Assert.False(FirstScene.PlaySavedRun(text[..^5]));
        Assert.Equal((GameMode.StoryMode, false), (RunData.m_GameMode, Scene.IS_ENDED_GAME));
        if (mode == GameMode.DailyChallenge)
        {
            DailyChallengeUtils.CheckDailyChallengeTime();
            Clock.Fake(Clock.UtcNow.AddDays(1));
            Assert.False(FirstScene.PlaySavedRun(text));
            Assert.False(Scene.IS_ENDED_GAME);
            return;
        }

        Assert.True(FirstScene.PlaySavedRun(text));
        PlayUntil(() => InGameManager.Battle is { MISSION_STARTED: true } now && !ReferenceEquals(now, other) || SkipBriefing(), 30);
        Assert.IsType(first.GetType(), Scene);
        Assert.Equal(mode, RunData.m_GameMode);
        Assert.NotEqual(run, RunData.m_RunID);
    }

    [Fact]
    public void ATestedAdTakesNoTokenAndTheBattleWaitsBehindWhateverItBrings()
    {
        (Data.level, State.skip_ads_token) = (7, 1);
        GameConfigManager.AD_WATCHED_IN_SESSION = GameConfigManager.getInstance().CF_AD_WATCH_TO_SHOW_SKIP_ADS;
        UITestGame.getInstance().ShowLayoutTest(UITestGame.LayoutTest.TestAd);
        SceneObject.FindAll<UITestAds>(includeHidden: true).Single().OnClickRewardedAd();
        Assert.True(PopupShopSkipAds.IsOpen);
        Assert.False(BattleRuns);

        PopupShopSkipAds.getInstance().OnClickWatchAds();
        Assert.True(PopupAd.IsOpen);
        Assert.False(BattleRuns);
        Seconds(PopupAd.Seconds + 0.5f);
        PopupAd.getInstance().ClickClose();
        Seconds(1);
        Assert.Equal((true, 1), (BattleRuns, State.skip_ads_token));
    }

    [Fact]
    public void ABattleThatComesUpBehindAnAdWaitsForIt()
    {
        var last = Scene;
        SceneTestWeapon.Launch();
        PopupAd.Play(hasPrize: true, null);
        PlayUntil(() => InGameManager.IS_ON_GAME && InGameManager.Battle is { } now && !ReferenceEquals(now, last), 20);
        Assert.False(BattleRuns);

        Seconds(PopupAd.Seconds);
        PopupAd.getInstance().ClickClose();
        Seconds(1);
        Assert.True(BattleRuns);
    }

    [Fact]
    public void ASceneThatIsLeftFromAPauseStandsStillToTheEnd()
    {
        PopupTestPerk.Open();
        SceneConfig.LoadScene(SceneConfig.SCENE_HOME);
        Assert.False(BattleRuns);
        PlayUntil(() => InGameManager.Battle is null);
        Assert.True(BattleRuns);
    }

    [Fact]
    public void WhoeverTypesDoesNotSteer()
    {
        var field = Template.Define("Scenes/Typing", "<Canvas><TextField name=\"m_Any\" width=\"200\"/></Canvas>")!
            .Instantiate().FindBelow("m_Any")!.Get<TextField>()!;
        Controls.Press(Key.D);
        Frames(1);
        Assert.NotEqual(Vector2.Zero, Controls.Axis);
        field.Edit();
        Assert.Equal(Vector2.Zero, Controls.Axis);
        Controls.Release(Key.D);
    }

    [Fact]
    public void APickerThatStaysShutStopsNothing()
    {
        KillHero();
        Scene.DoMissionFail();
        PopupTestPerk.Open();
        Assert.False(PopupTestPerk.IsOpen || InGameManager.IS_PAUSE);
    }

    static void LoseTest() => Hero.DoDie();

    static void Hurt(float healthLeft)
    {
        Hero.m_HeroDataCurrent.m_HP = healthLeft * Hero.m_HeroData.m_HP;
        Hero.m_OnHitted?.Invoke(Hit(0));
    }
}
