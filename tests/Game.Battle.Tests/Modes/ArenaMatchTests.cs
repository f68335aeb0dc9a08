/*
 * Plays whole arena matches and checks their score, the report to the server, giving up, pausing,
 * revives and matches that cannot or need not have a rival. Most tests open a match, go to a
 * certain moment with AwaitFight or GoTo, and then act there. Fell ends a round by force, and the
 * score is read from Match. InGameManager's flags for pause and ended round tell a fight from the
 * time between fights.
 */
using Gildrun.Battle.Characters;
using Gildrun.Battle.Modes;
using Gildrun.Battle.Run;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Meta.Quests;
using Gildrun.UI;

namespace Gildrun.Tests;

public sealed class ArenaMatchTests : ArenaMatchTest
{
    /// <param name="winners">Of the rounds, in order: A is the player.</param>
    [Theory]
    [InlineData("AA", "2:0", 1)]
    [InlineData("ABA", "2:1", 1)]
    [InlineData("BAB", "1:2", 0)]
    public void WhoeverWinsTwoRoundsWinsTheMatch(string winners, string score, int isWin)
    {
        BattlePassUtils.CheckAndResetBattlePass();
        Open();
        // Kept now because the server must be told of the match under this same id.
        string run = RunData.m_RunID;
        long tokens = Data.data.arena_token;
        var fielded = new HashSet<HeroController>();
        foreach (char winner in winners)
        {
            AwaitFight();
            // Add returns false for a fighter seen before, so every round must field two new
            // heroes, not the old ones healed.
            Assert.True(fielded.Add(Hero) && fielded.Add(Opponent));
            Assert.Equal((1f, 1f), (Hero.GetHeroHPRatio(), Opponent.GetHeroHPRatio()));
            // These lists hold three in each round, so they start over, while the match's own
            // lists checked below keep growing, to 9 after "BAB".
            Assert.Equal((3, 3), (RunData.m_ListPerks.Count, RunData.m_ListPassivePerks.Count));
            Seconds(0.5f);
            Fell(winner == 'A' ? Opponent : Hero);
            // The winner falls right after the loser, which must not change who won the round.
            Fell(winner == 'A' ? Hero : Opponent);
        }
        PlayUntil(() => UIArenaMatchComplete.IsOpen, 6);

        Assert.Equal(score, $"{Match.score_team_A}:{Match.score_Team_B}");
        Assert.Equal((3 * winners.Length, 3 * winners.Length), (Match.player_perk.Count, Match.enemy_perk.Count));
        var sent = Assert.Single(Sent);
        Assert.Equal((Rival, isWin, run), (sent.competitor_uid, sent.is_win, sent.request_id));
        Assert.Equal(isWin > 0, sent.point > 0);
        Assert.True(Data.data.arena_token > tokens);
        // The event writes a score of "2:1" as "2 | 1".
        Assert.Equal(score.Replace(":", " | "), $"{LastEvent("match_end")["match_result"]}");
        Assert.Equal((isWin, 1 - isWin), (Data.data.GetGamePlayCountArena().m_WinCount, Data.data.GetGamePlayCountArena().m_LoseCount));

        // Own perks count for the first week, but a match is no run of the pass.
        int kinds = Match.player_perk.Select(perk => perk.m_PerkName).Distinct().Count();
        // A perk taken in two rounds counts once for the quest, hence the distinct names.
        Assert.Equal(kinds, DBHelper.GetChallengeQuestPoint(ChallengeQuestType.GET_PERK));
        Assert.All(DBHelper.GetListAchievementByVariable(BattlePassTaskNameCode.PlayRun),
            task => Assert.Equal(0, AchievementUtils.GetAchivementValue(task)));
    }

