using Gildrun.Core;

namespace Gildrun.Data;

/// <summary>The days marked in the current round of the weekly gift.</summary>
public sealed class DailyGiftData
{
    /// <summary>The days on which the player was here: 1 where he claimed the gift, 0 where he left it.</summary>
    public Dictionary<int, int> check = [];

    public DateTime first_day = MyTimeManager.Now.Date;
    public DateTime last_day = MyTimeManager.Now.Date;
}
