/*
 * Opens the battle pass if its badge calls, takes the gold buttons of the task tab, and then the
 * marked boxes of the reward tab. Its part, ClaimPoints, sorts it behind the habits that claim
 * quests, so their points are there already.
 */
using Gildrun.Data;
using Gildrun.Meta.Quests;
using static Gildrun.DevTools.DailyPlayer;

namespace Gildrun.DevTools;

/// <summary>Claims the pass's finished tasks, and then the levels that they and the quests have brought.</summary>
public sealed class BattlePassHabit : DailyHabit
{
    public override VisitPart Part => VisitPart.ClaimPoints;

    public override async Task Do(DailyPlayer player)
    {
        if (!await player.Answer<PopupBattlePass>(GameFeature.BattlePass)) return;

        await player.Tour.Press("tabTasks");
        await player.PressAll<PopupBattlePass>(Gold("m_BtnMain"));
        await player.Tour.Press("tabRewards");
        await player.PressAll<PopupBattlePass>(Calling("boxReward"));
    }

    /// <summary>
    /// Reads the saved state, so the fields are filled even on days when the pass wasn't opened.
    /// </summary>
    public override void Report(LastLine day)
    {
        day["season"] = DBHelper.State.bp_season;
        day["pass_level"] = BattlePassUtils.GetCurrentBPLevel();
        day["pass_points"] = DBHelper.State.bp_token;
    }
}
