/*
 * Checks the story scene under other run modes, along with hero switching, gear, the timer, the
 * designers' tools and the campaign. Launch sets the mode and a challenge model in RunData and
 * only then begins the battle, because the scene is built from them; smaller tests change the
 * state of the battle that already runs. Hero and Scene stand for whatever is current, so a test
 * that replaces the hero keeps the old one in a local before it does so.
 */
using System.Numerics;
using Gildrun.Battle.Characters;
using Gildrun.Battle.Enemies;
using Gildrun.Battle.Modes;
using Gildrun.Battle.Run;
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Startup;

namespace Gildrun.Tests;

/// <summary>What the story scene does for the launchers other than the story's.</summary>
public sealed class OtherModeTests : ScreenTest
{
    [Theory]
    [InlineData(GameMode.Challenge, "1. ")]
    [InlineData(GameMode.GoldRush, "Gold")]
    [InlineData(GameMode.DailyChallenge, "Daily")]
    [InlineData(GameMode.TrialMode, "1. ")]
    public void EachModeIsPlayedWonAndLeft(GameMode mode, string title)
    {
        Launch(mode);
        Hero.CAN_NOT_DIE = true;
        // One kill is awaited so that the run is truly under way before it is ended by hand.
        PlayChoosingPerks(() => Scene.m_KilledEnemies > 0, mostSeconds: 60);
        Scene.OnClickFinishNow();
        PlayChoosingPerks(() => UIMissionComplete.IsOpen);
        Seconds(5);

        Assert.Contains(title, Part<Label>("txtChapter").Text);
        Assert.Equal(mode is GameMode.GoldRush or GameMode.DailyChallenge, Shows("rewardHolder"));
        // The hint with ×30 belongs to the challenge alone, so the comparison also fails if
        // another mode shows it.
        Assert.Equal(mode == GameMode.Challenge, Part<Label>("m_Hint").Text.EndsWith("×30"));
        foreach (var book in new[] { QuestBook.Daily, QuestBook.Achievements })
            Assert.Equal(mode == GameMode.Challenge ? 1 : 0, book.PointOf("PlayChallengeMode"));
        Click("btnContinue");
        PlayUntil(() => IsHome || ClickOn(), 30);
    }

    /// <summary>
    /// No battle of the mode is launched: the mode of the running one is changed, which is enough
    /// for DoExit to choose its way out.
    /// </summary>
    [Theory]
    [InlineData(GameMode.GoldRush, SceneConfig.SCENE_HOME)]
    [InlineData(GameMode.BossRaid, SceneConfig.SCENE_HOME)]
    [InlineData(GameMode.ClanBattle_Normal, SceneConfig.SCENE_GUILD)]
    public void LeavingAnyModeLeadsBackToItsDoor(GameMode mode, string scene)
    {
        RunData.GoOnAs(mode);
        PopupSettingInGame.getInstance().DoExit();
        PlayUntil(() => SceneConfig.GetCurScene() == scene);
    }

    [Fact]
    public void TheHardestChallengeBringsTwoRealBossesWhoBothMustFall()
    {
        Launch(GameMode.Challenge);
        // Keeps the hero's own weapons from felling a boss before the test does, which would upset
        // the count of two.
        Disarm();
        Hero.CAN_NOT_DIE = true;
        PlayChoosingPerks(() => Scene.m_Bosses.Count == 2 && Scene.m_Bosses.TrueForAll(boss => boss.IS_ALIVE), mostSeconds: 120);
        Seconds(4);

        Scene.m_Bosses[0].DoDie(1e6f, DamType.Bullet, true);
        // One boss is down and the fight still holds; only the second death ends it and moves the
        // run from round 0 to round 1.
        Assert.True(Scene.m_IsFightingBoss);
        Scene.m_Bosses[1].DoDie(1e6f, DamType.Bullet, true);
        PlayChoosingPerks(() => RunData.m_CurRound == 1);
        Assert.False(Scene.m_IsFightingBoss);
    }

    [Fact]
    public void ATrialLendsItsHeroAndGearAndGoesOnAsAStoryOnceHeIsBought()
    {
        // Read before the launch, since Hero is the lent one afterwards. The own hero's name and
        // level are needed to show that the loan leaves the player's choice untouched.
        var (own, other) = (Hero.m_HeroData, OtherHero());
        RunData.m_TrialOffer = new()
        {
            name_code = "trial",
            hero = new() { hero_name_code = other, min_level = 7, evolve = 2 },
            equipment = new() { weapon = new() { equip_name_code = "MagicStaff", rarity = 3, min_level = 5 } },
        };
        Launch(GameMode.TrialMode);

        Assert.Equal((other, 7, 2), (Hero.m_HeroData.m_NameCode, Hero.m_HeroData.m_Level, Hero.m_HeroData.m_Evolve));
        Assert.Equal(PerkType.MagicStaff, RunData.m_ListPerks[0].m_PerkName);
        Assert.Equal((own.m_NameCode, own.m_Level), (DBHelper.GetCurrentHero()?.m_NameCode, DBHelper.GetCurrentHero()?.m_Level ?? 0));

        // The bought trial turns into a story run and moves on to round 1 at once.
        Scene.OnEndTrialBypassed();
        Assert.Equal((GameMode.StoryMode, 1), (RunData.m_GameMode, RunData.m_CurRound));
    }

