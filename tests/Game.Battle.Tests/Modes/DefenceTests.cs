/*
 * Plays runs in which enemies go for guarded targets that share one pool of health, and checks
 * payment, defeat, saving and the formations. BeginFestival fills the static RunData and opens the
 * scene; Strike then deals exact damage through the first target's hitbox, and Wound turns a share
 * of the full health into such a strike. Tests that need the end of the run jump the mission's
 * clock to its last second instead of playing it through. Those about saving close or crash the
 * game and look at what can be resumed.
 */
using Gildrun.Battle.Hud;
using Gildrun.Battle.Modes;
using Gildrun.Battle.Run;
using Gildrun.Battle.Skills;
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Services;

namespace Gildrun.Tests;

/// <summary>Runs in which the hero guards targets.</summary>
public sealed class DefenceTests : ScreenTest
{
    /// <summary>
    /// Pairs each formation with each of the three grounds, so a formation added to the enum is
    /// tested on all of them without a change here.
    /// </summary>
    public static IEnumerable<object[]> Formations =>
        from formation in Enum.GetValues<DefenseFormationType>()
        from ground in new[] { MapPartType.Beach, MapPartType.Ship, MapPartType.Tomb }
        select new object[] { formation, ground };

    static DefenseHealthBar Bar => Scene.mainGameUI.m_DefenseHealthBar;

    static DefenseTarget Target => Scene.m_ListDefenseTargets[0];

    /// <summary>The reward of a festival's normal battle is 4, 7 or 10 tokens, for a tenth, four tenths or eight tenths of the health.</summary>
    [Theory]
    [InlineData(0.85f, 10, true)]
    [InlineData(0.5f, 7, false)]
    [InlineData(0.05f, 0, false)]
    public void ADefenceThatHoldsIsPaidForTheBestGoalThatWasKept(float left, int tokens, bool isFlawless)
    {
        BeginFestival();
        float scale = RunData.m_SeasonEventDataConfig?.battle_defend_config?.normal_config?.hp_scale ?? 0;
        Assert.Equal(Hero.m_HeroData.m_HP * scale, Scene.maxDefenseTargetHP, 1f);
        Assert.All(Scene.m_ListEnemies, enemy => Assert.False(enemy.m_TargetAttack?.IS_HERO));
        Wound(1 - left);
        // A goal is struck out once the health is below its mark. With half left, only the mark of
        // 0.8 is lost, and the best one still kept, 0.4, pays 7 tokens.
        Assert.Equal([left < 0.1f, left < 0.4f, left < 0.8f], Bar.m_SegmentsImage.Select(milestone => milestone.IsDisabled));

        Scene.m_MissionController.ContinueLevel((int)Scene.GetTotalMapTime() - 1, Scene.m_MissionController.RoundCount - 1);
        // From here on nothing may hurt the targets, or a late hit could push the share below the
        // next goal before the run is won.
        Scene.m_ListDefenseTargets.ForEach(target => target.CanBeHit = false);
        PlayChoosingPerks(() => UIMissionComplete.IsOpen, mostSeconds: 40);

        Assert.True(Shows("m_WinPanel"));
        Assert.Equal(tokens, State.season_event_data.season_event_token);
        Assert.Equal(tokens == 0, Part<Label>("m_Hint").Text.Contains("cracks"));
        Assert.Equal(isFlawless ? 1 : 0, State.season_event_data.normal_3_stars);
        Assert.EndsWith("| Normal", $"{LastEvent(UserProperty.MATCH_END)["run_info"]}");
        Assert.StartsWith("Tidefest", $"{LastEvent(UserProperty.MATCH_END)["season_info"]}");
    }

    [Fact]
    public void ADefenceThatFallsIsLostWithoutARevive()
    {
        BeginFestival();
        State.play_story_mode_count = 9;
        // A free revive is in hand, so the loss below shows that it is not offered, not that there
        // was none.
        Hero.m_HeroData.m_FreeRevive = 1;
        float full = Scene.maxDefenseTargetHP;

        // Damage loses its fraction, so 37.9 costs 37. The 500 that follows at once costs nothing,
        // as the targets were only just hit, and the 0.6 after the pause is cut down to 0.
        Strike(37.9f);
        Strike(500);
        Assert.Equal(full - 37, Scene.currentDefenseTargetHP);
        Seconds(0.25f);
        Strike(0.6f);
        Assert.Equal(full - 37, Scene.currentDefenseTargetHP);
        Assert.All(Scene.m_ListDefenseTargets, target => Assert.Equal(Scene.DefenseHPRatio, target.m_HPBar.m_Value, 0.001f));

        Wound(1);
        // The hero goes down with the targets even though BeginFestival set CAN_NOT_DIE, which
        // otherwise keeps him alive.
        Assert.True(InGameManager.IS_DEFENSE_FALLEN && !Target.IS_ALIVE && !Hero.IS_ALIVE);
        Assert.False(Scene.TakesPresses);
        PlayUntil(() => UIMissionComplete.IsOpen, 5);
        Assert.False(Shows("m_WinPanel"));
        Assert.Contains("eggs broke", Part<Label>("m_Hint").Text);
        Assert.Equal(0, State.season_event_data.season_event_token);
    }