    /// <summary>Of two who are equally well, the rival wins.</summary>
    [Theory]
    [InlineData(0.8f, 0.5f, "1:0")]
    [InlineData(0.5f, 0.8f, "0:1")]
    [InlineData(0.5f, 0.5f, "0:1")]
    public void TheBellCountsTheHealthThatIsLeft(float own, float rivals, string score)
    {
        // Four seconds, so that the bell rings within the 5 that the loop below waits.
        Tune("arena_round_time", "4");
        Open();
        AwaitFight();
        // With neither able to die, only the bell can end the round.
        Hero.CAN_NOT_DIE = Opponent.CAN_NOT_DIE = true;
        PlayUntil(() =>
        {
            // Set again at each check, so that hits landed in between do not shift the balance
            // before the bell.
            Hero.m_HeroDataCurrent.m_HP = own * Hero.m_HeroData.m_HP;
            Opponent.m_HeroDataCurrent.m_HP = rivals * Opponent.m_HeroData.m_HP;
            return InGameManager.IS_ENDED_PVP_ROUND;
        }, 5);

        Assert.Equal(score, $"{Match.score_team_A}:{Match.score_Team_B}");
    }

    /// <summary>
    /// In the order in which a match passes through them, which is also the order in which GoTo
    /// walks.
    /// </summary>
    public enum Step { Versus, Banner, Choice, Countdown, Fight, Afterglow, Curtain }

    public static TheoryData<Step> Steps => [.. Enum.GetValues<Step>()];

    [Theory]
    [MemberData(nameof(Steps))]
    public void AMatchCanBeGivenUpInAnyStep(Step step)
    {
        Open();
        GoTo(step);
        GiveUp();

        // Leaves time for whatever the interrupted step had still pending; it must neither send a
        // second report nor start the game again.
        Seconds(12);
        Assert.Equal((0, false, false), (Assert.Single(Sent).is_win, InGameManager.IS_ON_GAME, InGameManager.IS_PAUSE));
        Assert.IsType<UIArenaMatchComplete>(PopupManager.Top);
        Click("btnContinue");
        PlayUntil(() => InGameManager.Battle is null, 10);
    }

    [Fact]
    public void WhoStillClicksFromTheFightSeesHowItEndedAndThenLeaves()
    {
        Open();
        AwaitFight();
        GiveUp();

        // The place is taken once, because the button is gone when the later presses land. The
        // screen must outlast the first 1.5 seconds of presses and close during the next one.
        var place = Part<Rect>("btnContinue").CanvasCenter;
        Hammer(place, presses: 15, every: 0.1f);
        Assert.True(UIArenaMatchComplete.IsOpen);
        Hammer(place, presses: 10, every: 0.1f);
        Assert.False(UIArenaMatchComplete.IsOpen);
    }

    [Theory]
    [InlineData(Step.Versus)]
    [InlineData(Step.Banner)]
    [InlineData(Step.Choice)]
    [InlineData(Step.Countdown)]
    public void APauseBetweenTwoFightsLeavesTheBattleStanding(Step step)
    {
        Open();
        GoTo(step);
        Match.ShowSettings();
        // Long enough for a round to begin behind the settings if they did not hold it back.
        Seconds(5);
        Assert.True(InGameManager.IS_ENDED_PVP_ROUND);
        Click("m_BtnResume");
        Seconds(0.5f);
        // The time between fights is itself a pause, so closing the settings must not lift it;
        // only the start of the fight does.
        Assert.Equal((true, true), (InGameManager.IS_PAUSE, InGameManager.IS_ENDED_PVP_ROUND));

        AwaitFight();
        Assert.False(InGameManager.IS_PAUSE);
    }

    [Fact]
    public void AFightThatBeginsWhileNobodyLooksWaitsBehindThePause()
    {
        Open();
        GoTo(Step.Countdown);
        Platform.SetBackground(true);
        // The countdown may run out meanwhile, but the fight has to stand still behind the pause
        // window until the player resumes.
        Seconds(5);
        Assert.Equal((true, true), (PopupArenaPause.IsOpen, InGameManager.IS_PAUSE));

        Platform.SetBackground(false);
        Click("m_BtnResume");
        Assert.Equal((false, false), (InGameManager.IS_PAUSE, InGameManager.IS_ENDED_PVP_ROUND));
    }

