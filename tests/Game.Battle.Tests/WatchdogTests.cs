using Gildrun.Battle.Modes;
using Gildrun.Data;
using Gildrun.DevTools;

namespace Gildrun.Tests;

/// <summary>What the rough player's watchdog takes for a run that was paid twice.</summary>
public sealed class WatchdogTests : ScreenTest
{
    readonly Watchdog m_Watchdog = new();

    /// <summary>A trial, whose start is counted nowhere, after a run that was counted and won.</summary>
    public WatchdogTests()
    {
        var count = State.GetGamePlayCount(GameMode.StoryMode, 1);
        count.m_PlayCount++;
        m_Watchdog.Look();
        count.m_WinCount++;
        RunData.GoOnAs(GameMode.TrialMode);
        Begin();
        m_Watchdog.Look();
    }

    [Fact]
    public void ATrialThatGoesOnAsAStoryIsARunOfItsOwnAndHasOneResult()
    {
        Scene.OnEndTrialBypassed();
        m_Watchdog.Look();
        Scene.OnClickFinishNow();
        PlayChoosingPerks(() => UIMissionComplete.IsOpen);
        m_Watchdog.Look();
        Assert.Empty(m_Watchdog.Faults);

        State.GetGamePlayCount(GameMode.StoryMode, 1).m_WinCount++;
        m_Watchdog.Look();
        Assert.Contains("paid twice", Assert.Single(m_Watchdog.Faults));
    }
}