    [Fact]
    public void TargetsThatFallInTheLastSecondAreNotSavedByTheClock()
    {
        BeginFestival();
        Scene.m_MissionController.ContinueLevel((int)Scene.GetTotalMapTime() - 1, Scene.m_MissionController.RoundCount - 1);
        // One second before the end, the fall and the clock compete, and the fall has to win.
        Wound(1);
        PlayUntil(() => UIMissionComplete.IsOpen, 5);
        Assert.False(Shows("m_WinPanel"));
    }

    [Fact]
    public void ADefenceWhoseWindowIsClosedOverItsFallIsLost()
    {
        BeginFestival();
        Scene.SaveRun();
        Wound(1);
        // The run saved a moment ago must be gone as soon as the targets fall, before the result
        // shows; otherwise closing the window now would let the player resume and escape the
        // defeat.
        Assert.Empty(GamePlayerPrefs.GetCurMissionStats());
        Seconds(1);
        Platform.Close();
        Crash();
        Assert.False(GameDataManager.IsSavedMission());
    }

    [Fact]
    public void AResumedDefenceHasWhatItsTargetsHadLeft()
    {
        BeginFestival();
        Wound(0.3f);
        float left = Scene.DefenseHPRatio;
        Platform.Close();
        Crash();
        ResumeFromSplash();
        // The ratio is compared exactly, so the shared health has to survive the save without
        // rounding.
        Assert.Equal((left, 2), (Scene.DefenseHPRatio, Scene.m_ListDefenseTargets.Count));
        Assert.Equal(left, Bar.m_Value, 0.001f);
    }

    [Theory]
    [InlineData(PlayType.BossSlayer, true)]
    [InlineData(PlayType.Defense, false)]
    public void OnlyWhereBossesWaitTheirBarIsThereAndComesBackAfterEachOfThem(PlayType play, bool isThere)
    {
        BeginFestival(play);
        var bar = Scene.mainGameUI.m_LevelProgressBar;
        Assert.Equal(isThere, bar.IsLive);
        // The bosses' health takes the place of the progress bar, and clearing them brings that
        // bar back only in the play type that had it to begin with.
        Scene.ShowBossesHPBar();
        Assert.False(bar.IsLive);
        Scene.ClearBoss();
        Assert.Equal(isThere, bar.IsLive);
    }

    /// <summary>On an open map, an upright one and a closed one: the targets stand inside, and enemies come to them.</summary>
    [Theory]
    [MemberData(nameof(Formations))]
    public void EveryFormationIsStormed(DefenseFormationType formation, MapPartType ground)
    {
        var room = new RoomModel();
        // A real festival map serves as the base, and only its formation and ground are replaced.
        // The result has to be in m_TriedLevel before the scene opens.
        Assert.True(room.ParseData(GameUtils.LoadMapEventSpin("Tidefest", 1, PlayType.Defense)?.Text));
        (room.m_DefenseFormationType, room.m_MapType) = (formation, ground);
        RunData.m_TriedLevel = new MapFile("Tried", room.ConvertToJSON(justMainData: false));
        Enter(() => SceneStoryMode.Open());
        Hero.CAN_NOT_DIE = true;
        Disarm();

        var map = Scene.m_MissionController.m_MapController;
        Assert.Equal(DefenseFormationConfig.LoadFormationConfig(formation)?.defenseLocations.Count, Scene.m_ListDefenseTargets.Count);
        // KeepInside gives back a position that already lies inside as it is, so equality means
        // that the target was not placed beyond the edge.
        Assert.All(Scene.m_ListDefenseTargets, target => Assert.Equal(target.Position, map.KeepInside(target.Position, 0.5f)));
        Assert.Equal(Hero.Position, map.KeepInside(Hero.Position, 0.3f));
        PlayChoosingPerks(() => Scene.DefenseHPRatio < 1, mostSeconds: 60);
    }

    static void Strike(float dam) => Target.Object.GetInChildren<Battle.Characters.CompanionHitbox>()?.DoHittedByEnemies(Hit(dam), null);

    /// <summary>
    /// The pause lets the protection after an earlier hit run out. Rounding up makes good for the
    /// fraction that a hit loses: with 250.5 health, a share of 1 strikes for 251, where 250.5
    /// would count as 250 and leave the targets standing.
    /// </summary>
    static void Wound(float share)
    {
        Seconds(0.25f);
        Strike(MathF.Ceiling(Scene.maxDefenseTargetHP * share));
    }

    /// <summary>
    /// The scene is opened from what RunData holds, so the play type, event name, difficulty and
    /// world must be set before Enter.
    /// </summary>
    void BeginFestival(PlayType play = PlayType.Defense)
    {
        RunData.m_GameplayType = play;
        RunData.GoOnAs(GameMode.Event);
        RunData.m_EventDifficult = EventDifficult.Normal;
        RunData.m_EventName = "Tidefest";
        RunData.m_CurWorld = 1;
        Enter(() => SceneStoryMode.Open());
        RunData.m_SeasonEventAvailable = true;
        Hero.CAN_NOT_DIE = true;
    }
}
