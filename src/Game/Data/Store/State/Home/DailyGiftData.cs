using Gildrun.Core;

namespace Gildrun.Data;

/// <summary>The days marked in the current round of the weekly gift.</summary>
public sealed class DailyGiftData
{
    public Dictionary<int, int> check = [];
    public DateTime first_day = MyTimeManager.Now.Date;
    public DateTime last_day = MyTimeManager.Now.Date;

    /// <summary>The day of the round on which the player was last here, from 0.</summary>
    public int last_visit = -1;
}
