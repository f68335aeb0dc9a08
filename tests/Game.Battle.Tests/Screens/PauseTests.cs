using Gildrun.Battle.Modes;
using Gildrun.Battle.Run;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.UI;

namespace Gildrun.Tests;

public sealed class PauseTests : ScreenTest
{
    [Fact]
    public void ResumingOverAPerkChoiceLeavesTheBattleStillAndThePickRestoresItsSpeed()
    {
        InGameManager.getInstance().GAME_SPEED = 2;
        RunData.EnqueueOrder(PopupPerkType.PerkLevelUp);
        Seconds(1.5f);
        Pause();
        Tap(Key.D1);
        Click("m_BtnResume");
        Seconds(1);
        Assert.True(PopupPerkLevelUp.getInstance().CanChoose && !BattleRuns);

        Tap(Key.D1);
        Pause();
        Assert.False(PopupPerkLevelUp.IsOpen || BattleRuns);
        Tap(Key.Escape);
        Assert.Equal(2, Clock.Scale);
    }

    [Theory]
    [InlineData(Key.Escape)]
    [InlineData(Key.P)]
    [InlineData(Key.PadStart)]
    public void TheKeyThatPausesResumes(Key key)
    {
        Tap(key);
        Seconds(0.5f);
        Assert.True(PopupSettingInGame.IsOpen && !BattleRuns);
        Tap(key);
        Seconds(0.5f);
        Assert.True(!PopupSettingInGame.IsOpen && BattleRuns);
    }

    [Theory]
    [InlineData(Key.Escape)]
    [InlineData(Key.P)]
    public void WhoPausesByAKeySeesThatEnterResumes(Key key)
    {
        Tap(key);
        Tap(Key.Down);
        Tap(key);
        Seconds(3);
        Controls.Press(Key.D);
        Seconds(0.5f);
        Controls.Release(Key.D);
        Tap(key);
        Seconds(1);
        Assert.Equal((true, "m_BtnResume"), (Focus.IsShown, Focus.Selected?.Object.Name));
        Tap(Key.Enter);
        Seconds(1);
        Assert.True(!PopupSettingInGame.IsOpen && BattleRuns);
    }

    [Fact]
    public void WhoComesBackToThePauseByAKeyIsHeardHoweverFastHeGoesOn()
    {
        Tap(Key.Escape);
        Seconds(1);
        PopupTotalDmg.Open();
        Seconds(1);
        Tap(Key.Escape);
        for (int step = 0; step < 3; step++)
        {
            Controls.Press(Key.Up);
            Seconds(0.1f);
            Controls.Release(Key.Up);
            Seconds(0.2f);
        }
        Assert.True(Focus.IsShown && Focus.Selected?.Object.Name != "m_BtnResume");
    }

    [Fact]
    public void SwitchesHoldAtOnceAndOpeningTheScreenChangesNone()
    {
        SoundManager.SetSoundOn(false);
        Pause();
        Assert.Equal((true, false), (Part<Toggle>("m_ToggleMusic").IsOn, Part<Toggle>("m_ToggleSound").IsOn));
        Click("m_ToggleMusic");
        Assert.Equal((false, false), (SoundManager.GetMusicOn(), SoundManager.GetSoundOn()));
    }

    [Theory]
    [InlineData(1, 7, "12% 88%")]
    [InlineData(0, 0, "0% 0%")]
    public void TheDamageListSharesOutTheActivePerks(float first, float second, string shares)
    {
        RunData.AddPerk(Perk(PerkType.Axe));
        RunData.AddPerk(Perk(PerkType.GiantBelt));
        RunData.m_DmgPerkCounter = new() { [RunData.m_ListPerks[0].m_PerkName] = first, [PerkType.Axe] = second };
        Pause();
        Click("m_BtnDamage");
        var rows = SceneObject.FindAll<Label>().Where(label => label is { IsLive: true, Object.Name: "m_PerkUsage" });
        Assert.Equal(shares, string.Join(' ', rows.Select(label => label.Text)));

        Tap(Key.Escape);
        Assert.True(PopupSettingInGame.IsOpen && !BattleRuns);
    }

    [Fact]
    public void LeavingAsksFirstAndThenForgetsTheRun()
    {
        RunData.SaveMission(isClearData: false, timePlayed: 10);
        Pause();
        Click("m_BtnExitBattle");
        Assert.DoesNotContain("tries", PopupMessage.instance?.Message);
        Tap(Key.Escape);
        Assert.True(InGameManager.IS_ON_GAME && GameDataManager.IsSavedMission());

        RunData.GoOnAs(GameMode.GoldRush);
        Click("m_BtnExitBattle");
        Assert.Contains("the try you spent here", PopupMessage.instance?.Message);
        Tap(Key.Escape);
        RunData.GoOnAs(GameMode.StoryMode);

        Click("m_BtnExitBattle");
        Click("m_BtnLeft");
        PlayUntil(() => IsHome);
        Assert.Equal((false, false, 1), (InGameManager.IS_ON_GAME, GameDataManager.IsSavedMission(), Clock.Scale));
    }

    [Fact]
    public void WhoHasManyGiftsToPickMayLeaveBeforeTheLast()
    {
        RunData.m_InstantPerkTimes = 10;
        RunData.EnqueueOrder(PopupPerkType.PerkInstant);
        Seconds(1.5f);
        Tap(Key.Escape);
        Seconds(0.5f);
        Assert.True(PopupSettingInGame.IsOpen);
        Click("m_BtnResume");
        Seconds(1);
        Assert.True(PopupPerkInstant.getInstance().CanChoose && !BattleRuns);

        Tap(Key.P);
        Seconds(0.5f);
        Click("m_BtnExitBattle");
        Click("m_BtnLeft");
        PlayUntil(() => IsHome);
        Assert.Equal((false, false), (PopupPerkInstant.IsOpen, InGameManager.IS_SHOWING_POPUP_PERK));
    }

    static void Pause()
    {
        Scene.ShowSettings();
        Seconds(1);
    }
}
