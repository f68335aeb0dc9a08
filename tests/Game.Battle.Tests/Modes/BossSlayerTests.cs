/*
 * Plays the fight in which the dragon's health is counted in lives and checks the clock, the
 * medals, the event log and the dragon's look. Begin hands the run's settings to the static
 * RunData first and opens the scene after that, then keeps the hero from dying so that his death
 * cannot end the fight. StrikeDown takes one life per call, and SeeResult plays on until the
 * result window has opened and had time to fill. The small properties at the top read the current
 * scene anew at each use.
 */
using System.Numerics;
using Gildrun.Battle.Bosses;
using Gildrun.Battle.Modes;
using Gildrun.Data;
using Gildrun.Meta.Rewards;
using Gildrun.Services;

namespace Gildrun.Tests;

/// <summary>The fight with the great dragon of a clan's isle: against the clock, and for medals.</summary>
public sealed class BossSlayerTests : ScreenTest
{
    static GreatDragonBoss Dragon => Assert.IsAssignableFrom<GreatDragonBoss>(Scene.m_Bosses[0]);

    /// <summary>
    /// Adds up the counts of the medal cells that exist at this moment, so it is 0 when no medal
    /// was paid and means little before SeeResult.
    /// </summary>
    static int Medals => SceneObject.FindAll<ItemReward>().Where(cell => cell.data.type == RewardType.clan_medal).Sum(cell => cell.data.count);

    static string? LivesLeft => OnHud("m_TextLifeLeft");

    /// <summary>
    /// A missing label gives null instead of an exception, so the comparison in the test fails and
    /// shows what was expected.
    /// </summary>
    static string? OnHud(string label) => Scene.mainGameUI.Object.FindBelow(label)?.Get<Label>()?.Text;

    [Fact]
    public void WhoTakesAllLivesWinsAMedalForEach()
    {
        Begin(lives: 3, seconds: 120);
        Assert.Equal((false, 11), (Dragon.m_IsActive, RunData.m_InstantPerkTimes));
        Assert.Equal("02:00", OnHud("m_LbTimer"));

        PlayChoosingPerks(() => Dragon.m_IsActive, 40);
        Assert.Equal("×3", LivesLeft);
        StrikeDown();
        // Two measures fall apart here: the health ratio is back at 1 because the next life begins
        // full, while the fight as a whole has 2 of its 3 lives left.
        Assert.Equal(("×2", 1f, 2 / 3f), (LivesLeft, Scene.GetBossHPRatio(), Scene.BossFightLeft));
        StrikeDown();
        StrikeDown();
        SeeResult();

        Assert.Equal((true, 3), (Shows("m_WinPanel"), Medals));
        var report = LastEvent(UserProperty.MATCH_END);
        // The first figure is the share of lives taken, in percent: 3 of 3 gives 100 here, and 2
        // of 5 gives 40 in the lost fight below.
        Assert.StartsWith("100 | win | ClanBattle_Boss | 1 | ", $"{report["run_info"]}");
        Assert.DoesNotContain("hero_hp_start", report.Keys);
    }

    [Fact]
    public void WhoRunsOutOfTimeLosesAndKeepsTheMedalsOfTheLivesThatHeTook()
    {
        Begin(lives: 5, seconds: 15);
        PlayChoosingPerks(() => Dragon.m_IsActive, 40);
        StrikeDown();
        StrikeDown();
        SeeResult();

        Assert.Equal((false, 2), (Shows("m_WinPanel"), Medals));
        Assert.StartsWith("Time ran out", Part<Label>("m_Hint").Text);
        Assert.StartsWith("40 | lose | ClanBattle_Boss | 1 | ", $"{LastEvent(UserProperty.MATCH_END)["run_info"]}");
        // SeeResult plays five more seconds after the window opens, so a value near 15 also shows
        // that the timer stood still once time was up.
        Assert.InRange(Scene.GetTimer(), 14.9f, 15.2f);
    }

    [Fact]
    public void AWinThatIsBeingCountedIsNotUndoneByTheClock()
    {
        Begin(lives: 1, seconds: 10);
        // The blow falls with less than 1.5 of the 10 seconds left, so the limit would pass while
        // the win is still on its way to the result window.
        PlayChoosingPerks(() => Scene.GetTimer() > 8.5f, 60);
        StrikeDown();
        SeeResult();
        Assert.True(Shows("m_WinPanel"));
    }

    [Fact]
    public void WithoutOrdersHeHasTheLivesAndTheTimeOfHisLevelAndThingsLieWithinReach()
    {
        Begin(lives: 0, seconds: 0);
        // Zero for both settings means that nothing is overridden, so 5 lives and 180 seconds have
        // to come from the level itself.
        Assert.Equal((5, 180), (((SceneBossSlayerMode)Scene).m_BossTotalLives, Scene.GetTotalMapTime()));
        for (int i = 0; i < 20; i++)
        {
            var place = Scene.m_MissionController.PlaceInReach(Dice.Direction * 20);
            Assert.InRange(place.X, -4.2f, 4.2f);
            Assert.InRange(place.Y, -4.4f, 1.8f);
        }
        // A place that is already within reach comes back unchanged; only those outside are moved.
        Assert.Equal(Vector2.One, Scene.m_MissionController.PlaceInReach(Vector2.One));
    }

    [Theory]
    [InlineData("Isle1", "default")]
    [InlineData("Isle3", "jungle")]
    [InlineData("Isle4", "reef")]
    public void HeIsTheOneOfTheSeasonsIsle(string isle, string skin)
    {
        // The row has to be there before the scene opens. Its battle name stays the same in all
        // three cases while the isle changes, so the skin must follow the isle and the warning's
        // text the battle name.
        DBHelper.ReplaceItems([new DBClanBossBattle { id = 1, battle_map_name = isle, battle_name = "clan_battle_reef" }]);
        Begin(lives: 1, seconds: 20, isle);
        Assert.Equal(skin, Dragon.m_SkeletonAnim.Skin);
        PlayChoosingPerks(() => Dragon.m_IsActive, 40);
        Assert.Equal("The Reef Isle", Scene.m_UIBossWarning.Object.FindBelow("m_Detail")?.Get<Label>()?.Text);
    }

    void SeeResult()
    {
        PlayChoosingPerks(() => UIMissionComplete.IsOpen, mostSeconds: 30);
        Seconds(5);
    }

    void Begin(int lives, float seconds, string isle = "Isle1")
    {
        ClanFight(lives, seconds, isle);
        Enter(SceneBossSlayerMode.Open);
        Hero.CAN_NOT_DIE = true;
        Disarm();
    }

    static void ClanFight(int lives, float seconds, string isle)
    {
        RunData.GoOnAs(GameMode.ClanBattle_Boss);
        RunData.m_GameplayType = PlayType.BossSlayer;
        RunData.m_CurWorld = 1;
        RunData.m_ClanBossSlayerMapName = isle;
        RunData.m_ClanBossSlayer_Lives = lives;
        RunData.m_ClanBossSlayer_TimeFightOverride = seconds;
    }

    /// <summary>As soon as it can be hurt.</summary>
    void StrikeDown()
    {
        PlayChoosingPerks(() => Dragon.CAN_GET_DAM, 20);
        // The damage is far beyond any health bar, yet it costs one life only; what is left over
        // does not run on into the next.
        Dragon.DoHitted(Hit(1e9f));
    }
}