    [Fact]
    public void AHiredHeroFightsInThePlaceOfTheOwnOneAlsoWhenTheRunIsResumed()
    {
        string hired = OtherHero();
        Enter(() => SceneHome.StartMissionStoryMode(DBHelper.GetWorldByIndex(1)!, hired));
        Assert.Equal(hired, Hero.m_HeroData.m_NameCode);
        // The hire lives in the run and not in the player's choice of hero, so after the crash
        // below it can come back only from the saved run.
        Assert.NotEqual(hired, DBHelper.GetCurrentHero()?.m_NameCode);

        RunData.SaveMission(isClearData: false, timePlayed: 5);
        Crash();
        ResumeFromSplash();
        Assert.Equal(hired, Hero.m_HeroData.m_NameCode);
    }

    [Fact]
    public void APartnerTakesOverThePlaceAndTheEnemies()
    {
        var (first, manager) = (Hero, InGameManager.getInstance());
        var second = GameUtils.LoadPrefabHero(first.m_HeroData)?.Instantiate<HeroController>(first.Object.Parent);
        Assert.NotNull(second);
        second.SetHeroData(first.m_HeroData, isInGame: true);
        second.IS_ALIVE = true;
        second.Hide();
        var enemy = Place(EnemyNameCode.act1_orc1, new(5, 5), health: 1e6f);
        Frames(30);
        first.Position = new(0.5f, 0.5f);
        // Refused, because the newcomer has not joined the party yet.
        Assert.False(manager.SwitchHero(second));

        manager.m_ListHeroParty.Add(second);
        Assert.True(manager.SwitchHero(second));

        // Covers two things in one: switching to the hero who already holds the place is refused,
        // and the first hero is no longer live.
        Assert.False(manager.SwitchHero(second) || first.IsLive);
        // The newcomer takes over the spot at (0.5, 0.5), and the enemy now aims at him.
        Assert.Equal((second, new Vector2(0.5f), second.m_ZombieTargetAttack), (Hero, second.Position, enemy.m_TargetAttack));
        Controls.Stick = Vector2.UnitX;
        Seconds(0.3f);
        Assert.True(second.Position.X > 0.7f);
    }

    /// <summary>
    /// The poison darkens the scene in both cases. Its end lights it again only if the run has no
    /// Blackout of its own.
    /// </summary>
    [Theory]
    [InlineData(DailyChallengeDisadvantage.None, false)]
    [InlineData(DailyChallengeDisadvantage.Blackout, true)]
    public void TheEndOfAPoisonLeavesTheDarknessOfTheRun(DailyChallengeDisadvantage handicap, bool staysDark)
    {
        RunData.GoOnAs(GameMode.DailyChallenge);
        RunData.m_DailyChallengeDisadvantage = handicap;
        var darkness = Scene.Object.FindBelow("m_BlackoutEffect");
        Scene.DoScarecrowPoisonOn();
        Assert.True(darkness?.Active);
        Scene.DoScarecrowPoisonOff();
        Assert.Equal(staysDark, darkness?.Active);
    }

    [Fact]
    public void GearBoughtInBattleIsWornFromThenOn()
    {
        var helmet = Assert.IsType<DBEquipment>(DBHelper.GetList<DBEquipment>().Find(row => row.type == "helmet"));
        var item = new DBPlayerEquipmentItem { uid = "bought", e_name_code = helmet.name_code, level = 1 };
        DBHelper.AddNewItem(item);

        List<DBPlayerEquipmentItem> bought = [item];
        Messages.Post(NotificationKey.OnPurchaseEquipsIngame, null, new Dictionary<string, object?> { ["equipment"] = bought });

        // The restart shows that the helmet was not only put on but also stored.
        KillAndStart();
        Assert.Equal("bought", DBHelper.GetPlayerEquipment().helmet);
    }

    [Fact]
    public void TheClockBeatsOutTheLastSecondsAndIsCalmWhenTheRunEnds()
    {
        var clock = Scene.Object.FindBelow("m_TimerContainer");
        Scene.RunTimeOut(3);
        Seconds(1.3f);
        // The beat is caught near its height, so the later scale of exactly one shows that the end
        // of the room stops it and resets the size.
        Assert.True(clock?.LocalScale.X > 2);
        Scene.DoRoomComplete(5);
        Seconds(1);
        Assert.Equal(Vector2.One, clock?.LocalScale);
    }

    [Fact]
    public void AfterABossIntroTheHeroIsLeftAloneForAMoment()
    {
        InGameManager.PauseGame();
        Scene.OnBossIntroFinish();
        Seconds(1);
        // Battle runs again after one second while the hero still cannot be attacked; half a
        // second later he can, so the grace ends between 1 and 1.5 seconds.
        Assert.True(BattleRuns && !Hero.m_ZombieTargetAttack.CAN_ATTACK);
        Seconds(0.5f);
        Assert.True(Hero.m_ZombieTargetAttack.CAN_ATTACK);
    }

