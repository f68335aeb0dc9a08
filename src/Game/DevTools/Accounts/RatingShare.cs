using Gildrun.Data;
using Gildrun.Meta.Home;

namespace Gildrun.DevTools;

/// <summary>The first new hero and the first epic piece lie behind this player, and so does being asked for a rating at them.</summary>
public sealed class RatingShare : ReachShare
{
    public static void PassOver()
    {
        UserData.SetDataInt(UserData.SHOW_RATE_FIRST_EPIC, 1);
        UserData.SetDataInt(UserData.SHOW_RATE_FIRST_HERO, 1);
        PopupRate.trigger = false;
    }

    public override void Give(Reach reach) => PassOver();
}
