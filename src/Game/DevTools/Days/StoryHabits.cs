using Gildrun.Battle.Modes;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Meta.Offers;

namespace Gildrun.DevTools;

/// <summary>Puts on his best gear, and spends his gold on talents and levels.</summary>
public sealed class WardrobeHabit : DailyHabit
{
    public override VisitPart Part => VisitPart.Grow;

    public override Task Do(DailyPlayer player)
    {
        Wardrobe.Prepare();
        return Task.CompletedTask;
    }
}

/// <summary>Fights the world that the home shows, <c>--runs</c> times a visit, as far as his stamina goes.</summary>
public sealed class StoryHabit : DailyHabit
{
    const int UsualRuns = 2;

    int m_Runs;

    public override VisitPart Part => VisitPart.Play;

    public override async Task Do(DailyPlayer player)
    {
        var tour = player.Tour;
        for (int left = tour.Arguments.Number("runs", UsualRuns); left > 0 && Tour.CanStart; left--)
        {
            await tour.Press(Tour.StartButton);
            await tour.LetBotPlay("the end of a run", () => UIMissionComplete.IsOpen || Tour.IsHome);
            if (UIMissionComplete.IsOpen) m_Runs++;
            await tour.SettleAtHome();
            await tour.ToBattleTab();
        }
    }

    public override void Report(LastLine day)
    {
        day["runs"] = m_Runs;
        m_Runs = 0;
    }
}

/// <summary>Opens the chests of the worlds that he has come through.</summary>
public sealed class WorldGoalHabit : DailyHabit
{
    public override VisitPart Part => VisitPart.Claim;

    public override async Task Do(DailyPlayer player)
    {
        if (await player.Answer<PopupWorldAchievement>(GameFeature.ChapterChest))
            await player.PressAll<PopupWorldAchievement>(DailyPlayer.Gold("buttonCollect"));
    }
}

/// <summary>Looks at the race against the clock, and takes its prize.</summary>
public sealed class TimeTrialHabit : DailyHabit
{
    public override VisitPart Part => VisitPart.Claim;

    public override async Task Do(DailyPlayer player)
    {
        if (await player.Enter<PopupTimeTrial>(GameFeature.TimeTrial)) await player.TryPress<PopupTimeTrial>("btnClaim");
    }
}