    [Fact]
    public void ARevivedFighterFightsOnAndHisSecondDeathEndsTheRound()
    {
        Open();
        AwaitFight();
        Hero.m_HeroData.m_FreeRevive = 1;
        Hero.m_HeroData.m_Revive20 = true;
        float most = Hero.m_HeroData.m_HP;

        Fell(Hero);
        Seconds(0.2f);
        Assert.Equal((true, false), (Hero.IS_ALIVE, InGameManager.IS_ENDED_PVP_ROUND));
        // The bonus is a fifth of the original hero's health, not of the present maximum: with 150
        // now and 100 originally, the new maximum is 170.
        Assert.Equal(most + 0.2f * Hero.Original.m_HP, Hero.m_HeroData.m_HP, 0.5f);
        Fell(Hero);
        // The point is given at once, with no frame played since the second fall.
        Assert.Equal((0, 1), (Match.score_team_A, Match.score_Team_B));

        // The next copy has its own stats, and no revive has been used up.
        AwaitFight();
        Assert.Equal((0, false, 0), (Hero.m_HeroData.m_FreeRevive, Hero.m_HeroData.m_Revive20, Hero.Get<AIHeroController>()!.m_RevivedTime));
    }

    [Fact]
    public void ARivalWhoCannotFightCostsNoTicket()
    {
        Data.data.arena_ticket = 3;
        var rival = Mirror;
        // With a hero name that cannot be fielded, the match has to close by itself.
        rival.arena_heros = """[{"name_code":"../../secret"}]""";
        RunData.Begin(SceneHome.PlanOfMatch(rival));
        SceneArenaMode.Open(fromTut: false);
        PlayUntil(() => InGameManager.Battle is null, 20);

        // One more than the 3 set above, as the match that came to nothing hands a ticket back.
        Assert.Equal(4, Data.data.arena_ticket);
        Assert.Empty(Sent);
    }

    /// <summary>For trying a hero out: the one who stands in the scene's template fights himself, and needs no rival.</summary>
    [Fact]
    public void AHeroWhoIsPlacedInTheSceneFightsHisOwnImage()
    {
        // Must be in place before the match opens, since it alters the scene while its template is
        // being built.
        Template.Built += root =>
        {
            // Other templates pass through here untouched; only the one that carries the arena
            // scene gets a hero.
            if (root.Get<SceneArenaMode>() is not { } scene) return;
            scene.IS_TEST_HERO = true;
            Template.Load("Hero")?.Instantiate<HeroController>(root)?.m_SkeletonAnim.Data = Assets.Load<FigureData>("Ninja");
        };
        RunData.Begin(SceneHome.PlanOfMatch(rival: null));
        SceneArenaMode.Open(fromTut: false);
        PlayUntil(() => InGameManager.Battle is SceneArenaMode { m_IsStartMission: true });

        AwaitFight();
        Assert.Equal(("Ninja", "Ninja"), (Hero.m_HeroData.m_NameCode, Opponent.m_HeroData.m_NameCode));
        Assert.NotSame(Hero, Opponent);
    }

    /// <summary>
    /// Expects a match that was just opened. It passes through each earlier step on the way and
    /// returns inside the wanted one; the waits of one second land in the middle of the countdown
    /// and of the afterglow.
    /// </summary>
    void GoTo(Step step)
    {
        if (step == Step.Versus) return;
        PlayUntil(() => RoundBanner.Active, 5);
        if (step == Step.Banner) return;
        PlayUntil(() => PopupPerkArena.instance is { CanChoose: true }, 5);
        if (step == Step.Choice) return;
        PopupPerkArena.getInstance().ClaimAllPerks();
        PlayUntil(() => !PopupPerkArena.IsOpen, 5);
        Seconds(1);
        if (step == Step.Countdown) return;
        AwaitFight();
        if (step == Step.Fight) return;
        Fell(Opponent);
        Seconds(1);
        if (step == Step.Curtain) PlayUntil(() => InGameManager.IS_ENDLESS_TRANSITIONING, 5);
    }

    /// <summary>
    /// Goes the player's own way through the settings and both buttons, and returns once the result
    /// is on screen.
    /// </summary>
    void GiveUp()
    {
        Match.ShowSettings();
        Frames(2);
        Click("m_BtnForfeit");
        Seconds(0.5f);
        Click("m_BtnLeft");
        PlayUntil(() => UIArenaMatchComplete.IsOpen, 5);
    }

    static SceneObject RoundBanner => Some(Match.m_ArenaGameUI.Object.FindBelow("m_RoundTextPanel"));
}
