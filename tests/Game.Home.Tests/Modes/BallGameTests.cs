using Gildrun.Data;
using Gildrun.DevTools;
using Gildrun.Meta.MiniEvents;
using Gildrun.UI;

namespace Gildrun.Tests;

/// <summary>The ball game, played on its page by the pointer.</summary>
public sealed class BallGameTests : PointerTest
{
    const float LongestPlay = 900;

    readonly List<BouncewickResult> m_Results = [];

    public BallGameTests()
    {
        MiniEventSamples.Begin();
        UserData.SetDataInt(PopupBounceWick.SeenKey, 1);
        DBHelper.State.mini_event_bouncewick_data.mini_event_bouncewick_token = 3;
        PopupBounceWick.Open();
        Game.Ended += m_Results.Add;
        Frames(60);
    }

    static UIBouncewick Page => PopupBounceWick.getInstance().Panel;
    static BouncewickGameController Game => Page.bouncewickGameController;
    static BouncewickPlayerController Player => Game.playerController;
    static BounceWickData Stored => DBHelper.State.mini_event_bouncewick_data;

    [Theory]
    [InlineData(0.02f)]
    [InlineData(0.04f)]
    public void EveryVolleyEndsAndOneRewardIsPaidAtEitherPhysicsStep(float step)
    {
        Clock.PhysicsStep = step;
        var bot = new BallBot(Page, InputDevice.Mouse, aims: true);
        PlayUntil(() => m_Results.Count > 0 || bot.Act() && false, LongestPlay);
        Frames(60);

        var result = Assert.Single(m_Results);
        Assert.InRange(result.LongestVolleySeconds, 1, 22);
        Assert.Equal((result.Kills, 2), (Stored.total_point, Stored.mini_event_bouncewick_token));
        Assert.IsType<PopupMiniEventReward1>(PopupManager.Top);
        Assert.Equal((BouncewickGameState.Ready, 0, false), (Game.CurrentState, Game.Enemies.Count(), Game.IsPlaying));
        Assert.Equal(1, Clock.Scale);
    }

    [Fact]
    public void ABossWhoFallsToTheLastBallIsBeaten()
    {
        MeetTheBoss();
        Player.Aim(0);
        Player.Shoot();
        PlayUntil(() => Game.BulletCollected == Game.PlayerBulletCount - 1, 30);
        Fell();
        Player.CallBallsHome();

        PlayUntil(() => m_Results.Count > 0);
        Assert.True(Assert.Single(m_Results).IsBossBeaten);
    }

    [Fact]
    public void ABossWhoFallsToASkillIsBeaten()
    {
        MeetTheBoss();
        Player.Object.LocalPosition = Player.Object.LocalPosition with { X = 0 };
        Game.bouncewickBoss!.Hit(new Blow(Game.bouncewickBoss.Heath - 1));
        Click(Page.SkillButton);

        PlayUntil(() => m_Results.Count > 0);
        Assert.True(Assert.Single(m_Results).IsBossBeaten);
    }

    [Fact]
    public void WhoLeavesIsAskedWhileTheGameStandsStillAndIsPaidOnce()
    {
        Start();
        Player.Aim(30);
        Player.Shoot();
        Seconds(1);
        Tap(Key.Escape);
        var ball = Game.bulletGroup.Children[0].Position;
        Seconds(3);
        Assert.Equal((ball, 0), (Game.bulletGroup.Children[0].Position, m_Results.Count));

        Click("m_BtnLeft");
        for (int press = 0; press < 6; press++)
        {
            Tap(Key.Escape);
            Seconds(0.3f);
        }
        Assert.Empty(m_Results);
        Seconds(1);

        // As with the button on the right: the round is paid, and the page closes with its reward.
        Tap(Key.Escape);
        Seconds(1);
        Assert.Equal(1, Assert.Single(m_Results).Level);
        Assert.Equal((true, true), (PopupMiniEventReward1.IsOpen, PopupBounceWick.IsOpen));
        Assert.Equal(1, Clock.Scale);

        Tap(Key.Enter);
        Seconds(1);
        Assert.Equal((false, false), (PopupMiniEventReward1.IsOpen, PopupBounceWick.IsOpen));
        PopupBounceWick.Open();
        Seconds(2);
        Assert.Equal((1, BouncewickGameState.Ready), (m_Results.Count, Game.CurrentState));
    }

    [Fact]
    public void TheKeyThatGoesOnWithTheGameShootsNothing()
    {
        Start();
        Tap(Key.Left);
        Tap(Key.Escape);
        Seconds(2);
        Tap(Key.Enter);
        Assert.Equal((false, BouncewickGameState.AimPhase), (PopupMessage.IsOpen, Game.CurrentState));

        Tap(Key.Enter);
        Assert.NotEqual(BouncewickGameState.AimPhase, Game.CurrentState);
    }

    [Fact]
    public void WhoeverClosesTheWindowAmidAVolleyIsPaidForItOnce()
    {
        Start();
        Player.Aim(30);
        Player.Shoot();
        Seconds(1);
        Platform.Close();
        int feed = State.pet_material, kills = Assert.Single(m_Results).Kills;

        KillAndStart();
        Assert.Equal((8, 8, kills), (feed, State.pet_material, Stored.total_point));
    }

    void Start()
    {
        Page.OnClickStartGame();
        PlayUntil(() => Player.CanAim);
    }

    void MeetTheBoss()
    {
        Start();
        Game.Level = BouncewickGameConstants.BOSS_ROUND - 1;
        Player.Aim(0);
        Player.Shoot();
        PlayUntil(() => Game.bouncewickBoss is not null && Player.CanAim, 60);
    }

    static void Fell() => Game.bouncewickBoss!.Hit(new Blow(Game.bouncewickBoss.Heath));

    sealed record Blow(float Damage) : BouncewickProjectile
    {
        public float GetDamage() => Damage;
    }
}
