/*
 * Starts a battle from the home's battle tab, pauses it, looks at the damage page and resumes. The
 * same step back serves both ways: in a running fight it pauses, and on the pause page it resumes.
 */
using Gildrun.Battle.Modes;
using Gildrun.Battle.Run;

namespace Gildrun.DevTools;

/// <summary>A battle from the home's button, paused and resumed.</summary>
public sealed class BattleTour : TourArea
{
    public override string Name => "battle";

    public override async Task Go(Tour tour)
    {
        await tour.ToBattleTab();
        await tour.Press(Tour.StartButton);
        await tour.Reach("second battle", () => Tour.IsFighting, withBot: true);
        // A fight halted by a choice of perks is already paused, so the bot plays on until a step
        // back can really open the pause page.
        await tour.LetBotPlay("a moment without a choice of perks", () => Tour.IsFighting && !InGameManager.IS_PAUSE);
        Hand.GoBack();
        await tour.Reach("pause", () => PopupSettingInGame.IsOpen);
        await tour.Open<PopupTotalDmg>("m_BtnDamage");
        await tour.Back();
        Hand.GoBack();
        await tour.Reach("resumed", () => !InGameManager.IS_PAUSE);
    }
}
