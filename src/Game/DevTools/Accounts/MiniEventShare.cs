using Gildrun.Data;
using Gildrun.Meta.MiniEvents;

namespace Gildrun.DevTools;

/// <summary>A run of each small game that is open, with some of its tokens and tools.</summary>
public sealed class MiniEventShare : ReachShare
{
    const int Tokens = 20, ChosenDice = 2, Tools = 5, Pickaxes = 60;

    static readonly TimeSpan s_SinceItsStart = TimeSpan.FromHours(1);

    public override Task Finish(Reach reach)
    {
        foreach (var game in MiniEventUtils.Games.Where(MiniEventUtils.Attend))
        {
            // A repeatable session begins at the same moment as this one, which is before the run.
            string code = MiniEventUtils.GetMiniEventNameCode(game);
            var window = DBHelper.State.mini_event_time[code];
            DBHelper.State.mini_event_time[code] = (window.Start - s_SinceItsStart, window.Length);
            Give(game, DBHelper.State);
        }
        DBHelper.SaveGameData();
        return Task.CompletedTask;
    }

    static void Give(MiniEventType game, DBUserProperty state)
    {
        if (game == MiniEventType.Monopoly)
        {
            state.mini_event_monopoly_data.mini_event_monopoly_token = Tokens;
            state.mini_event_monopoly_data.mini_event_monopoly_elective_dice = ChosenDice;
        }
        else if (game == MiniEventType.WhackAMole) state.mini_event_whackamole_data.mini_event_whackamole_token = Tokens;
        else if (game == MiniEventType.BounceWick) state.mini_event_bouncewick_data.mini_event_bouncewick_token = Tokens;
        else
        {
            state.graveyard_pickaxe = Pickaxes;
            state.graveyard_sword = state.graveyard_TNT = Tools;
        }
    }
}