    [Fact]
    public void TheDesignersSceneResumesNothingAndPlaysTheModeThatItNames()
    {
        // Leaves 40 coins and a trip to the background behind, so anything carried over into the
        // designers' scene would show as 40 in place of 0.
        RunData.CollectCoin(40);
        Platform.SetBackground(true);
        Platform.SetBackground(false);
        // The hook is called for the roots that are built, so it picks out the one with the scene
        // component. It must be added before the load, as the fields are read while the scene
        // starts.
        Template.Built += root =>
        {
            if (root.Get<SceneLevelDesign>() is { } scene) (scene.IS_TEST_CHALLENGE, scene.CHALLENGE_LEVEL_TEST) = (true, 2);
        };
        Scenes.Load("LevelDesign");
        PlayUntil(() => InGameManager.Battle is SceneLevelDesign { MISSION_STARTED: true, m_IsStartMission: true } || SkipBriefing(), 20);

        Assert.Equal((GameMode.Challenge, 0), (RunData.m_GameMode, RunData.m_CoinCollected));
        // Challenge level 2 makes enemies stronger but does not bring the pair of bosses that
        // mission 3 has.
        Assert.Equal((true, false), (RunData.m_StrongerEnemies, RunData.m_DualBosses));
    }

    [Fact]
    public void ATestersScenePlaysTheHeroWhoStandsInItAndCanRenewHim()
    {
        Template.Built += root =>
        {
            if (root.Get<SceneLevelDesign>() is not { } scene) return;
            scene.IS_TEST_HERO = true;
            Template.Load("Hero")?.Instantiate<HeroController>(root)?.m_SkeletonAnim.Data = Assets.Load<FigureData>("Ninja");
        };
        Scenes.Load("LevelDesign");
        PlayUntil(() => InGameManager.Battle is SceneLevelDesign { MISSION_STARTED: true, m_IsStartMission: true } || SkipBriefing(), 20);
        var first = Hero;
        first.Position = new Vector2(2, 1);

        Scene.ReloadHeroTest();
        Seconds(0.1f);

        // Renewing replaces the object: the old hero is destroyed, and exactly one stands in the
        // same spot with the same figure.
        Assert.True(first.IsDestroyed);
        Assert.Same(Hero, Assert.Single(SceneObject.FindAll<HeroController>()));
        Assert.Equal(("Ninja", new Vector2(2, 1)), (Hero.m_HeroData.m_NameCode, Hero.Position));
        PlayChoosingPerks(() => Scene.m_KilledEnemies > 0, 20);
    }

    [Fact]
    public void AFormationIsLaidOutAsFiguresAndWrittenBack()
    {
        var tool = new SceneObject("Formation").Add<EnemyFormationConfig>();
        tool.enemyGroupData = EnemyGroupModel.OfBoss(BossNameCode.act1_golem1);
        tool.AddEnemy();
        tool.AddEnemy();
        tool.enemyList[1].LocalPosition = new Vector2(2, -1);
        tool.UpdatePosition();
        // UpdatePosition copies the figures into the data, and the trip through JSON shows that
        // the places survive saving: the first at the origin, the second at (2, -1).
        Assert.Equal([default, new(2, -1)], LevelRecord.Parse<EnemyGroupModel>(tool.enemyGroupData.ConvertToJSON())?.m_FormationPos);

        tool.enemyList[1].LocalPosition = Vector2.Zero;
        // The other direction: the figure was moved away, and the data puts it back at (2, -1).
        tool.UpdatePositionByData();
        Assert.Equal(new Vector2(2, -1), tool.enemyList[1].LocalPosition);
    }

    [Fact]
    public void TheCampaignStartsInItsZoneAndEndsOnItsPanel()
    {
        Scenes.Load("Campaign");
        PlayUntil(() => Scenes.Root?.Get<SceneCampaign>() is { m_IsStartMission: true });
        var hero = Assert.IsType<HeroController>(Scenes.Root?.Get<SceneCampaign>()?.m_Hero);
        Controls.Stick = Vector2.UnitX;
        Seconds(0.5f);
        Assert.True(hero.Position.X > 0.5f);

        hero.DoDie();
        Frames(2);
        Tap(Key.Escape);
        PlayUntil(() => IsHome);
    }

    /// <summary>
    /// Depends on the hero now on the field, so it has to be asked before a launch puts another in
    /// his place.
    /// </summary>
    static string OtherHero() =>
        DBHelper.GetListHeroConfigs().First(row => row.hero_name_code != Hero.m_HeroData.m_NameCode).hero_name_code;

    /// <summary>
    /// Returns false so that only reaching the hub ends the wait, with Enter pressed on each poll
    /// until then.
    /// </summary>
    static bool ClickOn()
    {
        Controls.Tap(Key.Enter);
        return false;
    }

    void Launch(GameMode mode)
    {
        RunData.GoOnAs(mode);
        RunData.m_CurrentChallengeModel = new() { m_ChapNumber = 1, m_MissionNumber = 3 };
        Begin();
    }
}
