/*
 * Fills a bar and label with the experience won within the clan's current level, or "MAX" when no
 * further level can be shown.
 */
using Gildrun.Data;
using Gildrun.Net;

namespace Gildrun.Meta.Social;

/// <summary>Shows how far a clan is on its way to the next level.</summary>
static class ClanGrowth
{
    public static void Show(ClanData clan, ProgressBar bar, Label words)
    {
        bool hasNext = DBHelper.GetClanLevel(clan.clan_level + 1) is not null;
        if (!hasNext || DBHelper.GetClanLevel(clan.clan_level) is not { } level || level.high <= level.low)
        {
            bar.Value = 1;
            words.Text = "MAX";
            return;
        }

        // With low 100, high 300 and 150 experience this gives "50 / 200" and 0.25.
        long won = clan.clan_exp - level.low;
        int room = level.high - level.low;
        bar.Value = Math.Clamp((float)won / room, 0, 1);
        words.Text = $"{won} / {room}";
    }
}
