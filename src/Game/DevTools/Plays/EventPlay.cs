/*
 * Starts today's festival battle by pressing its real button. Launch goes from home to the battle
 * tab, checks the stage, takes a picture and clicks the chosen btnPlay; Report then names the mode
 * and the tokens won since that click.
 */
using Gildrun.Meta.SeasonEvents;

namespace Gildrun.DevTools;

/// <summary>The festival's battle of the day, started on its tab: the number is a difficulty, or a boss's world.</summary>
public sealed class EventPlay : BattlePlay
{
    const float LongestWay = 30;
    const int MostChoices = 3;

    int m_TokensBefore;

    static int TokensEver => SeasonEventUtils.GetSeasonEventUserData().total_season_event_token;

    protected override string Kind => "event:CHOICE";
    protected override string Purpose => "the battle of that day's festival: a difficulty, or a boss";

    protected override int? UsualReach => 8;

    protected override async Task Launch()
    {
        await OpenHome();
        SeasonEventDoor.ToSeasonEventBattle();
        // The door only starts the way there; the buttons can be searched once the page is open.
        await Later.Until(() => PopupSeasonEventSpin.IsOpen).Within(LongestWay);
        FestivalStage.Require();
        await Later.RealSeconds(1);
        Session.Shoot("battles");
        // The panel check leaves out any btnPlay that belongs to another part of the page. The
        // order in which they are found is the numbering of the choices.
        var buttons = PopupSeasonEventSpin.getInstance().Object.GetAllInChildren<Button>()
            .FindAll(button => button is { IsLive: true, Object.Name: "btnPlay" }
                && button.Object.GetInParent<SeasonEventBattleBasePanel>() is not null);
        // Taken just before the click from the running total, so that the difference in Report is
        // what was gained.
        m_TokensBefore = TokensEver;
        int choice = Number(1, MostChoices);
        // Number allows up to 3, but the day may offer fewer: choice 2 with one button ends here.
        if (choice > buttons.Count) throw new UsageException($"Today's festival has {buttons.Count} battles to choose from");
        if (!Controls.Click(buttons[choice - 1])) throw new InvalidOperationException("The button is covered");
    }

    protected override void Report(LastLine line)
    {
        line["battle_mode"] = $"{RunData.m_GameplayType}";
        line["tokens"] = TokensEver - m_TokensBefore;
    }
}
